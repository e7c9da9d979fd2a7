/** The course's levels, for whoever needs no more than their names. */
interface LevelConfig {
  id: string;
  /** Chinese */
  name: string;
  nameEn: string;
  icon: string;
  color: string;
  unitCount: number;
  /** Chinese */
  description: string;
  descriptionEn: string;
}

export const LEVEL_CONFIGS: Record<string, LevelConfig> = {
  LEVEL_0: {
    id: 'LEVEL_0',
    name: '泰语破冰',
    nameEn: 'Thai Decoder',
    icon: 'lightbulb',
    color: 'cyan',
    unitCount: 4,
    description: '感知训练：听音、看位、感调',
    descriptionEn: 'Perception training: listening, positioning, and tone sensing',
  },
  LEVEL_1: {
    id: 'LEVEL_1',
    name: '游客生存',
    nameEn: 'Tourist Survival',
    icon: 'flight_takeoff',
    color: 'leaf',
    unitCount: 13,
    description: '游客必懂泰语：问候、数字、购物、餐厅',
    descriptionEn: 'Tourist essentials: greetings, numbers, shopping, dining',
  },
  LEVEL_2: {
    id: 'LEVEL_2',
    name: '泰文读写',
    nameEn: 'Thai Script',
    icon: 'abc',
    color: 'blue',
    unitCount: 24,
    description: '44辅音+元音+声调规则，完整泰文拼读系统',
    descriptionEn: 'Complete Thai script: 44 consonants, vowels, and tone rules',
  },
  LEVEL_3: {
    id: 'LEVEL_3',
    name: '基础对话',
    nameEn: 'Basic Conversations',
    icon: 'chat',
    color: 'emerald',
    unitCount: 15,
    description: '日常生活词汇体系：作息、居家、饮食、健康、爱好',
    descriptionEn: 'Daily life vocabulary: routines, home, food, health, hobbies',
  },
  LEVEL_4: {
    id: 'LEVEL_4',
    name: '日常生活',
    nameEn: 'Daily Life',
    icon: 'home',
    color: 'purple',
    unitCount: 16,
    description: '购物、餐饮、交通、住宿、医疗等场景',
    descriptionEn: 'Shopping, dining, transportation, accommodation, and healthcare scenarios',
  },
  LEVEL_5: {
    id: 'LEVEL_5',
    name: '旅游场景',
    nameEn: 'Travel Scenarios',
    icon: 'flight',
    color: 'amber',
    unitCount: 9,
    description: '旅行必备对话与活动',
    descriptionEn: 'Essential travel conversations and activities',
  },
  LEVEL_6: {
    id: 'LEVEL_6',
    name: '社交情感',
    nameEn: 'Social & Emotions',
    icon: 'favorite',
    color: 'rose',
    unitCount: 9,
    description: '情感表达和社交',
    descriptionEn: 'Emotional expression and social interactions',
  },
  LEVEL_7: {
    id: 'LEVEL_7',
    name: '进阶提升',
    nameEn: 'Advanced',
    icon: 'trending_up',
    color: 'indigo',
    unitCount: 13,
    description: '职场、阅读、写作、文化深度',
    descriptionEn: 'Career, reading, writing, and cultural depth',
  },
};

export const CLASSIC_ACTIVE_LEVELS = [
  'LEVEL_0',
  'LEVEL_1',
  'LEVEL_2',
  'LEVEL_3',
  'LEVEL_4',
  'LEVEL_5',
  'LEVEL_6',
];

const isOfType =
  <Type extends string>(type: Type) =>
  <Item extends object>(item: Item): item is Item & { type: Type } =>
    'type' in item && item.type === type;

/** What an item of the older course teaches. */
export const isConsonant = isOfType('consonant');
export const isTone = isOfType('tone');
export const isSentence = isOfType('sentence');
