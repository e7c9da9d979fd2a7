// "How do you say …?", "What does … mean?" and "Is this right?", in the many ways in which people ask it.
import type { Heard } from './hear';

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
  ['meaning', /^what (?:does|dose) (?:this|that|it) mean[\s:,?]+([ก-๙].*)$/i],
  ['meaning', /\bwhat (?:does|do|did) (.+?) mean\b/i],
  ['meaning', /\b(?:what(?:'s| is) the |the )?meaning of (.+?)[?.!]*$/i],
  ['meaning', /^what(?:'s| is) (["“']?[ก-๙].*?)[?]*$/i],
  ['meaning', /^(?!what|the )(.+?) meaning[?.!]*$/i],
  ['meaning', /^(.+?)\s*(?:是)?什么意思[？?]*$/],
  ['meaning', /^(?:คำว่า\s*)?(.+?)\s*(?:แปลว่า|หมายความว่า|หมายถึง)อะไร\s*(?:ครับ|คะ)?[?]*$/],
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
  // "What is your name in Thai" asks how to ask for it.
  ['howToSay', /^(?:and )?(what(?:'s| is) your .+?) in thai[?.!]*$/i],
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
  ['howToSay', /^泰语的[“"]?(?!语法|语序|声调|[字元辅]|数字|量词|颜色)(.{1,8}?)[”"]?[？?]*$/],
];

/** "That" is what Tiko said last. */
const MEANS_LAST =
  /^(?:it|that|this|these|those|they|you|the last one|这|那|这个|那个|这句|这句话|这个[字词]|那句|刚才那句|你说的)$/i;

/** "Whats thai for chicken", "how do u say …": in a chat nobody types apostrophes. In Taiwan the language is 泰文. */
const asWritten = (text: string): string =>
  text
    .replaceAll('泰文', '泰语')
    .replace(/\bin (?:tai|thay|thia|tahi|thaii?)\b/gi, 'in thai')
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
  [/^tell (?:\w+ ){1,3}(?:that )?(?:she|he|they) (?:is|are|looks?) (.+)$/, 'you are $1'],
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
  [/^怎么(?:结账|买单|付钱)$/, '买单'],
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
