import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  lesson,
  matching,
  meaningToThai,
  phrase,
  reading,
  sentenceCloze,
  speakOwnSentences,
  speechRepeat,
  substitution,
} from '../compose';
import { lin, plasGrandma as grandma, politely } from '../people';

export default lesson(
  ['Notes in an old book', '旧书里的纸条'],
  [
    phrase(
      ['หน้าสิบ', 'page ten', '第十页'],
      [
        'หน้า is "face". In a book it is a page: you will need it at once.',
        'หน้า 是“脸”；在书里是“页”，马上就用得上。',
      ],
    ),
    reading(
      [
        "A cold night at Grandma's. Lin opens an old book, and little notes fall out",
        '外婆家，寒冷的夜晚。小林翻开一本旧书，掉出了几张小纸条',
      ],
      [
        'หน้าแรก หนาวไหม ผมหนาวมาก\nหน้าสิบ หนังสือหนักไหม ผมถือให้ได้นะ\nหน้าห้าสิบ หลับหรือยัง อย่าหยุดอ่านนะ\nหน้าหนึ่งร้อย ดูหลังหนังสือ มีแหวน',
        "Page 1: Are you cold? I'm very cold.\nPage 10: Is the book heavy? I could carry it for you.\nPage 50: Are you asleep yet? Don't stop reading!\nPage 100: Look at the back of the book. There is a ring.",
        '第一页：你冷吗？我很冷。\n第十页：书重吗？我可以帮你拿。\n第五十页：睡着了吗？别停，接着看！\n第一百页：看看书的背面，有一枚戒指。',
      ],
      [
        conceptChoice(
          ['Who writes like this?', '什么人会这样写？'],
          ['Somebody in love', '爱上了她的人'],
          [
            ['Somebody who sells books', '卖书的人'],
            ['Somebody who is angry', '生气的人'],
          ],
        ),
        conceptChoice(
          ['What is at the back of the book?', '书的背面有什么？'],
          ['A ring', '一枚戒指'],
          [
            ['A photo', '一张照片'],
            ['A name', '一个名字'],
          ],
        ),
      ],
    ),
    dialogue(['In the morning Lin asks Grandma', '早上，小林去问外婆'], { lin, grandma }, [
      ['lin', 'ยายคะ ใครเขียนคะ', 'Grandma, who wrote these?', '外婆，这是谁写的？'],
      ['grandma', 'ตาเขียน หกสิบปีแล้ว', 'Grandpa did, sixty years ago.', '外公写的，六十年了。'],
      ['lin', 'แล้วยายตอบว่าอะไรคะ', 'And what did you answer?', '那您怎么回答的？'],
      [
        'grandma',
        'ยายอ่านถึงหน้าสิบ แล้วหลับ',
        'I read as far as page ten, and fell asleep.',
        '外婆看到第十页，就睡着了。',
      ],
      ['grandma', 'ตารออยู่หลายปี', 'Grandpa had to wait for years!', '外公等了好多年呢！'],
    ]),
    conceptChoice(
      ["Why didn't Grandma say yes at once?", '外婆为什么没有马上答应？'],
      ["She hadn't got to the ring", '她还没看到戒指那一页'],
      [
        ['The ring was too heavy', '戒指太重了'],
        ["She couldn't read yet", '她还不识字'],
      ],
    ),
    meaningToThai('แหวน', ['แขน', 'แฟน'], {
      ask: ['What does Grandma still wear on her finger?', '外婆手上现在还戴着什么？'],
    }),
    sentenceCloze(['หนังสือนี้หนักมาก', 'This book is very heavy.', '这本书很重。'], 'หนัก', ['หนาว', 'หนู']),
    conceptChoice(
      [
        'Lin sends Pla a photo of young Grandma: ยายหน้าเหมือนปลา. What does she mean?',
        '小林给小鱼发了张外婆年轻时的照片：ยายหน้าเหมือนปลา。她是什么意思？',
      ],
      ['Grandma looks like Pla', '外婆长得像小鱼'],
      [
        ['Grandma is behind Pla', '外婆在小鱼后面'],
        ['Grandma has seen Pla', '外婆看见小鱼了'],
      ],
      undefined,
      {
        hint: [
          'หน้า is "face", เหมือน is "like". Pla laughs: it could also mean "a face like a fish"!',
          'หน้า 是“脸”，เหมือน 是“像”。小鱼笑了：也可以说成“脸长得像鱼”！',
        ],
      },
    ),
    dialogueReply(
      ['หนาวไหม', 'Were you cold?', '冷不冷？'],
      'female',
      ['หนาวค่ะ นอนไม่หลับ', "Yes. I couldn't sleep.", '冷，没睡着。'],
      [
        ['หนักค่ะ ถือไม่ได้', "It's heavy. I can't carry it.", '重，拿不动。'],
        ['ไม่หนาวค่ะ หลับแล้ว', "No. I'm asleep now.", '不冷，我睡着了。'],
      ],
      {
        ask: [
          'Grandma asks. Lin read until five, with cold feet. What does she say?',
          '外婆问起来。小林两脚冰凉，看书看到五点。她怎么说？',
        ],
      },
    ),
    conceptChoice(
      [
        "On the next door hangs a child's note: หยุด หนูหลับอยู่. Who is asleep?",
        '隔壁门上有张孩子写的纸条：หยุด หนูหลับอยู่。谁在睡觉？',
      ],
      ['A child', '一个孩子'],
      [
        ['Grandma', '外婆'],
        ['The cat', '猫'],
      ],
      undefined,
      {
        hint: ['หนู is a mouse, but children also call themselves หนู.', 'หนู 是老鼠，可孩子也这样称呼自己。'],
      },
    ),
    assembleThai(
      ['แหวนสีเหลืองเหมือนดาว', 'The ring is yellow, like a star.', '戒指黄黄的，像星星一样。'],
      ['หลัง'],
    ),
    substitution(
      'looks-like',
      ['And whom do you look like?', '那你长得像谁？'],
      [
        {
          slot: 'me',
          ask: ['Who is talking?', '谁在说话？'],
          tiles: [
            ['ผมหน้า', 'my face (a man speaks)', '我的脸（男）'],
            ['ฉันหน้า', 'my face (a woman speaks)', '我的脸（女）'],
          ],
        },
        ['เหมือน', 'is like', '像'],
        {
          slot: 'whom',
          ask: ['Like whose?', '像谁？'],
          tiles: [
            ['แม่', 'my mum', '妈妈'],
            ['พ่อ', 'my dad', '爸爸'],
            ['ยาย', 'my grandma', '外婆'],
          ],
        },
        politely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'looks-like' }], {
      ask: ['Look into the mirror and say it', '照着镜子说出来'],
    }),
    speechRepeat(['หลับหรือยัง', 'Are you asleep yet?', '睡着了吗？'], {
      ask: ['Whisper it, as Grandpa did', '像外公那样，悄悄地问'],
    }),
    matching(['หนาว', 'หนัก', 'หยุด', 'หลาย', 'เหลือง']),
  ],
);
