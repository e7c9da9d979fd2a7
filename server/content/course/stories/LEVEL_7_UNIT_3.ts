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
import { askPolitely, lin, tom } from '../people';

export default lesson(
  ['One hour, four questions', '一个小时，四道题'],
  [
    reading(
      ['You sit beside Tom and Lin. Your exam begins now', '你坐在汤姆和小林旁边。考试开始'],
      [
        'สอบภาษาไทย บทที่หนึ่งถึงบทที่สิบ เวลาหนึ่งชั่วโมง\nกรุณาอ่านคำถามทุกข้อก่อนเขียนคำตอบ\nข้อหนึ่ง เขียนเลขหนึ่งถึงหนึ่งร้อยเป็นภาษาไทย\nข้อสอง วงคำที่ผิดในบทเรียนที่ห้า แล้วอธิบายว่าผิดอย่างไร\nข้อสาม เล่าเรื่องครอบครัวของคุณ ยี่สิบประโยค\nข้อสี่ ไม่ต้องทำข้อหนึ่งถึงข้อสาม เขียนแค่ชื่อ แล้วกลับบ้านได้',
        "Thai exam, chapters one to ten. Time: one hour.\nPlease read all the questions before you write any answers.\nQuestion one: write the numbers from one to a hundred in Thai.\nQuestion two: circle the wrong words in lesson five, and explain what is wrong with them.\nQuestion three: tell us about your family in twenty sentences.\nQuestion four: you needn't do questions one to three. Just write your name, and you may go home.",
        '泰语考试，第一章到第十章。时间：一小时。\n请先读完所有题目，再写答案。\n第一题：用泰文写出一到一百。\n第二题：圈出第五课里的错词，并说明错在哪里。\n第三题：用二十句话讲讲你的家人。\n第四题：第一到第三题不用做，只写名字就可以回家了。',
      ],
      [
        conceptChoice(
          ['What do you write?', '你该写什么？'],
          ['Your name', '名字'],
          [
            ['A hundred numbers', '一百个数字'],
            ['Twenty sentences', '二十句话'],
          ],
        ),
        conceptChoice(
          ['Which line told you to look at question four first?', '哪句话提醒你先看第四题？'],
          ['Read them all before you write', '先读完再写'],
          [
            ['You have one hour', '时间一小时'],
            ['Explain what is wrong', '说明错在哪里'],
          ],
        ),
      ],
    ),
    dialogue(['An hour later, outside the classroom', '一个小时后，教室门口'], { lin, tom }, [
      ['lin', 'สอบเป็นยังไงบ้าง', 'How was the exam?', '考得怎么样？'],
      [
        'tom',
        'ยากมากครับ ผมเขียนเลขได้ถึงแปดสิบ',
        'Very hard. I got as far as eighty with the numbers.',
        '太难了，我数字只写到八十。',
      ],
      [
        'lin',
        'เขียนทำไม ไม่ได้อ่านข้อสุดท้ายเหรอ',
        "Why did you write them? Didn't you read the last question?",
        '写它干吗？你没读最后一题吗？',
      ],
      ['tom', 'ยังไม่ถึงครับ คุณล่ะ', "I hadn't got there yet. And you?", '还没做到那儿呢。你呢？'],
      [
        'lin',
        'ฉันกลับบ้าน กินข้าว แล้วมารับคุณค่ะ',
        'I went home, had lunch, and came back to pick you up.',
        '我回了趟家，吃了饭，再来接你。',
      ],
    ]),
    conceptChoice(
      ['What did Tom do wrong?', '汤姆错在哪里？'],
      ['He began to write at once', '一上来就动笔'],
      [
        ["He can't count in Thai", '不会用泰语数数'],
        ['He forgot his name', '忘了写名字'],
      ],
    ),
    sentenceCloze(['คำถามข้อนี้ง่ายมาก', 'This question is very easy.', '这道题很容易。'], 'ข้อ', ['บท', 'วง'], {
      hint: ['Questions are counted with ข้อ, chapters with บท.', '题目用量词 ข้อ，章节用 บท。'],
    }),
    dialogueReply(
      ['ข้อไหนไม่เข้าใจคะ', "Which question don't you understand?", '哪一题不懂？'],
      'female',
      ['ข้อแรกครับ ช่วยอธิบายหน่อย', 'The first. Could you explain it?', '第一题，请讲解一下。'],
      [
        ['บทแรกครับ ยังไม่ได้อ่าน', "The first chapter. I haven't read it yet.", '第一章，还没看呢。'],
        ['ข้อแรกครับ จบแล้ว', "The first. I've finished it.", '第一题，做完了。'],
      ],
      {
        ask: [
          'Next exam. Tom puts his hand up at once. What does he say?',
          '下一次考试，汤姆一上来就举手。他怎么说？',
        ],
      },
    ),
    conceptChoice(
      [
        'The teacher gives out the homework. What do you know about the class?',
        '老师布置作业。由此可知，班上怎么了？',
      ],
      ["Nobody did yesterday's", '昨天的作业谁也没做'],
      [
        ['They have no homework today', '今天没有作业'],
        ['They want to repeat the lesson', '大家想再学一遍'],
      ],
      [
        'การบ้านวันนี้คือ ทำการบ้านของเมื่อวานค่ะ',
        "Today's homework: do yesterday's homework.",
        '今天的作业是：把昨天的作业做了。',
      ],
    ),
    assembleThai(
      [
        'ครูอธิบายบทเรียนนี้สองครั้งแล้ว',
        'The teacher has explained this lesson twice already.',
        '这一课老师已经讲了两遍。',
      ],
      ['คำตอบ'],
    ),
    substitution(
      'stuck',
      ['You are stuck. Put your hand up.', '你卡住了。举手吧。'],
      [
        {
          slot: 'what',
          ask: ['What is the matter?', '哪里有问题？'],
          tiles: [
            ['ข้อนี้', 'this question', '这道题'],
            ['คำนี้', 'this word', '这个词'],
            ['บทเรียนนี้', 'this lesson', '这一课'],
          ],
        },
        {
          slot: 'why',
          ask: ['And?', '怎么了？'],
          tiles: [
            ['ยากเกินไป', 'is too difficult', '太难了'],
            ['ไม่เข้าใจเลย', 'makes no sense to me', '我一点也不懂'],
            ['ลืมหมดแล้ว', 'has gone from my head', '我全忘了'],
          ],
        },
      ],
    ),
    substitution(
      'help',
      ['Now ask for help.', '请老师帮忙。'],
      [
        ['ช่วย', 'Could you', '能不能'],
        {
          slot: 'how',
          ask: ['What would help you?', '怎么帮你？'],
          tiles: [
            ['อธิบายอีกครั้ง', 'explain it once more', '再讲一遍'],
            ['พูดช้าหน่อย', 'speak a little slower', '说慢一点'],
            ['บอกคำตอบ', 'tell me the answer', '告诉我答案'],
          ],
        },
        ['ได้ไหม', 'please', '吗'],
        askPolitely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'stuck' }, { trainerId: 'help' }], {
      ask: ['The teacher is looking at you. Go ahead', '老师正看着你，说吧'],
    }),
    matching(['ห้องเรียน', 'บทเรียน', 'การบ้าน', 'คำถาม', 'คำตอบ']),
    sentenceToMeaning(
      [
        'ทุกคนสอบได้ แต่คนที่เขียนเยอะที่สุดต้องสอบใหม่',
        'Everybody has passed, but the one who wrote most must sit the exam again.',
        '大家都考过了，但是写得最多的那个人要重考。',
      ],
      [
        ['Everybody must sit the exam again, and write more.', '大家都要重考，还要多写一点。'],
        [
          'The one who wrote most has passed. The others must sit it again.',
          '写得最多的人考过了，其他人要重考。',
        ],
      ],
      {
        ask: ['In the evening the class gets a message', '晚上，全班收到一条信息'],
        hint: ['สอบได้: to pass. สอบใหม่: to sit the exam again.', 'สอบได้ 是“考过”，สอบใหม่ 是“重考”。'],
      },
    ),
    speechRepeat(['อ่านให้จบก่อนนะ', 'Read to the end first!', '先读完再说！'], {
      ask: ['Tom is reaching for his pencil again. Stop him', '汤姆又要动笔了，快拦住他'],
    }),
  ],
);
