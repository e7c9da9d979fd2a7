// What people say to a tutor beside the lesson, in the many ways in which they say it.
import type { Heard } from './hear';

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

/** "And you?" */
const ASKS_BACK = /\b(?:and|what about|how about) you(?:rs|rself)?\b|你呢|แล้วคุณ|แล้วเธอ|\bl[ae]+[ow] khun\b/;

export const asksBack = ({ plain }: Heard): boolean => ASKS_BACK.test(plain);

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
    /\b(?:who|what) are you\b|\bwhat is your name\b|\bdo you have (?:feelings|a (?:soul|heart|body))\b|\bare you (?:a |an |really |the )*(?:real|human|robot|bot|ai|person|machine|program|model|language model|chat ?gpt|gpt)\b|你有(?:感情|感觉|身体)|你(?:会不会|会)?累[吗不]?|你(?:到底)?是(?:谁|真人|人|机器人|ai|人工智能|程序|什么)|(?:คุณ|เธอ)(?:เป็น(?:ใคร|หุ่นยนต์|คน)|ชื่ออะไร)/,
  ],
  [
    'whatCanYouDo',
    /\bwhat (?:can|do) you (?:do|know|teach)\b|\bwhat can (?:i|we) (?:do|ask|talk about|learn)\b|\bhow does this work\b|\bhelp me with my (?:homework|thai|studies)\b|你(?:会|能)(?:什么|做什么|干什么|教什么|聊什么)|怎么用你|可以聊什么/,
  ],
  [
    'translate',
    /\bin english\b|\benglish please\b|\bwhat (?:does|did) (?:that|it|this) mean\b|\bwhat do you mean\b|\bwhat did (?:you|he|she|they) say\b|\b(?:do not|did not|can not) (?:understand|get it|get that)\b|^(?:what|huh|hae|translation|translate(?: (?:it|that|this))?)$|用中文|^中文|中文(?:意思|翻译)|翻译一下|什么意思|听不懂|看不懂|不明白|没听懂|不懂|没看懂|ไม่เข้าใจ|แปลว่าอะไร|หมายความว่าอะไร|แปลให้หน่อย/,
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
    /^(?:stop|quit|enough|结束|停|不玩了|不考了|算了)$|\bteach me (?:something|anything)\b|随便教|(?:教我|想学)[说讲]?一?点(?:什么|有用|实用|别的)|\bwhat else (?:can|could|shall) (?:we|i)\b|\b(?:something (?:else|easier|different)|another topic|other topics?|(?:change|new) (?:the )?topic|different topic|i am bored|boring|talk about something|stop this)\b|换(?:个|一个)?话题|别的话题|聊(?:点)?别的|无聊|不想(?:聊|练|玩)|เบื่อ|เปลี่ยนเรื่อง/,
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
  [
    'bye',
    /^(?:(?:ok|thanks|thank you|thx) )*(?:bye|bye bye|goodbye|see you|see you later|good ?night|i have to go|got to go|gotta go)\b|再见|拜拜|掰掰|回头见|晚安|我走了|ลาก่อน|บ๊ายบาย|แล้วเจอกัน|เจอกันพรุ่งนี้|ราตรีสวัสดิ์|ฝันดี|ไปก่อนนะ/,
  ],
  ['thanks', /(?<!\bno )\bthank(?:s| you)\b|^(?:thx|ty|cheers)$|谢谢|谢[啦了]|多谢|感谢|ขอบคุณ|ขอบใจ/],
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
