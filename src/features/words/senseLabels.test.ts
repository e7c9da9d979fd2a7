import texts from '@/locales/en/dictionary';

import { normalizeBilingualField, pickBilingual } from './bilingual';
import { DOMAIN_CODE_KEYS } from './domainCodes';
import { type DomainLabel, getPosLabel, resolveDomainLabel } from './senseLabels';

const knownKeys = new Set(Object.keys(texts.wordPage.domains));

function describeLabel(label: DomainLabel): string {
  if (label.kind === 'fixed') return label.label.en;
  return label.kind === 'key' ? `key ${label.key}` : `raw ${label.code}`;
}

test.each([
  ['ADJ', 'adj.'],
  ['phr', 'phr'],
  ['', undefined],
])('the part of speech %j is %s', (code, label) => {
  expect(getPosLabel(code)).toBe(label);
});

test.each([
  ['CULINA', 'Cuisine'],
  ['BEV', 'key food'],
  ['zool.(rare)', 'key nature'],
  ['food', 'key food'],
  ['MILIT', 'raw MILIT'],
  ['RID', 'Other'],
  ['general', 'General'],
  ['food;travel', 'raw food'],
  ['constructor', 'raw constructor'],
  [' ;food', null],
])('the domain %s shows %s', (code, shown) => {
  const label = resolveDomainLabel(code, knownKeys);
  expect(label && describeLabel(label)).toBe(shown);
});

test('every code leads to a text', () => {
  expect([...DOMAIN_CODE_KEYS.values()].filter((key) => !knownKeys.has(key))).toEqual([]);
});

test.each([
  [' water ', { zh: '', en: 'water' }],
  [{ zh: ' ', en: 7 }, null],
  [{ zh: '水' }, { zh: '水', en: '' }],
  [null, null],
])('the field %j reads as %j', (value, pair) => {
  expect(normalizeBilingualField(value)).toEqual(pair);
});

test('an empty side gives way to the other one', () => {
  expect(pickBilingual({ zh: '', en: 'water' }, 'zh')).toBe('water');
  expect(pickBilingual({ zh: '水' }, 'en')).toBe('水');
  expect(pickBilingual(null, 'en')).toBe('');
});
