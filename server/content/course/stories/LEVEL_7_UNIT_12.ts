import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  lesson,
  matching,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  snowball,
  speakOwnSentences,
  speechRepeat,
  type Speaker,
} from '../compose';
import { khaosGrandma as grandma } from '../people';

const girl: Speaker = { name: ['Her granddaughter', '她的外孙女'], role: 'female' };

export default lesson(
  ['A moon for everybody', '人人都有月亮'],
  [
    dialogue(['Bedtime', '该睡觉了'], { girl, grandma }, [
      ['girl', 'เล่าเรื่องยักษ์อีกครั้งสิคะ', 'Tell me the one about the giant again!', '再讲一遍巨人的故事嘛！'],
      ['grandma', 'เมื่อคืนก็เล่าแล้วนะ', 'But I told it last night.', '昨晚不是讲过了吗？'],
      [
        'girl',
        'เมื่อคืนหนูหลับก่อนเรื่องจบค่ะ',
        'Last night I fell asleep before the end.',
        '昨晚故事没讲完，我就睡着了。',
      ],
      ['grandma', 'ยายก็เหมือนกันจ้ะ', 'So did I.', '我也是。'],
    ]),
    conceptChoice(
      ['Who heard the end last night?', '昨晚谁听到了结局？'],
      ['Nobody', '谁也没听到'],
      [
        ['The girl', '小女孩'],
        ['Grandma', '外婆'],
      ],
    ),
    reading(
      ['So once more, from the beginning', '那就从头再讲一遍'],
      [
        'นานมาแล้ว ในเมืองศรีจันทร์ กษัตริย์องค์หนึ่งใฝ่หาพระจันทร์มาเป็นของตัวเอง ยักษ์ตนหนึ่งบอกว่า จะไปเอามาให้ แต่ขอข้าวทั้งเมืองก่อน ยักษ์กินจนอิ่ม แล้วก็หลับไป คืนนั้น เด็กหญิงใบ้คนหนึ่งเอาชามน้ำมาวางหน้ากษัตริย์ ในน้ำมีพระจันทร์สว่าง แล้วเธอก็แบ่งน้ำให้คนทั้งเมือง ทุกคนได้พระจันทร์คนละดวง กษัตริย์อายมาก จึงแบ่งข้าวของตัวเองให้ทุกคนเหมือนกัน',
        'Long ago, in the city of Si Chan, there was a king who longed to have the moon for himself. A giant said that he would fetch it, but first he wanted all the rice in the city. He ate until he was full, and fell asleep. That night a mute girl came and put a bowl of water in front of the king. In the water shone the moon. Then she shared the water out among all the people of the city, and everybody had a moon of their own. The king was ashamed, and so he shared out his own rice among them, too.',
        '很久以前，在诗占城里，有一位国王一心想把月亮据为己有。一个巨人说，他可以去取来，但要先吃掉全城的米。巨人吃饱以后，就睡着了。那天夜里，一个不会说话的女孩端来一碗水，放在国王面前，水里有一轮明月。然后她把水分给全城的人，每个人都有了自己的月亮。国王很惭愧，于是也把自己的米分给了大家。',
      ],
      [
        conceptChoice(
          ['What did the giant do for the rice?', '巨人吃了米，做了什么？'],
          ['Nothing', '什么也没做'],
          [
            ['He fetched the moon', '取来了月亮'],
            ['He guarded the city', '守卫全城'],
          ],
        ),
        conceptChoice(
          ['Where was the moon?', '月亮在哪里？'],
          ['In the bowl', '在碗里'],
          [
            ["In the king's hand", '在国王手里'],
            ["In the giant's belly", '在巨人肚子里'],
          ],
        ),
        conceptChoice(
          ['What did the king learn without a word?', '女孩一句话也没说，国王却明白了什么？'],
          ['To share', '要和大家分享'],
          [
            ['To sleep at night', '晚上要睡觉'],
            ['To trust giants', '要相信巨人'],
          ],
        ),
      ],
    ),
    sentenceCloze(
      ['ยักษ์สองตนหลับอยู่ในป่า', 'Two giants are asleep in the forest.', '两个巨人在森林里睡着了。'],
      'ตน',
      ['คน', 'องค์'],
      {
        hint: [
          'Giants and spirits are counted with ตน, kings with องค์.',
          '巨人和鬼神用量词 ตน，国王用 องค์。',
        ],
      },
    ),
    conceptChoice(
      [
        'The name of the city is made of two grand old words. What does it mean?',
        '城名由两个古雅的词组成。是什么意思？',
      ],
      ['Glory of the moon', '月之荣光'],
      [
        ['House of the giant', '巨人之家'],
        ['Water for the king', '国王之水'],
      ],
      ['เมืองศรีจันทร์', 'The city of Si Chan', '诗占城'],
    ),
    dialogueReply(
      ['ทำไมเด็กคนนั้นไม่พูดคะ', "Why doesn't the girl in the story say anything?", '故事里的女孩为什么不说话？'],
      'female',
      ['เธอเป็นใบ้จ้ะ แต่ฉลาดมาก', "She's mute, but very clever.", '她不会说话，但是很聪明。'],
      [
        ['เธอหลับอยู่จ้ะ เพราะดึกแล้ว', "She's asleep, because it's late.", '她睡着了，因为很晚了。'],
        [
          'เธออายจ้ะ เพราะกินข้าวหมด',
          "She's ashamed, because she has eaten all the rice.",
          '她不好意思，因为她把饭吃光了。',
        ],
      ],
      { ask: ['What does Grandma explain?', '外婆怎么解释？'] },
    ),
    assembleThai(
      ['กษัตริย์แบ่งข้าวให้ทุกคน', 'The king shares his rice with everybody.', '国王把米分给大家。'],
      ['ใฝ่'],
    ),
    snowball(
      'tale',
      ['Now tell a tale of your own.', '现在讲一个你自己的故事。'],
      ['นานมาแล้ว มี', 'Long ago there was', '很久以前，有'],
      [
        {
          after: [
            ['กษัตริย์องค์หนึ่ง', 'a king', '一位国王'],
            ['ยักษ์ตนหนึ่ง', 'a giant', '一个巨人'],
            ['หมาดำตัวหนึ่ง', 'a black dog', '一只黑狗'],
          ],
          ask: ['Who?', '谁？'],
        },
        {
          after: [
            ['ใฝ่หาความรัก', 'who longed for love', '一心寻找爱情'],
            ['อยากได้พระจันทร์', 'who wanted the moon', '想要月亮'],
            ['หลงทางในป่า', 'who got lost in the forest', '在森林里迷了路'],
          ],
          ask: ['What is the matter?', '怎么了？'],
        },
        {
          after: [
            ['แต่เจอหมูปิ้งก่อน', 'but found grilled pork first', '却先找到了烤猪肉串'],
            ['จนเจอเพื่อนที่ดี', 'until a good friend came along', '直到遇见一个好朋友'],
            ['แล้วก็หลับไป', 'and then fell asleep', '后来就睡着了'],
          ],
          ask: ['How does it end?', '结局呢？'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'tale' }], {
      ask: ['Tell it slowly, with a deep voice', '压低声音，慢慢地讲'],
    }),
    matching(['กษัตริย์', 'ใบ้', 'สว่าง', 'แบ่ง', 'ยักษ์']),
    conceptChoice(
      [
        'The girl asks whether the giant has woken up. Why should she sleep now?',
        '小女孩问巨人醒了没有。她为什么现在该睡了？',
      ],
      ["Because the giant hasn't woken up yet", '因为巨人还没醒'],
      [
        ['Because the giant is coming', '因为巨人来了'],
        ['Because the moon is gone', '因为月亮不见了'],
      ],
      [
        'ยังไม่ตื่นจ้ะ หนูหลับก่อนมันตื่นนะ',
        'Not yet. So fall asleep before he wakes up!',
        '还没醒呢。你要在它醒来以前睡着哦。',
      ],
      {
        hint: [
          'หนู is what one calls a child, and what a child says for "I".',
          'หนู 是对孩子的称呼，孩子也用它说“我”。',
        ],
      },
    ),
    sentenceToMeaning(
      [
        'ยายหลับแล้ว หนูขอแบ่งผ้าห่มหน่อยนะคะ',
        'Grandma, you are asleep. Let me have some of the blanket.',
        '外婆，您睡着啦。毯子分我一点哦。',
      ],
      [
        ["Grandma, I'm asleep. Take the blanket!", '外婆，我睡着了。毯子您拿去吧。'],
        ['Grandma, you are awake. Tell me another one!', '外婆，您醒啦。再讲一个吧。'],
      ],
      {
        ask: ['Five minutes later somebody whispers', '五分钟后，有人小声说'],
        hint: ['หนู is "I" here: it is the girl who speaks.', '这里的 หนู 是“我”，说话的是小女孩。'],
      },
    ),
    speechRepeat(['ทุกคนได้พระจันทร์คนละดวง', 'Everybody had a moon of their own.', '每个人都有了自己的月亮。'], {
      ask: [
        'Say the best line of the tale once more, and turn off the light',
        '把故事里最美的一句再说一遍，然后关灯',
      ],
    }),
  ],
);
