import { article, type ArticleSection } from './article';
import { publisher } from './publisher';
import type { Bilingual } from './types';

const { company, supportEmail, cnSupportEmail, cnPrivacyEmail, appFilingNumber } = publisher;

const useOfService: ArticleSection[] = [
  {
    heading: ['The service', '服务内容'],
    paragraphs: [
      [
        `${company} offers Velmarion, an app for learning Thai: a dictionary, courses, exercises and games.`,
        `${company} 提供泰语学习应用 Velmarion，包括词典、课程、练习与游戏。`,
      ],
    ],
  },
  {
    heading: ['Your account', '你的账号'],
    paragraphs: [
      [
        'Keep your password and your codes to yourself. You are responsible for what happens through your account; tell us if somebody else uses it.',
        '请妥善保管密码与验证码。你对账号下的行为负责；如发现他人使用，请告知我们。',
      ],
    ],
  },
  {
    heading: ['Fair use', '合理使用'],
    paragraphs: [
      [
        'Don’t disturb the service, copy its contents in bulk or upload what harms others or breaks the law.',
        '请勿干扰服务、批量复制内容，或上传损害他人及违法的内容。',
      ],
    ],
  },
  {
    heading: ['What we can’t promise', '免责说明'],
    paragraphs: [
      [
        'Translations and assessments, above all those made by a machine, may be wrong. Don’t rely on them where a mistake would do harm.',
        '翻译与评测（尤其是机器生成的结果）可能有误，请勿用于出错会造成损害的场合。',
      ],
    ],
  },
];

const useOfData: ArticleSection[] = [
  {
    heading: ['What is stored', '我们保存的信息'],
    paragraphs: [
      [
        'Your sign-in details, your settings and your learning progress: what the app needs to go on where you stopped, on any device.',
        '登录信息、设置与学习进度，用于在不同设备上继续学习。',
      ],
    ],
  },
  {
    heading: ['Microphone, camera and texts', '麦克风、相机与文字'],
    paragraphs: [
      [
        'Recordings, pictures and texts are used for the exercise or answer that you ask for. Features that send them to an AI service ask for your consent first.',
        '录音、图片与文字仅用于你所请求的练习或回答。需要发送至 AI 服务的功能会事先征求你的同意。',
      ],
    ],
  },
  {
    heading: ['Your rights', '你的权利'],
    paragraphs: [
      [
        'You can ask what is stored about you, have it corrected or deleted, and take back a consent at any time.',
        '你可以随时查询、更正、删除个人信息，或撤回同意。',
      ],
    ],
  },
];

const writeTo = (address: string): ArticleSection => ({
  heading: ['Contact', '联系我们'],
  paragraphs: [[`Write to ${address}.`, `请发送邮件至 ${address}。`]],
});

const terms: Bilingual = ['Terms of Service', '服务条款'];
const privacy: Bilingual = ['Privacy Policy', '隐私政策'];

export const termsPage = article(terms, [...useOfService, writeTo(supportEmail)]);
export const privacyPage = article(privacy, [...useOfData, writeTo(supportEmail)]);
export const cnTermsPage = article(
  ['Terms of Service', '用户协议'],
  [...useOfService, writeTo(cnSupportEmail)],
);
export const cnPrivacyPage = article(privacy, [...useOfData, writeTo(cnPrivacyEmail)]);

export const algorithmPage = article(
  ['Algorithm Filing', '算法声明'],
  [
    {
      paragraphs: [
        [
          'Velmarion chooses words to review by how well and how long ago you last knew them. The AI tutor, pronunciation scores and picture translation are made by machine-learning models.',
          'Velmarion 根据你上次掌握的程度与时间安排复习。AI 对话、发音评分与图片翻译由机器学习模型生成。',
        ],
        [
          'You can learn without the AI features: take back your consent in the settings.',
          '你可以不使用 AI 功能：在设置中撤回同意即可。',
        ],
        ...(appFilingNumber
          ? [[`Filing number: ${appFilingNumber}`, `备案号：${appFilingNumber}`] as const]
          : []),
      ],
    },
  ],
);

export const sdkListPage = article(
  ['Third-Party SDK List', '第三方 SDK 清单'],
  [
    {
      heading: ['WeChat', '微信'],
      paragraphs: [
        ['Signing in with WeChat. Used only when you choose it.', '用于微信登录，仅在你选择时使用。'],
      ],
    },
    {
      heading: ['One-tap number verification', '本机号码一键登录'],
      paragraphs: [
        [
          'Your carrier confirms the phone number of this device. Used only when you choose it.',
          '由运营商确认本机号码，仅在你选择时使用。',
        ],
      ],
    },
    {
      heading: ['Captcha', '人机验证'],
      paragraphs: [['Protects text-message codes from abuse.', '防止短信验证码被滥用。']],
    },
  ],
);

export const minorProtectionPage = article(
  ['Minor Protection', '未成年人保护'],
  [
    {
      paragraphs: [
        [
          'Children under 14 may use Velmarion only with the consent of a parent or guardian.',
          '未满 14 周岁的儿童须经父母或其他监护人同意后使用。',
        ],
        [
          `Parents can ask for their child’s data to be shown or deleted: ${cnPrivacyEmail}.`,
          `监护人可要求查询或删除儿童的个人信息：${cnPrivacyEmail}。`,
        ],
      ],
    },
  ],
);

export const reportPage = article(
  ['Report & Appeal', '投诉举报'],
  [
    {
      paragraphs: [
        [
          `Report unlawful or harmful content to ${cnSupportEmail}. Name the page and, if you can, add a picture of it.`,
          `如发现违法或有害内容，请发送至 ${cnSupportEmail}，并注明所在页面，最好附上截图。`,
        ],
        [
          'If you disagree with a decision about your account, write to the same address.',
          '如对账号处理结果有异议，也可通过同一邮箱申诉。',
        ],
      ],
    },
  ],
);
