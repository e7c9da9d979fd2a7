import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  dialogueTrainer,
  lesson,
  meaningToThai,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speakOwnSentences,
  type Speaker,
} from '../compose';
import { politely, tom, tomsMum as mum } from '../people';

const official: Speaker = { name: ['Member of staff', '工作人员'], role: 'female' };

export default lesson(
  ['Arrivals or departures?', '到达还是出发？'],
  [
    dialogue(
      ["Tom's mum has landed. She wants to speak nothing but Thai", '汤姆的妈妈到了。她坚持只说泰语'],
      { mum, tom },
      [
        ['mum', 'แม่มาถึงแล้วนะ ลูกอยู่ไหน', "I'm here! Where are you?", '妈妈到啦，你在哪儿？'],
        [
          'tom',
          'รออยู่ครับ แต่ไม่เห็นแม่เลย',
          "I'm waiting, but I can't see you anywhere.",
          '我在等呢，可是没看见您。',
        ],
        ['mum', 'แม่อยู่ที่ขาเข้า', "I'm at Arrivals.", '我在到达厅。'],
        ['tom', 'อ๋อ ผมอยู่ที่ขาออกครับ', "Oh. I'm at Departures.", '哦……我在出发厅。'],
      ],
    ),
    conceptChoice(
      ['Who is in the wrong place?', '谁走错了地方？'],
      ['Tom', '汤姆'],
      [
        ['His mum', '他妈妈'],
        ['Both of them', '两个人'],
      ],
    ),
    meaningToThai('ขาเข้า', ['ขาออก', 'ทางออก'], {
      ask: ['Tom starts running. Which sign does he follow?', '汤姆跑了起来。他该跟着哪块牌子走？'],
    }),
    reading(
      ['While she waits, Mum writes to him', '等他的时候，妈妈发来信息'],
      [
        'แม่พูดภาษาไทยกับเจ้าหน้าที่ด้วย เขาดูหนังสือเดินทาง แล้วถามว่าจะอยู่นานไหม แม่ตอบว่าสองปี เขาตกใจมาก ถามว่าวีซ่าอยู่ไหน แม่เลยบอกว่าขอโทษค่ะ สองอาทิตย์ เขาหัวเราะแล้วบอกว่ายินดีต้อนรับ ตอนนี้แม่นั่งอยู่บนกระเป๋าเดินทางสีม่วง หาง่ายมาก',
        'I spoke Thai to the officer! He looked at my passport and asked if I would stay long. "Two years", I said. He was quite startled and asked where my visa was. So I said: "Sorry! Two weeks." He laughed and said "Welcome!" Now I\'m sitting on a purple suitcase. I\'m very easy to find.',
        '我还跟工作人员说了泰语！他看了看护照，问我待多久。我说“两年”，他吓了一跳，问我签证在哪里。我赶紧说：“对不起，是两个星期。”他笑了，说“欢迎”。现在我坐在紫色的行李箱上，很好找。',
      ],
      [
        conceptChoice(['Which word had Mum got wrong?', '妈妈说错了哪个词？'], 'ปี', ['สอง', 'วีซ่า']),
        conceptChoice(
          ['What should Tom look for?', '汤姆该找什么？'],
          ['A purple suitcase with his mum on it', '紫色行李箱，妈妈坐在上面'],
          [
            ['An officer who is laughing', '在笑的工作人员'],
            ['A purple dress', '紫色的连衣裙'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['มาทำอะไรที่ไทยครับ', 'What brings you to Thailand?', '你来泰国做什么？'],
      'male',
      ['มาเที่ยวค่ะ อยู่สองอาทิตย์', "I'm on holiday. I'll stay for two weeks.", '来旅游，待两个星期。'],
      [
        ['มาทำงานค่ะ อยู่สองปี', "I've come to work. I'll stay for two years.", '来工作，待两年。'],
        ['นั่งเครื่องบินมาค่ะ ลำใหญ่มาก', 'I came by plane. A very big one.', '坐飞机来的，飞机很大。'],
      ],
      { ask: ['Next time Mum will get it right. What does she say?', '下次妈妈就不会说错了。她该怎么说？'] },
    ),
    sentenceCloze(
      ['ที่สนามบินมีเครื่องบินหลายลำ', 'There are many planes at the airport.', '机场有很多架飞机。'],
      'ลำ',
      ['คัน', 'ใบ'],
      {
        hint: ['Boats and planes are counted with ลำ, cars with คัน.', '船和飞机用 ลำ，汽车用 คัน。'],
      },
    ),
    conceptChoice(
      [
        'You have a seat in row 25. What do you do when you hear this?',
        '你的座位在第二十五排。听到这句话，你怎么办？',
      ],
      ['Stay where you are', '继续等'],
      [
        ['Board the plane', '去登机'],
        ['Look for another gate', '换个登机口'],
      ],
      [
        'เชิญแถวสิบถึงแถวยี่สิบขึ้นเครื่องก่อนค่ะ',
        'Rows 10 to 20 may board first, please.',
        '请第十排到第二十排的乘客先登机。',
      ],
      {
        hint: [
          'แถว is a row here, and ขึ้นเครื่อง is to board the plane.',
          'แถว 在这里是“排”，ขึ้นเครื่อง 是“登机”。',
        ],
      },
    ),
    assembleThai(['ขอที่นั่งข้างหน้าต่างค่ะ', "I'd like a window seat, please.", '请给我靠窗的座位。'], ['แถว']),
    sentenceToMeaning(
      ['เที่ยวบินไปภูเก็ตช้าสองชั่วโมง', 'The flight to Phuket is two hours late.', '飞往普吉的航班晚点两个小时。'],
      [
        ['The flight to Phuket takes two hours.', '飞普吉要两个小时。'],
        ['The flight to Phuket leaves at two.', '飞往普吉的航班两点起飞。'],
      ],
      {
        ask: [
          'Gai and Khao are at the airport too, for a weekend by the sea. What do they read?',
          '阿盖和小米也在机场，要去海边过周末。他们看到了什么？',
        ],
      },
    ),
    dialogueTrainer(
      'checkin',
      ['Your turn to fly. There are forty people behind you.', '轮到你坐飞机了，身后还排着四十个人。'],
      ['Answer at the desk.', '在柜台前回答问题。'],
      official,
      [
        {
          says: ['ขอดูหนังสือเดินทางหน่อยค่ะ', 'May I see your passport?', '请出示护照。'],
          reply: [
            {
              slot: 'passport',
              ask: ['Where is it?', '护照在哪儿？'],
              tiles: [
                ['นี่', 'Here you are', '给您'],
                ['อยู่ในกระเป๋า รอแป๊บนึง', "It's in my bag. Just a second", '在包里，等一下'],
              ],
            },
            politely,
          ],
          meaning: ['{passport}.', '{passport}。'],
        },
        {
          says: ['มีกระเป๋าเดินทางกี่ใบคะ', 'How many suitcases do you have?', '有几件行李？'],
          reply: [
            {
              slot: 'bags',
              ask: ['Count them.', '数一数。'],
              tiles: [
                ['ใบเดียว', 'Only one', '就一件'],
                ['สองใบ', 'Two', '两件'],
                ['ไม่มี', 'None', '没有'],
              ],
            },
            politely,
          ],
          meaning: ['{bags}.', '{bags}。'],
        },
        {
          says: ['นั่งตรงไหนดีคะ', 'Where would you like to sit?', '想坐哪里？'],
          reply: [
            ['ขอที่นั่ง', "I'd like a seat", '请给我'],
            {
              slot: 'seat',
              ask: ['Do you like looking out?', '喜欢看风景吗？'],
              tiles: [
                ['ข้างหน้าต่าง', 'by the window', '靠窗的座位'],
                ['ข้างทางเดิน', 'on the aisle', '靠过道的座位'],
                ['แถวหน้า', 'in the front row', '前排的座位'],
              ],
            },
            politely,
          ],
          meaning: ["I'd like a seat {seat}.", '请给我{seat}。'],
          ack: ['เสร็จแล้วค่ะ', 'All done.', '办好了。'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'checkin-1' }, { trainerId: 'checkin-2' }, { trainerId: 'checkin-3' }], {
      ask: ['Calmly: the plane will wait', '别急，飞机还没飞'],
    }),
    conceptChoice(
      [
        'Tom lifts the purple suitcase and groans. What is in it?',
        '汤姆一提紫色行李箱，差点没提起来。里面是什么？',
      ],
      ['Things for him', '给他带的东西'],
      [
        ["Mum's clothes", '妈妈的衣服'],
        ["Mum's books", '妈妈的书'],
      ],
      [
        'ในนั้นมีแต่ชากับขนมของลูก เสื้อผ้าแม่อยู่ในใบเล็ก',
        "There's nothing but tea and sweets for you in there. My clothes are in the little one.",
        '里面全是给你的茶和点心。妈妈的衣服在小箱子里。',
      ],
      {
        hint: [
          'มีแต่: nothing but. Suitcases are counted with ใบ, so ใบเล็ก is the little one.',
          'มีแต่：全是。箱子用 ใบ 数，ใบเล็ก 就是小的那个。',
        ],
      },
    ),
  ],
);
