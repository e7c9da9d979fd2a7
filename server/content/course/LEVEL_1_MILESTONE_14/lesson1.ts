import {
  conceptChoice,
  dialogue,
  dialogueReply,
  dialogueTrainer,
  lesson,
  matching,
  sentenceToMeaning,
  speakOwnSentences,
  type Speaker,
  substitution,
} from '../compose';
import { politely, tom } from '../people';

const driver: Speaker = { name: ['Driver', '司机'], role: 'male' };
const receptionist: Speaker = { name: ['Receptionist', '前台'], role: 'male' };

export default lesson(
  ['From the airport to the hotel', '从机场到酒店'],
  [
    conceptChoice(
      [
        'You have landed! A taxi stops. What does the driver want to know?',
        '飞机落地了！一辆出租车停下来。司机想知道什么？',
      ],
      ['Where you are going', '你去哪里'],
      [
        ['Where you come from', '你从哪里来'],
        ['How many of you there are', '你们几个人'],
      ],
      ['สวัสดีครับ ไปไหนครับ', 'Hello! Where to?', '你好！去哪里？'],
    ),
    dialogueTrainer(
      'ride',
      ['You get in. Tom is waiting for you at the hotel.', '你上了车。汤姆在酒店等你。'],
      ['Tell the driver what you want.', '告诉司机你的要求。'],
      driver,
      [
        {
          says: ['ไปไหนครับ', 'Where to?', '去哪里？'],
          reply: [
            ['ไปโรงแรม', 'To the hotel', '去酒店'],
            {
              slot: 'how',
              ask: ['Anything else?', '还有什么要求？'],
              tiles: [
                ['เปิดมิเตอร์ด้วย', 'with the meter on', '请打表'],
                ['เร็วหน่อย', 'and a little faster', '麻烦快一点'],
              ],
            },
            politely,
          ],
          meaning: ['To the hotel, {how}, please.', '去酒店，{how}。'],
        },
        {
          says: ['คุณพูดภาษาไทยได้ไหมครับ', 'Do you speak Thai?', '你会说泰语吗？'],
          reply: [
            {
              slot: 'answer',
              ask: ['Well, do you?', '你会吗？'],
              tiles: [
                ['ได้นิดหน่อย', 'Yes, a little', '会一点'],
                ['ได้', 'Yes, I do', '会'],
              ],
            },
            politely,
          ],
          meaning: ['{answer}.', '{answer}。'],
          ack: ['พูดดีมากครับ', 'You speak very well!', '说得真好！'],
        },
      ],
    ),
    conceptChoice(
      ['Here is the hotel. How much do you pay?', '酒店到了。要付多少钱？'],
      ['320 baht', '320 泰铢'],
      [
        ['230 baht', '230 泰铢'],
        ['302 baht', '302 泰铢'],
      ],
      ['ถึงแล้วครับ สามร้อยยี่สิบบาทครับ', 'Here we are. Three hundred and twenty baht.', '到了，三百二十泰铢。'],
    ),
    dialogue(['Tom meets you at the hotel', '汤姆在酒店接你'], { receptionist, tom }, [
      ['receptionist', 'สวัสดีครับ ห้องสองร้อยห้านะครับ', 'Hello! You have room 205.', '您好！您的房间是 205。'],
      ['tom', 'กระเป๋าเพื่อนผมอยู่ที่ไหนครับ', "Where is my friend's bag?", '我朋友的包在哪里？'],
      ['receptionist', 'อยู่ข้างหน้าโรงแรมครับ', 'It is in front of the hotel.', '在酒店门口。'],
      [
        'tom',
        'ข้างหน้าไม่มีกระเป๋าครับ มีแค่หมาดำ',
        'There is no bag there, only a black dog.',
        '门口没有包，只有一只黑狗。',
      ],
    ]),
    conceptChoice(
      [
        'Tom looks again. Now the dog is gone, too. Who has your bag?',
        '汤姆再一看，狗也不见了。你的包在谁那儿？',
      ],
      ['The black dog', '黑狗'],
      [
        ['The driver', '司机'],
        ['Tom', '汤姆'],
      ],
    ),
    dialogueReply(
      ['ในกระเป๋ามีอะไรครับ', 'What is in the bag?', '包里有什么？'],
      'male',
      ['มีเสื้อสามตัว', 'Three shirts.', '三件衣服。'],
      [
        ['มีเด็กสามคน', 'Three children.', '三个孩子。'],
        ['มีสามห้อง', 'Three rooms.', '三个房间。'],
      ],
      { ask: ['The receptionist writes everything down. What do you say?', '前台要记下来。你怎么说？'] },
    ),
    sentenceToMeaning(
      ['รอหน่อยนะครับ หมาจะมาอีก', 'Wait a little. The dog will come again.', '等一等，狗还会来的。'],
      [
        ['Go quickly. The dog is still near.', '快去，狗还在附近。'],
        ['Sit down. The dog wants to eat.', '坐下，狗想吃东西。'],
      ],
      { ask: ['He has seen this before. What does he say?', '这种事他见多了。他说什么？'] },
    ),
    conceptChoice(
      ['First you want to see your room. Where is it?', '你想先看看房间。房间在哪边？'],
      ['On the left', '左边'],
      [
        ['On the right', '右边'],
        ['Straight ahead', '正前方'],
      ],
      ['ห้องอยู่ทางซ้ายครับ', 'The room is on the left.', '房间在左边。'],
    ),
    substitution(
      'need',
      ['What else do you need?', '你还需要什么？'],
      [
        ['ขอ', 'Could I have', '请给我'],
        {
          slot: 'thing',
          ask: ['Choose what you need most', '选你最需要的'],
          tiles: [
            ['กุญแจ', 'the key', '钥匙'],
            ['น้ำเปล่า', 'some water', '水'],
            ['ชาร้อน', 'a hot tea', '热茶'],
          ],
        },
        ['หน่อย', 'please', '麻烦了'],
        politely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'ride-1' }, { trainerId: 'need' }], {
      ask: ['Say what you said in the taxi, then at the hotel', '把在车上和在酒店说的话再说一遍'],
    }),
    dialogueReply(
      ['หิวไหมครับ ไปกินข้าวกันไหม', 'Are you hungry? Shall we go and eat?', '饿吗？去吃饭好不好？'],
      'male',
      ['ไปตลาดก่อน', 'To the market first.', '先去市场。'],
      [
        ['ไปสนามบินก่อน', 'To the airport first.', '先去机场。'],
        ['กินแล้ว อิ่มมาก', "I've eaten. I'm very full.", '吃过了，很饱。'],
      ],
      {
        ask: [
          'You are hungry, but you need something to wear. What do you tell Tom?',
          '你饿了，可是没有衣服换。你对汤姆怎么说？',
        ],
      },
    ),
    matching(['แท็กซี่', 'โรงแรม', 'กระเป๋า', 'กุญแจ', 'สนามบิน']),
  ],
);
