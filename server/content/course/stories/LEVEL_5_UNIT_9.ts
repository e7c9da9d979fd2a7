import {
  assembleAudio,
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  lesson,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speechRepeat,
  talkTime,
  type Speaker,
} from '../compose';
import { lin } from '../people';

const traveller: Speaker = { name: ['A traveller', '一位游客'], role: 'female' };

export default lesson(
  ['Ten minutes in Thai', '说了十分钟泰语'],
  [
    dialogue(
      [
        'In a café in Chiang Mai, Lin has been chatting in Thai for ten minutes',
        '在清迈的咖啡馆，小林用泰语和人聊了十分钟',
      ],
      { lin, traveller },
      [
        ['lin', 'คุณเป็นคนเชียงใหม่เหรอคะ', 'Are you from Chiang Mai?', '你是清迈人吗？'],
        [
          'traveller',
          'ไม่ใช่ค่ะ ฉันเป็นนักท่องเที่ยว มาจากจีน',
          "No, I'm a tourist. I come from China.",
          '不是，我是游客，从中国来的。',
        ],
        ['lin', 'ฉันก็มาจากจีนค่ะ', 'I come from China, too!', '我也是从中国来的！'],
        [
          'traveller',
          'แล้วทำไมเราไม่พูดภาษาจีนกันคะ',
          "So why aren't we speaking Chinese?",
          '那我们怎么不说中文？',
        ],
      ],
    ),
    conceptChoice(
      ['What had each of them thought?', '她们俩原来都以为什么？'],
      ['That the other was Thai', '对方是泰国人'],
      [
        ['That the other was Chinese', '对方是中国人'],
        ["That the other didn't speak Thai", '对方不会说泰语'],
      ],
    ),
    reading(
      ['A note on the board of the hostel', '青年旅舍留言板上的纸条'],
      [
        'สวัสดีครับ\nผมมาจากญี่ปุ่น อยู่ประเทศไทยสองเดือนแล้ว รู้จักวัดทุกวัด แต่ยังไม่รู้จักใครเลย\nคืนนี้จะทำอาหารญี่ปุ่นในครัว ใครอยากมาก็ได้ คนอเมริกา คนจีน คนไทย ทุกชาติ\nภาษาต่างกันไม่เป็นไร หิวเหมือนกันก็พอ\nเอาจานมาเองนะครับ เพราะผมมีแค่ใบเดียว',
        "Hello!\nI'm from Japan and have been in Thailand for two months. I know every temple, but I don't know anybody yet.\nTonight I'm cooking Japanese food in the kitchen. Anyone can come: Americans, Chinese, Thais, every nation.\nIt doesn't matter if our languages are different, as long as we're all hungry.\nBring your own plate, because I've only got one.",
        '你好！\n我来自日本，在泰国两个月了。每座寺庙我都知道，可是还一个人也不认识。\n今晚我在厨房做日本菜，谁想来都行：美国人、中国人、泰国人，哪国人都欢迎。\n语言不同没关系，肚子一样饿就够了。\n请自带盘子，因为我只有一个。',
      ],
      [
        conceptChoice(
          ['What is he really looking for?', '他其实想找什么？'],
          ['Friends', '朋友'],
          [
            ['Temples', '寺庙'],
            ['A cook', '厨师'],
          ],
        ),
        conceptChoice(['What do you take along?', '你要带什么去？'], 'จาน', ['ตะเกียบ', 'หม้อ']),
      ],
    ),
    sentenceCloze(['คุณรู้จักเขาไหม', 'Do you know him?', '你认识他吗？'], 'รู้จัก', ['รู้', 'ต่าง'], {
      hint: ['รู้ is to know a fact, รู้จัก to know a person or a place.', 'รู้ 是“知道”一件事，รู้จัก 是“认识”人。'],
    }),
    conceptChoice(
      [
        'At the market Auntie calls this, and Tom turns round in surprise. What is she selling?',
        '大妈在市场上这样叫卖，汤姆吃惊地回过头。她在卖什么？',
      ],
      ['Guavas', '番石榴'],
      [
        ['Westerners', '西方人'],
        ['Mangoes', '芒果'],
      ],
      ['ฝรั่งหวานๆ ลูกละสิบบาทค่ะ', 'Sweet guavas, ten baht each!', '甜甜的番石榴，十泰铢一个！'],
      { hint: ['ฝรั่ง is a Westerner, and a guava as well.', 'ฝรั่ง 是“西方人”，也是“番石榴”。'] },
    ),
    dialogueReply(
      ['คุณเป็นคนอเมริกาเหรอครับ', 'Are you American?', '你是美国人吗？'],
      'male',
      ['ไม่ใช่ครับ ผมมาจากอังกฤษ', "No, I'm from England.", '不是，我是英国人。'],
      [
        ['ใช่ครับ ผมมาจากอเมริกา', "Yes, I'm from America.", '对，我是美国人。'],
        ['ไม่รู้ครับ ผมไม่รู้จักอเมริกา', "I don't know. I don't know America.", '不知道，我对美国不熟。'],
      ],
      { ask: ['Tom hears this every day. What does he answer?', '汤姆每天都被这样问。他怎么回答？'] },
    ),
    sentenceToMeaning(
      [
        'ที่บ้านฉันไม่ต้องถอดรองเท้า ที่นี่ต่างกันมาก',
        "At home I needn't take off my shoes. It's very different here.",
        '在我家那边不用脱鞋，这里很不一样。',
      ],
      [
        ['I take off my shoes at home. It is just the same here.', '我在家也脱鞋，这里也一样。'],
        ["My shoes are different. They aren't from here.", '我的鞋不一样，不是这里买的。'],
      ],
      {
        ask: [
          'A guest from America stands at the kitchen door and wonders',
          '一位美国客人站在厨房门口，有点意外',
        ],
      },
    ),
    assembleThai(
      ['ฉันไม่รู้ว่าเขามาจากไหน', "I don't know where he comes from.", '我不知道他从哪里来。'],
      ['รู้จัก'],
    ),
    assembleAudio(
      ['พวกเขามาจากหลายประเทศ', 'They come from many countries.', '他们来自很多国家。'],
      ['สถานทูต'],
    ),
    talkTime(
      ['Get to know someone', '认识一个新朋友'],
      [
        'You are sharing a table in the hostel kitchen. The woman opposite smiles at you.',
        '你在旅舍厨房和人拼桌，对面的女士对你笑了笑。',
      ],
      [
        {
          ask: ['Say where you come from', '说说你从哪里来'],
          says: ['สวัสดีค่ะ คุณมาจากไหนคะ', 'Hello! Where do you come from?', '你好！你从哪里来？'],
          suggest: ['มาจากอังกฤษครับ', 'I come from England.', '我从英国来。'],
        },
        {
          ask: ['Say how long you have been here', '说说你来了多久'],
          says: ['มาอยู่ที่นี่นานหรือยังคะ', 'Have you been here long?', '来这里很久了吗？'],
          suggest: ['สองอาทิตย์แล้วครับ', 'For two weeks now.', '两个星期了。'],
        },
        {
          ask: ['Say what is different at home', '说说你家乡有什么不同'],
          says: ['ที่นี่กับที่บ้านคุณต่างกันไหมคะ', 'Is it different here from your home?', '这里和你家乡不一样吗？'],
          suggest: ['ที่นี่ร้อนกว่าครับ', "It's hotter here.", '这里更热。'],
        },
        {
          ask: ['Ask her something, too', '你也问她一个问题'],
          says: [
            'อยากรู้อะไรเกี่ยวกับฉันไหมคะ',
            'Would you like to know anything about me?',
            '你想知道我的什么事吗？',
          ],
          suggest: ['คุณรู้จักใครที่นี่ไหม', 'Do you know anyone here?', '你在这里认识谁吗？'],
        },
      ],
      ['ตอนนี้รู้จักคุณแล้วค่ะ', 'Now I know you!', '现在认识你了！'],
    ),
    conceptChoice(
      [
        "Tom's mum has flown home and sends a voice message. What does she miss?",
        '汤姆的妈妈回国了，发来一条语音。她想念什么？',
      ],
      ['Tom and mangoes', '汤姆和芒果'],
      [
        ['Tom and the heat', '汤姆和热天气'],
        ['Only mangoes', '只有芒果'],
      ],
      [
        'แม่ถึงบ้านแล้ว ที่นี่หนาวมาก คิดถึงลูก แล้วก็คิดถึงมะม่วง',
        "I'm home. It's very cold here. I miss you, and I miss the mangoes.",
        '妈妈到家了，这里很冷。想你，也想芒果。',
      ],
      { hint: ['คิดถึง somebody is to miss them.', 'คิดถึง 后面加人或东西，就是“想念”。'] },
    ),
    speechRepeat(['ยินดีที่ได้รู้จัก', 'Nice to meet you!', '很高兴认识你！'], {
      ask: ['The words that begin every friendship. Say them', '每段友谊都从这句开始。说说看'],
    }),
  ],
);
