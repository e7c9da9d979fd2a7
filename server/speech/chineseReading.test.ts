import { readChinese, writeOutNumbers } from './chineseReading';

test.each([
  ['我很好', 'wo2 hen2 hao3'],
  ['一个不去', 'yi2 ge4 bu2 qu4'],
  ['他长得像爸爸', 'ta1 zhang3 de0 xiang4 ba4 ba0'],
  ['慢慢地走', 'man4 man4 de0 zou3'],
  ['两只猫只吃炸鸡', 'liang3 zhi1 mao1 zhi3 chi1 zha2 ji1'],
  ['女儿去哪儿了', 'nv3 er2 qu4 na3 er0 le0'],
])('%s is read %s', (text, readings) => {
  expect(
    readChinese(text)
      .map(({ name, tone }) => `${name}${tone}`)
      .join(' '),
  ).toBe(readings);
});

test.each([
  ['1,250 铢', '一千二百五十 铢'],
  ['100500', '十万零五百'],
  ['3.5', '三点五'],
  ['0812', '零八一二'],
])('%s is said %s', (written, said) => {
  expect(writeOutNumbers(written)).toBe(said);
});
