import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  lesson,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speakOwnSentences,
  speechRepeat,
  substitution,
  toneToMeaning,
  type Speaker,
} from '../compose';
import { askPolitely, lin } from '../people';

const receptionist: Speaker = { name: ['Receptionist', '前台'], role: 'male' };

export default lesson(
  ['Quick, the toilet!', '快，洗手间！'],
  [
    dialogue(['Lin has had a long bus ride', '小林坐了很久的车'], { lin, receptionist }, [
      ['lin', 'ขอโทษค่ะ ห้องน้ำอยู่ที่ไหนคะ', 'Excuse me, where is the toilet?', '不好意思，洗手间在哪里？'],
      ['receptionist', 'อยู่ในห้องคุณครับ', 'It is in your room.', '在您的房间里。'],
      ['lin', 'ห้องไหนคะ ไกลไหมคะ', 'Which room? Is it far?', '哪个房间？远吗？'],
      ['receptionist', 'ห้องสองร้อยสามครับ ไม่ไกล', "Room 203. It isn't far.", '203 房间，不远。'],
      ['lin', 'กุญแจอยู่ที่ไหนคะ', 'Where is the key?', '钥匙在哪里？'],
    ]),
    conceptChoice(
      ['What does Lin need in order to get to the toilet?', '小林要拿到什么才能去洗手间？'],
      'กุญแจ',
      ['กระเป๋า', 'เงิน'],
    ),
    conceptChoice(
      [
        "She runs off, but the key doesn't fit. Then someone opens the door. What is wrong?",
        '她跑上楼，钥匙却打不开门。这时有人开了门。怎么回事？',
      ],
      ['It is the wrong room', '走错房间了'],
      [
        ['There is no toilet', '房间里没有洗手间'],
        ['It is the wrong hotel', '走错酒店了'],
      ],
      ['นี่ห้องสามร้อยสองครับ', 'This is room 302.', '这是 302 房间。'],
    ),
    dialogueReply(
      ['คุณอยู่ที่ไหนคะ', 'Where are you?', '你在哪里？'],
      'female',
      ['อยู่ในห้องน้ำค่ะ', "I'm in the bathroom.", '我在洗手间。'],
      [
        ['อยู่ข้างหน้าโรงแรมค่ะ', "I'm in front of the hotel.", '我在酒店前面。'],
        ['ห้องน้ำอยู่ไกลค่ะ', 'The toilet is far away.', '洗手间很远。'],
      ],
      { ask: ['Made it! Then Pla phones. What does Lin say?', '总算赶上了！小鱼打来电话，小林怎么说？'] },
    ),
    sentenceCloze(['กุญแจอยู่ในห้อง', 'The key is in the room.', '钥匙在房间里。'], 'อยู่', ['ไหน', 'ไกล']),
    reading(
      ['A card on the bed', '床上的卡片'],
      [
        'สวัสดีครับ\nในห้องมีน้ำเปล่าสองขวดกับชา มีไวไฟด้วย\nในห้องน้ำไม่มีไวไฟนะครับ\nร้านอาหารอยู่ข้างหน้าโรงแรม\nตลาดอยู่ใกล้มาก\nสนามบินอยู่ไกลครับ',
        'Hello!\nIn your room there are two bottles of water and some tea, and there is Wi-Fi.\nThere is no Wi-Fi in the bathroom.\nThe restaurant is in front of the hotel.\nThe market is very near.\nThe airport is far.',
        '您好！\n房间里有两瓶水和茶，还有 Wi-Fi。\n洗手间里没有 Wi-Fi 哦。\n餐馆就在酒店前面。\n市场很近。\n机场比较远。',
      ],
      [
        conceptChoice(
          ["Where can't Lin watch films?", '在哪里小林看不了视频？'],
          ['In the bathroom', '在洗手间'],
          [
            ['In bed', '在床上'],
            ['Anywhere in the room', '整个房间都不行'],
          ],
        ),
        conceptChoice(
          ['She is hungry. Where does she go?', '她饿了，该去哪里？'],
          ['Just outside the hotel', '出酒店就到'],
          [
            ['To the airport', '去机场'],
            ['Into room 302', '去 302 房间'],
          ],
        ),
        conceptChoice(
          ['For which place does she need a taxi?', '去哪里要坐车？'],
          ['The airport', '机场'],
          [
            ['The market', '市场'],
            ['The restaurant', '餐馆'],
          ],
        ),
      ],
    ),
    substitution(
      'where',
      ['You have lost your way. Ask!', '你找不到地方了。问一问！'],
      [
        {
          slot: 'place',
          ask: ['What are you looking for?', '你在找什么？'],
          tiles: [
            ['ห้องน้ำ', 'the toilet', '洗手间'],
            ['โรงแรม', 'the hotel', '酒店'],
            ['ตลาด', 'the market', '市场'],
          ],
        },
        ['อยู่ที่ไหน', 'where is it', '在哪里'],
        askPolitely,
      ],
    ),
    speakOwnSentences([['ขอโทษ', 'Excuse me', '不好意思'], { trainerId: 'where' }], {
      ask: ['Stop somebody and ask', '拦住一个人问问'],
    }),
    conceptChoice(
      ['This is the answer. What do you do?', '对方这样回答。你该怎么办？'],
      ['Look ahead: you are nearly there', '往前看，就快到了'],
      [
        ['Take a taxi: it is far', '坐出租车，太远了'],
        ['Ask again: nobody knows', '再问别人，他不知道'],
      ],
      ['อยู่ข้างหน้าครับ ใกล้มาก', 'It is just ahead, very near.', '就在前面，很近。'],
    ),
    assembleThai(['ขอกุญแจห้องหน่อยค่ะ', 'Could I have the room key?', '麻烦给我房间钥匙。'], ['อยู่']),
    sentenceToMeaning(
      ['ตรงนี้มีไวไฟไหมคะ', 'Is there Wi-Fi here?', '这里有 Wi-Fi 吗？'],
      [
        ['Where is the Wi-Fi?', 'Wi-Fi 在哪里？'],
        ['Is this hotel near?', '这家酒店近吗？'],
      ],
      {
        ask: [
          'Lin stands in the corridor, holding up her phone. What does she ask?',
          '小林举着手机站在走廊里。她问什么？',
        ],
      },
    ),
    toneToMeaning('ใกล้', ['ไกล'], {
      ask: ['Is the market near or far? Listen to the tone', '市场是近还是远？仔细听声调'],
    }),
    speechRepeat(['ห้องน้ำอยู่ที่ไหนคะ', 'Where is the toilet?', '洗手间在哪里？'], {
      ask: ['The most important sentence of any journey', '旅途中最重要的一句话'],
    }),
  ],
);
