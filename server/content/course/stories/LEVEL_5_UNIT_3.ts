import {
  assembleAudio,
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
  wordBoundary,
  type Speaker,
} from '../compose';
import { politely, tomsMum as mum } from '../people';

const receptionist: Speaker = { name: ['Receptionist', '前台'], role: 'female' };

export default lesson(
  ['The red button', '红色按钮'],
  [
    dialogue(
      ['From her hotel room, Mum phones the desk', '妈妈从酒店房间给前台打电话'],
      { mum, receptionist },
      [
        ['mum', 'ห้องน้ำไม่มีน้ำร้อนค่ะ', "There's no hot water in my bathroom.", '卫生间没有热水。'],
        ['receptionist', 'กดปุ่มหรือยังคะ', 'Have you pressed the button?', '按按钮了吗？'],
        ['mum', 'กดปุ่มสีแดงสามครั้งแล้วค่ะ', 'I have pressed the red one three times.', '红色的按了三次了。'],
        ['receptionist', 'นั่นปุ่มฉุกเฉินค่ะ', "That's the emergency button.", '那是紧急按钮。'],
        [
          'mum',
          'อ๋อ ตอนนี้มีคนสามคนอยู่หน้าห้องค่ะ',
          'Oh. Now there are three people at my door.',
          '哦……现在门口站着三个人。',
        ],
      ],
    ),
    conceptChoice(
      ['Why have they come?', '他们为什么来了？'],
      ['They think that Mum needs help', '以为妈妈出事了'],
      [
        ['They are bringing hot water', '来送热水'],
        ['They want to clean the room', '来打扫房间'],
      ],
    ),
    reading(
      ['Only now does Mum find the card on the table', '妈妈这才看到桌上的卡片'],
      [
        'ยินดีต้อนรับค่ะ\nน้ำร้อนมีทั้งวัน กดปุ่มสีขาวแล้วรอสักครู่\nถ้าอยากได้ผ้าเช็ดตัวใหม่ วางผ้าเก่าไว้บนพื้น\nถังขยะอยู่ใต้โต๊ะ\nเช็กเอาต์ก่อนเที่ยงนะคะ ถ้าสายกว่านั้น จ่ายเพิ่มสี่ร้อยบาท\nถ้ากุญแจหาย ค่ากุญแจสองร้อยบาท\nปุ่มสีแดงสำหรับเรื่องฉุกเฉิน ไม่ใช่น้ำร้อนค่ะ',
        "Welcome!\nThere is hot water all day: press the white button and wait a moment.\nIf you'd like fresh towels, leave the old ones on the floor.\nThe rubbish bin is under the table.\nPlease check out before noon; after that you pay 400 baht more.\nIf you lose your key, it costs 200 baht.\nThe red button is for emergencies, not for hot water.",
        '欢迎入住！\n全天有热水，请按白色按钮，稍等片刻。\n想换毛巾，请把旧的放在地上。\n垃圾桶在桌子下面。\n请在中午前退房，晚了加收四百泰铢。\n钥匙丢了，要付两百泰铢。\n红色按钮是紧急时用的，不是热水。',
      ],
      [
        conceptChoice(
          [
            'Her towel hangs on its hook. What will Mum find in the evening?',
            '妈妈把毛巾挂在钩子上。晚上回来，她会看到什么？',
          ],
          ['The same towel', '还是那条毛巾'],
          [
            ['A fresh towel', '一条干净毛巾'],
            ['No towel at all', '毛巾没了'],
          ],
        ),
        conceptChoice(
          [
            'You check out at three, without a key. What does that cost?',
            '下午三点才退房，钥匙也丢了。要多付多少？',
          ],
          ['600 baht', '六百泰铢'],
          [
            ['200 baht', '两百泰铢'],
            ['400 baht', '四百泰铢'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['ขอโทษค่ะ หาชื่อคุณไม่เจอ', "I'm sorry, I can't find your name.", '不好意思，找不到您的名字。'],
      'female',
      ['ลองหานามสกุลดูนะคะ', 'Try looking for my surname.', '用姓找找看。'],
      [
        ['ลองหาใต้โต๊ะดูนะคะ', 'Try looking under the table.', '在桌子底下找找看。'],
        ['ลองกดปุ่มดูนะคะ', 'Try pressing the button.', '按一下按钮试试。'],
      ],
      {
        ask: [
          'In the next hotel Mum wants to check in. What does she say?',
          '到了下一家酒店，妈妈要办入住。她怎么说？',
        ],
      },
    ),
    sentenceCloze(['รอสักครู่นะคะ', 'Just a moment, please.', '请稍等。'], 'สักครู่', ['สกปรก', 'นามสกุล']),
    sentenceToMeaning(
      [
        'ห้องนี้สกปรกมาก ใต้เตียงมีถุงเท้าของใครก็ไม่รู้',
        "This room is very dirty. There are somebody's socks under the bed.",
        '这个房间太脏了，床底下还有不知道谁的袜子。',
      ],
      [
        ["This room is very clean. I can't even find my socks.", '这个房间太干净了，连我的袜子都找不到。'],
        ["Somebody's dirty shoes are in front of the door.", '门口有不知道谁的脏鞋。'],
      ],
      {
        ask: [
          'Mum has looked under the bed. What does she tell the receptionist?',
          '妈妈往床底下看了一眼。她对前台说什么？',
        ],
        hint: ['ของใครก็ไม่รู้: who knows whose.', 'ของใครก็ไม่รู้：不知道是谁的。'],
      },
    ),
    wordBoundary('กดปุ่มสีขาวแล้วรอสักครู่', {
      ask: ['A label in the shower. Where does a new word begin?', '淋浴间里贴着一行字。词与词在哪里分开？'],
    }),
    assembleAudio(
      ['ขอเช็กเอาต์ตอนบ่ายได้ไหมครับ', 'May I check out in the afternoon?', '可以下午退房吗？'],
      ['เช็กอิน'],
    ),
    dialogueTrainer(
      'desk',
      ['It has been a long day, and you see a bed in your mind.', '累了一天，你满脑子都是床。'],
      ['Get your room. And complain, if you must.', '先要房间。有问题就直说。'],
      receptionist,
      [
        {
          says: ['ยินดีต้อนรับค่ะ', 'Welcome!', '欢迎光临！'],
          reply: [
            ['ขอเช็กอิน', "I'd like to check in", '我要办入住'],
            {
              slot: 'guests',
              ask: ['For how many?', '几个人？'],
              tiles: [
                ['หนึ่งคน', 'for one', '一个人'],
                ['สองคน', 'for two', '两个人'],
              ],
            },
            politely,
          ],
          meaning: ["I'd like to check in {guests}.", '我要办入住，{guests}。'],
          ack: ['รอสักครู่นะคะ', 'Just a moment, please.', '请稍等。'],
        },
        {
          says: ['ห้องเป็นยังไงบ้างคะ', 'How is the room?', '房间怎么样？'],
          reply: [
            {
              slot: 'state',
              ask: ['You have had a look. Well?', '你看过了，怎么样？'],
              tiles: [
                ['สะอาดมาก', "It's very clean", '很干净'],
                ['สกปรกนิดหน่อย', "It's a little dirty", '有点脏'],
                ['ไม่มีน้ำร้อน', "There's no hot water", '没有热水'],
              ],
            },
            politely,
          ],
          meaning: ['{state}.', '{state}。'],
        },
        {
          says: ['จะเช็กเอาต์วันไหนคะ', 'Which day will you check out?', '哪天退房？'],
          reply: [
            {
              slot: 'leave',
              ask: ['How long do you stay?', '你住多久？'],
              tiles: [
                ['พรุ่งนี้เช้า', 'Tomorrow morning', '明天早上'],
                ['มะรืนนี้', 'The day after tomorrow', '后天'],
                ['วันอาทิตย์', 'On Sunday', '星期天'],
              ],
            },
            politely,
          ],
          meaning: ['{leave}.', '{leave}。'],
          ack: ['ได้ค่ะ นี่กุญแจค่ะ', 'Very well. Here is your key.', '好的，这是您的钥匙。'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'desk-1' }, { trainerId: 'desk-2' }, { trainerId: 'desk-3' }], {
      ask: ['Politely, even if your feet hurt', '脚再疼，也要客客气气地说'],
    }),
    conceptChoice(
      [
        'At breakfast three people wave at Mum. What does she say to them?',
        '吃早餐时，有三个人向妈妈招手。妈妈对他们说什么？',
      ],
      ['The water was hot today', '今天有热水了'],
      [
        ['She pressed red again', '她又按了红色的'],
        ['The water was cold again', '水又是凉的'],
      ],
      [
        'วันนี้ดิฉันกดปุ่มสีขาวค่ะ น้ำร้อนดีมาก',
        'Today I pressed the white button. The water was lovely and hot.',
        '今天我按了白色的按钮，水很热。',
      ],
    ),
    speechRepeat(
      ['ไม่มีน้ำร้อน ช่วยดูให้หน่อย', "There's no hot water. Could you have a look?", '没有热水，麻烦来看看。'],
      { ask: ['Leave the red button alone and say this', '别碰红色按钮，说这句'] },
    ),
  ],
);
