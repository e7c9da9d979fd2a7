// What beginners ask about the language, about reading it, and about Tiko.
import { wordsMeaning } from '../dictionary/glosses';
import { classifierOf } from '../dictionary/sentences/said';
import { wordsNamedIn } from './answerQuestion';
import type { Heard } from './hear';
import { type Now, resume } from './play';
import type { Line, Texts, TutorReply } from './types';

interface Fact {
  asked: RegExp;
  tell: Texts;
  line?: Line;
  /** For what it was asked about. */
  lineOf?: (heard: Heard) => Line | null;
}

/** Two of the thing that somebody wants to count. */
function counted(heard: Heard): Line | null {
  // One character alone may be a thing here: 狗用什么量词.
  const [, thing = ''] = /^(.{1,4}?)(?:的|要?用(?:什么|哪个))量词/.exec(heard.plain) ?? [];
  const word = [...wordsMeaning(thing, 'zh'), ...wordsNamedIn(heard)].find(
    ({ thai }) => thai !== 'ลักษณนาม' && classifierOf(thai),
  );
  const times = word?.senses[0] && [word.senses[0].en, word.senses[0].zh].map((gloss) => `${gloss} × 2`);
  return word && times ? [`${word.thai}สอง${classifierOf(word.thai)}`, times[0], times[1]] : null;
}

