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
  speakOwnSentences,
} from '../compose';
import { askPolitely, auntie, politely, tom } from '../people';

export default lesson(
  ['Only twenty baht!', '才二十泰铢！'],
  [
    audioToNumber('ยี่สิบ', 20),
    dialogue(['Tom haggles over a key ring', '汤姆砍价买钥匙扣'], { tom, auntie }, [
      ['tom', 'ป้าครับ อันนี้เท่าไรครับ', 'Excuse me, how much is this one?', '大妈，这个多少钱？'],
      ['auntie', 'ยี่สิบบาทค่ะ', 'Twenty baht.', '二十泰铢。'],
      [
        'tom',
        'แพงเกินไปครับ ลดหน่อยได้ไหมครับ',
        "That's too expensive. Could you lower the price a little?",
        '太贵了，能便宜一点吗？',
      ],
      ['auntie', 'แค่ยี่สิบบาทค่ะ', "It's only twenty baht!", '才二十泰铢呀！'],
      ['auntie', 'โอเคค่ะ สิบเก้าบาท', 'All right: nineteen.', '好吧，十九。'],
    ]),
    conceptChoice(
      ['Tom beams. How much has he saved?', '汤姆得意极了。他省了多少钱？'],
      ['One baht', '一泰铢'],
      [
        ['Ten baht', '十泰铢'],
        ['Nineteen baht', '十九泰铢'],
      ],
    ),
    conceptChoice(
      ['Auntie says this. What does she think of the price?', '大妈说了这句话。她觉得这个价钱怎么样？'],
      ['It is low already', '已经很便宜了'],
      [
        ['It is a little high', '有点贵'],
        ['Tom may choose it himself', '汤姆可以自己定'],
      ],
      ['แค่ยี่สิบบาทค่ะ', "It's only twenty baht!", '才二十泰铢呀！'],
    ),
    sentenceCloze(['แพงเกินไปครับ', "That's too expensive.", '太贵了。'], 'เกินไป', ['ราคา', 'แค่']),
    assembleThai(['ลดหน่อยได้ไหมคะ', 'Could you lower the price a little?', '能便宜一点吗？'], ['แพง']),
    reading(
      ["Auntie's new board", '大妈的新招牌'],
      [
        'ของดี ราคาถูก\nไก่หนึ่งร้อยบาท\nปลาสองร้อยบาท\nไข่ยี่สิบบาท\nเอาทั้งหมด แค่สามร้อยบาท\nลดไม่ได้แล้วนะคะ',
        'Good food, low prices!\nChicken: 100 baht.\nFish: 200 baht.\nEggs: 20 baht.\nTake it all for only 300 baht.\nThis is my lowest price!',
        '物美价廉！\n鸡：一百泰铢\n鱼：二百泰铢\n鸡蛋：二十泰铢\n全部拿走，只要三百泰铢！\n不能再便宜了哦！',
      ],
      [
        conceptChoice(
          ['What costs most?', '什么最贵？'],
          ['The fish', '鱼'],
          [
            ['The chicken', '鸡'],
            ['The eggs', '鸡蛋'],
          ],
        ),
        conceptChoice(
          ['Lin has only 150 baht. What can she take?', '小林只有 150 泰铢，她能买什么？'],
          ['Chicken and eggs', '鸡和鸡蛋'],
          [
            ['Fish', '鱼'],
            ['Chicken and fish', '鸡和鱼'],
          ],
        ),
        conceptChoice(
          ['You take everything. How much do you save?', '全部买下，能省多少钱？'],
          ['20 baht', '20 泰铢'],
          [
            ['100 baht', '100 泰铢'],
            ['300 baht', '300 泰铢'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['ปลาสองร้อยบาทค่ะ', 'The fish is two hundred baht.', '鱼二百泰铢。'],
      'female',
      ['ผมมีแค่ร้อยบาทครับ', 'I only have a hundred baht.', '我只有一百泰铢。'],
      [
        ['ทั้งหมดเท่าไรครับ', 'How much is it altogether?', '一共多少钱？'],
        ['ถูกมากครับ', 'That is very cheap.', '真便宜。'],
      ],
      {
        ask: ['Tom looks into his wallet and blushes. What does he say?', '汤姆打开钱包，脸红了。他说什么？'],
      },
    ),
    dialogueTrainer(
      'haggle',
      ['You have found something pretty at the market.', '你在市场上看中了一样好东西。'],
      ['Ask for the price, then haggle.', '先问价，再砍价。'],
      auntie,
      [
        {
          says: ['อันนี้ดีมากค่ะ', 'This one is very good.', '这个很好哦。'],
          reply: [
            {
              slot: 'thing',
              ask: ['What do you ask about?', '你问什么的价钱？'],
              tiles: [
                ['อันนี้', 'this one', '这个'],
                ['สองอัน', 'two of them', '两个'],
                ['ทั้งหมด', 'everything', '全部'],
              ],
            },
            ['เท่าไร', 'how much', '多少钱'],
            askPolitely,
          ],
          meaning: ['How much is {thing}?', '{thing}多少钱？'],
        },
        {
          says: ['สามร้อยบาทค่ะ แพงไหมคะ', 'Three hundred baht. Is that expensive?', '三百泰铢，贵吗？'],
          reply: [
            {
              slot: 'opinion',
              ask: ['Well, is it?', '你觉得呢？'],
              tiles: [
                ['แพงเกินไป', "It's too expensive", '太贵了'],
                ['แพงนิดหน่อย', "It's a little expensive", '有点贵'],
              ],
            },
            politely,
          ],
          meaning: ['{opinion}.', '{opinion}。'],
          ack: ['ลดได้ค่ะ', 'I can lower it.', '可以便宜点。'],
        },
        {
          says: ['อยากได้ราคาเท่าไรคะ', 'What price would you like?', '你想要什么价？'],
          reply: [
            {
              slot: 'price',
              ask: ['What do you offer?', '你出多少？'],
              tiles: [
                ['สองร้อย', 'two hundred', '二百'],
                ['ร้อยห้าสิบ', 'a hundred and fifty', '一百五'],
              ],
            },
            ['บาท', 'baht', '泰铢'],
            ['ได้ไหม', 'is that all right?', '可以吗'],
            askPolitely,
          ],
          meaning: ['Is {price} baht all right?', '{price}泰铢可以吗？'],
          ack: ['ได้ค่ะ', 'Yes, it is.', '可以。'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'haggle-2' }, { trainerId: 'haggle-3' }], {
      ask: ['Now haggle aloud', '大声砍价吧'],
    }),
    conceptChoice(
      ['At the next stall you hear this. How much do you pay?', '到了下一个摊位，你听到这句话。要付多少？'],
      ['1211 baht', '1211 泰铢'],
      [
        ['211 baht', '211 泰铢'],
        ['1220 baht', '1220 泰铢'],
      ],
      [
        'ทั้งหมดหนึ่งพันสองร้อยสิบเอ็ดบาทค่ะ',
        'That is one thousand two hundred and eleven baht altogether.',
        '一共一千二百一十一泰铢。',
      ],
    ),
    conceptChoice(
      [
        'Lin has the same key ring. She tells Tom what she paid, and he stops smiling. What did she pay?',
        '小林也有一个一样的钥匙扣。她一说价钱，汤姆就笑不出来了。她花了多少钱？',
      ],
      ['15 baht', '15 泰铢'],
      [
        ['5 baht', '5 泰铢'],
        ['12 baht', '12 泰铢'],
      ],
      ['สิบห้าบาทค่ะ', 'Fifteen baht.', '十五泰铢。'],
    ),
  ],
);
