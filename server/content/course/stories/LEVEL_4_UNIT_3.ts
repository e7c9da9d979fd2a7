import {
  assembleThai,
  audioToNumber,
  conceptChoice,
  dialogue,
  dialogueReply,
  dialogueTrainer,
  lesson,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speakOwnSentences,
  speechRepeat,
} from '../compose';
import { askPolitely, auntie, politely, tom } from '../people';

export default lesson(
  ['A very good price', '好价钱'],
  [
    dialogue(['Tom buys souvenirs from Auntie', '汤姆在大妈那儿买伴手礼'], { tom, auntie }, [
      ['tom', 'อันนี้เท่าไหร่ครับ', 'How much is this?', '这个多少钱？'],
      ['auntie', 'ชิ้นละหกสิบบาทค่ะ', 'Sixty baht each.', '每个六十泰铢。'],
      [
        'tom',
        'แพงไปครับ สามชิ้นสองร้อยได้ไหมครับ',
        "That's too expensive. How about three for 200?",
        '太贵了，三个两百行吗？',
      ],
      ['auntie', 'ได้ค่ะ ได้เลยค่ะ', 'Yes. Oh, yes!', '行，太行了！'],
    ]),
    conceptChoice(
      ['What would three have cost without bargaining?', '不讲价的话，三个多少钱？'],
      ['180 baht', '一百八十泰铢'],
      [
        ['200 baht', '两百泰铢'],
        ['220 baht', '两百二十泰铢'],
      ],
    ),
    sentenceToMeaning(
      ['ป้าให้ฟรีอีกชิ้นนะคะ', "I'll give you another one for free.", '大妈再送你一个。'],
      [
        ['Would you like to buy another one?', '你还要再买一个吗？'],
        ['They are all free today.', '今天全都免费。'],
      ],
      { ask: ['Auntie laughs, and feels a little guilty', '大妈笑了，有点过意不去'] },
    ),
    sentenceCloze(['ของฝากชิ้นละยี่สิบบาท', 'The souvenirs are twenty baht each.', '伴手礼每个二十泰铢。'], 'ละ', [
      'ฟรี',
      'ล้าน',
    ]),
    reading(
      ['Tom has got a taste for it. At the market he sees this', '汤姆讲价讲上了瘾。他在市场看到这张广告'],
      [
        'ขายรถเก่าครับ\nสีแดง อายุสิบสองปี\nราคาหนึ่งแสนสองหมื่นบาท ต่อราคาได้นิดหน่อย\nไม่มีแอร์ แต่เปิดหน้าต่างได้\nเวลาฝนตก ข้างในเปียกนิดหน่อย\nถ้าซื้อวันนี้ ลดราคาหนึ่งหมื่นบาท แล้วก็ได้ร่มฟรีหนึ่งคัน',
        'Old car for sale.\nRed, twelve years old.\n120,000 baht. You can bargain a little.\nNo air conditioning, but the windows open.\nWhen it rains, it gets a little wet inside.\nBuy today and I take off 10,000 baht, and you get a free umbrella.',
        '旧车出售。\n红色，十二年车龄。\n十二万泰铢，可以讲点价。\n没有空调，不过窗户能打开。\n下雨时车里会有点湿。\n今天买减一万泰铢，还送一把雨伞。',
      ],
      [
        conceptChoice(
          ['What does the car cost today?', '今天买这辆车多少钱？'],
          ['A hundred and ten thousand baht', '十一万泰铢'],
          [
            ['A hundred and twenty thousand baht', '十二万泰铢'],
            ['Twelve thousand baht', '一万两千泰铢'],
          ],
          undefined,
          { hint: ['หมื่น is ten thousand, แสน a hundred thousand.', 'หมื่น 是“万”，แสน 是“十万”。'] },
        ),
        conceptChoice(
          ['What will Tom need the umbrella for?', '汤姆要雨伞做什么？'],
          ['For sitting in the car', '坐在车里用'],
          [
            ['For walking to the car', '走去开车时用'],
            ['For keeping off the sun', '遮太阳用'],
          ],
        ),
      ],
    ),
    audioToNumber('แสน', 100000, {
      ask: ['How many zeros does it have? Type the number', '有几个零？打出这个数字'],
    }),
    dialogueReply(
      ['ชิ้นละร้อยบาทค่ะ', 'A hundred baht each.', '每个一百泰铢。'],
      'female',
      ['สองชิ้นร้อยห้าสิบได้ไหมคะ', 'How about two for 150?', '两个一百五行吗？'],
      [
        ['สองชิ้นสองร้อยได้ไหมคะ', 'How about two for 200?', '两个两百行吗？'],
        ['ชิ้นละร้อยห้าสิบได้ไหมคะ', 'How about 150 each?', '每个一百五行吗？'],
      ],
      { ask: ['Pla shows Tom how it is done. What does she say?', '小鱼教汤姆怎么讲价。她说什么？'] },
    ),
    assembleThai(
      ['ซื้อสองชิ้น ลดราคาได้ไหมคะ', 'If I buy two, can you give me a discount?', '买两个，可以便宜点吗？'],
      ['ล้าน'],
    ),
    dialogueTrainer(
      'bargain',
      ['You have found the perfect present for someone at home.', '你给家里人挑中了一份礼物。'],
      ['Bargain, and do the sums first!', '讲讲价。先算清楚哦！'],
      auntie,
      [
        {
          says: ['ดูได้นะคะ', 'Have a look.', '随便看看。'],
          reply: [
            {
              slot: 'which',
              ask: ['Which one do you point at?', '你指着哪个？'],
              tiles: [
                ['อันนี้', 'this one', '这个'],
                ['อันนั้น', 'that one', '那个'],
                ['อันเล็ก', 'the small one', '小的那个'],
              ],
            },
            ['เท่าไหร่', 'how much', '多少钱'],
            askPolitely,
          ],
          meaning: ['How much is {which}?', '{which}多少钱？'],
        },
        {
          says: ['ชิ้นละร้อยบาทค่ะ', 'A hundred baht each.', '每个一百泰铢。'],
          reply: [
            ['สามชิ้น', 'three pieces', '三个'],
            {
              slot: 'price',
              ask: ['What do you offer for three?', '三个你出多少？'],
              tiles: [
                ['สองร้อย', 'two hundred', '两百'],
                ['สองร้อยห้าสิบ', 'two hundred and fifty', '两百五十'],
              ],
            },
            ['ได้ไหม', 'would that do?', '行吗'],
            askPolitely,
          ],
          meaning: ['How about three for {price}?', '三个{price}行吗？'],
        },
        {
          says: ['สองร้อยแปดสิบนะคะ', "Let's say 280.", '两百八吧。'],
          reply: [
            {
              slot: 'end',
              ask: ['Is that all right with you?', '这个价行吗？'],
              tiles: [
                ['ก็ได้', 'All right', '好吧'],
                ['ขอเดินดูก่อน', "I'll look around first", '我先逛逛'],
              ],
            },
            politely,
          ],
          meaning: ['{end}.', '{end}。'],
          ack: ['ขอบคุณค่ะ', 'Thank you!', '谢谢！'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'bargain-1' }, { trainerId: 'bargain-2' }, { trainerId: 'bargain-3' }], {
      ask: ['Smile while you bargain', '笑着讲价'],
    }),
    conceptChoice(
      [
        'Pla smiles, says thank you and walks on slowly. What does Auntie call after her?',
        '小鱼笑着道了谢，慢慢往前走。大妈在后面喊什么？',
      ],
      ['Pla can have her price', '就按小鱼说的价'],
      [
        ["She can't go any lower", '不能再便宜了'],
        ['They have sold out', '已经卖完了'],
      ],
      ['เดี๋ยวค่ะ ร้อยห้าสิบก็ได้', 'Wait! 150 is fine.', '等等！一百五就一百五。'],
      { hint: ['ก็ได้: that will do.', 'ก็ได้：也行。'] },
    ),
    speechRepeat(['ลดหน่อยได้ไหม', 'Could you lower the price a little?', '便宜点行吗？'], {
      ask: ['Four syllables that every market understands', '四个音节，每个市场都听得懂'],
    }),
  ],
);
