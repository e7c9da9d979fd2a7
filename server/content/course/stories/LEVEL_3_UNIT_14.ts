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
} from '../compose';
import { gai, khaosDad as dad, pla, politely } from '../people';

export default lesson(
  ['I like swimming too!', '我也喜欢游泳！'],
  [
    dialogue(["Khao's dad asks Gai a question", '小米的爸爸问阿盖一个问题'], { dad, gai }, [
      ['dad', 'งานอดิเรกของไก่คืออะไร', 'What do you do for fun, Gai?', '阿盖，你平时有什么爱好？'],
      ['gai', 'ผมชอบฟังเพลงครับ คุณพ่อล่ะครับ', 'I like listening to music. And you?', '我喜欢听歌。伯父您呢？'],
      ['dad', 'พ่อชอบว่ายน้ำ', 'I like swimming.', '我喜欢游泳。'],
      ['gai', 'ผมก็ชอบว่ายน้ำเหมือนกันครับ', 'I like swimming too!', '我也喜欢游泳！'],
      ['dad', 'ดีมาก พรุ่งนี้ไปว่ายน้ำกัน', "Very good. Let's go swimming tomorrow.", '太好了，明天一起去游泳。'],
    ]),
    sentenceToMeaning(
      ['ช่วยด้วย ผมว่ายน้ำไม่เป็น', "Help! I can't swim!", '救命！我不会游泳！'],
      [
        ["Help! I don't like swimming!", '救命！我不喜欢游泳！'],
        ["Help! I can't find the pool!", '救命！我找不到游泳池！'],
      ],
      {
        ask: ['That night Gai writes to Tom', '当天晚上，阿盖给汤姆发信息'],
        hint: ['If you have never learnt it, "can\'t" is ไม่เป็น.', '没学过、不会做，说 ไม่เป็น。'],
      },
    ),
    conceptChoice(
      ['Why did Gai say that he liked swimming?', '阿盖为什么说自己喜欢游泳？'],
      ["To please Khao's dad", '想讨小米爸爸的喜欢'],
      [
        ['Because he swims well', '因为他游得好'],
        ['Because Tom swims too', '因为汤姆也游泳'],
      ],
    ),
    sentenceCloze(['ผมก็ชอบเหมือนกันครับ', 'I like it too.', '我也喜欢。'], 'เหมือนกัน', ['งานอดิเรก', 'สนใจ']),
    reading(
      ["Next evening, in Gai's diary", '第二天晚上，阿盖的日记'],
      [
        'วันนี้ผมบอกพ่อของข้าวว่า ผมว่ายน้ำไม่เป็น เขาหัวเราะแล้วบอกว่า พ่อก็ไม่เก่งเหมือนกัน พ่อสนใจแค่อาหารหลังว่ายน้ำ เราเดินเล่นที่ทะเล ฟังเพลง แล้วกินปูสามตัว สนุกที่สุดเลย',
        "Today I told Khao's dad that I can't swim. He laughed and said: \"I'm no good at it either. All that interests me is the meal after the swim.\" We went for a walk by the sea, listened to music and ate three crabs. It was the best fun ever.",
        '今天我告诉小米的爸爸，我不会游泳。他笑着说：“我也游得不好，我只对游完泳那顿饭感兴趣。”我们在海边散步、听歌，还吃了三只螃蟹。太开心了。',
      ],
      [
        conceptChoice(
          ["What does Khao's dad really go to the sea for?", '小米的爸爸去海边，其实是为了什么？'],
          ['The food', '吃的'],
          [
            ['The swimming', '游泳'],
            ['The music', '音乐'],
          ],
        ),
        conceptChoice(
          ['Who went swimming?', '谁下水游泳了？'],
          ['Neither of them', '谁也没游'],
          [
            ['Only the dad', '只有爸爸'],
            ['Both of them', '两个人都游了'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['ฉันชอบเล่นเกม คุณล่ะคะ', 'I like playing games. And you?', '我喜欢玩游戏，你呢？'],
      'female',
      [
        'ผมไม่สนใจเกมครับ ผมชอบดูหนัง',
        "I'm not interested in games. I like watching films.",
        '我对游戏没兴趣，我喜欢看电影。',
      ],
      [
        ['ผมก็ชอบเล่นเกมเหมือนกันครับ', 'I like playing games too.', '我也喜欢玩游戏。'],
        ['ผมก็ไม่มีกล้องเหมือนกันครับ', "I haven't got a camera either.", '我也没有相机。'],
      ],
      {
        ask: [
          'Gai has learnt something. He finds games boring. What does he tell Pla?',
          '阿盖吸取了教训。他觉得游戏没意思，他怎么告诉小鱼？',
        ],
      },
    ),
    conceptChoice(
      [
        'A neighbour sings below your window. What do you hear about him?',
        '邻居在你窗下唱歌。有人这样说他。他怎么样？',
      ],
      ['He sings every night, but badly', '他每晚都唱，可是唱得不好'],
      [
        ['He sings well, but seldom', '他唱得好，可是很少唱'],
        ['He plays music, but never sings', '他会弹琴，可是从来不唱'],
      ],
      [
        'เขาร้องเพลงทุกคืน แต่ไม่เก่งเลย',
        "He sings every night, but he's no good at all.",
        '他每晚都唱歌，可是一点也不好听。',
      ],
    ),
    assembleThai(['หนังเรื่องนี้สนุกมาก', 'This film is great fun.', '这部电影很好看。'], ['เพลง'], {
      hint: ['Films and stories are counted with เรื่อง.', '电影和故事用量词 เรื่อง。'],
    }),
    dialogueTrainer(
      'hobby',
      ['Pla wants to do something with you at the weekend.', '小鱼周末想和你一起玩。'],
      ['Say what you really like.', '说说你真正喜欢什么。'],
      pla,
      [
        {
          says: ['งานอดิเรกของคุณคืออะไรคะ', 'What do you do for fun?', '你有什么爱好？'],
          reply: [
            ['ชอบ', 'I like', '我喜欢'],
            {
              slot: 'hobby',
              ask: ['What do you like doing?', '你喜欢做什么？'],
              tiles: [
                ['ร้องเพลง', 'singing', '唱歌'],
                ['ดูหนัง', 'watching films', '看电影'],
                ['ว่ายน้ำ', 'swimming', '游泳'],
                ['ออกกำลังกาย', 'exercise', '锻炼'],
              ],
            },
            politely,
          ],
          meaning: ['I like {hobby}.', '我喜欢{hobby}。'],
          ack: ['ฉันก็ชอบเหมือนกันค่ะ', 'I like it too!', '我也喜欢！'],
        },
        {
          says: ['ฉันชอบถ่ายรูปด้วย คุณล่ะคะ', 'I like taking photos as well. And you?', '我还喜欢拍照，你呢？'],
          reply: [
            {
              slot: 'answer',
              ask: ['Honestly now!', '要说实话哦！'],
              tiles: [
                ['ก็ชอบเหมือนกัน', 'I like that too', '我也喜欢'],
                ['สนใจแต่ไม่มีกล้อง', "I'm interested, but I've no camera", '有兴趣，可是没有相机'],
                ['ไม่สนใจ', "I'm not interested", '没兴趣'],
              ],
            },
            politely,
          ],
          meaning: ['{answer}.', '{answer}。'],
        },
        {
          says: ['วันเสาร์ทำอะไรดีคะ', 'What shall we do on Saturday?', '星期六做什么好？'],
          reply: [
            ['ไป', "let's go", '去'],
            {
              slot: 'plan',
              ask: ['Your idea?', '你有什么主意？'],
              tiles: [
                ['เดินเล่น', 'for a walk', '散步'],
                ['ดูหนัง', 'to see a film', '看电影'],
                ['ฟังดนตรี', 'to hear some music', '听音乐'],
              ],
            },
            ['กัน', 'together', '一起'],
            politely,
          ],
          meaning: ["Let's go {plan}.", '一起去{plan}吧。'],
          ack: ['ดีค่ะ แล้วเจอกันนะคะ', 'Great. See you then!', '好啊，到时候见！'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'hobby-1' }, { trainerId: 'hobby-2' }, { trainerId: 'hobby-3' }], {
      ask: ['Three sentences about you', '三句话，说说你自己'],
    }),
    sentenceToMeaning(
      ['คุณพ่อครับ ผมว่ายน้ำเป็นแล้วครับ', 'I can swim now!', '伯父，我会游泳了！'],
      [
        ["I still can't swim.", '伯父，我还是不会游泳。'],
        ["I'd like to teach you to swim.", '伯父，我想教您游泳。'],
      ],
      {
        ask: ["A month later Gai phones Khao's dad", '一个月后，阿盖给小米的爸爸打电话'],
        hint: ['เป็น after a verb: to know how to do it.', '动词后的 เป็น：会（学会了）。'],
      },
    ),
    conceptChoice(
      ['What does the dad answer?', '爸爸怎么回答？'],
      ["He'd rather eat crab again", '他还是想去吃螃蟹'],
      [
        ["He'd like to swim at once", '他想马上去游泳'],
        ["He'd like to learn it too", '他也想学'],
      ],
      ['ดีมาก พรุ่งนี้ไปกินปูกัน', "Very good. Let's go and eat crab tomorrow.", '太好了，明天一起去吃螃蟹。'],
    ),
  ],
);
