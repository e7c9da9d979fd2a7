import {
  assembleAudio,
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
import { pla, politely, tomsMum as mum } from '../people';

export default lesson(
  ["He didn't wai back", '他没有还礼'],
  [
    dialogue(
      ["Tom's mum has greeted a monk, and looks unhappy", '汤姆的妈妈向僧人合十行礼，却闷闷不乐'],
      { mum, pla },
      [
        [
          'mum',
          'แม่ไหว้พระ แต่พระไม่ไหว้แม่ แม่ทำผิดเหรอ',
          "I greeted the monk, but he didn't greet me. Did I do something wrong?",
          '我向僧人行礼，可他没有还礼。我做错了吗？',
        ],
        [
          'pla',
          'ไม่ผิดค่ะ พระไม่ไหว้คนธรรมดา แต่ท่านให้พร',
          "Not at all. Monks don't wai to ordinary people. They give them a blessing.",
          '没有。僧人不向普通人行礼，而是给人祝福。',
        ],
        ['mum', 'อ๋อ ได้พรดีกว่าเยอะเลย', 'Oh! A blessing is much better.', '哦，得到祝福比还礼好多了！'],
      ],
    ),
    conceptChoice(
      ['What does a monk do when you greet him?', '你向僧人行礼，他会怎么做？'],
      ['He wishes you well', '祝福你'],
      [
        ['He puts his palms together', '合十还礼'],
        ['He shakes your hand', '和你握手'],
      ],
    ),
    reading(
      ['At the gate of the temple', '寺庙门口'],
      [
        'ถอดรองเท้ากับหมวกก่อนเข้านะคะ\nใส่เสื้อมีแขน กระโปรงหรือกางเกงขายาว\nพูดเบาๆ ปิดเสียงมือถือ\nถ่ายรูปพระพุทธรูปได้ แต่ห้ามขึ้นไปนั่งข้างๆ\nเวลานั่ง เอาเท้าไว้ด้านหลัง\nผู้หญิงห้ามถูกตัวพระ\nเดินรอบวัดได้ตามสบาย\nถ้ารองเท้าหาย ถามหมาก่อนนะคะ',
        "Please take off your shoes and hat before you go in.\nWear a shirt with sleeves, and long trousers or a long skirt.\nSpeak softly and silence your phone.\nYou may take photos of the Buddha image, but don't climb up and sit beside it.\nWhen you sit down, keep your feet behind you.\nWomen may not touch a monk.\nFeel free to walk around the temple.\nIf your shoes are missing, ask the dogs first.",
        '进去前请脱鞋、摘帽。\n请穿有袖的上衣，长裤或长裙。\n说话轻声，手机静音。\n可以拍佛像，但不可以爬上去坐在旁边。\n坐下时，脚放在身后。\n女士不可以碰僧人。\n可以绕着寺庙随意走走。\n鞋子不见了，请先问狗。',
      ],
      [
        conceptChoice(
          ['Tom is in shorts and a T-shirt. What has to change?', '汤姆穿着短裤和T恤。哪里要换？'],
          ['The shorts', '短裤'],
          [
            ['The T-shirt', 'T恤'],
            ['Nothing', '都不用换'],
          ],
        ),
        conceptChoice(
          ['You sit down before the Buddha image. Where do your feet go?', '你在佛像前坐下。脚放哪里？'],
          ['Behind you', '身后'],
          [
            ['In front of you', '身前'],
            ['On the lowest step', '最低的台阶上'],
          ],
        ),
        conceptChoice(
          ['Which photo must nobody take here?', '哪种照片不能拍？'],
          ['You, sitting next to the Buddha', '你坐在佛像旁边'],
          [
            ['The Buddha alone', '只拍佛像'],
            ['The golden roof', '金色的屋顶'],
          ],
        ),
      ],
    ),
    dialogueReply(
      [
        'ผมอยากถ่ายรูปพระ ได้ไหมครับ',
        "I'd like to take a photo of the monk. May I?",
        '我想给僧人拍张照，可以吗？',
      ],
      'male',
      ['ได้ค่ะ แต่ถามท่านก่อนนะคะ', 'Yes, but ask him first.', '可以，不过先问问他。'],
      [
        ['ได้ค่ะ แต่จับมือท่านก่อนนะคะ', 'Yes, but shake his hand first.', '可以，不过先跟他握个手。'],
        ['ไม่ได้ค่ะ ห้ามถ่ายรูปวัด', "No. You mustn't take photos of the temple.", '不行，寺庙禁止拍照。'],
      ],
      { ask: ['What does Pla tell Tom?', '小鱼怎么告诉汤姆？'] },
    ),
    sentenceCloze(
      ['พระพุทธรูปองค์นี้เก่ามาก', 'This Buddha image is very old.', '这尊佛像很古老。'],
      'องค์',
      ['คน', 'ตัว'],
      {
        hint: [
          'Out of respect, monks and Buddha images have a counting word of their own.',
          '为了表示尊敬，僧人和佛像有专门的量词。',
        ],
      },
    ),
    assembleAudio(
      ['ถอดรองเท้าก่อนเข้าวัดนะคะ', 'Take off your shoes before you enter the temple.', '进寺庙前请先脱鞋。'],
      ['หลังคา'],
    ),
    sentenceToMeaning(
      [
        'เดินรอบวัดสามรอบ แล้วไหว้พระก่อนกลับบ้าน',
        'Walk around the temple three times, and pay respect to the Buddha before you go home.',
        '绕着寺庙走三圈，回家前再拜佛。',
      ],
      [
        ['Pay respect to the Buddha three times, and then walk home.', '拜佛三次，然后走回家。'],
        ['Go home first, and come back to the temple at three.', '先回家，三点再来寺庙。'],
      ],
      {
        ask: ["Khao's grandma has told Lin how to do it", '小米的外婆教过小林该怎么做'],
        hint: [
          'รอบ is both "around" and "a round". ไหว้พระ: to pay respect to the Buddha.',
          'รอบ 既是“绕着”，也是“圈”；ไหว้พระ 是“拜佛”。',
        ],
      },
    ),
    conceptChoice(
      [
        'The old monk has watched Tom search all his pockets. What does he advise?',
        '老僧人看着汤姆把口袋翻了个遍。他劝汤姆什么？',
      ],
      ['To keep his mind on what he does', '做事要专心'],
      [
        ['To buy a bigger bag', '买个大点的包'],
        ['To pray for his keys', '求佛保佑钥匙'],
      ],
      ['มีสติ แล้วจะไม่ลืมกุญแจ', "Be mindful, and you won't forget your keys.", '心里有正念，就不会忘带钥匙。'],
    ),
    dialogueTrainer(
      'temple',
      ['Pla takes you to her favourite temple.', '小鱼带你去她最喜欢的寺庙。'],
      ['Show that you know how to behave.', '让她看看你有多懂规矩。'],
      pla,
      [
        {
          says: ['ก่อนเข้าวัดต้องทำอะไรคะ', 'What must you do before you go in?', '进寺庙前要做什么？'],
          reply: [
            ['ต้อง', 'I must', '要'],
            {
              slot: 'before',
              ask: ['One thing is enough.', '说一件就行。'],
              tiles: [
                ['ถอดรองเท้า', 'take off my shoes', '脱鞋'],
                ['ถอดหมวก', 'take off my hat', '摘帽子'],
                ['ปิดเสียงมือถือ', 'silence my phone', '把手机静音'],
              ],
            },
            ['ก่อน', 'first', '先'],
            politely,
          ],
          meaning: ['First I must {before}.', '要先{before}。'],
          ack: ['เก่งมากค่ะ', 'Very good!', '真棒！'],
        },
        {
          says: ['ขอพรอะไรดีคะ', 'What blessing will you ask for?', '想求什么祝福？'],
          reply: [
            ['ขอให้', 'may', '愿'],
            {
              slot: 'wish',
              ask: ['What is your wish?', '你的愿望是什么？'],
              tiles: [
                ['พ่อแม่แข็งแรง', 'my parents be strong and well', '爸妈身体健康'],
                ['เดินทางปลอดภัย', 'my journey be safe', '旅途平安'],
                ['ทุกคนมีความสุข', 'everyone be happy', '大家都幸福'],
              ],
            },
            politely,
          ],
          meaning: ['May {wish}.', '愿{wish}。'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'temple-1' }, { trainerId: 'temple-2' }], {
      ask: ['Softly: you are in a temple', '轻声说，这里是寺庙'],
    }),
    conceptChoice(
      ['Outside, Mum looks along the row of shoes. What is wrong?', '出来后，妈妈看着那排鞋子。怎么了？'],
      ['One of hers is gone', '她的鞋少了一只'],
      [
        ['Hers are wet', '她的鞋湿了'],
        ['Somebody has put hers on', '有人穿着她的鞋'],
      ],
      [
        'รองเท้าแม่เหลือข้างเดียว ที่นี่ก็มีหมาดำเหรอ',
        "There's only one of my shoes left. Is there a black dog here, too?",
        '我的鞋只剩一只了。这里也有黑狗吗？',
      ],
      { hint: ['ข้างเดียว: only one of the pair.', 'ข้างเดียว：一双里的一只。'] },
    ),
    speechRepeat(['ขอถ่ายรูปได้ไหม', 'May I take a photo?', '可以拍照吗？'], {
      ask: ['Say this before you lift your camera', '举起相机之前，先说这句'],
    }),
  ],
);
