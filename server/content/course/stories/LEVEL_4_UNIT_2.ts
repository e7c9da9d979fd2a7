import {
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
  substitution,
  type Speaker,
} from '../compose';
import { askPolitely, gai, politely } from '../people';

const seller: Speaker = { name: ['Shop assistant', '店员'], role: 'female' };

export default lesson(
  ['Dad has every colour', '爸爸每种颜色都有'],
  [
    dialogue(['Gai is back at the shop', '阿盖又回到店里'], { gai, seller }, [
      ['gai', 'ขอเปลี่ยนเสื้อตัวนี้ได้ไหมครับ', 'Could I exchange this shirt?', '这件衣服可以换吗？'],
      ['seller', 'ไม่ชอบสีชมพูเหรอคะ', "Don't you like pink?", '您不喜欢粉红色？'],
      [
        'gai',
        'ชอบครับ แต่พ่อของแฟนก็มี',
        "I do. But my girlfriend's dad has one too.",
        '喜欢，可是我女朋友的爸爸也有一件。',
      ],
      [
        'seller',
        'เอาสีอื่นไหมคะ สีน้ำเงินหรือสีเทา',
        'How about another colour? Blue or grey?',
        '要别的颜色吗？蓝色还是灰色？',
      ],
      ['gai', 'เขามีทุกสีครับ', 'He has it in every colour.', '他每种颜色都有。'],
    ]),
    conceptChoice(
      ['What is wrong with the pink shirt?', '粉红色那件哪里不好？'],
      ["Khao's dad has the same", '小米的爸爸也有'],
      [
        ["It doesn't fit Gai", '阿盖穿不下'],
        ["Khao doesn't like it", '小米不喜欢'],
      ],
    ),
    sentenceCloze(['มีสีอื่นไหมคะ', 'Do you have other colours?', '有别的颜色吗？'], 'อื่น', ['เปลี่ยน', 'เลือก']),
    conceptChoice(
      [
        'The shop assistant has one more idea. Which shirt does she bring?',
        '店员又想到一件。她拿来了哪一件？',
      ],
      'ทอง',
      ['ม่วง', 'ชมพู'],
      ['สีทองล่ะคะ ไม่มีใครซื้อเลย', 'What about gold? Nobody ever buys it.', '金色的呢？从来没人买。'],
    ),
    reading(
      ['Gai asks Khao why her dad needs so many shirts', '阿盖问小米，她爸爸怎么有这么多衣服'],
      [
        'ที่ไทยทุกวันมีสีของตัวเองค่ะ วันจันทร์สีเหลือง วันอังคารสีชมพู วันพุธสีเขียว วันพฤหัสบดีสีส้ม วันศุกร์สีฟ้า วันเสาร์สีม่วง วันอาทิตย์สีแดง ไม่ใส่ตามก็ได้ แต่พ่อชอบแบบนี้ ตื่นมาแล้วไม่ต้องเลือกนาน',
        "In Thailand every day has a colour of its own. Monday is yellow, Tuesday pink, Wednesday green, Thursday orange, Friday sky blue, Saturday purple and Sunday red. You don't have to dress that way, but Dad likes it. When he gets up, he needn't spend long choosing.",
        '在泰国，每天都有自己的颜色。星期一黄色，星期二粉红色，星期三绿色，星期四橙色，星期五天蓝色，星期六紫色，星期天红色。不照着穿也行，可是爸爸喜欢这样，早上起来不用挑半天。',
      ],
      [
        conceptChoice(
          ["Khao's dad is wearing purple. Which day is it?", '小米的爸爸穿着紫色衣服。今天星期几？'],
          'วันเสาร์',
          ['วันอังคาร', 'วันพฤหัสบดี'],
        ),
        conceptChoice(
          ['Why does he like the custom?', '他为什么喜欢这个习惯？'],
          ['It saves him thinking', '不用动脑筋'],
          [
            ['It saves him money', '可以省钱'],
            ['Everyone has to do it', '人人都得这样'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['กระโปรงสีน้ำตาลตัวนี้สวยไหมคะ', 'Is this brown skirt pretty?', '这条棕色的裙子好看吗？'],
      'female',
      ['สวยค่ะ แต่มีสีอื่นไหมคะ', 'It is. But do you have other colours?', '好看，不过有别的颜色吗？'],
      [
        ['สวยค่ะ แต่มีขนาดอื่นไหมคะ', 'It is. But do you have other sizes?', '好看，不过有别的尺码吗？'],
        ['ไม่สวยค่ะ แต่สีสวยมาก', "It isn't. But the colour is lovely.", '不好看，不过颜色很漂亮。'],
      ],
      {
        ask: [
          'Lin likes the skirt, but not in brown. What does she say?',
          '小林喜欢这条裙子，但不喜欢棕色。她怎么说？',
        ],
      },
    ),
    sentenceToMeaning(
      [
        'สวยทุกสีเลย เลือกไม่ได้จริงๆ',
        "They're pretty in every colour. I really can't choose.",
        '每种颜色都好看，真选不出来。',
      ],
      [
        ["I don't like any of the colours. I won't choose one.", '哪种颜色都不喜欢，我不选了。'],
        ["They're all pretty, but I've already chosen.", '都好看，不过我已经选好了。'],
      ],
      { ask: ['Half an hour later Lin is standing in front of five skirts', '半小时后，小林对着五条裙子说'] },
    ),
    assembleThai(
      ['ขอเปลี่ยนเป็นสีม่วงได้ไหมคะ', 'Could I change it for a purple one?', '可以换成紫色的吗？'],
      ['เลือก'],
    ),
    snowball(
      'but',
      ['You got a shirt as a present. It is a kind thought, but …', '有人送了你一件衣服。心意很好，可是……'],
      ['เสื้อตัวนี้สวยจัง', 'This shirt is so pretty', '这件衣服真好看'],
      [
        {
          after: [
            ['แต่เล็กไปหน่อย', 'but a bit too small', '可是小了点'],
            ['แต่มีสีนี้แล้ว', 'but I have this colour already', '可是这个颜色我有了'],
            ['แต่อยากได้สีอื่น', "but I'd like another colour", '可是我想要别的颜色'],
          ],
          ask: ['What is the trouble?', '哪里不合适？'],
        },
        { after: politely.tiles, ask: politely.ask },
      ],
    ),
    substitution(
      'swap',
      ['Now ask for what you would rather have.', '现在说说你想换成什么。'],
      [
        ['ขอเปลี่ยนเป็น', 'could I change it for', '可以换成'],
        {
          slot: 'colour',
          ask: ['Which colour?', '什么颜色？'],
          tiles: [
            ['สีน้ำเงิน', 'a blue one', '蓝色的'],
            ['สีเทา', 'a grey one', '灰色的'],
            ['สีม่วง', 'a purple one', '紫色的'],
            ['สีทอง', 'a gold one', '金色的'],
          ],
        },
        ['ได้ไหม', 'may I?', '可以吗'],
        askPolitely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'but' }, { trainerId: 'swap' }], {
      ask: ['Smile at the shop assistant and say both', '对店员笑一笑，两句都说出来'],
    }),
    conceptChoice(
      [
        "Gai comes to dinner in gold. What does Khao's dad think of it?",
        '阿盖穿着金色衣服来吃晚饭。小米的爸爸觉得怎么样？',
      ],
      ['He wants one too', '他也想要一件'],
      [
        ['He has one already', '他早就有了'],
        ['He finds it ugly', '他觉得难看'],
      ],
      [
        'สีสวยจัง พ่อไม่มีสีนี้ ซื้อที่ไหน',
        "What a lovely colour! I haven't got that one. Where did you buy it?",
        '这颜色真好看！我还没有呢。在哪儿买的？',
      ],
    ),
  ],
);
