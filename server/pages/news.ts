import { article } from './article';

export const blogPage = article(
  ['Blog', '博客'],
  [
    {
      heading: ['Hear the tone before you name it', '先听出声调，再说出名称'],
      paragraphs: [
        [
          'Thai has five tones, and beginners often learn their names first. It works better the other way round: listen to two words that differ in nothing else, such as มา and ม้า, until the difference is plain. The names then stick by themselves.',
          '泰语有五个声调，初学者常常先背名称。反过来效果更好：先反复听只有声调不同的两个词，例如 มา 和 ม้า，直到能听出区别，名称自然就记住了。',
        ],
      ],
    },
    {
      heading: ['Ten minutes a day', '每天十分钟'],
      paragraphs: [
        [
          'A word comes back to you when you are about to forget it. Short visits every day meet these moments; one long evening a week misses most of them.',
          '单词会在你快要忘记时再次出现。每天短时间学习能赶上这些时刻，每周集中学一晚则会错过大部分。',
        ],
      ],
    },
  ],
);

export const betaPage = article(
  ['V3 Full Beta', 'V3 全量公测'],
  [
    {
      paragraphs: [
        [
          'The new course is open to everybody. Levels, units and milestones now follow one path, and every word you meet there joins your reviews.',
          '全新课程已向所有人开放。等级、单元与里程碑组成一条学习路径，课程中的单词会自动加入复习。',
        ],
        ['Your words and your progress in reviews stay as they are.', '你的单词与复习进度保持不变。'],
      ],
    },
  ],
);

export const classicRetirementPage = article(
  ['Classic Course Retirement', '经典课程下线通知'],
  [
    {
      paragraphs: [
        [
          'The classic course makes room for the new one. The words you learned in it stay in your reviews.',
          '经典课程将由新课程取代。你在其中学过的单词会保留在复习中。',
        ],
      ],
    },
  ],
);

export const downloadPage = article(
  ['Get the app', '下载应用'],
  [
    {
      heading: ['In the browser', '在浏览器中'],
      paragraphs: [
        [
          'Nothing to install: Velmarion runs at this address, on phones and computers.',
          '无需安装：在手机或电脑上打开本网站即可使用 Velmarion。',
        ],
      ],
    },
    {
      heading: ['On your phone', '在手机上'],
      paragraphs: [
        [
          'This server offers no installation files. Whoever runs it can tell you where to get the phone app.',
          '本服务器不提供安装包。请向服务的运营者询问手机应用的获取方式。',
        ],
      ],
    },
    {
      id: 'beta-section',
      heading: ['Beta program', 'Beta 测试'],
      paragraphs: [
        [
          'There is nothing to join here: whoever opens Velmarion at this address has its new features at once.',
          '无需报名：打开本网站，即可第一时间用上 Velmarion 的新功能。',
        ],
      ],
    },
  ],
);
