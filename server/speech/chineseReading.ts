// Chinese characters as syllables.
import { pinyin } from 'pinyin-pro';

export interface ChineseSyllable {
  /** Without its tone: "lv" is lü. */
  name: string;
  /** 0 is the light tone. */
  tone: number;
}

/** What the package reads wrongly, or only right in words that it knows. */
const READ_OTHERWISE: [RegExp, string][] = [
  [/嗯/g, 'en4'],
  [/拜(?=拜)|(?<=拜)拜/g, 'bai2'],
  [/咖(?=喱)/g, 'ga1'],
  [/大(?=城市)/g, 'da4'],
  [/切(?=开|碎|成|片|块|菜|肉)/g, 'qie1'],
  [/倒(?=车|退|流|扣|影)/g, 'dao4'],
  [/舍(?=弃|不得|得)/g, 'she3'],
  [/钻(?=过|到|进|出)/g, 'zuan1'],
  [/(?<=无)数/g, 'shu4'],
  [/假(?=日)/g, 'jia4'],
  [/行(?=礼)/g, 'xing2'],
  [/还(?=书|钱|给|债)/g, 'huan2'],
  [/长(?=得)/g, 'zhang3'],
  [/数(?=到|一数)/g, 'shu3'],
  [/(?<=[懒午])觉/g, 'jiao4'],
  [/(?<=有)空(?![调气间])/g, 'kong4'],
  [/(?<=[心内肾肝脾])脏/g, 'zang4'],
  [/(?<=呕)吐|吐(?=了(?!出))/g, 'tu4'],
  [/(?<![爆轰])炸(?![弹药])/g, 'zha2'],
  [/(?<![几各这那哪每两一二三四五六七八九十多])种(?=植|田|菜|树|花|水[果稻]|葡萄)/g, 'zhong4'],
  [/(?<![几这那哪每两一二三四五六七八九十])只/g, 'zhi3'],
  [/(?<![不得])了(?!解|结|不起)/g, 'le0'],
  [/(?<=.)得(?=[^到了票])/g, 'de0'],
  [/(?<=[我你他她们天季])得(?=[^到了票])/g, 'dei3'],
  [/(?<=\1(.))地/g, 'de0'],
  [/(?<=[^女男电原分孔老天])子(?![女弹孙宫])/g, 'zi0'],
  [/(?<=[^女婴幼孤少胎宠健患产男])儿(?![子女童歌科媳孙])/g, 'er0'],
];

/** Of low tones in a row only the last stays low. */
const raiseBeforeLow = (syllable: ChineseSyllable, place: number, phrase: ChineseSyllable[]) =>
  syllable.tone === 3 && phrase[place + 1]?.tone === 3 ? { ...syllable, tone: 2 } : syllable;

/** `text` has only characters. */
export function readChinese(text: string): ChineseSyllable[] {
  const readings = pinyin(text, { type: 'array', toneType: 'num', v: true });
  for (const [written, reading] of READ_OTHERWISE)
    for (const { index } of text.matchAll(written)) readings[index] = reading;
  return readings
    .map((reading) => ({ name: reading.slice(0, -1), tone: Number(reading.slice(-1)) }))
    .map(raiseBeforeLow);
}

const DIGITS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千', '万', '十', '百', '千'];

function numberInCharacters(number: string): string {
  const digits = [...number].map((digit) => DIGITS[Number(digit)]);
  // Telephone numbers, for one.
  if (digits.length > UNITS.length || /^0./.test(number)) return digits.join('');
  const said = digits.map((digit, place) => {
    const unit = UNITS[digits.length - 1 - place];
    return digit !== '零' ? digit + unit : unit === '万' ? unit : digit;
  });
  return (
    said
      .join('')
      .replace(/零+(?=万|$)/g, '')
      .replace(/零+/g, '零')
      .replace(/^一十/, '十') || '零'
  );
}

/** With numbers in characters, as they are said. */
export function writeOutNumbers(text: string): string {
  return text
    .replace(/(?<=\d),(?=\d{3})/g, '')
    .replace(/(?<=\d)\.(?=\d)/g, '点')
    .replace(/\d+/g, numberInCharacters);
}