/** Read from above: the first that fits. They look at the plain text. */
const FACTS: Fact[] = [
  {
    asked:
      /\b(?:what|how|why)\b.*\b(?:accents?|marks?|hats?|symbols?|slash|phonetics?|romani[sz]ation|transliteration)\b|(?<![\p{L}\p{M}])[ɛɔəʉ](?![\p{L}\p{M}])|(?:拼音|符号|音标|斜杠).*(?:什么|怎么|啥)|(?:什么|怎么看).*(?:拼音|符号|音标|斜杠)/u,
    tell: [
      'Under each Thai line you see how it sounds. The marks are the tones: à is low, â falls, á is high, ǎ rises, and no mark is level. Double vowels are long. A few sounds have letters of their own: ɛ as in "bed", ɔ as in "law", ə as in "about", and for ʉ say "oo" with a smile. bp and dt are p and t without a puff of air. After a slash stands what women say. "Thai Basics" on the Explore tab has it all to listen to.',
      '每句泰语下面是它的读音。字母上的符号是声调：à 低调，â 降调，á 高调，ǎ 升调，没有符号是平调。元音写两遍是长音。有几个音用特别的字母：ɛ 像「诶」，ɔ 像张大嘴的「哦」，ə 像「鹅」，ʉ 是咧着嘴说「乌」。bp、dt、g 不送气，像「爸」「大」「哥」的声母；p、t、k 要送气。斜杠后面是女性的说法。「探索」里的「泰语基础」可以边听边看。',
    ],
  },
  {
    asked:
      /\b(?:can|do) not (?:\w+ )?(?:read|know|understand) (?:\w+ )?(?:thai|this|that|these|those|it|letters|script|alphabet)\b|\bhow (?:do|can|should) i read (?:thai|this|that|it|the (?:letters|script))\b|(?:不会|看不懂|不认识|读不懂|怎么)(?:读|看|认)?(?:泰文|泰语字母|泰国字|这些字|字母)/,
    tell: [
      'You need no Thai letters here. Under each line you see how it sounds, and the play button reads it to you. Answer in English, or type the sounds without the marks.',
      '在这里不用认识泰文。每句下面都有读音，点播放键就能听。你可以用中文回答，也可以不带符号地打出读音。',
    ],
  },
  {
    asked:
      /\b(?:alphabet|(?:thai|how many) (?:letters|script|characters)|consonants|vowels)\b|泰文字母|字母表|字母|辅音|元音/,
    tell: [
      'Thai has 44 consonants, and the vowels stand around them: before, behind, above and below. You learn them best one by one, in the course or under "Thai Basics" on the Explore tab. To talk with me you need none.',
      '泰文有 44 个辅音字母，元音写在它的前后上下。最好一个一个学：课程里有，「探索」里的「泰语基础」也有。跟我聊天不用认识它们。',
    ],
  },
  {
    asked:
      /\b(?:thai|it|grammar) (?:hard|difficult|easy)\b|\bis thai (?:\w+ )?(?:hard|difficult|easy)\b|\bgrammar\b|\b(?:past|future|present) tense\b|\btenses\b|\bplurals?\b|\bconjugat\w+|\badjectives?\b|\bword order\b|\b(?:in|about) the (?:past|future)\b|语法|时态|复数|形容词|语序|表示(?:过去|将来)|泰语(?:很)?难(?:学)?[吗不]/,
    tell: [
      'The grammar is the easy part: words never change. No tenses, no plurals, no "the". "Yesterday I go" is good Thai, and the order is mostly the English one, only that qualities come last: "car red". What takes practice are the tones.',
      '语法很简单：词形从来不变，没有时态，也没有复数。语序跟中文差不多，只是形容词放在后面：「车红」。要多练的是声调。',
    ],
    line: ['เมื่อวานไปตลาด', 'I went to the market yesterday.', '昨天去了市场。'],
  },
  {
    asked: /\bclassifiers?\b|\b(?:measure|counting) words?\b|量词/,
    tell: [
      'Thai counts like this: first the thing, then the number, then a word for its kind. That is "dtua" for animals and clothes, "kon" for people, and "an" for most small things. The dictionary has it for each word.',
      '泰语先说东西，再说数字，最后说量词：「猫二只」。动物和衣服用「dtua」，人用「kon」，小东西多半用「an」。每个词的量词在词典里都有。',
    ],
    line: ['แมวสองตัว', 'two cats', '两只猫'],
    lineOf: counted,
  },
  {
    asked:
      /\b(?:make|form|ask) (?:an? |yes no )*questions?\b|\bquestions? work\b|怎么(?:提问|问问题)|疑问句|(?:ไหม|mai).*(?:放|位置)/,
    tell: [
      'The words stay where they are. Put "mái" at the end, and it is a question. "What", "who" and "where" stand where the answer would stand.',
      '语序不变，句尾加「mái」就是问句，像中文的「吗」。「什么」「谁」「哪里」也跟中文一样，放在答案的位置上。',
    ],
    line: ['ชอบไหมครับ/คะ', 'Do you like it?', '喜欢吗？'],
  },
  {
    asked:
      /\bword for is\b|\b(?:word|verb) to be\b|\bverb be\b|\bno (?:is|to be)\b|(?:没有|不用|为什么不说)[「“"]?是/,
    tell: [
      'With how somebody or something is, Thai needs no "is": "I hungry". Only what one is takes "bpen", and where one is takes "yùu".',
      '说怎么样的时候不用「是」，跟中文一样：「我饿」。说是什么人才用「bpen」，说在哪里用「yùu」。',
    ],
    line: ['หิวแล้วครับ/ค่ะ', "I'm hungry.", '我饿了。'],
  },
  {
    asked:
      /\b(?:when|which)\b.*(?:ผม.*ฉัน|ฉัน.*ผม|\bph?om\b.*\bchan\b)|(?:ผม.*ฉัน|ฉัน.*ผม).*(?:什么时候|怎么用)|(?:男生?|女生?)(?:的|人)?说[「“"]?我/,
    tell: [
      'Men say "pǒm" for "I", women "chǎn" or, very politely, "dì-chǎn". Mostly Thais leave it out, since everybody knows who is talking:',
      '「我」，男的说「pǒm」，女的说「chǎn」，很正式时说「dì-chǎn」。不过泰国人常常不说，大家都知道是谁在说话：',
    ],
    line: ['หิวแล้วครับ/ค่ะ', "I'm hungry.", '我饿了。'],
  },
  {
    asked: /\b(?:spaces?|gaps?) between\b|\bno spaces\b|空格/,
    tell: [
      'Thai writes the words of a sentence in one go. A space stands where we would put a comma or a full stop.',
      '泰文的词是连着写的，空格相当于逗号或句号。',
    ],
  },
  {
    asked: /\b(?:why|when|what)\b.*\bna\b|(?:为什么|什么时候|怎么).*(?:\bna\b|(?<![ก-๙])นะ(?![ก-๙]))/,
    tell: [
      'A "ná" at the end makes a sentence softer, like "all right?" or "you know". The polite ending comes behind it.',
      '句尾的「ná」让语气更柔和，像「哦」「啊」。礼貌词放在它后面。',
    ],
    line: ['ไปก่อนนะครับ/คะ', "I'm off now.", '我先走啦。'],
  },
  {
    asked:
      /\b(?:why|when)\b.*\b(?:kh?r[au]+[pb]|kh?a+)\b|(?:为什么|什么时候|怎么).*(?:ครับ|ค่ะ|\bkh?r[au]+[pb]\b|\bkh?a+\b)/,
    tell: [
      'It only makes a sentence polite: men end it with "kráp", women with "kâ", whoever they talk to. Friends often leave it out.',
      '它只表示礼貌：男性以「kráp」结尾，女性以「kâ」结尾，对谁说都一样。朋友之间常常省略。',
    ],
    line: ['ขอบคุณครับ/ค่ะ', 'Thank you.', '谢谢。'],
  },
  {
    asked: /\bmai\b.*\bmai\b.*(?:区别|不同|一样)|\bdifference\b.*\bmai\b.*\bmai\b/,
    tell: [
      'The tone tells them apart: "mâi" is "not", "mài" is "new", and "mái" at the end asks a question.',
      '靠声调区分：「mâi」是「不」，「mài」是「新」，句尾的「mái」表示提问。',
    ],
    line: ['อันนี้ใหม่ไหมครับ/คะ', 'Is this new?', '这个是新的吗？'],
  },
  {
    asked: /\b555+\b/,
    tell: [
      'That\'s how Thais laugh in writing: five is "hâa", so 555 reads ha-ha-ha.',
      '这是泰国人打字时的笑声：五读作「hâa」，555 就是哈哈哈。',
    ],
  },
  {
    asked:
      /\b(?:talking|talk|speaking|speak) to a (?:woman|man|girl|guy|lady|boy)\b|\b(?:men|women|man|woman) (?:also |too )?(?:say|use)\b|\b(?:say|use) (?:kh?r[au]p|kh?a)\b.*\b(?:woman|women|man|men|girl|guy)\b|(?:对|跟|和)(?:女|男)(?:生|人|的|士)?(?:说|讲)|[女男](?:生|人|的|士)?(?:也|都)?(?:要|应该)?[说讲用](?:卡|克拉|kh?a|kh?rap)/,
    tell: [
      'It goes by who speaks, not by who listens. Men always end with "kráp", women with "kâ", or "ká" when they ask.',
      '看的是说话人，不是听的人。男性总说「kráp」，女性说「kâ」，提问时说「ká」。',
    ],
  },
  {
    asked:
      /\b(?:type|write|keyboard)\b.*\bthai\b|\bthai keyboard\b|泰[文语](?:键盘|输入法)|怎么(?:打|输入)泰[文语]/,
    tell: [
      'You can write to me in English, or type Thai as it sounds, "sawatdee" for example. For Thai letters, add the Thai keyboard in the settings of your device.',
      '你可以用中文写，也可以照读音打，比如「sawatdee」。想打泰文，就在设备设置里添加泰语键盘。',
    ],
  },
  {
    asked:
      /\b(?:do|can) you (?:speak|understand|know) (?:english|chinese)\b|\b(?:can|may|should) i (?:write|speak|answer|talk|reply|type)(?: to you)?(?: in)? (?:english|chinese)\b|(?:你|可以|能)(?:会|能)?(?:说|讲|懂|用)(?:中文|英文|英语|汉语)(?:吗|回答)/,
    tell: [
      "Of course. Write as you like, I'll show you how it goes in Thai. And to ask somebody in Thailand:",
      '当然。你怎么写都行，我来告诉你泰语怎么说。在泰国想问别人，就说：',
    ],
    line: ['พูดภาษาอังกฤษได้ไหมครับ/คะ', 'Do you speak English?', '你会说英语吗？'],
  },
  {
    asked: /\b(?:what is|tell me) your name\b|\bhow are you called\b|你叫什么|你的?名字/,
    tell: ["I'm Tiko! In Thai you ask it like this:", '我叫 Tiko！用泰语可以这么问：'],
    line: ['ชื่ออะไรครับ/คะ', "What's your name?", '你叫什么名字？'],
  },
  {
    asked: /\bhow old are you\b|你(?:今年)?(?:多大|几岁)/,
    tell: [
      'Programs have no birthdays. But Thais do ask, to know who is the older one:',
      '机器人没有生日。不过泰国人真的会问，好知道谁年长：',
    ],
    line: ['อายุเท่าไหร่ครับ/คะ', 'How old are you?', '你多大了？'],
  },
  {
    asked: /\bwhere do you live\b|你(?:家)?住(?:在)?哪/,
    tell: ["On this app's own server. In Thai you ask it like this:", '我就住在这个 App 里。用泰语这么问：'],
    line: ['บ้านอยู่ที่ไหนครับ/คะ', 'Where do you live?', '你住哪里？'],
  },
  {
    asked: /\bwhere (?:are you from|do you come from)\b|你(?:是)?(?:哪里人|从哪里?来|来自哪里?)/,
    tell: ["From this app's own server. In Thai you ask it like this:", '我就来自这个 App。用泰语这么问：'],
    line: ['มาจากไหนครับ/คะ', 'Where are you from?', '你从哪里来？'],
  },
  {
    asked:
      /\bare you (?:a |an )?(?:\w+ )?(?:girl|woman|man|boy|guy|male|female|married|single|thai)\b|你是(?:男|女|泰国人)/,
    tell: [
      'A program, so neither man nor woman. But I speak as Thai women do, with "kâ" at the end.',
      '我是机器人，不分男女。不过我照泰国女性的习惯说话，句尾用「kâ」。',
    ],
  },
  {
    asked: /\btap water\b|\bdrink the water\b|自来水/,
    tell: [
      'Better not from the tap. Bottled water costs about ten baht, and every shop has it. In a restaurant you say:',
      '自来水最好别直接喝。瓶装水十泰铢左右，到处都有。在餐厅就说：',
    ],
    line: ['ขอน้ำเปล่าขวดหนึ่งครับ/ค่ะ', 'A bottle of water, please.', '请给我一瓶水。'],
  },
  {
    asked:
      /\b(?:weather|climate|rainy season|best time to (?:go|visit|travel))\b|\bhow (?:hot|warm|cold) is it\b|\bis it (?:\w+ )?(?:hot|warm|cold|humid) (?:in|there|outside)\b|(?:那里|那边|泰国|曼谷)(?:\S*)(?:热吗|冷吗|天气|热不热)|天气怎么样|什么时候去(?:最)?好/,
    tell: [
      'Hot all year, and hottest in April. From May to October it pours for an hour, mostly in the afternoon. November to February are the nicest months. You will hear this a lot:',
      '全年都热，四月最热。五月到十月常在下午下一阵大雨。十一月到二月最舒服。这句你会常听到：',
    ],
    line: ['วันนี้ร้อนมาก', "It's very hot today.", '今天很热。'],
  },
  {
    asked: /\bis (?:it|bangkok|thailand) (?:\w+ )?(?:safe|dangerous)\b|安全吗|危险吗/,
    tell: [
      'Mostly yes. Mind the traffic more than the people. The tourist police speak English: 1155. And this one brings help anywhere:',
      '总的来说很安全，要小心的是车，不是人。旅游警察电话 1155，会说英语。需要帮忙时就喊：',
    ],
    line: ['ช่วยด้วย', 'Help!', '救命！'],
  },
  {
    asked:
      /\bhow (?:long|fast|quickly)\b.*\blearn\b|学(?:会|好)?泰语(?:大概|一般)?要?(?:多久|多长时间|几年|几个月)|多久(?:才)?(?:能|可以)?学会/,
    tell: [
      'With ten minutes a day you get by on a holiday after a few weeks. For real conversations most people need a year or two. A little every day beats one long evening.',
      '每天十分钟，几个星期就能应付旅行。要真正聊天，多数人得学一两年。每天学一点，比偶尔学一整晚管用。',
    ],
    line: ['สู้ๆนะครับ/คะ', 'Keep going!', '加油！'],
  },
  {
    asked:
      /\bthai\b.*\b(?:like|similar to|related to|close to|same as) (?:chinese|mandarin|cantonese|lao|vietnamese|khmer)\b|泰语[和跟与](?:中文|汉语|粤语|老挝语).*(?:像|近|一样|关系|区别)/,
    tell: [
      'Its closest relative is Lao: people on both sides of the Mekong understand each other. With Chinese it shares tones, words that never change, and even some numbers:',
      '最像泰语的是老挝语，湄公河两岸的人说话基本能听懂。跟中文一样，泰语有声调，词形不变，连有些数字都像：',
    ],
    line: ['สาม สิบ', 'three, ten', '三、十'],
  },
  {
    asked: /\b(?:swear|curse|bad|dirty|rude) words\b|\bswearing\b|骂人|脏话/,
    tell: [
      "Those you'll pick up without me, and from a beginner they sound twice as rude. When somebody is angry, this one works better:",
      '这个不用我教，街上就能听到，而且初学者说出来加倍难听。有人生气时，这句更管用：',
    ],
    line: ['ใจเย็นๆนะครับ/คะ', 'Take it easy.', '消消气。'],
  },
  {
    asked:
      /\b(?:rude|impolite|manners|etiquette|taboos?|disrespectful)\b|不礼貌|没礼貌|礼貌吗|禁忌|忌讳|礼仪/,
    tell: [
      "The head is high and the feet are low: touch nobody's head, and point your feet at nobody. Point with the whole hand, not with a finger. Shoes stay outside homes and temples, and nobody jokes about the king. If something went wrong, a smile helps, and:",
      '头最尊贵，脚最低：别摸别人的头，也别用脚对着人。指东西用整只手，不用一根手指。进屋进寺庙要脱鞋，不拿国王开玩笑。不小心失礼了，笑一笑，再说：',
    ],
    line: ['ขอโทษครับ/ค่ะ', 'Sorry!', '对不起！'],
  },
  {
    asked:
      /\bbefore (?:eating|we eat|i eat|an? meal|meals|dinner)\b|\bbon appetit\b|(?:吃饭|开吃|用餐)[之以]?前.*说/,
    tell: [
      'Nothing special: people just begin. But you can wish others a good meal:',
      '没有固定的话，直接开吃就好。不过可以祝别人吃得香：',
    ],
    line: ['ทานให้อร่อยนะครับ/คะ', 'Enjoy your meal!', '请慢用！'],
  },
  {
    asked:
      /\b(?:address|call) (?:\w+ )?(?:older|elder|younger|people|strangers|waiters?|waitress\w*)\b|\bp (?:or nong|mean before)\b|(?:怎么|如何)(?:称呼(?!你)|叫服务员)|服务员怎么叫/,
    tell: [
      'As in a family: "pîi" for somebody a bit older, "nɔ́ng" for somebody younger, with the name or without. "Kun" with the name is polite for everybody. So you call a waiter:',
      '像一家人那样：比自己大一点的叫「pîi」，小一点的叫「nɔ́ng」，后面加不加名字都行。「kun」加名字对谁都礼貌。叫服务员就说：',
    ],
    line: ['พี่ครับ/คะ', 'Excuse me!', '你好！'],
  },
  {
    asked: /\bsongkran\b|宋干节|泼水节/,
    tell: [
      'Songkran is the Thai New Year, from 13 to 15 April. Everybody throws water at everybody, so put your phone into a plastic bag. And you wish each other:',
      '宋干节是泰国新年，四月十三到十五日。大家互相泼水，手机记得装进防水袋。见面就说：',
    ],
    line: ['สุขสันต์วันสงกรานต์ครับ/ค่ะ', 'Happy Songkran!', '宋干节快乐！'],
  },
  {
    asked: /\blo[iy] k\w*thong\b|水灯节/,
    tell: [
      'On a full moon, mostly in November, people set little boats of banana leaf with a candle on the water, and their worries float away with them. You can say:',
      '月圆之夜，多半在十一月，人们把点着蜡烛的香蕉叶小船放到水上，让烦恼随水漂走。可以说：',
    ],
    line: ['สุขสันต์วันลอยกระทงครับ/ค่ะ', 'Happy Loy Krathong!', '水灯节快乐！'],
  },
  {
    asked: /\b(?:tell|telling|read) the time\b|\bclock times\b|(?:怎么|如何)(?:表达|看)时间/,
    tell: [
      'The day has parts, and each counts anew: seven in the morning is "jèt moong", one in the afternoon "bàai moong", and seven in the evening "nʉ̀ng tûm", the first hour of the night. To ask:',
      '泰国人把一天分成几段，每段重新数：早上七点是「jèt moong」，下午一点是「bàai moong」，晚上七点是「nʉ̀ng tûm」，就是夜里的第一个钟头。想问时间就说：',
    ],
    line: ['ตอนนี้กี่โมงครับ/คะ', 'What time is it now?', '现在几点？'],
  },
];

/** Who asks how to say it in Thai gets just that. */
const ASKS_FOR_THAI =
  /\bhow (?:do|to|can|would|should)\b.*\b(?:say|ask|write)\b|\btranslate\b|(?<!\b(?:there|questions?|classifiers?|tones?|tenses?|past|plurals?|adjectives?)) in thai\b|怎么(?:说|问)|翻译/;

export function tellFact(now: Now): TutorReply | null {
  const { talk, heard, question } = now;
  const typed = question.texts.at(-1)!.text.normalize('NFC').toLowerCase();
  // "When do I use ผม and ฉัน?" is English.
  const isAllThai = heard.language === 'thai' && !/\b[a-z]{2,} [a-z]|\p{Script=Han}/u.test(heard.plain);
  if (isAllThai || ASKS_FOR_THAI.test(heard.plain)) return null;
  const fact = FACTS.find(({ asked }) => asked.test(heard.plain) || asked.test(typed));
  if (!fact) return null;
  talk.tell(talk.inLanguage(fact.tell));
  const line = fact.lineOf?.(heard) ?? fact.line;
  if (line) talk.teach(talk.translated(line));
  return resume(now);
}
