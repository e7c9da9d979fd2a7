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
  speakOwnSentences,
  speechRepeat,
  substitution,
} from '../compose';
import { askPolitely, gai, khao } from '../people';

export default lesson(
  ['Warm coffee in an empty house', '空房子里的热咖啡'],
  [
    dialogue(['Gai and Khao look at an old wooden house', '阿盖和小米去看一座老木屋'], { khao, gai }, [
      [
        'khao',
        'เรือนไม้หลังนี้สวยจัง ผลักประตูสิ',
        'What a beautiful old house! Push the door.',
        '这座老木屋好漂亮！推门呀。',
      ],
      ['gai', 'ผลักแล้ว ไม่เปิด', "I have. It won't open.", '推了，打不开。'],
      ['khao', 'ผลักแรงๆ', 'Push hard!', '用力推！'],
      [
        'gai',
        'แรงที่สุดแล้ว ประตูคงเสีย',
        "That's as hard as I can. The door is probably broken.",
        '已经用最大力气了。门大概坏了。',
      ],
      ['khao', 'ไก่ ป้ายเขียนว่า ดึง', 'Gai, the sign says "pull".', '阿盖，牌子上写着“拉”。'],
    ]),
    conceptChoice(
      ['What is wrong with the door?', '门有什么问题？'],
      ['Nothing', '没问题'],
      [
        ['It is broken', '坏了'],
        ['It is locked', '锁上了'],
      ],
    ),
    conceptChoice(
      ['On the next door you read this word. What do you do?', '下一扇门上写着这个词。你该怎么做？'],
      ['Push', '推'],
      [
        ['Pull', '拉'],
        ['Wait outside', '在外面等'],
      ],
      'ผลัก',
      { hint: ['Gai did it three times, and the door stayed shut.', '阿盖一直在这么做，可是门没开。'] },
    ),
    reading(
      ['Next day Gai writes to the owner', '第二天，阿盖给房东写邮件'],
      [
        'ถึงเจ้าของบ้าน สวัสดีครับ ผมกับภรรยาสนใจเช่าเรือนไม้ข้างกำแพงวัดครับ เมื่อวานเราไปดูแล้ว ชอบมาก แต่ขอถามสามข้อ\nข้อหนึ่ง ประตูหลังมีโซ่ ใครมีกุญแจครับ\nข้อสอง เครื่องสูบน้ำเสียงดังมาก ช่วยซ่อมก่อนได้ไหมครับ\nข้อสาม คุณบอกว่าไม่มีใครอยู่มาสิบปีแล้ว แต่ในครัวเหม็นบุหรี่ แล้วกาแฟบนโต๊ะยังร้อนอยู่เลยครับ',
        'To the owner of the house. My wife and I are interested in renting the wooden house by the temple wall. We went to look at it yesterday, and like it very much. But may we ask three questions?\nOne: there is a chain on the back door. Who has the key?\nTwo: the water pump is very loud. Could you have it repaired first?\nThree: you said that nobody had lived there for ten years. But the kitchen smells of cigarettes, and the coffee on the table was still hot.',
        '房东您好！我和太太想租寺庙围墙旁边的那座木屋。昨天我们去看过了，很喜欢。不过想请教三个问题。\n第一，后门上有铁链，钥匙在谁那儿？\n第二，抽水机的声音很大，能不能先修一下？\n第三，您说已经十年没人住了，可是厨房里有烟味，桌上的咖啡还是热的。',
      ],
      [
        conceptChoice(
          ['What should the owner have repaired?', '房东该修什么？'],
          ['The water pump', '抽水机'],
          [
            ['The chain', '铁链'],
            ['The kitchen', '厨房'],
          ],
        ),
        conceptChoice(
          ['What makes Gai wonder?', '什么让阿盖觉得奇怪？'],
          ['Somebody was there just before', '刚才还有人在'],
          [
            ['The house is so old', '房子太旧'],
            ['There is a temple next door', '隔壁是寺庙'],
          ],
        ),
      ],
    ),
    conceptChoice(
      [
        'The owner phones at once. Who drinks coffee in the empty house?',
        '房东马上打来电话。在空房子里喝咖啡的是谁？',
      ],
      ['The owner himself', '房东自己'],
      [
        ["The owner's wife", '房东的太太'],
        ['A monk from the temple', '寺庙里的僧人'],
      ],
      [
        'ภรรยาไม่ให้สูบบุหรี่ที่บ้าน ผมเลยไปสูบที่นั่นครับ อย่าบอกเธอนะครับ',
        "My wife won't let me smoke at home, so I go there. Please don't tell her!",
        '我太太不让我在家抽烟，我就去那儿抽。请别告诉她！',
      ],
      { hint: ['ผมเลยไป …: so I go …', 'ผมเลยไป ……：所以我去……。'] },
    ),
    sentenceCloze(
      ['เครื่องนี้สูบน้ำออกจากบ้าน', 'This machine pumps the water out of the house.', '这台机器把水从屋里抽出去。'],
      'สูบ',
      ['ผลัก', 'ยก'],
      {
        hint: ['One smokes and one pumps with the same word.', '抽烟和抽水，用的是同一个词。'],
      },
    ),
    dialogueReply(
      ['มีใครสูบบุหรี่ที่บ้านหลังนั้นไหมคะ', 'Does anybody smoke at that house?', '有人在木屋里抽烟吗？'],
      'female',
      ['ผมไม่เห็นใครเลยครับ', "I didn't see anybody.", '我一个人也没看见。'],
      [
        ['มีครับ สามีของคุณ', 'Yes, your husband.', '有，您先生。'],
        ['ไม่มีครับ ครัวหอมมาก', 'No. The kitchen smells lovely.', '没有，厨房香得很。'],
      ],
      {
        ask: [
          "Then the owner's wife phones. Gai doesn't want to lie, and he doesn't want to tell. What does he say?",
          '接着房东太太也打来电话。阿盖不想撒谎，也不想出卖房东。他怎么说？',
        ],
      },
    ),
    assembleThai(
      ['เรือนหลังนี้มีกำแพงสูง', 'This house has a high wall around it.', '这座房子有高高的围墙。'],
      ['โซ่'],
      {
        hint: ['Houses are counted with หลัง.', '房子用量词 หลัง。'],
      },
    ),
    substitution(
      'house',
      ['You have found an old house, too. What is it like?', '你也找到一座老房子。是什么样的？'],
      [
        ['เรือนหลังนี้', 'This house', '这座房子'],
        {
          slot: 'look',
          ask: ['At first sight?', '第一眼看上去？'],
          tiles: [
            ['เก่าแต่สวย', 'is old, but beautiful', '很旧，但是漂亮'],
            ['ใหญ่แต่มืด', 'is big, but dark', '很大，但是暗'],
            ['เงียบมาก', 'is very quiet', '很安静'],
          ],
        },
        {
          slot: 'more',
          ask: ['And then?', '再仔细看看？'],
          tiles: [
            ['มีโซ่ที่ประตู', 'and has a chain on the door', '门上有铁链'],
            ['ครัวเหม็นนิดหน่อย', 'and the kitchen smells a little', '厨房有点臭'],
            ['มีต้นไม้บนหลังคา', 'and has a tree on the roof', '屋顶上长着树'],
          ],
        },
      ],
    ),
    substitution(
      'ask',
      ['Ask the owner for something, politely.', '客气地请房东帮个忙。'],
      [
        ['ช่วย', 'Could you', '请您'],
        {
          slot: 'repair',
          ask: ['What has to be done first?', '先要做什么？'],
          tiles: [
            ['ซ่อมเครื่องสูบน้ำ', 'repair the water pump', '修一下抽水机'],
            ['เปลี่ยนโซ่', 'change the chain', '换一下铁链'],
            ['ลดราคา', 'lower the price', '便宜一点'],
          ],
        },
        ['ก่อนได้ไหม', 'first, please', '先……好吗'],
        askPolitely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'house' }, { trainerId: 'ask' }], {
      ask: ['The owner is on the phone', '房东接电话了'],
    }),
    matching(['กำแพง', 'โซ่', 'เหม็น', 'ดึง', 'ไม้']),
    sentenceToMeaning(
      [
        'เราเช่าแล้ว กาแฟบนโต๊ะเป็นของเจ้าของบ้าน',
        'We have taken the house. The coffee on the table is for the owner.',
        '房子我们租下了。桌上的咖啡是给房东的。',
      ],
      [
        ["We haven't taken the house. The owner has drunk our coffee.", '房子我们没租。房东喝了我们的咖啡。'],
        ['We have bought the house. The table belongs to the owner.', '房子我们买下了。桌子是房东的。'],
      ],
      {
        ask: ['A month later a note hangs on the kitchen door', '一个月后，厨房门上贴着一张纸条'],
        hint: ['เช่า: to rent. เป็นของ …: it belongs to …', 'เช่า 是“租”，เป็นของ…… 是“属于……”。'],
      },
    ),
    speechRepeat(['อย่าผลัก ดึงสิ', "Don't push. Pull!", '别推，拉呀！'], {
      ask: ['A friend is fighting with a door. Help him', '朋友正在跟一扇门较劲。帮帮他'],
    }),
  ],
);
