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
  snowball,
  speakOwnSentences,
  speechRepeat,
  type Speaker,
} from '../compose';
import { gai, khaosDad as dad, politely } from '../people';

const waitress: Speaker = { name: ['Waitress', '服务员'], role: 'female' };

export default lesson(
  ['A table for two', '两人桌'],
  [
    dialogue(['Gai has invited Khao to a barbecue', '阿盖请小米吃烤肉'], { waitress, gai, dad }, [
      ['waitress', 'กี่คนคะ', 'How many are you?', '几位？'],
      ['gai', 'สองคนครับ', 'Two.', '两位。'],
      ['dad', 'สามคนครับ', 'Three.', '三位。'],
      ['gai', 'คุณพ่อมาได้ยังไงครับ', 'Oh! How did you get here?', '伯父！您怎么来了？'],
      ['dad', 'ไก่ย่างหอมถึงบ้านเลย', 'I could smell the grilled chicken from home.', '烤鸡香得我在家都闻到了。'],
    ]),
    conceptChoice(
      ['What had Gai been hoping for?', '阿盖本来盼着什么？'],
      ['An evening alone with Khao', '和小米单独吃顿饭'],
      [
        ['A free dinner', '白吃一顿晚饭'],
        ["A talk with Khao's dad", '和小米的爸爸谈谈'],
      ],
    ),
    reading(
      ['The rules hang over the grill', '烤炉上方挂着规定'],
      [
        'หมูกระทะคนละสองร้อยบาท กินได้สองชั่วโมงค่ะ\nเครื่องดื่มไม่ฟรีนะคะ\nกินไม่หมด จ่ายเพิ่มห้าสิบบาท\nน้ำจิ้มมีสามอย่าง สีเขียวเปรี้ยว สีแดงเผ็ด สีน้ำตาลหวาน\nหมูปิ้งไม้ละสิบบาท\nหมาเข้าได้ แต่หมาไม่กินเผ็ดนะคะ',
        "Barbecue: 200 baht each. You can eat for two hours.\nDrinks are not included.\nIf you don't finish your food, you pay 50 baht more.\nThere are three sauces: the green one is sour, the red one hot, the brown one sweet.\nPork skewers are ten baht each.\nDogs may come in, but they don't eat spicy food.",
        '烤肉每人两百泰铢，可以吃两个小时。\n饮料另算。\n吃不完，加收五十泰铢。\n蘸料有三种：绿的酸，红的辣，棕的甜。\n烤猪肉串一串十泰铢。\n狗可以进来，不过狗不吃辣哦。',
      ],
      [
        conceptChoice(
          [
            'All three eat and finish everything. What do they pay without drinks?',
            '三个人都吃得干干净净。不算饮料，一共多少钱？',
          ],
          ['600 baht', '六百泰铢'],
          [
            ['400 baht', '四百泰铢'],
            ['650 baht', '六百五十泰铢'],
          ],
        ),
        conceptChoice(
          ['Which sauce do you give to a child?', '给小孩蘸哪种？'],
          ['The brown one', '棕色的'],
          [
            ['The red one', '红色的'],
            ['The green one', '绿色的'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['เครื่องดื่มรับอะไรดีคะ', 'What would you like to drink?', '喝点什么？'],
      'female',
      ['ขอชาเย็นค่ะ', 'An iced tea, please.', '请给我一杯泰式奶茶。'],
      [
        ['ขอกาแฟเย็นค่ะ', 'An iced coffee, please.', '请给我一杯冰咖啡。'],
        ['ขอน้ำจิ้มค่ะ', 'Some dipping sauce, please.', '请给我一点蘸料。'],
      ],
      {
        ask: [
          "Khao makes coffee all day and can't stand the sight of it. What does she order?",
          '小米做了一整天咖啡，再也不想看见了。她点什么？',
        ],
      },
    ),
    sentenceCloze(
      ['หมูปิ้งไม้ละสิบบาท', 'Pork skewers are ten baht each.', '烤猪肉串一串十泰铢。'],
      'ไม้',
      ['ตัว', 'แก้ว'],
      {
        hint: ['Skewers are counted by their stick: ไม้.', '串起来的东西按签子数：ไม้。'],
      },
    ),
    sentenceToMeaning(
      ['ไก่หมดแล้ว เหลือแต่กระดูก', 'The chicken is all gone. Only the bones are left.', '鸡吃完了，只剩骨头。'],
      [
        ["The chicken isn't done yet. Look at the bones.", '鸡还没熟，你看看骨头。'],
        ['The chicken is all bones. Send it back.', '这鸡全是骨头，退回去吧。'],
      ],
      {
        ask: [
          'Gai fetches some vegetables. When he comes back, Khao tells him',
          '阿盖去拿了点青菜。回来时小米告诉他',
        ],
        hint: ['เหลือแต่: there is nothing left but …', 'เหลือแต่：只剩……'],
      },
    ),
    assembleThai(
      ['ขอหมูปิ้งสิบไม้กับข้าวเหนียวค่ะ', 'Ten pork skewers and sticky rice, please.', '请给我十串烤猪肉和糯米饭。'],
      ['ซอส'],
      {
        hint: [
          'First the thing, then the number, then the counting word: หมูปิ้งสิบไม้.',
          '先说东西，再说数字和量词：หมูปิ้งสิบไม้。',
        ],
      },
    ),
    snowball(
      'grill',
      ['Now you are standing at the grill, and it smells wonderful.', '现在你站在烤炉前，香气扑鼻。'],
      ['ขอไก่ย่าง', "I'd like grilled chicken", '请给我烤鸡'],
      [
        {
          after: [
            ['ครึ่งตัว', 'half a chicken', '半只'],
            ['หนึ่งตัว', 'a whole one', '一只'],
          ],
          ask: ['How hungry are you?', '你有多饿？'],
        },
        {
          after: [
            ['กับข้าวเหนียว', 'with sticky rice', '配糯米饭'],
            ['กับส้มตำ', 'with papaya salad', '配青木瓜沙拉'],
            ['กับผัดผักบุ้ง', 'with morning glory', '配炒空心菜'],
          ],
          ask: ['With what?', '配什么？'],
        },
        {
          after: [
            ['แล้วก็ชาเย็น', 'and an iced tea', '再来一杯泰式奶茶'],
            ['แล้วก็กาแฟเย็น', 'and an iced coffee', '再来一杯冰咖啡'],
          ],
          ask: ['To drink?', '喝什么？'],
        },
        { after: politely.tiles, ask: politely.ask },
      ],
    ),
    speakOwnSentences([{ trainerId: 'grill' }], { ask: ['Call it through the smoke', '隔着烟大声点菜'] }),
    assembleAudio(
      [
        'ขอข้าวเหนียวมะม่วงหนึ่งจาน ช้อนสองคันครับ',
        'One mango with sticky rice and two spoons, please.',
        '一份芒果糯米饭，两把勺子。',
      ],
      ['ของหวาน'],
      {
        ask: ['At last, dessert. Put together what Gai orders', '终于到甜品了。把阿盖点的拼出来'],
        hint: ['Plates are counted with จาน, spoons with คัน.', '盘子用 จาน，勺子用 คัน。'],
      },
    ),
    conceptChoice(
      ['One plate, two spoons: how romantic. What does Dad say?', '一个盘子，两把勺子，多浪漫。爸爸说什么？'],
      ["He's got a spoon already", '他已经有勺子了'],
      [
        ['He is full', '他吃饱了'],
        ["He doesn't like sweet things", '他不爱吃甜的'],
      ],
      ['ไม่เป็นไร พ่อมีช้อนแล้ว', "That's all right, I've got a spoon.", '没关系，我有勺子。'],
    ),
    speechRepeat(['ไก่ย่างหอมมาก', 'The grilled chicken smells delicious.', '烤鸡真香。'], {
      ask: ['Tell the cook, and the best piece is yours', '告诉烤鸡的人，最好的一块就归你了'],
    }),
  ],
);
