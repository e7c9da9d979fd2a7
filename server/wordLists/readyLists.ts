// The lists that are there from the first day: the app's own, and those that other learners share.
import { type InventedLearnerId } from '../content/inventedLearners';
import type { BankWord } from '../content/types';
import { findWord, wordById } from '../content/wordBank';
import { actions } from '../content/words/actions';
import { adjectives } from '../content/words/adjectives';
import { body } from '../content/words/body';
import { culture } from '../content/words/culture';
import { feelings } from '../content/words/feelings';
import { food } from '../content/words/food';
import { home } from '../content/words/home';
import { menu } from '../content/words/menu';
import { nature } from '../content/words/nature';
import { people } from '../content/words/people';
import { phrases } from '../content/words/phrases';
import { places } from '../content/words/places';
import type { WordTopic } from '../content/words/rows';
import { time } from '../content/words/time';
import { travel } from '../content/words/travel';
import { verbs } from '../content/words/verbs';
import { work } from '../content/words/work';
import type { StoredWordList } from './wordLists';

type Texts = [en: string, zh: string];

export interface ReadyList extends StoredWordList {
  descriptionZh: string;
  descriptionEn: string;
  /** Null for one of the app's own. */
  ownerId: InventedLearnerId | null;
}

function ready(
  id: string,
  [nameEn, nameZh]: Texts,
  [descriptionEn, descriptionZh]: Texts,
  words: BankWord[],
): ReadyList {
  return {
    id,
    name: nameZh,
    nameZh,
    nameEn,
    description: descriptionZh,
    descriptionZh,
    descriptionEn,
    isPublic: true,
    isDefault: false,
    ownerId: null,
    words: words.map((word) => ({ id: word.id, globalWordId: word.id, addedAt: '' })),
  };
}

function official(id: string, name: Texts, description: Texts, topic: WordTopic): ReadyList {
  return ready(
    `official-${id}`,
    name,
    description,
    topic.rows.map(([wordId]) => wordById(`w-${wordId}`)!),
  );
}

/** In the order in which the hub shows them. */
export const officialLists: readonly ReadyList[] = [
  official(
    'phrases',
    ['Greetings and set phrases', '问候与常用语'],
    ['What you say every day', '每天都会说的话'],
    phrases,
  ),
  official('verbs', ['First verbs', '基础动词'], ['To go, to eat, to want', '去、吃、想要'], verbs),
  official(
    'people',
    ['People and family', '家人与人物'],
    ['Relatives, friends and jobs', '亲戚、朋友和职业'],
    people,
  ),
  official(
    'food',
    ['Food and drink', '食物与饮料'],
    ['At the market and at the table', '在市场和餐桌上'],
    food,
  ),
  official(
    'menu',
    ['The street kitchen’s menu', '街边小店的菜单'],
    ['Dishes as menus name them', '菜单上的菜名'],
    menu,
  ),
  official('time', ['Time and dates', '时间与日期'], ['Days, months and hours', '日子、月份和钟点'], time),
  official(
    'places',
    ['Around town', '城里的地方'],
    ['Shops, streets and signs', '商店、街道和指示牌'],
    places,
  ),
  official('travel', ['Travel', '旅行'], ['Tickets, rides and luggage', '车票、乘车和行李'], travel),
  official('home', ['At home', '家里'], ['Rooms, furniture and things', '房间、家具和物品'], home),
  official(
    'adjectives',
    ['Describing things', '形容事物'],
    ['Sizes, colours and qualities', '大小、颜色和性质'],
    adjectives,
  ),
  official('actions', ['More verbs', '更多动词'], ['What people do all day', '一天里做的事'], actions),
  official(
    'body',
    ['Body and health', '身体与健康'],
    ['At the doctor’s and the pharmacy', '看病和买药'],
    body,
  ),
  official(
    'feelings',
    ['Feelings', '情绪与感受'],
    ['How you are, and why', '心情怎么样，又是为什么'],
    feelings,
  ),
  official(
    'nature',
    ['Nature and weather', '自然与天气'],
    ['Animals, plants, sun and rain', '动物、植物、晴天和雨天'],
    nature,
  ),
  official(
    'work',
    ['Work and school', '工作与学习'],
    ['Offices, classes and computers', '办公室、课堂和电脑'],
    work,
  ),
  official(
    'culture',
    ['Thai culture', '泰国文化'],
    ['Festivals, temples and customs', '节日、寺庙和习俗'],
    culture,
  ),
];

function shared(
  ownerId: InventedLearnerId,
  id: string,
  name: Texts,
  description: Texts,
  thai: string,
): ReadyList {
  const words = thai.split(' ').map((text) => {
    const word = findWord(text);
    if (!word) throw new Error(`The word bank has no ${text}`);
    return word;
  });
  return { ...ready(`shared-${id}`, name, description, words), ownerId };
}

/** The newest first. */
export const sharedReadyLists: readonly ReadyList[] = [
  shared(
    'learner-xiaoyu',
    'colours',
    ['All the colours', '所有颜色'],
    ['For buying clothes', '买衣服用得上'],
    'สี แดง เขียว น้ำเงิน ฟ้า เหลือง ขาว ดำ ชมพู ม่วง สีน้ำตาล สีส้ม เทา ทอง',
  ),
  shared(
    'learner-noah',
    'first-trip',
    ['My first week in Bangkok', '曼谷第一周'],
    ['Words I needed before I knew them', '还没学会就用上了的词'],
    'สวัสดี ขอบคุณ ขอโทษ ไม่เป็นไร น้ำเปล่า ไม่เผ็ด ห้องน้ำชาย สนามบิน โรงแรม ถนน ซอย ซื้อ แพง อร่อย เช็กบิล ช่วยด้วย',
  ),
  shared(
    'learner-emma',
    'fruit',
    ['Fruit stall', '水果摊'],
    ['Point and name it', '指着说出名字'],
    'ผลไม้ มะม่วง กล้วย ส้ม แตงโม มะพร้าว สับปะรด ทุเรียน มะนาว แอปเปิล องุ่น มะละกอ',
  ),
  shared(
    'learner-dawei',
    'pharmacy',
    ['When you fall ill', '生病的时候'],
    ['Show it at the pharmacy', '去药店时给店员看'],
    'ไม่สบาย ปวดหัว ปวดท้อง เจ็บคอ ไข้ ไอ ท้องเสีย เวียนหัว แพ้ ยา ยาแก้ปวด พลาสเตอร์ คลินิก โรงพยาบาล หมอ',
  ),
  shared(
    'learner-sofia',
    'zoo',
    ['A day at the zoo', '动物园一日'],
    ['Animals for children and parents', '孩子和爸妈都能学的动物'],
    'นก ไก่ เป็ด ปลา งู เต่า กระต่าย จระเข้ ผีเสื้อ กบ แพะ แกะ หมี สิงโต ยีราฟ',
  ),
  shared(
    'learner-anan',
    'opposites',
    ['Opposites in pairs', '成对的反义词'],
    ['Learn two at once', '一次记两个'],
    'ใหญ่ เล็ก ใหม่ เก่า ร้อน หนาว เร็ว ช้า ง่าย ยาก ใกล้ ไกล ถูก แพง หนัก เบา สะอาด สกปรก',
  ),
];

const readyLists = new Map([...officialLists, ...sharedReadyLists].map((list) => [list.id, list]));

export function readyList(id: string): ReadyList | undefined {
  return readyLists.get(id);
}
