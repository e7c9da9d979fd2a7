import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { getFeedbackDrawerPanelTokens } from './feedbackPanelColors';
import { foregroundForFill } from './foregroundForFill';
import {
  getCourseV3LevelColorSet,
  getLevelColor,
  getLevelColorConfig,
  getLevelColorSet,
  getLevelTextHex,
} from './levelColors';
import { lenientHexToRgba, mixHex } from './mixColors';
import { PALETTE } from './palette';
import { hexToRgba } from './strictColors';
import { appSurface } from './surfaceTokens';
import { CONSONANT_2048_COLORS, GAME_HINT_PAIRS, GAME_JUDGE_COLORS } from './thaiColors';
import { DARK_THEME_VARS, LIGHT_THEME_VARS } from './themeVars';
import { getTonal, tonalPair, TONAL_SOURCES, type TonalKey, type TonalPair } from './tonal';

describe('colour texts', () => {
  test.each([
    ['#abc', 0.5, 'rgba(170, 187, 204, 0.5)'],
    ['15803D', 1, 'rgba(21, 128, 61, 1)'],
  ])('strict %s at %d', (hex, alpha, text) => expect(hexToRgba(hex, alpha)).toBe(text));

  test.each(['#15803D40', 'ab', 'rgba(1,2,3,1)', ''])('strict refuses %j', (text) =>
    expect(() => hexToRgba(text, 1)).toThrow(`hexToRgba: not a hex color: ${text}`),
  );

  test.each([
    [' #15803D40 ', 'rgba(21,128,61,0.3)'],
    ['#zzzzzz', 'rgba(255,255,255,0.3)'],
    ['12345', 'rgba(255,255,255,0.3)'],
  ])('lenient %j', (color, text) => expect(lenientHexToRgba(color, 0.3)).toBe(text));

  test.each([
    ['#000000', '#ffffff', 0.5, '#808080'],
    ['#000000', '#ffffff', 2, '#ffffff'],
    ['grey', '#15803D', 0.5, '#15803D'],
  ])('%s to %s by %d', (from, to, amount, mixed) => expect(mixHex(from, to, amount)).toBe(mixed));

  test.each([
    ['#777777', '#FFFFFF'],
    ['#787878', '#080B14'],
    ['#1ED760', '#080B14'],
    ['#fff', '#FFFFFF'],
  ])('on %s stands %s', (fill, ink) => expect(foregroundForFill(fill)).toBe(ink));
});

test('the palette keeps the brand greens under their old names', () => {
  expect(PALETTE.HEX_10B981).toBe('#1ED760');
});

test('the utility classes read the same colours as the variable sets', () => {
  const css = readFileSync(join(__dirname, '../../global.css'), 'utf8');
  const [, light, dark] = css.split(/@variant (?:light|dark) \{/);
  const inCss = (block: string) =>
    Object.fromEntries([...block.matchAll(/(--[\w-]+): rgb\((.+?)\);/g)].map(([, name, rgb]) => [name, rgb]));
  const inCode = (vars: Record<string, string>) =>
    Object.fromEntries(
      Object.entries(vars).map(([name, rgb]) => [
        name.replace(/^--(course-level-\d)-rgb$/, '--color-$1'),
        rgb,
      ]),
    );
  expect(inCss(light)).toEqual(inCode(LIGHT_THEME_VARS));
  expect(inCss(dark)).toEqual(inCode(DARK_THEME_VARS));
});

const written = ({ light, dark }: TonalPair) =>
  [light.container, light.on, dark.container, dark.on].map((color) => color.slice(1)).join(' ');

describe('tonal pairs', () => {
  test.each<[TonalKey, string]>([
    ['level0', 'C0E4C7 00441E 112917 B8E7C2'],
    ['level7', 'EFD5B1 4D3200 2F1F07 F5D3A6'],
    ['learn', 'E3EDCF 323E0B 101504 D3DFBA'],
    ['review', 'FFE1D1 5B2700 210C02 FDCEB4'],
    ['danger', 'FCCCC6 621D19 361A17 FFCBC4'],
  ])('%s', (key, pair) => expect(written(getTonal(key))).toBe(pair));

  test('a source cut back to the gamut, a grey one, and a tier of the caller', () => {
    expect(written(tonalPair({ h: 0, c: 1 }))).toBe('FFC8D7 6A0035 460021 FFC8D7');
    expect(written(tonalPair('#737373'))).toBe('D9D9D9 383838 232323 D9D9D9');
    expect(written(tonalPair('#15803d', 'mode'))).toBe('CFF3D5 00451B 021807 B9E7C1');
    expect(tonalPair({ h: -238, c: 0.04, tier: 'mode' })).toEqual(tonalPair(TONAL_SOURCES.learn as never));
  });

  test('faults fail at once', () => {
    expect(() => tonalPair('#15803D40')).toThrow('无效的 sRGB hex：#15803D40');
    expect(() => tonalPair({ h: 1, c: -1 })).toThrow('OKLCH source');
    expect(() => getTonal('toString' as TonalKey)).toThrow('unknown tonal key: toString');
  });

  test('games and consonants', () => {
    expect(GAME_JUDGE_COLORS.correct).toBe(getTonal('success'));
    expect(written(GAME_JUDGE_COLORS.present)).toBe('F8CFBA 5C2600 341C0E FFCDB3');
    expect(CONSONANT_2048_COLORS.C2).toEqual(getTonal('level1'));
    expect(written(GAME_HINT_PAIRS[5])).toBe('F8CBDB 5D1C3B 341924 FFC7DC');
  });
});

describe('level colours', () => {
  test.each([
    [2.9, 'blue'],
    [-0.5, 'cyan-tiko'],
    [' l3 ', 'purple'],
    ['level_4', 'amber'],
    ['6', 'indigo'],
    [7, 'brand'],
    ['LEVEL_7', 'brand'],
    ['02', 'brand'],
    [NaN, 'brand'],
    [undefined, 'brand'],
  ])('%j is %s', (level, name) => expect(getLevelColorConfig(level).name).toBe(name));

  test('in the dark theme', () => {
    expect(getLevelColorConfig('6', 'dark')).toMatchObject({
      hex: '#818cf8',
      ringColor: 'rgba(129,140,248,0.2)',
    });
    expect(getLevelTextHex(4, 'dark')).toBe('#fbbf24');
    expect(getLevelTextHex(4)).toBe('#9a6911');
    expect(getLevelColor('teal')).toBe('#15803D');
    expect(getLevelColorSet(9, true)).toMatchObject({ light: 'rgba(30,215,96,0.24)', text: '#1ED760' });
    expect(getCourseV3LevelColorSet('LEVEL_8')).toBeUndefined();
  });
});

test('the answer panel is a solid fill on light screens and a tinted card on dark ones', () => {
  expect(getFeedbackDrawerPanelTokens(appSurface.light, 'primary', 'light')).toMatchObject({
    panelSurface: '#15803D',
    headline: '#ffffff',
    userThai: '#92400E',
    retryBorder: 'rgba(255,255,255,0.35)',
  });
  expect(getFeedbackDrawerPanelTokens(appSurface.dark, 'destructive', 'dark')).toMatchObject({
    panelSurface: mixHex('#1C202C', '#FF8A8A', 0.2),
    headline: '#E9F0F5',
    userSilent: '#9CA3AF',
    retryBg: 'rgba(255,138,138,0.1)',
  });
});
