// The question is also asked in languages that the interface lacks, so its texts stand here in all five.
import type { ThaiToneName, ToneDecision, ToneMarkName } from '@/features/courseContent/cardTypes';
import type { LocaleV3 } from '@/features/courseContent/types';

/** Each mark over a circle in place of its consonant. */
export const TONE_MARK_GLYPH: Record<Exclude<ToneMarkName, 'none'>, string> = {
  'mai-ek': '◌\u0E48',
  'mai-tho': '◌\u0E49',
  'mai-tri': '◌\u0E4A',
  'mai-chattawa': '◌\u0E4B',
};

export interface ToneDecisionTexts {
  stepMark: string;
  stepClass: string;
  stepLiveDead: string;
  stepVowelLength: string;
  stepTone: string;
  markNone: string;
  classLabels: Record<ToneDecision['initialClass'], string>;
  live: string;
  dead: string;
  short: string;
  long: string;
  toneLabels: Record<ThaiToneName, string>;
}

const TEXTS: Record<LocaleV3, ToneDecisionTexts> = {
  en: {
    stepMark: '① Any tone mark?',
    stepClass: '② Which class is the initial?',
    stepLiveDead: '③ Live or dead syllable?',
    stepVowelLength: '④ Vowel length?',
    stepTone: 'So — which tone?',
    markNone: 'No mark',
    classLabels: { B: 'B mid class', A: 'A high class', C: 'C low class' },
    live: 'Live (stretches)',
    dead: 'Dead (stops short)',
    short: 'Short vowel',
    long: 'Long vowel',
    toneLabels: {
      mid: 'Mid tone (a)',
      low: 'Low tone (à)',
      falling: 'Falling tone (â)',
      high: 'High tone (á)',
      rising: 'Rising tone (ǎ)',
    },
  },
  zh: {
    stepMark: '① 有声调符号吗？',
    stepClass: '② 首辅音是哪类？',
    stepLiveDead: '③ 活音节还是死音节？',
    stepVowelLength: '④ 元音长短？',
    stepTone: '所以——读什么调？',
    markNone: '无符号',
    classLabels: { B: 'B 中辅音', A: 'A 高辅音', C: 'C 低辅音' },
    live: '活（能拖长）',
    dead: '死（戛然而止）',
    short: '短元音',
    long: '长元音',
    toneLabels: {
      mid: '中平调 (a)',
      low: '低调 (à)',
      falling: '降调 (â)',
      high: '高调 (á)',
      rising: '升调 (ǎ)',
    },
  },
  'zh-Hant': {
    stepMark: '① 有聲調符號嗎？',
    stepClass: '② 首子音是哪類？',
    stepLiveDead: '③ 活音節還是死音節？',
    stepVowelLength: '④ 母音長短？',
    stepTone: '所以——讀什麼調？',
    markNone: '無符號',
    classLabels: { B: 'B 中子音', A: 'A 高子音', C: 'C 低子音' },
    live: '活（能拖長）',
    dead: '死（戛然而止）',
    short: '短母音',
    long: '長母音',
    toneLabels: {
      mid: '中平調 (a)',
      low: '低調 (à)',
      falling: '降調 (â)',
      high: '高調 (á)',
      rising: '升調 (ǎ)',
    },
  },
  ko: {
    stepMark: '① 성조 부호가 있나요?',
    stepClass: '② 첫 자음은 어느 클래스?',
    stepLiveDead: '③ 활음절? 사음절?',
    stepVowelLength: '④ 모음 길이는?',
    stepTone: '그래서 — 무슨 성조?',
    markNone: '부호 없음',
    classLabels: { B: 'B 중자음', A: 'A 고자음', C: 'C 저자음' },
    live: '활（길게 늘어남）',
    dead: '사（뚝 끊김）',
    short: '단모음',
    long: '장모음',
    toneLabels: {
      mid: '중평조 (a)',
      low: '저조 (à)',
      falling: '하강조 (â)',
      high: '고조 (á)',
      rising: '상승조 (ǎ)',
    },
  },
  ja: {
    stepMark: '① 声調記号はある？',
    stepClass: '② 頭子音はどのクラス？',
    stepLiveDead: '③ 生音節？死音節？',
    stepVowelLength: '④ 母音の長さは？',
    stepTone: 'それでは——どの声調？',
    markNone: '記号なし',
    classLabels: { B: 'B 中子音', A: 'A 高子音', C: 'C 低子音' },
    live: '生（伸ばせる）',
    dead: '死（ぷつっと止まる）',
    short: '短母音',
    long: '長母音',
    toneLabels: {
      mid: '中平調 (a)',
      low: '低調 (à)',
      falling: '下降調 (â)',
      high: '高調 (á)',
      rising: '上昇調 (ǎ)',
    },
  },
};

export function toneDecisionStrings(locale: LocaleV3): ToneDecisionTexts {
  return TEXTS[locale];
}
