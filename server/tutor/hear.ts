// What a learner's text is: its language, what it asks of the tutor, and whether it holds certain words. Pure functions.
import { findWord, words } from '../content/wordBank';
import { toHans } from '../dictionary/chineseScripts';
import { readChinese } from '../dictionary/chineseWords';
import { editDistance } from '../dictionary/nearWords';
import { segmentThai, type TextToken } from '../speech/segmentThai';
import { typedThai } from '../thai/typedThai';
import { withoutToneMarks } from './readings';
import { scenes } from './scenes';

export interface Heard {
  /** As typed; Chinese in Simplified script. */
  text: string;
  /** In lower case, without contractions and punctuation. */
  plain: string;
  /** "roman" is Thai in Latin letters. */
  language: 'thai' | 'roman' | 'english' | 'chinese' | 'none';
}

const CONTRACTIONS: [RegExp, string][] = [
  [/[’‘]/g, "'"],
  [/\bcan't\b|\bcannot\b|\bcant\b/g, 'can not'],
  [/\bwon't\b/g, 'will not'],
  [/\bdont\b/g, 'do not'],
  [/n't\b/g, ' not'],
  [/\bim\b|\bi'm\b/g, 'i am'],
  [/'re\b/g, ' are'],
  [/'d like\b/g, ' would like'],
  [/'ll\b/g, ' will'],
  [/'ve\b/g, ' have'],
  [/\b(it|that|what|where|who|how|there|he|she|name)'?s\b/g, '$1 is'],
  [/\bwanna\b/g, 'want to'],
  [/\b(?:yeah|yep|yup|yea)\b/g, 'yes'],
  [/\b(?:nope|nah)\b/g, 'no'],
  [/\bnot (?:so |too )?bad\b/g, 'good'],
  [/\b(you|they)re\b/g, '$1 are'],
  [/\br u\b/g, 'are you'],
  [/\bu\b/g, 'you'],
  [/\b(?:pls|plz|plse)\b/g, 'please'],
  [/\b(is|are|was|does|did|has|have|would|could|should)nt\b/g, '$1 not'],
  [/\bw(?:a|u|h)t\b(?= (?:is|are|do|does|did|can|should)\b)/g, 'what'],
  [/\bfavorite\b/g, 'favourite'],
];

/** In lower case, without contractions and punctuation. */
export function plainText(text: string): string {
  return CONTRACTIONS.reduce((result, [from, to]) => result.replace(from, to), text.toLowerCase())
    .replace(/[^\p{L}\p{M}\p{N}ๆ]+/gu, ' ')
    .trim();
}

export const latinWords = (text: string): string[] => text.toLowerCase().match(/[a-z]+/g) ?? [];

const lowerCaseWords = (text: string): string[] => text.match(/(?<![\w'])[a-z]+(?!\w)/g) ?? [];

/** Everything that is said in English around here, but no names; what else stands in Latin letters may be Thai. */
const englishWords = new Set([
  ...words.flatMap(({ example, senses }) =>
    [example.en, ...senses.map(({ en }) => en)].flatMap(lowerCaseWords),
  ),
  ...scenes.flatMap(({ steps }) =>
    steps.flatMap(({ tell, answers }) => [tell[0], ...answers.map(([, en]) => en)].flatMap(lowerCaseWords)),
  ),
  ...'i can could may what where who how when why hello hi um uh hmm ok okay think thing stuff'.split(' '),
]);

export const isEnglishWord = (word: string): boolean =>
  englishWords.has(word) || englishWords.has(word.replace(/s$/, ''));

const POLITE_IN_LATIN = /\b(?:kh?r[au][pb]|kha|ka)$/;

function languageOf(plain: string): Heard['language'] {
  if (/[ก-ฮ]/.test(plain)) return 'thai';
  if (/\p{Script=Han}/u.test(plain)) return 'chinese';
  const typed = latinWords(plain);
  if (typed.length === 0) return 'none';
  if (POLITE_IN_LATIN.test(plain)) return 'roman';
  return typed.filter(isEnglishWord).length * 2 >= typed.length ? 'english' : 'roman';
}

/** What every traveller has heard, as it is written in China and elsewhere. */
const FROM_HEARSAY: [RegExp, string][] = [
  [/\bsawadd?(?:ee|i|y)(?= ?k|\b)/gi, 'sawatdii'],
  [/\bkh?r[au]b\b/gi, 'khrap'],
  [/\bkh?[ao]p ?(?:kh?u|kh?oo|u)n(?: ?(?=kh?r?[au])|\b)/gi, 'khop khun '],
  [/[萨撒沙][瓦哇][迪底蒂](?:克拉|[卡咔])普/g, ' sawatdee krap '],
  [/[萨撒沙][瓦哇][迪底蒂][卡咔]?/g, ' sawatdee ka '],
  [/[扣考阔靠][坤昆](?:克拉|[卡咔])普/g, ' khop khun krap '],
  [/[扣考阔靠][坤昆][卡咔]/g, ' khop khun ka '],
  [/阿[罗洛]伊/g, ' aroi '],
  [/สวัดดี/g, 'สวัสดี'],
];

/** Whoever pastes more gets an answer to its beginning. */
const LONGEST_TEXT = 400;

export function hear(typed: string): Heard {
  const written = toHans(typedThai(withoutToneMarks(typed.slice(0, LONGEST_TEXT))));
  const text = FROM_HEARSAY.reduce((result, [from, to]) => result.replace(from, to), written)
    .replace(/\s+/g, ' ')
    .trim();
  const plain = plainText(readChinese(text));
  return { text, plain, language: languageOf(plain) };
}

const LITTLE_WORDS = new Set(
  'sorry actually instead wait rather maybe a an the i you he she it we they me my your his her our is am are was be do does did not to of in on at for with and or but have has can will would this that there here what who how very so much some any please thank thanks yes no go get want like say also just really first second one two then now talk chat tell speak learn teach help know time people many about think explain practice practise because when why which let lets us role play look looking good great had got from'.split(
    ' ',
  ),
);

/** The words of an English text that say something by themselves. */
export function contentWords(text: string): string[] {
  return latinWords(plainText(text)).filter((word) => word.length > 2 && !LITTLE_WORDS.has(word));
}

/** Words of five letters and more may have one wrong. */
const isMistyped = (typed: string, cue: string): boolean =>
  cue.length >= 5 && typed.length >= 5 && typed[0] === cue[0] && editDistance(typed, cue) === 1;

function syllableBorders({ text, start, end }: TextToken): number[] {
  let at = start;
  const ends = (findWord(text)?.syllables ?? []).map(({ thai }) => (at += thai.length));
  return [start, ...ends, end];
}

/** Where a Thai text may be cut: no one who says อยาก speaks of ยา, but หิวข้าว is said by who is หิว. */
let bordersOf: { plain: string; borders: Set<number> } | null = null;
function isThaiWordIn(cue: string, plain: string): boolean {
  if (bordersOf?.plain !== plain)
    bordersOf = { plain, borders: new Set(segmentThai(plain).flatMap(syllableBorders)) };
  const { borders } = bordersOf;
  for (let at = plain.indexOf(cue); at >= 0; at = plain.indexOf(cue, at + 1))
    if (borders.has(at) && borders.has(at + cue.length)) return true;
  return false;
}

/** How much of the text the cue tells: 0 when it doesn't stand there. */
function weightOf(cue: string, plain: string): number {
  if (/^[ก-๙]/.test(cue)) return isThaiWordIn(cue, plain) ? cue.length * 3 : 0;
  if (!/^[a-z0-9]/.test(cue)) return plain.includes(cue) ? cue.length * 3 : 0;
  if (` ${plain} `.includes(` ${cue} `)) return /^\d/.test(cue) ? cue.length * 3 : cue.length;
  const isMeant = (word: string) => !isEnglishWord(word) && isMistyped(word, cue);
  return !cue.includes(' ') && plain.split(' ').some(isMeant) ? cue.length - 1 : 0;
}

/** The sum for all cues, which stand between "|". */
export function cueWeight(cues: string, { plain }: Heard): number {
  return cues
    .split('|')
    .map((cue) => weightOf(plainText(cue), plain))
    .reduce((sum, weight) => sum + weight, 0);
}

/** "And you?" */
const ASKS_BACK = /\b(?:and|what about|how about) you(?:rs|rself)?\b|你呢|แล้วคุณ|แล้วเธอ|\bl[ae]+[ow] khun\b/;

export const asksBack = ({ plain }: Heard): boolean => ASKS_BACK.test(plain);

export type Wish =
  | 'askedBack'
  | 'hello'
  | 'howAreYou'
  | 'thanks'
  | 'bye'
  | 'who'
  | 'whatCanYouDo'
  | 'insult'
  | 'selfDoubt'
  | 'laugh'
  | 'joke'
  | 'love'
  | 'praise'
  | 'translate'
  | 'repeat'
  | 'slower'
  | 'example'
  | 'otherTopic'
  | 'next'
  | 'unsure'
  | 'yes'
  | 'no';

export type Question = { kind: 'howToSay' | 'meaning' | 'check'; about: string };

const QUESTIONS: [Question['kind'], RegExp][] = [
  [
    'check',
    /^(?:is|was) (?:this|that|it|my sentence)(?: sentence)? (?:right|correct|ok|good|wrong)\b[\s:,?]*(.+)$/i,
  ],
  ['check', /^(?:is|was) (.+?) (?:right|correct)(?: thai)?\?*$/i],
  ['check', /^(?:can|could) you (?:check|correct)(?: this| my (?:sentence|thai)| it)?[\s:,?]*(.+)$/i],
  ['check', /^(?:please )?(?:check|correct)(?: this| my sentence)?[\s:,]+(?!(?:please|out|in)\b)(.+)$/i],
  [
    'check',
    /^(?:这样说|这句话|这句|我这样说|这个句子|帮我看看)(?:说得)?(?:对吗|对不对|正确吗|是否正确)?[\s：:，,？?]*(.*[ก-ฮa-z].*)$/i,
  ],
  ['check', /^(.+?)[\s，,]*(?:这样说)?(?:对吗|对不对|正确吗|说得对吗)[？?]*$/],
  ['check', /^(.+?)\s*(?:ถูกไหม|ถูกมั้ย|ถูกต้องไหม)\s*(?:ครับ|คะ)?[?]*$/],
  ['meaning', /\bwhat (?:does|do|did) (.+?) mean\b/i],
  ['meaning', /\b(?:what(?:'s| is) the |the )?meaning of (.+?)[?.!]*$/i],
  ['meaning', /^what(?:'s| is) (["“']?[ก-๙].*?)[?]*$/i],
  ['meaning', /^(.+?)\s*(?:是)?什么意思[？?]*$/],
  ['meaning', /^(.+?)\s*แปลว่าอะไร\s*(?:ครับ|คะ)?[?]*$/],
  [
    'howToSay',
    /\bhow (?:do|would|can|could|should) (?:you|i|we|they|one|thais|thai people) (?:say|write|call|pronounce|spell) (.+?)(?: in thai)?[?.!]*$/i,
  ],
  ['howToSay', /^what(?:'s| is) ([\d,. ]+)[?]*$/i],
  ['howToSay', /\bhow to say (.+?)(?: in thai)?[?.!]*$/i],
  [
    'howToSay',
    /\b(?:what(?:'s| is) the (?:thai )?(?:word|phrase|name)|the thai(?: word| phrase)?) for (.+?)[?.!]*$/i,
  ],
  ['howToSay', /^(?:and )?what(?:'s| is) (.+?) in thai[?.!]*$/i],
  ['howToSay', /^(?:(?:and )?what(?:'s| is) )?(?:the )?thai (?:word )?for (.+?)[?.!]*$/i],
  ['howToSay', /^what do (?:you|thais|thai people|they) (?:call|say for|say to|say when) (.+?)[?.!]*$/i],
  [
    'meaning',
    /^what(?:'s| is)(?: an?)? (?!(?:th(?:is|at|e|ese|ose)|it|up|your|my|his|her|new|next|wrong|going|there|an?)\b)([a-z'-]+(?: [a-z'-]+)?)\?*$/i,
  ],
  ['howToSay', /^(?:please )?translate[\s:]+(?!it\b|that\b|this\b)(.+?)(?: (?:in|to|into) thai)?[?.!]*$/i],
  [
    'howToSay',
    /^(?!how (?:to|do|can)|teach|talk|speak|chat|practi|i want|i would|let|can you|tell|learn|explain)(?:say |and )?(.+?) in thai(?: please)?[?.!]*$/i,
  ],
  [
    'howToSay',
    /^(?:请问|我)?(?:怎么|如何|想|要)(?:[跟和对向].{1,5}?[说讲]|[让请](?:老板|司机|师傅|服务员|店员|店家|对方|[他她]))(?!泰|话|上?几?句)(.+?)(?:怎么说)?[？?]*$/,
  ],
  [
    'howToSay',
    /^(?:请问)?(?:用)?(?:泰语|泰文)(?:里)?的?[\s“"]*(.+?)[\s”"]*(?:怎么说|怎么讲|怎么写|怎么读|怎么念|是什么)[？?]*$/,
  ],
  [
    'howToSay',
    /^(?:请问)?[“"]?(.+?)[”"]?\s*(?:用泰语|的泰语|泰语|泰文)?(?:要|应该|该)?(?:怎么说|怎么讲|怎么写|怎么读|怎么念|是什么)[？?]*$/,
  ],
  [
    'howToSay',
    /^(?:怎么用泰语说|怎么说|用泰语说|教我(?:用泰语)?[说讲](?!泰语|一?点|些|几句)|(?:请?帮我|请)?翻译(?!一下$)(?:一下)?)[\s“"：:]*(.+?)[”"？?]*$/,
  ],
  ['howToSay', /^i (?:want|need|would like) to say (.+?)(?: in thai)?[?.!]*$/i],
  ['howToSay', /^我?(?:想|要)(?:用泰语)?说[\s“"「：:]*(?!泰|话|一[点下句])(.+?)[”"」。？?]*$/],
  ['howToSay', /^(?!.*[学说会教讲懂练难是我你爱喜])[“"]?(.{1,8}?)[”"]?的?泰语[？?]*$/],
];

/** The dictionary and the menu of Thai text write such sentences for the learner. */
const ASKS_ABOUT_THAI =
  /\b(?:explain|meaning|usage|learn the thai)\b|\b(?:when|how) (?:do|can|should) (?:i|you|we|they|thais) use\b|讲解|解释|意思|用法|什么时候用|怎么[用读念]|泰语单词/i;

/** The one Thai word or phrase that a text in another language asks to be taught. */
export function thaiToExplain({ text }: Heard): string | null {
  const thai = text.match(/[\u0e00-\u0e7f]+(?:\s+[\u0e00-\u0e7f]+)*/g) ?? [];
  return thai.length === 1 && ASKS_ABOUT_THAI.test(text) ? thai[0] : null;
}

const ASKS_FOR_DIFFERENCE =
  /\bdifferen(?:ce|t)\b|\bvs\b|\bmix(?:ing|ed)?\b.* up\b|\bmix(?:ing|ed)? up\b|\bconfus|\band not\b|区别|不同|不一样|差别|差在|还是|分不清|搞混|ต่างกัน/i;

/** Two words or more whose difference somebody wants to know. */
export function thaiToCompare({ text }: Heard): string[] | null {
  if (!ASKS_FOR_DIFFERENCE.test(text)) return null;
  const thai = text.replace(/ต่างกัน.*|กับ|และ/g, ' ').match(/[\u0e00-\u0e7f]+/g) ?? [];
  return thai.length > 1 ? [...new Set(thai)] : null;
}

/** Somebody who wants to begin, and doesn't know with what. */
const WANTS_TO_BEGIN =
  /\b(?:where|how) (?:do|should|can) i (?:start|begin)\b|\b(?:complete|total|absolute) beginner\b|\b(?:teach me|learn|practi[cs]e|speak)(?: (?:some|only|speaking|to speak))? thai\b|\b(?:help me|can we|let us|want to) practi[cs]e(?: speaking| talking)?$|^practi[cs]e$|零基础|初学|从哪[里儿]?(?:开始|学起)|怎么开始|(?:教我|想学|练习?|学)(?:一?点儿?|一下|说|[几两一]句)?(?:简单|基本)?的?泰语|教我[几两一]句(?:(?:有用|实用|简单|基本|常用)的?(?:话|吧)?)?$|不会(?:说|讲)?泰语$|(?:常用|日常)(?:语|句|用语|对话)|[跟和]我[说讲聊]泰语|练习?(?:对话|口语|会话)/;

export const wantsToBegin = ({ plain }: Heard): boolean =>
  WANTS_TO_BEGIN.test(plain) && !/\bhow long\b|多久|多长时间/.test(plain);

/** "That" is what Tiko said last. */
const MEANS_LAST =
  /^(?:it|that|this|these|those|they|you|the last one|这|那|这个|那个|这句|这句话|这个[字词]|那句|刚才那句|你说的)$/i;

/** "Whats thai for chicken", "how do u say …": in a chat nobody types apostrophes. In Taiwan the language is 泰文. */
const asWritten = (text: string): string =>
  text
    .replaceAll('泰文', '泰语')
    .replace(/\b(what|how|where|that)s\b/gi, "$1's")
    .replace(/\bw[au]t\b(?= (?:is|does|do)\b)/gi, 'what')
    .replace(/\bu\b/g, 'you')
    .replace(/ (?:politely|nicely)(?=[\s?.!]*$)|(?:礼貌|客气)地/i, '')
    .replace(/\bsay: */gi, 'say ');

/** What somebody says who does this: "ask where the toilet is" is "where is the toilet". */
const SAID_BY: [RegExp, string][] = [
  [/^ask (?:\w+ )?how much (?:something|things|it|this|that) costs?$/, 'how much is this'],
  [/^ask (?:\w+ )?(how much) (.+) costs?$/, '$1 is $2'],
  [/^ask (?:\w+ )?(where|how much|what time|when) (.+) (is|are)$/, '$1 $3 $2'],
  [/^ask (?:\w+ )?(?:if|whether) (?:they|you) have (.+)$/, 'do you have $1'],
  [/^ask (?:\w+ )?(?:if|whether) i can (.+)$/, 'can i $1'],
  [/^ask (?:\w+ )?(?:if|whether) there (?:is|are) (.+)$/, 'is there $1'],
  [/^ask (?:for )?(?:somebody s|someone s|people s|his|her|their) names?$/, 'what is your name'],
  [/^ask (?:for )?(?:somebody s|someone s|people s|his|her|their) ages?$/, 'how old are you'],
  [/^ask for (?:the way|directions) to (.+)$/, 'how do i get to $1'],
  [/^ask (?:for )?(?:directions|the way)$/, 'how do i get to the station'],
  [/^ask for help$/, 'can you help me'],
  [/^(?:ask for|order) (?!(?:food|something|breakfast|lunch|dinner|at|in)\b)(.+)$/, '$1 please'],
  [/^tell (?:\w+ ){1,3}to (.+)$/, '$1'],
  [/^thank(?: \w+)?$/, 'thank you'],
  [/^apologi[sz]e(?: to \w+)?$/, 'sorry'],
  [/^(?:refuse|decline|say no to)(?: .+)?$/, 'no thank you'],
];

const HOW_TO =
  /^(?:(?:so|and|but) )?how (?:to|(?:do|can|could|should|would) (?:i|you|we|they|one|thais|thai people)) (?:politely )?(.+?)(?: in thai| politely)*$/;

const SAID_BY_IN_CHINESE: [RegExp, string][] = [
  [/怎么问路$/, '去火车站怎么走'],
  [/怎么问价(?:钱|格)?$/, '多少钱'],
  [/怎么道歉$/, '对不起'],
  [/怎么(?:[跟向]\S{1,3})?请假$/, '我想请假'],
  [/怎么(?:礼貌地|委婉地|客气地)?拒绝\S{0,3}$/, '不用了，谢谢'],
  [/怎么(?:道谢|感谢\S{0,3})$/, '谢谢'],
];

function saidByDoing({ plain }: Heard): string | null {
  const inChinese = SAID_BY_IN_CHINESE.find(([pattern]) => pattern.test(plain));
  if (inChinese) return inChinese[1];
  const done = HOW_TO.exec(plain.replace('say no politely', 'refuse'))?.[1] ?? '';
  const found = SAID_BY.find(([pattern]) => pattern.test(done));
  return found ? done.replace(...found) : null;
}

export function questionIn(heard: Heard): Question | null {
  const said = saidByDoing(heard);
  if (said) return { kind: 'howToSay', about: said };
  const written = asWritten(heard.text);
  for (const [kind, pattern] of QUESTIONS) {
    const about = pattern.exec(written)?.[1].replace(/^[\s"“”'‘’「]+|[\s"“”'‘’」?？。.!！]+$/g, '');
    if (about && !MEANS_LAST.test(about)) return { kind, about };
  }
  return null;
}

/** Read from above: the first that fits. They look at the plain text. */
const WISHES: [Wish, RegExp][] = [
  [
    'no',
    /^(?:no|nope|nah|no thanks|no thank you|not really|not now|(?:不|不要|不用|不是|没有|不行)了?(?: 谢谢)?|no thank(?:s| you).*|ไม่|ไม่ใช่|ไม่เอา|ไม่ครับ|ไม่ค่ะ|ไม่เอาครับ|ไม่เอาค่ะ|mai(?: (?:ao|chai|dai))?(?: (?:krap|khrap|krab|krub|ka|kha))?)$/,
  ],
  [
    'selfDoubt',
    /\bi am (?:so |too |really |very |a bit )*(?:stupid|dumb|bad at|terrible|hopeless|shy|embarrassed|(?:scared|afraid)(?! of)|nervous|an idiot)|\b(?:too|so|very) (?:hard|difficult)\b|\bi can not (?:do|say|speak|learn)\b|\bi will never\b|我(?:太|好|很|真)?(?:笨|害羞|不好意思|不行|蠢)|学不会|太难|说不出口|不敢[说讲开]|好难/,
  ],
  [
    'insult',
    /\b(?:fuck\w*|shit\w*|idiot|stupid|dumb|bitch|asshole|bastard|moron|useless|trash|crap|shut up|you suck|hate you|screw you)\b|傻[逼瓜]?|笨蛋|你(?:真|好|太)?(?:笨|蠢|烂)|垃圾|滚|操你|他妈|妈的|白痴|废物|闭嘴|智障|ไอ้บ้า|ไอ้โง่|เหี้ย|ควย|อีดอก|หุบปาก/,
  ],
  [
    'who',
    /\b(?:who|what) are you\b|\bdo you have (?:feelings|a (?:soul|heart|body))\b|\bare you (?:a |an |really |the )*(?:real|human|robot|bot|ai|person|machine|program|model|language model|chat ?gpt|gpt)\b|你有(?:感情|感觉|身体)|你(?:会不会|会)?累[吗不]?|你(?:到底)?是(?:谁|真人|人|机器人|ai|人工智能|程序|什么)|(?:คุณ|เธอ)เป็น(?:ใคร|หุ่นยนต์|คน)/,
  ],
  [
    'whatCanYouDo',
    /\bwhat (?:can|do) you (?:do|know|teach)\b|\bwhat can (?:i|we) (?:do|ask|talk about|learn)\b|\bhow does this work\b|\bhelp me with my (?:homework|thai|studies)\b|你(?:会|能)(?:什么|做什么|干什么|教什么|聊什么)|怎么用你|可以聊什么/,
  ],
  [
    'translate',
    /\bin english\b|\benglish please\b|\bwhat (?:does|did) (?:that|it|this) mean\b|\bwhat do you mean\b|\bwhat did (?:you|he|she|they) say\b|\b(?:do not|did not|can not) (?:understand|get it|get that)\b|^(?:what|huh|hae|translation|translate(?: (?:it|that|this))?)$|用中文|^中文|中文(?:意思|翻译)|翻译一下|什么意思|听不懂|看不懂|不明白|没听懂|不懂|没看懂|ไม่เข้าใจ|แปลว่าอะไร/,
  ],
  [
    'repeat',
    /\brepeat\b|\bsay (?:it|that) again\b|\bonce more\b|\bone more time\b|^(?:again|pardon|again please|come again|sorry)$|再说一[遍次]|重复|再来一[遍次]|没听清|พูดอีกที|อีกครั้ง/,
  ],
  [
    'slower',
    /\bslow(?:er|ly)?\b|\btoo fast\b|\bword by word\b|\bbreak (?:it|that) down\b|\bcan not read\b|\bhow (?:do|to|can) (?:i |you )?(?:read|pronounce)\b|\bpronunciation\b|\bpronounced\b|慢一?点|慢慢|太快|逐字|怎么读|怎么念|发音|看不懂泰文|ช้าๆ|ช้าหน่อย/,
  ],
  [
    'example',
    /\b(?:another|more|other|one more|an|give me an) (?:examples?|sentences?|words?)\b|^(?:(?:tell|give|show) me )?(?:another|another one|one more|more)$|再来一个|再(?:给|举)(?:我)?(?:一)?个?例|例句|举(?:个)?例|换一个(?:词|句)|ตัวอย่าง/,
  ],
  [
    'otherTopic',
    /^(?:stop|quit|enough|结束|停|不玩了|算了)$|\bteach me (?:something|anything)\b|随便教|(?:教我|想学)[说讲]?一?点(?:什么|有用|实用|别的)|\bwhat else (?:can|could|shall) (?:we|i)\b|\b(?:something (?:else|easier|different)|another topic|other topics?|(?:change|new) (?:the )?topic|different topic|i am bored|boring|talk about something|stop this)\b|换(?:个|一个)?话题|别的话题|聊(?:点)?别的|无聊|不想(?:聊|练|玩)|เบื่อ|เปลี่ยนเรื่อง/,
  ],
  [
    'next',
    /^(?:ok |okay |yes )?(?:great|cool|nice|awesome|perfect|wow|amazing|interesting|good|good to know|i see|got it|有意思|有趣|太好了|真棒|明白了?|懂了|知道了|next|skip|skip (?:it|this)|continue|go on|move on|next one|and then|然后呢?|继续|下一个|下一步|跳过|ต่อไป|ข้าม)$/,
  ],
  [
    'joke',
    /\bjokes?\b|\bsomething (?:funny|interesting)\b|\bfun facts?\b|\b(?:cheer me up|make me laugh)\b|\btongue twister\b|笑话|再讲一个|绕口令|逗我|让我笑|安慰我|เรื่องตลก/,
  ],
  ['laugh', /^(?:[ha ]*haha[ha ]*|he(?:he)+|lol|lmao|rofl|555+|funny|哈哈+|嘿嘿+|笑死|好笑|(?:ฮ่า)+ๆ*)$/],
  [
    'love',
    /\bi love you\b|\bdo you (?:love|like) me\b|你(?:爱|喜欢)我吗|\bmarry me\b|\bbe my (?:girl|boy)friend\b|我爱你|^爱你|嫁给我|做我(?:女|男)朋友|รักเธอ|รักคุณ|แต่งงานกับ/,
  ],
  [
    'unsure',
    /\bdo not know\b|\bno idea\b|\bnot sure\b|^(?:idk|dunno|help|help me|hint|a hint|i forgot|forgot|you choose|surprise me)$|\bwhat (?:do|should|can) i (?:say|answer|do)\b|\b(?:recommend|which is better)\b|^(?:u+m+|u+h+m*|e+r+m*|hm+|呃+|额+|那个)$|不知道|不(?:太|是很)?清楚|不(?:太)?确定|忘(?:记)?了|猜不[到出]|提示|^帮帮?我吧?$|^\S{0,4}(?:怎么回答|该说什么)|^随便|你(?:来)?(?:选|定|推荐)|ไม่รู้|ช่วยหน่อย/,
  ],
  ['askedBack', ASKS_BACK],
  [
    'howAreYou',
    /\bhow are you\b|\bhow is it going\b|\bwhat is up\b|你好吗|最近怎么样|你怎么样|สบายดี(?:ไหม|มั้ย)|เป็นไง/,
  ],
  ['thanks', /(?<!\bno )\bthank(?:s| you)\b|^(?:thx|ty|cheers)$|谢谢|谢[啦了]|多谢|感谢|ขอบคุณ|ขอบใจ/],
  [
    'bye',
    /^(?:ok )?(?:bye|bye bye|goodbye|see you|see you later|good ?night|i have to go|got to go|gotta go)\b|再见|拜拜|掰掰|回头见|晚安|我走了|ลาก่อน|บ๊ายบาย|แล้วเจอกัน|ไปก่อนนะ/,
  ],
  [
    'praise',
    /\byou are (?:so |very |really )*(?:great|good|the best|cute|funny|nice|awesome|smart|amazing|helpful)\b|\bgood bot\b|你(?:真|好|太|很)(?:棒|厉害|可爱|好|聪明)|เก่งมาก|น่ารักจัง/,
  ],
  [
    'hello',
    /^(?!.*我叫)(?:hi|hello|hey|yo|hiya|good (?:morning|afternoon|evening)|你好|您好|嗨|哈[喽啰]|在吗|早上好|早安|晚上好|สวัสดี|หวัดดี)(?:\s|$|ครับ|ค่ะ|คะ|啊|呀|tiko)/,
  ],
  [
    'yes',
    /^(?:yes|yeah|yep|yup|sure|ok|okay|k|alright|all right|ready|i am ready|go|lets go|let us go|please|yes please|of course|fine|why not|要|要的|想|当然|好|好的|好啊|行|可以|是|是的|对|嗯|嗯嗯|好吧|来吧|准备好了|ครับ|ค่ะ|คะ|ใช่|ได้|โอเค|เอา|ใช่ครับ|ใช่ค่ะ|ได้ครับ|ได้ค่ะ|(?:chai|dai|ao|krap|khrap|krab|krub|ka|kha)(?: (?:krap|khrap|krab|krub|ka|kha))?)$/,
  ],
];

export function wishIn({ plain }: Heard): Wish | null {
  return WISHES.find(([, pattern]) => pattern.test(plain))?.[0] ?? null;
}

/** "Can I have …?" orders. */
const ORDERS =
  /^(?:can|could|may|will|would) (?:i|we|you) (?:also |please )*(?:have|get|order|take|bring|give|make)\b|帮我|给我/;

/** Asks something that a plain answer would have to follow. */
export function isQuestion({ plain }: Heard): boolean {
  if (ORDERS.test(plain)) return false;
  return /^(?:and )?(?:how|what|where|when|why|who|which|do you|does|is there|are there|is it|are you|can you)\b|^(?:can|could|may) i\b|[吗呢]$|多少|哪|什么(?!都)|怎么|(?<!好)几[点个号岁月次天张晚]|有没有|(.)不\1|星期几|谁/.test(
    plain,
  );
}

/** Somebody who says this wants to talk about what follows, even in the middle of something else. */
const ASKS_FOR_TOPIC =
  /\b(?:role ?play|teach me|practi[cs]e|talk about|tell me (?:\w+ )?about|recommend|when to use|how to use|pretend|simulate|learn about|let us do|explain|help me (?:to )?\w+)\b|^how to (?!say|ask|order)|\bhow (?:do|can|should) (?:i|we|you) (?:order|count|greet|take|bargain|introduce|check in|flirt|ask (?:\w+ )?out)\b|\bwhat (?:do|should|can) i say (?:at|in|to|on|when)\b|\bdifference between\b|\bwhat (?:should|can|do) (?:i|we) eat\b|\bwhere (?:can|should|do) (?:i|we) eat\b|\b(?:what|how many|are there)\b.* tones?\b|区别|^(?:i want to learn|topic)|模拟|假装|教我|聊聊|练习|推荐|怎么用|扮演|讲讲|想学|想聊|说说|吃什么|有什么好吃|好吃的有|声调(?:是什么|是啥|有几个|有哪些|怎么)|(?:几|多少)个声调|怎么(?:点菜|点餐|打车|数数|打招呼|讲价|砍价)|สอน|คุยเรื่อง/;

export function asksForTopic({ plain }: Heard): boolean {
  return ASKS_FOR_TOPIC.test(plain);
}
