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
import { gai, khao, khaosGrandma as grandma, politely } from '../people';

export default lesson(
  ['Who asked first?', '谁先求的婚？'],
  [
    dialogue(["Gai and Khao visit Khao's grandma", '阿盖和小米去看外婆'], { grandma, gai, khao }, [
      [
        'grandma',
        'เมื่อไหร่จะแต่งงานล่ะ ยายแก่แล้วนะ',
        "When are you getting married? I'm old, you know.",
        '什么时候结婚呀？外婆老了哦。',
      ],
      [
        'gai',
        'อาจจะปีหน้าครับ ผมยังไม่ได้ถามข้าวเลย',
        "Maybe next year. I haven't asked Khao yet.",
        '也许明年吧。我还没问小米呢。',
      ],
      ['grandma', 'ก็ถามสิ', 'Well, ask her!', '那就问呀！'],
      ['khao', 'ถามอะไรคะ', 'Ask me what?', '问什么？'],
      ['gai', 'ถามว่ามีกาแฟไหมครับ', "Whether there's any coffee.", '问有没有咖啡。'],
    ]),
    conceptChoice(
      ["What didn't Gai dare to ask?", '阿盖没敢问什么？'],
      ['Whether Khao will marry him', '小米愿不愿意嫁给他'],
      [
        ['Whether there is any coffee', '有没有咖啡'],
        ['How old Grandma is', '外婆多大年纪'],
      ],
    ),
    sentenceCloze(
      ['เขาอาจจะแต่งงานปีหน้า', 'He may get married next year.', '他明年可能会结婚。'],
      'อาจจะ',
      ['เพื่อ', 'เมื่อ'],
      {
        hint: [
          'อาจจะ before the verb leaves it open. ปีหน้า is next year.',
          '动词前加 อาจจะ，表示“可能”。ปีหน้า 是“明年”。',
        ],
      },
    ),
    reading(
      ['A week later Pla writes to Lin', '一个星期后，小鱼给小林发来信息'],
      [
        'เมื่อวานไก่พาข้าวไปทะเล เพื่อขอแต่งงาน เขาวางกล่องแหวนไว้บนทราย แล้วไปซื้อกาแฟ หมาดำมาเอากล่องไป ไก่วิ่งตามจนเหนื่อย แต่หมาวิ่งไปหาข้าว แล้ววางกล่องไว้ข้างเท้าเธอ ข้าวเปิดดู หัวเราะจนร้องไห้ แล้วบอกหมาว่า ได้จ้ะ แต่ขอแต่งงานกับไก่นะ',
        'Yesterday Gai took Khao to the sea to propose. He put the box with the ring on the sand and went to buy coffee. The black dog came and took the box. Gai ran after it until he was worn out. But the dog ran to Khao and put the box down at her feet. Khao opened it, laughed until she cried, and said to the dog: "All right. But may I marry Gai instead?"',
        '昨天阿盖带小米去海边，想向她求婚。他把戒指盒放在沙滩上，就去买咖啡了。黑狗跑来叼走了盒子，阿盖追得上气不接下气。可是狗跑到小米跟前，把盒子放在她脚边。小米打开一看，笑出了眼泪，对狗说：“好呀，不过我想嫁给阿盖哦。”',
      ],
      [
        conceptChoice(
          ['Who gave Khao the ring?', '戒指是谁交给小米的？'],
          ['The dog', '狗'],
          [
            ['Gai', '阿盖'],
            ['Grandma', '外婆'],
          ],
        ),
        conceptChoice(
          ['Why did Gai leave the box alone?', '阿盖为什么没拿着盒子？'],
          ['He went to get coffee', '他去买咖啡了'],
          [
            ['He was afraid to ask', '他不敢开口'],
            ['He was playing with the dog', '他在和狗玩'],
          ],
        ),
        conceptChoice(
          ['What did Khao answer?', '小米怎么回答？'],
          ['Yes', '愿意'],
          [
            ['Maybe', '也许'],
            ['Not yet', '还不行'],
          ],
        ),
      ],
    ),
    conceptChoice(
      [
        'The two phone Grandma at once. What does she think of next?',
        '两人马上给外婆打电话。外婆又想到了什么？',
      ],
      ['Great-grandchildren', '曾外孙'],
      [
        ['The wedding meal', '喜酒'],
        ['The price of the ring', '戒指的价钱'],
      ],
      ['ดีจ้ะ แล้วเมื่อไหร่จะมีลูกล่ะ', 'Good. And when will you have children?', '好呀，那什么时候要孩子呢？'],
      {
        hint: [
          'มีลูก: to have children. แล้ว at the beginning: and then.',
          'มีลูก 是“有孩子”；句首的 แล้ว 是“那么”。',
        ],
      },
    ),
    conceptChoice(
      [
        "After the wedding Khao will be something new to Gai's parents. What?",
        '结婚以后，小米就是阿盖父母的什么人？',
      ],
      'สะใภ้',
      ['หลาน', 'น้า'],
      undefined,
      { hint: ['She comes into the family by marriage.', '因为结婚而成为一家人的女性。'] },
    ),
    dialogueReply(
      ['ยังโสดหรือแต่งงานแล้ว', 'Are you single or married?', '你单身还是结婚了？'],
      'female',
      ['ยังโสดค่ะ แต่มีความสุขดี', 'Still single, and quite happy.', '还单身，不过挺幸福的。'],
      [
        ['แต่งงานแล้วค่ะ มีลูกสองคน', 'Married, with two children.', '结婚了，有两个孩子。'],
        ['อาจจะค่ะ ขอถามเขาก่อน', "Maybe. I'll have to ask him first.", '也许吧，我先问问他。'],
      ],
      { ask: ['A neighbour is curious about Lin. What does she say?', '邻居对小林很好奇。小林怎么说？'] },
    ),
    assembleThai(['ฉันหวังว่าเขาจะมีความสุข', "I hope that they'll be happy.", '我希望他们幸福。'], ['เพื่อ'], {
      hint: [
        'What you hope follows ว่า. เขา can be one person or several.',
        '希望的内容放在 ว่า 后面。เขา 可以指一个人，也可以指几个人。',
      ],
    }),
    dialogueTrainer(
      'love',
      [
        'At the engagement party you sit beside Grandma. She wants to know everything.',
        '订婚宴上，你坐在外婆旁边。她什么都想知道。',
      ],
      ['She means well. Tell her as much as you like.', '外婆是好意，想说多少就说多少。'],
      grandma,
      [
        {
          says: ['มีแฟนหรือยังล่ะ', 'Are you seeing anyone yet?', '有对象了吗？'],
          reply: [
            {
              slot: 'status',
              ask: ['Well?', '有没有呢？'],
              tiles: [
                ['ยังโสด', "I'm still single", '还单身'],
                ['มีแล้ว', 'Yes, I am', '有了'],
                ['แต่งงานแล้ว', "I'm married", '结婚了'],
              ],
            },
            politely,
          ],
          meaning: ['{status}.', '{status}。'],
        },
        {
          says: ['ความรักสำคัญไหมล่ะ', 'Is love important to you?', '爱情重要吗？'],
          reply: [
            {
              slot: 'love',
              ask: ['What do you think?', '你怎么看？'],
              tiles: [
                ['สำคัญมาก', 'Very important', '很重要'],
                ['สำคัญ แต่งานก็สำคัญ', 'Yes, but so is work', '重要，可是工作也重要'],
              ],
            },
            politely,
          ],
          meaning: ['{love}.', '{love}。'],
        },
        {
          says: ['แล้วหวังอะไรในชีวิตล่ะ', 'And what do you hope for in life?', '那你对生活有什么愿望？'],
          reply: [
            ['หวังว่าจะ', "I hope that I'll", '我希望'],
            {
              slot: 'hope',
              ask: ['Your wish?', '你的愿望？'],
              tiles: [
                ['เจอคนดี', 'meet someone good', '遇到一个好人'],
                ['มีความสุข', 'be happy', '过得幸福'],
                ['ได้กินอีก', 'get some more to eat', '再吃一点'],
              ],
            },
            politely,
          ],
          meaning: ["I hope that I'll {hope}.", '我希望{hope}。'],
          ack: ['ดีจ้ะ', 'Good!', '好！'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'love-1' }, { trainerId: 'love-2' }, { trainerId: 'love-3' }], {
      ask: ['She is a little deaf. Say it all again', '外婆有点耳背，再说一遍'],
    }),
    sentenceToMeaning(
      [
        'เมื่อฉันแก่ ฉันก็อาจจะถามเหมือนยาย',
        "When I'm old, I may ask just like Grandma.",
        '等我老了，说不定也会像外婆那样问。',
      ],
      [
        ['When Grandma was young, she asked just like me.', '外婆年轻的时候，也像我这样问。'],
        ["I'm too old to ask like Grandma.", '我年纪大了，不能像外婆那样问了。'],
      ],
      { ask: ['On the way home Khao smiles', '回家路上，小米笑着说'] },
    ),
    speechRepeat(['ก็ถามสิ', 'Well, ask!', '那就问呀！'], {
      ask: ['Encourage Gai, as Grandma did', '像外婆那样给阿盖鼓鼓劲'],
    }),
  ],
);
