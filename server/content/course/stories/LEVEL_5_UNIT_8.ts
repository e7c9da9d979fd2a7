import {
  assembleThai,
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
import { gai, khaosGrandma as grandma, lin, politely } from '../people';

export default lesson(
  ['Fresh from the shower', '刚洗完澡'],
  [
    dialogue(
      ["April. Lin is passing the house of Khao's grandma", '四月，小林从小米外婆家门口走过'],
      { grandma, lin },
      [
        ['grandma', 'จะไปไหนลูก', 'Where are you off to, dear?', '孩子，去哪儿呀？'],
        [
          'lin',
          'ไปกินข้าวกับเพื่อนค่ะ หนูเพิ่งอาบน้ำเสร็จ',
          "I'm going out to eat with a friend. I've just had a shower.",
          '和朋友去吃饭，我刚洗完澡。',
        ],
        ['grandma', 'อาบน้ำอีกรอบนะ สวัสดีปีใหม่จ้ะ', 'Have another one! Happy New Year!', '再洗一遍吧！新年快乐！'],
      ],
    ),
    conceptChoice(
      ['What does Lin look like now?', '小林现在什么样子？'],
      ['Wet from head to toe', '从头湿到脚'],
      [
        ['As pretty as before', '跟刚才一样漂亮'],
        ['A little tired', '有点累'],
      ],
    ),
    reading(
      ['Too late, she reads what Khao had written', '她这才看到小米早就发来的信息'],
      [
        'พรุ่งนี้สงกรานต์ ปีใหม่ไทยนะ ตอนเช้าเราไปวัด แล้วไปไหว้ปู่ย่าตายาย ท่านจะให้พร ตอนบ่ายทุกคนเล่นน้ำบนถนน ไม่มีใครแห้ง เอามือถือใส่ถุงไว้ อย่าใส่เสื้อสีขาว อย่าให้เด็กเล็กกับพระเปียก ถ้าใครเมา อย่าให้เขาขับรถ แล้วก็ระวังยายของฉันนะ ยายเก่งที่สุดในซอย',
        "Tomorrow is Songkran, Thai New Year! In the morning we go to the temple, and then to our grandparents to pay our respects. They give us their blessing. In the afternoon everyone plays with water in the street. Nobody stays dry. Keep your phone in a plastic bag, and don't wear white. Don't splash babies or monks. If someone is drunk, don't let them drive. And beware of my grandma: she's the best shot in the lane.",
        '明天是泼水节，泰国的新年！早上我们去寺庙，再去给爷爷奶奶、外公外婆行礼，他们会祝福我们。下午大家都在街上玩水，没有人是干的。手机要放进塑料袋，别穿白衣服。别泼小宝宝和僧人。有人喝醉了，别让他开车。还有，小心我外婆，她是整条巷子里最厉害的。',
      ],
      [
        conceptChoice(
          ['What do they do before anybody gets wet?', '开始泼水之前，他们先做什么？'],
          ['Visit the temple and their grandparents', '去寺庙，看望祖辈'],
          [
            ['Buy white shirts for everyone', '给每个人买白衣服'],
            ['Sleep until the afternoon', '一觉睡到下午'],
          ],
        ),
        conceptChoice(['Who should stay dry?', '不该泼谁？'], 'พระ', ['ยาย', 'เพื่อน']),
      ],
    ),
    dialogueReply(
      ['สวัสดีปีใหม่ค่ะ', 'Happy New Year!', '新年快乐！'],
      'female',
      ['สวัสดีปีใหม่ครับ ขอให้มีความสุขนะครับ', 'Happy New Year! May you be happy.', '新年快乐！祝你幸福！'],
      [
        ['สุขสันต์วันเกิดครับ อายุเท่าไหร่แล้วครับ', 'Happy birthday! How old are you now?', '生日快乐！您今年多大了？'],
        ['ขอบคุณครับ ปีใหม่ที่แล้วสนุกมาก', 'Thank you. Last New Year was great fun.', '谢谢，去年新年很好玩。'],
      ],
      {
        ask: [
          'Auntie greets Tom with a bowl of water in her hand. He had better find the right words',
          '大妈端着一碗水向汤姆问好。他最好别说错话',
        ],
      },
    ),
    sentenceToMeaning(
      [
        'ลอยกระทงเราไม่เล่นน้ำ เราขอโทษแม่น้ำ',
        "At Loy Krathong we don't play with water. We say sorry to the river.",
        '水灯节我们不玩水，而是向河水道歉。',
      ],
      [
        ['At Loy Krathong nobody may go near the river.', '水灯节谁也不能靠近河边。'],
        ["I'm sorry, I can't come to the river at Loy Krathong.", '对不起，水灯节我去不了河边。'],
      ],
      {
        ask: [
          'In November Lin comes to the river with a bucket. Khao laughs',
          '十一月，小林提着水桶来到河边。小米笑了',
        ],
        hint: [
          'People set little floats with candles on the water, and thank the river for all it gives.',
          '人们把点着蜡烛的水灯放到河里，感谢河水给予的一切。',
        ],
      },
    ),
    sentenceCloze(['ทีมของเราชนะแล้ว', 'Our team has won!', '我们队赢了！'], 'ชนะ', ['เมา', 'รำ']),
    conceptChoice(
      ["Khao's dad takes Gai to the boxing. Who won?", '小米的爸爸带阿盖去看泰拳。谁赢了？'],
      ['The small boxer', '个子小的拳手'],
      [
        ['The big boxer', '个子大的拳手'],
        ['Nobody yet', '还没分出胜负'],
      ],
      [
        'มวยไทยสนุกมาก คนตัวใหญ่แพ้ คนตัวเล็กเร็วกว่า',
        'Thai boxing is great fun! The big one lost. The small one was faster.',
        '泰拳真好看！个子大的输了，个子小的更快。',
      ],
      { hint: ['แพ้ in a fight: to lose.', '比赛时说 แพ้ 是“输”。'] },
    ),
    assembleThai(['ทุกคนรำสวยมาก', 'Everyone dances beautifully.', '大家跳得很美。'], ['ประเพณี']),
    dialogueTrainer(
      'match',
      ['You are watching football with Gai. His team is losing.', '你和阿盖一起看足球。他支持的队正落后。'],
      ['Cheer him up.', '给他打打气。'],
      gai,
      [
        {
          says: ['ทีมเราจะชนะไหมครับ', 'Will our team win?', '我们队会赢吗？'],
          reply: [
            {
              slot: 'hope',
              ask: ['What do you think?', '你觉得呢？'],
              tiles: [
                ['ชนะแน่นอน', "They'll win for sure", '肯定赢'],
                ['อาจจะชนะ', 'They may win', '可能会赢'],
                ['ยังไม่รู้', "You can't tell yet", '还不知道'],
              ],
            },
            politely,
          ],
          meaning: ['{hope}.', '{hope}。'],
        },
        {
          says: ['เหลืออีกสองนาทีครับ', 'There are two minutes left.', '还剩两分钟。'],
          reply: [
            {
              slot: 'cheer',
              ask: ['Quick, cheer!', '快，加油！'],
              tiles: [
                ['สู้ๆ', 'Come on!', '加油'],
                ['อย่าหยุดวิ่ง', "Don't stop running!", '别停，快跑'],
                ['อีกลูกเดียว', 'Just one more goal!', '再进一个'],
              ],
            },
          ],
          meaning: ['{cheer}', '{cheer}！'],
          ack: ['ชนะแล้วครับ', "They've won!", '赢了！'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'match-1' }, { trainerId: 'match-2' }], {
      ask: ['Jump up and shout it', '跳起来喊出来'],
    }),
    conceptChoice(
      [
        'Next April Lin comes with a whole bucket of water. What does Grandma say?',
        '第二年四月，小林提着一整桶水来了。外婆说什么？',
      ],
      ["She's got an umbrella", '她带了伞'],
      [
        ['She has just had a shower', '她刚洗完澡'],
        ['She has a cold', '她感冒了'],
      ],
      ['ยายมีร่มจ้ะ', "I've got an umbrella, dear.", '外婆有伞哦。'],
    ),
    speechRepeat(['สวัสดีปีใหม่ ขอให้มีความสุข', 'Happy New Year! May you be happy.', '新年快乐，祝你幸福！'], {
      ask: ['First say this, then throw the water', '先说这句，再泼水'],
    }),
  ],
);
