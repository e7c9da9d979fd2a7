import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  dialogueTrainer,
  lesson,
  matching,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speakOwnSentences,
  speechRepeat,
} from '../compose';
import { askPolitely, lin, pla, politely } from '../people';

export default lesson(
  ['Anything is fine', '什么都行'],
  [
    dialogue(
      ['Pla and Lin, a menu, and two empty stomachs', '小鱼和小林，一本菜单，两个空肚子'],
      { pla, lin },
      [
        ['pla', 'สั่งอะไรกันดี', 'What shall we order?', '我们点什么好？'],
        ['lin', 'อะไรก็ได้', 'Anything is fine.', '什么都行。'],
        ['pla', 'สั่งต้มยำกุ้งกันไหม', 'Shall we order shrimp tom yam?', '点冬阴功虾汤吧？'],
        ['lin', 'ไม่เอา เผ็ดไป', 'No, too spicy.', '不要，太辣了。'],
        ['pla', 'แกงจืดล่ะ', 'And clear soup?', '那清汤呢？'],
        ['lin', 'ไม่เอา ไม่เผ็ดเลย', "No. It isn't spicy at all.", '不要，一点都不辣。'],
      ],
    ),
    conceptChoice(
      ['What is the trouble with Lin?', '小林的问题在哪里？'],
      ['Anything is fine, but nothing will do', '嘴上什么都行，点什么都不行'],
      [
        ['She can eat neither shrimp nor soup', '她既不能吃虾，也不能喝汤'],
        ['She would rather eat at home', '她更想在家吃'],
      ],
    ),
    sentenceCloze(['กินแกงเขียวหวานกันไหม', 'Shall we have green curry?', '我们吃绿咖喱吧？'], 'กัน', [
      'เพิ่ง',
      'ที่สุด',
    ]),
    reading(
      ['In the end Pla orders. Next day Lin writes a review', '最后小鱼做主点了菜。第二天，小林写了条评价'],
      [
        'อาหารทะเลสดมาก เราไปกันสี่คน สั่งต้มยำกุ้ง ยำปลาหมึก แกงเขียวหวาน แล้วก็แกงจืดให้คนที่กินเผ็ดไม่ได้ แกงเขียวหวานสีเขียว แต่ไม่หวานนะคะ เผ็ดมาก ฉันดื่มน้ำไปหกแก้ว พรุ่งนี้จะไปกินอีกค่ะ',
        "Very fresh seafood! There were four of us. We ordered shrimp tom yam, squid salad, green curry, and clear soup for those who can't eat spicy food. \"Sweet green curry\" is green, but it isn't sweet: it's very hot. I drank six glasses of water. I'm going again tomorrow.",
        '海鲜很新鲜！我们四个人去的，点了冬阴功虾汤、凉拌鱿鱼、绿咖喱，还给不能吃辣的人点了清汤。绿咖喱名字里有个“甜”字，颜色是绿的，可一点都不甜，辣得很！我喝了六杯水。明天还要再去吃。',
      ],
      [
        conceptChoice(
          ['Which dish was for people who are afraid of chillies?', '哪道菜是给怕辣的人点的？'],
          'แกงจืด',
          ['แกงเขียวหวาน', 'ต้มยำกุ้ง'],
        ),
        conceptChoice(
          ['What did Lin think of the green curry?', '小林觉得绿咖喱怎么样？'],
          ['Hot, and worth a second visit', '很辣，还想再吃'],
          [
            ['Sweet, just like its name', '跟名字一样甜'],
            ['So hot that she sent it back', '太辣，退掉了'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['ในต้มข่าไก่มีอะไรคะ', 'What is in the tom kha kai?', 'ต้มข่าไก่ 里有什么？'],
      'female',
      ['มีไก่กับมะพร้าวครับ เผ็ดนิดหน่อย', 'Chicken and coconut. Only a little spicy.', '有鸡肉和椰奶，有一点辣。'],
      [
        ['มีกุ้งกับปลาหมึกครับ เผ็ดมาก', 'Shrimp and squid. Very spicy.', '有虾和鱿鱼，很辣。'],
        ['มีข้าวกับไข่ครับ ไม่เผ็ดเลย', "Rice and egg. It isn't spicy at all.", '有米饭和鸡蛋，一点都不辣。'],
      ],
      {
        ask: [
          'Lin asks the waiter before she says no again. What does he answer?',
          '这次小林先问服务员，再决定要不要。他怎么回答？',
        ],
      },
    ),
    matching(['ต้มยำกุ้ง', 'แกงเขียวหวาน', 'แกงจืด', 'ลาบ', 'โจ๊ก']),
    conceptChoice(
      [
        'Tom has an upset stomach today. What should he eat, says Auntie?',
        '汤姆今天肚子不舒服。大妈让他吃什么？',
      ],
      'ข้าวต้ม',
      ['ลาบ', 'ต้มยำ'],
      [
        'ไม่สบายต้องกินข้าวต้มค่ะ อย่ากินเผ็ด',
        "When you're unwell, you must eat rice soup. Nothing spicy!",
        '不舒服就得喝粥，别吃辣的。',
      ],
    ),
    assembleThai(['สั่งอาหารทะเลกันไหมครับ', 'Shall we order seafood?', '我们点海鲜吧？'], ['แกงจืด']),
    sentenceToMeaning(
      [
        'โจ๊กกินตอนเช้า ตอนเย็นกินแกงดีกว่า',
        "Congee is for the morning. In the evening we'd better have curry.",
        '粥是早上吃的，晚上还是吃咖喱好。',
      ],
      [
        ['Congee is better than curry, morning and evening.', '不管早晚，粥都比咖喱好。'],
        ["We had curry this morning. Let's have congee tonight.", '早上吃了咖喱，晚上喝粥吧。'],
      ],
      { ask: ['Tom wants congee for dinner. Pla shakes her head', '晚饭汤姆想喝粥。小鱼摇摇头'] },
    ),
    dialogueTrainer(
      'share',
      [
        'You are out with Lin, and she is hungry. That is never easy.',
        '你和小林一起吃饭，她饿了。这可不好办。',
      ],
      ['Suggest something. And again.', '提个建议，不行再提一个。'],
      lin,
      [
        {
          says: ['สั่งอะไรกันดีคะ', 'What shall we order?', '我们点什么好？'],
          reply: [
            ['สั่ง', 'order', '点'],
            {
              slot: 'hot',
              ask: ['What are you in the mood for?', '你想吃什么？'],
              tiles: [
                ['ต้มยำกุ้ง', 'shrimp tom yam', '冬阴功虾汤'],
                ['แกงเขียวหวาน', 'green curry', '绿咖喱'],
                ['ลาบ', 'spicy minced meat', '凉拌肉末'],
              ],
            },
            ['กันไหม', 'shall we?', '一起……吧'],
            askPolitely,
          ],
          meaning: ['Shall we order {hot}?', '我们点{hot}吧？'],
          ack: ['เผ็ดไปค่ะ', 'Too spicy.', '太辣了。'],
        },
        {
          says: ['มีอะไรไม่เผ็ดไหมคะ', 'Is there anything that is not spicy?', '有不辣的吗？'],
          reply: [
            {
              slot: 'mild',
              ask: ['What is mild?', '什么不辣？'],
              tiles: [
                ['แกงจืด', 'clear soup', '清汤'],
                ['ข้าวต้มปลา', 'rice soup with fish', '鱼片粥'],
              ],
            },
            ['ไม่เผ็ด', "isn't spicy", '不辣'],
            politely,
          ],
          meaning: ["The {mild} isn't spicy.", '{mild}不辣。'],
          ack: ['เมื่อวานกินแล้วค่ะ', 'I had that yesterday.', '昨天吃过了。'],
        },
        {
          says: ['แล้วคุณอยากกินอะไรคะ', 'So what would you like?', '那你想吃什么？'],
          reply: [
            {
              slot: 'any',
              ask: ['You give up.', '你投降了。'],
              tiles: [
                ['อะไรก็ได้', 'Anything is fine', '什么都行'],
                ['แล้วแต่คุณ', "It's up to you", '你定吧'],
              ],
            },
            politely,
          ],
          meaning: ['{any}.', '{any}。'],
          ack: ['สั่งต้มยำกุ้งกันไหมคะ', 'Then shall we order shrimp tom yam?', '那我们点冬阴功虾汤吧？'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'share-1' }, { trainerId: 'share-2' }, { trainerId: 'share-3' }], {
      ask: ['Stay friendly to the end', '始终保持微笑，全说一遍'],
    }),
    speechRepeat(['กินข้าวด้วยกันไหม', 'Shall we eat together?', '一起吃饭吗？'], {
      ask: ['Ask somebody you like', '问问你喜欢的人'],
    }),
  ],
);
