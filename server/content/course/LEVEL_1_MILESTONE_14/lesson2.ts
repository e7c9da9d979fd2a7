import {
  aiReport,
  type Choice,
  conceptChoice,
  dialogue,
  dialogueReply,
  dialogueTrainer,
  lesson,
  reading,
  speakOwnSentences,
  speechRepeat,
  talkTime,
} from '../compose';
import { auntie, lin, politely } from '../people';

const askPolitely: Choice = {
  ...politely,
  tiles: [
    ['ครับ', 'men say this', '男性说'],
    ['คะ', 'women ask with this', '女性提问时说'],
  ],
};

export default lesson(
  ['From the market to dinner', '从市场到晚饭'],
  [
    dialogue(['Lin takes you to the market', '小林带你去市场'], { lin, auntie }, [
      ['lin', 'เพื่อนฉันไม่มีเสื้อค่ะ', 'My friend has nothing to wear.', '我朋友没有衣服穿。'],
      ['auntie', 'ลองตัวนี้นะคะ สวยมาก', 'Try this one. It is very pretty.', '试试这件，很好看。'],
      ['lin', 'เล็กเกินไปค่ะ มีตัวใหญ่ไหมคะ', 'It is too small. Do you have a big one?', '太小了，有大的吗？'],
      ['auntie', 'มีค่ะ มีแค่สีดำนะคะ', 'Yes, but only in black.', '有，不过只有黑色的。'],
    ]),
    conceptChoice(
      ['Why not the first shirt?', '为什么不要第一件？'],
      ['It is too small', '太小了'],
      [
        ['It is too expensive', '太贵了'],
        ['It is black', '是黑色的'],
      ],
    ),
    dialogueTrainer(
      'shop',
      ['The black shirt fits. Auntie smiles.', '黑色的正合身。大妈笑了。'],
      ['Buy it, but not at the first price.', '买下来，不过先砍砍价。'],
      auntie,
      [
        {
          says: ['เอาตัวไหนคะ', 'Which one will you take?', '要哪一件？'],
          reply: [
            ['เอา', "I'll take", '我要'],
            {
              slot: 'which',
              ask: ['Which one?', '哪一件？'],
              tiles: [
                ['ตัวใหญ่', 'the big one', '大的'],
                ['ตัวสีดำ', 'the black one', '黑色的'],
              ],
            },
            politely,
          ],
          meaning: ["I'll take {which}.", '我要{which}。'],
        },
        {
          says: ['สี่ร้อยบาทค่ะ', 'Four hundred baht.', '四百泰铢。'],
          reply: [['ลดหน่อยได้ไหม', 'Could you lower it a little', '能便宜一点吗'], askPolitely],
          meaning: ['Could you lower it a little?', '能便宜一点吗？'],
          ack: ['สามร้อยห้าสิบค่ะ', 'Three hundred and fifty.', '三百五吧。'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'shop-1' }, { trainerId: 'shop-2' }], {
      ask: ['Now buy it in one go', '一口气买下来'],
    }),
    conceptChoice(
      ['What do you pay in the end?', '最后要付多少钱？'],
      ['350 baht', '350 泰铢'],
      [
        ['400 baht', '400 泰铢'],
        ['305 baht', '305 泰铢'],
      ],
    ),
    reading(
      ["In the evening, on the door of Khao's café", '晚上，小米咖啡馆的门上'],
      [
        'สวัสดีค่ะ คืนนี้มี\nผัดไทย หกสิบบาท\nข้าวผัด ห้าสิบบาท\nส้มตำ สี่สิบบาท\nส้มตำเผ็ดมากนะคะ\nหมาเข้าร้านไม่ได้ค่ะ\nข้าว',
        'Hello! Tonight there is:\nPad thai: 60 baht\nFried rice: 50 baht\nPapaya salad: 40 baht\nThe salad is very spicy!\nNo dogs inside, please.\nKhao',
        '您好！今晚有：\n泰式炒河粉：六十泰铢\n炒饭：五十泰铢\n青木瓜沙拉：四十泰铢\n沙拉很辣哦！\n狗不能进店。\n小米',
      ],
      [
        conceptChoice(
          ['You have a hundred baht left. Which two dishes can you have?', '你还剩一百泰铢。能点哪两个菜？'],
          ['Fried rice and papaya salad', '炒饭和青木瓜沙拉'],
          [
            ['Pad thai and fried rice', '炒河粉和炒饭'],
            ['Two pad thais', '两份炒河粉'],
          ],
        ),
        conceptChoice(
          ['Who has to wait outside?', '谁只能在门外等？'],
          ['The black dog', '黑狗'],
          [
            ['Children', '小孩'],
            ["Who can't eat spicy food", '不能吃辣的人'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['เผ็ดได้ไหมคะ', 'Can you eat it spicy?', '能吃辣吗？'],
      'female',
      ['ไม่ได้ค่ะ ขอไม่เผ็ด', "No, I can't. Not spicy, please.", '不能，请不要放辣。'],
      [
        ['ไม่เอาค่ะ อิ่มแล้ว', "No, thanks. I'm full.", '不要了，吃饱了。'],
        ['ได้ค่ะ ขอเผ็ดมาก', 'Yes. Very spicy, please.', '能，请做得很辣。'],
      ],
      {
        ask: [
          'Lin cried over the last papaya salad. What does she say?',
          '上次的青木瓜沙拉把小林辣哭了。她怎么说？',
        ],
      },
    ),
    talkTime(
      ['Have dinner, from the door to the bill', '吃顿晚饭，从进门到买单'],
      ["You walk into Khao's café with Lin, tired and hungry.", '你和小林走进小米的咖啡馆，又累又饿。'],
      [
        {
          ask: ['Say how many you are', '说你们几个人'],
          says: ['สวัสดีค่ะ กี่คนคะ', 'Hello! How many of you?', '你好！几位？'],
          suggest: ['สองคนครับ', 'Two.', '两位。'],
        },
        {
          ask: ['Order something that you like', '点一个你喜欢的菜'],
          says: ['เอาอะไรดีคะ', 'What would you like?', '要点什么？'],
          suggest: ['ขอผัดไทยหนึ่งจานครับ', 'One pad thai, please.', '请来一份炒河粉。'],
        },
        {
          ask: ['Order a drink', '点一杯喝的'],
          says: ['ดื่มอะไรดีคะ', 'And to drink?', '喝点什么？'],
          suggest: ['ขอน้ำเปล่าหนึ่งขวดครับ', 'A bottle of water, please.', '请来一瓶水。'],
        },
        {
          ask: ['Say how it was', '说说味道怎么样'],
          says: ['อร่อยไหมคะ', 'Is it good?', '好吃吗？'],
          suggest: ['อร่อยมากครับ', 'Delicious!', '很好吃！'],
        },
        {
          ask: ['Ask for the bill', '叫她买单'],
          says: ['เอาอะไรอีกไหมคะ', 'Anything else?', '还要别的吗？'],
          suggest: ['เช็กบิลด้วยครับ', 'The bill, please.', '麻烦结账。'],
        },
      ],
      ['ขอบคุณค่ะ แล้วเจอกันนะคะ', 'Thank you, and see you again!', '谢谢，回头见！'],
    ),
    conceptChoice(
      [
        'You are already outside when Khao calls you. What has she found?',
        '你刚走出门，小米就叫住你。她找到了什么？',
      ],
      ['Your bag', '你的包'],
      [
        ['Your key', '你的钥匙'],
        ['Your phone', '你的手机'],
      ],
      [
        'นี่กระเป๋าคุณใช่ไหมคะ อยู่ใต้หมาดำค่ะ',
        'Is this your bag? It was under the black dog.',
        '这是你的包吗？在黑狗身子底下。',
      ],
    ),
    conceptChoice(
      ['In the bag there are only two shirts. Where is the third?', '包里只剩两件衣服。第三件呢？'],
      ['The dog is wearing it', '狗穿着呢'],
      [
        ['The dog has eaten it', '被狗吃了'],
        ['Khao has bought it', '被小米买走了'],
      ],
      ['หมาใส่เสื้อคุณค่ะ สวยมาก', 'The dog is wearing your shirt. Very pretty!', '狗穿着你的衣服呢，真好看！'],
    ),
    speechRepeat('แล้วเจอกัน', {
      ask: ['Say goodbye to Lin, to Khao, and to the dog', '跟小林、小米，还有那只狗说再见'],
    }),
    aiReport(),
  ],
);
