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
  talkTime,
  type Speaker,
} from '../compose';
import { politely, tom } from '../people';

const newcomer: Speaker = { name: ['A new guest', '新来的客人'], role: 'female' };

export default lesson(
  ["It's a long story", '说来话长'],
  [
    dialogue(
      ["At Khao's café, a traveller at the next table pulls a face", '在小米的咖啡馆，邻桌的旅客皱起了眉头'],
      { newcomer, tom },
      [
        [
          'newcomer',
          'ขอโทษค่ะ ทำไมกาแฟเค็มคะ',
          'Excuse me, why is the coffee salty?',
          '请问，咖啡怎么是咸的？',
        ],
        ['tom', 'นั่นเกลือครับ น้ำตาลอยู่ทางซ้าย', "That's salt. The sugar is on the left.", '那是盐，糖在左边。'],
        [
          'newcomer',
          'คุณพูดไทยเก่งจัง เรียนมานานไหมคะ',
          'Your Thai is so good! Have you been learning for long?',
          '你泰语说得真好！学了很久吗？',
        ],
        ['tom', 'เรื่องมันยาวครับ นั่งก่อนสิครับ', "It's a long story. Do sit down.", '说来话长，先坐下吧。'],
      ],
    ),
    conceptChoice(
      ['Whom does Tom recognise in her?', '汤姆在她身上看到了谁？'],
      ['Himself, long ago', '从前的自己'],
      [
        ['An old friend', '一位老朋友'],
        ['His sister', '他的妹妹'],
      ],
      undefined,
      { hint: ['Do you remember why he is called Salt?', '还记得他为什么叫“阿盐”吗？'] },
    ),
    reading(
      ['This is what he tells her', '他是这样讲的'],
      [
        'ในอดีต ผมพูดได้แค่สวัสดีกับขอบคุณ เคยไปกินข้าวเย็นตอนบ่ายสอง เคยแปรงฟันด้วยแชมพู เคยเขียนถึงยายของเพื่อนว่า ผมชอบขาของยาย ระหว่างนั้น มีคนหัวเราะเยอะมาก แต่ไม่มีใครโกรธ พวกเขาสอนผมวันละสามคำ จนวันหนึ่งผมหัวเราะก่อนพวกเขา ปัจจุบันผมทำงานที่เมืองไทย ในอนาคตอยากเขียนหนังสือหนึ่งเล่ม เหตุผลที่ผมยังอยู่มีสิ่งเดียวครับ ผมยังไม่ได้กินทุกอย่างในเมนู',
        'In the past I could say only "hello" and "thank you". I once went to dinner at two in the afternoon. I once brushed my teeth with shampoo. I once wrote to a friend\'s grandma that I liked her legs. In all that time people laughed a great deal, but nobody was ever angry. They taught me three words a day, until one day I laughed before they did. Now I work in Thailand. In the future I\'d like to write a book. There is only one reason why I\'m still here: I haven\'t eaten everything on the menu yet.',
        '从前，我只会说“你好”和“谢谢”。我曾经下午两点去吃晚饭，用洗发水刷过牙，还给朋友的外婆写信说，我喜欢她的腿。那段时间，很多人笑，可是从来没有人生气。他们每天教我三个词，直到有一天，我比他们先笑了。现在我在泰国工作。将来我想写一本书。我还留在这里，理由只有一个：菜单上的东西，我还没全吃过。',
      ],
      [
        conceptChoice(
          ['When did he know that he could do it?', '他什么时候知道自己学会了？'],
          ['When he laughed first', '比别人先笑的时候'],
          [
            ['When he got a job', '找到工作的时候'],
            ['When nobody laughed any more', '没人再笑的时候'],
          ],
        ),
        conceptChoice(
          ['What did he learn from?', '他是靠什么学会的？'],
          ['His mistakes, and kind people', '出的错，和善良的人'],
          [
            ['A thick book about grammar', '一本厚厚的语法书'],
            ['Teachers who got angry', '爱生气的老师'],
          ],
        ),
        conceptChoice(
          ['Which of these is still to come?', '哪件事还没有做？'],
          ['The book', '写书'],
          [
            ['The job', '工作'],
            ['The letter', '写信'],
          ],
        ),
      ],
    ),
    sentenceCloze(['เราคุยกันจนร้านปิด', 'We talked until the café closed.', '我们一直聊到咖啡馆关门。'], 'จน', [
      'เพราะ',
      'ระหว่าง',
    ]),
    dialogueReply(
      ['ภาษาไทยยากไหมคะ', 'Is Thai difficult?', '泰语难吗？'],
      'female',
      ['ยาก แต่ไม่ต้องรีบครับ', "It is, but there's no hurry.", '难，不过不用着急。'],
      [
        ['ยากมาก อย่าเรียนเลยครับ', "Very. Don't even try.", '很难，别学了。'],
        ['ง่าย ผมไม่เคยพูดผิดครับ', "It's easy. I never made a mistake.", '很容易，我从来没说错过。'],
      ],
      {
        ask: [
          'Tom is honest, and he wants her to go on. What does he say?',
          '汤姆说实话，也想鼓励她学下去。他怎么说？',
        ],
      },
    ),
    assembleThai(
      [
        'พวกเขาสอนสิ่งที่ไม่มีในหนังสือ',
        "They taught me things that aren't in any book.",
        '他们教了我书上没有的东西。',
      ],
      ['เหตุผล'],
      {
        hint: ['สิ่งที่ …: the things that …', 'สิ่งที่……：……的东西。'],
      },
    ),
    substitution(
      'past',
      [
        'Now she turns to you. Tell your own story: first the past.',
        '现在她转向你。讲讲你自己的故事，先说过去。',
      ],
      [
        ['ในอดีตพูดได้แค่', 'In the past I could only say', '从前我只会说'],
        {
          slot: 'first',
          ask: ['Your first words?', '你最早会说什么？'],
          tiles: [
            ['สวัสดี', '"hello"', '“你好”'],
            ['ไม่เผ็ด', '"not spicy"', '“不辣”'],
            ['เท่าไหร่', '"how much"', '“多少钱”'],
          ],
        },
        politely,
      ],
    ),
    substitution(
      'present',
      ['And now?', '现在呢？'],
      [
        ['ตอนนี้', 'Now', '现在我'],
        {
          slot: 'now',
          ask: ['What can you do today?', '今天你会什么了？'],
          tiles: [
            ['อ่านข่าวได้', 'I can read the news', '能看新闻'],
            ['คุยกับป้าที่ตลาดได้', 'I can chat with the aunties at the market', '能和市场的大妈聊天'],
            ['เล่าเรื่องตลกได้', 'I can tell a joke', '会讲笑话'],
          ],
        },
        politely,
      ],
    ),
    substitution(
      'future',
      ['And one day?', '将来呢？'],
      [
        ['ในอนาคตอยาก', "In the future I'd like to", '将来我想'],
        {
          slot: 'plan',
          ask: ['What are you dreaming of?', '你有什么梦想？'],
          tiles: [
            ['ทำงานที่เมืองไทย', 'work in Thailand', '在泰国工作'],
            ['อ่านหนังสือไทยทั้งเล่ม', 'read a whole book in Thai', '读完一整本泰文书'],
            ['กินทุกอย่างในเมนู', 'eat everything on the menu', '把菜单上的全吃一遍'],
          ],
        },
        politely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'past' }, { trainerId: 'present' }, { trainerId: 'future' }], {
      ask: ['Your story, in one go', '一口气讲完你的故事'],
    }),
    talkTime(
      ['Tell a stranger about yourself', '向陌生人讲讲自己'],
      [
        "She has moved her chair to your table, and there's time. Use your own words.",
        '她把椅子搬到你桌边，时间还早。用你自己的话说吧。',
      ],
      [
        {
          ask: ['Say where you come from', '说你从哪里来'],
          says: ['คุณมาจากไหนคะ', 'Where do you come from?', '你从哪里来？'],
          suggest: ['มาจากประเทศจีนครับ', 'I come from China.', '我从中国来。'],
        },
        {
          ask: ['Say why you are learning Thai', '说你为什么学泰语'],
          says: ['ทำไมเรียนภาษาไทยคะ', 'Why are you learning Thai?', '你为什么学泰语？'],
          suggest: ['เพราะชอบอาหารไทยครับ', 'Because I like Thai food.', '因为我喜欢泰国菜。'],
        },
        {
          ask: ['Say what you find difficult', '说你觉得什么难'],
          says: ['อะไรยากที่สุดคะ', 'What is most difficult?', '什么最难？'],
          suggest: ['เสียงยากที่สุดครับ', 'The tones are most difficult.', '声调最难。'],
        },
        {
          ask: ['Say what you want to do next', '说你接下来想做什么'],
          says: ['แล้วต่อไปจะทำอะไรคะ', 'And what will you do next?', '那接下来你想做什么？'],
          suggest: ['จะไปเที่ยวเชียงใหม่ครับ', "I'm going on a trip to Chiang Mai.", '我要去清迈玩。'],
        },
      ],
      ['โชคดีนะคะ แล้วเจอกันค่ะ', 'Good luck! See you.', '祝你好运，回头见！'],
    ),
    sentenceToMeaning(
      [
        'กาแฟแก้วนี้ฟรี เพราะทุกคนเคยใส่เกลือ',
        'This coffee is free, because everybody has put salt in once.',
        '这杯咖啡免费，因为谁都放过盐。',
      ],
      [
        ['This coffee is free, because there is no sugar left.', '这杯咖啡免费，因为糖用完了。'],
        ["This coffee isn't free, because you put salt in.", '这杯咖啡不免费，因为你放了盐。'],
      ],
      {
        ask: [
          'Khao brings the newcomer a fresh cup. What does the note on it say?',
          '小米给新客人端来一杯新的。杯子上的纸条写着什么？',
        ],
        hint: ['เคย: they have done it before. ฟรี: free.', 'เคย 表示“做过”，ฟรี 是“免费”。'],
      },
    ),
    speechRepeat(['เรื่องมันยาว นั่งก่อนสิ', "It's a long story. Do sit down.", '说来话长，先坐下吧。'], {
      ask: ['One day somebody will ask you. Then say this', '总有一天，会有人这样问你。到时候就这么说'],
    }),
  ],
);
