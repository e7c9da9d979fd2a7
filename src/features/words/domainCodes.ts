/** The codes that senses carry for their subject areas, and what is shown for them. */
import type { BilingualText } from './types';

export type FixedLabel = Record<keyof BilingualText, string>;

/** By the key of its label in the dictionary's texts. */
const CODES_BY_KEY = {
  sign: 'SYMBOL',
  food: 'CULINA COMEST VEGET FRUCTUS BEV ZYTHO',
  nature:
    'BOTA ZOOL ORNITHO ENTOMO REPTIL PISCIS MAMMAL FAUNA SPECIES FLORIS ARBUSTUM SILVA NATURA ENVIRON ENVIRONMENT AGRI AGRO OCEANO ASTRO CLIMA CLIM TERRA PLANT ANIMAL NATURE WEATHER FLORA',
  travel: 'TOURIST TOURISTE',
  transport: 'TRANSP TRANSPORT',
  hotel: 'HOTEL',
  finance: 'ECONO BANKING',
  business: 'COMM INDUST',
  shopping: 'PRODUCT',
  medical: 'MEDIC MEDICAL',
  health: 'HYGIENE',
  family: 'MATERN FAMILIA FAMILY',
  law: 'LEGIS LEGAL',
  social: 'POLIT POLITICS SOCIO',
  work: 'ADMIN',
  emergency: 'SECURIT',
  general: 'MILIT SCIENTIA SCIENCE NUM NUMBER ENER METAL MATERIA MINENG',
  services: 'POSTAL',
  education: 'EDUC EDUCATION',
  grammar: 'GRAMMA',
  language: 'LINGUA',
  reading: 'LITTERA',
  history: 'HISTO',
  geography: 'GEOG GEO ASEAN',
  time: 'CALEND TIME',
  technology: 'INFORMAT COMPTR TECH TECHNIC TECHNO MECA',
  culture: 'CULTURA ARTIS ART ROYAL FUNERAL',
  religion: 'RELIGIO RELIGION',
  music: 'INSTRUM',
  media: 'MEDIA',
  hobby: 'COLLECTIO',
  sport: 'SPORT',
  occupation: 'PROFESSIO',
  dialect: 'REGIONAL',
  building: 'ARCHIT CONST CONSTRUCTION',
  housing: 'HOME DECO',
  clothing: 'TEXTILE VEST',
  fashion: 'VOGUE',
  appearance: 'COLOR',
  body: 'BODY',
  money: 'MONEY',
};

export const DOMAIN_CODE_KEYS: ReadonlyMap<string, string> = new Map(
  Object.entries(CODES_BY_KEY).flatMap(([key, codes]) =>
    codes.split(' ').map((code) => [code, key] as const),
  ),
);

/** These win over the labels of the keys. */
export const LEGACY_DOMAIN_LABELS: ReadonlyMap<string, FixedLabel> = new Map([
  ['CULINA', { zh: '美食', en: 'Cuisine' }],
  ['TOURIST', { zh: '旅游', en: 'Travel' }],
  ['MEDIC', { zh: '医疗', en: 'Medical' }],
  ['ECONO', { zh: '商务', en: 'Business' }],
  ['LEGIS', { zh: '法律', en: 'Legal' }],
  ['EDUC', { zh: '教育', en: 'Education' }],
  ['RELIGIO', { zh: '宗教', en: 'Religion' }],
  ['SPORT', { zh: '体育', en: 'Sports' }],
  ['FAUNA', { zh: '动物', en: 'Animals' }],
  ['FLORA', { zh: '植物', en: 'Plants' }],
  ['BOTA', { zh: '植物', en: 'Plants' }],
  ['POLIT', { zh: '政治', en: 'Politics' }],
  ['SCIENTIA', { zh: '科学', en: 'Science' }],
  ['COMM', { zh: '通信', en: 'Communication' }],
  ['ENVIRON', { zh: '环境', en: 'Environment' }],
  ['daily', { zh: '日常', en: 'Daily' }],
  ['general', { zh: '通用', en: 'General' }],
  ['BODY', { zh: '身体', en: 'Body' }],
  ['ANIMAL', { zh: '动物', en: 'Animals' }],
  ['PLANT', { zh: '植物', en: 'Plants' }],
  ['COLOR', { zh: '颜色', en: 'Colors' }],
  ['FAMILY', { zh: '家庭', en: 'Family' }],
  ['MONEY', { zh: '金融', en: 'Finance' }],
  ['TIME', { zh: '时间', en: 'Time' }],
  ['TRANSPORT', { zh: '交通', en: 'Transport' }],
  ['MEDICAL', { zh: '医疗', en: 'Medical' }],
  ['RELIGION', { zh: '宗教', en: 'Religion' }],
  ['NATURE', { zh: '自然', en: 'Nature' }],
  ['TECH', { zh: '科技', en: 'Technology' }],
  ['EDUCATION', { zh: '教育', en: 'Education' }],
  ['WEATHER', { zh: '天气', en: 'Weather' }],
]);

/** Marks of the dictionary's sources rather than subject areas. */
export const OTHER_DOMAIN_CODES: ReadonlySet<string> = new Set([
  'RID',
  'TG',
  'IMP',
  'VAL',
  'UNIT',
  'LEVEL3',
  'BASIC',
  'INSOLITE',
]);

export const OTHER_DOMAIN_LABEL: FixedLabel = { zh: '其他', en: 'Other' };
