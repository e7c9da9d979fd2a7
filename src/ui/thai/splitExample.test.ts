import { splitExample } from './splitExample';

test.each([
  ['แมวกินปลา แมวอิ่ม', 'แมว', ['', 'แมว', 'กินปลา แมวอิ่ม']],
  ['เราไปกินข้าวกันไหม', 'กิน', ['เราไป', 'กิน', 'ข้าวกันไหม']],
  ['เราไปกินข้าวกันไหม', 'หมา', null],
  ['เราไปกินข้าวกันไหม', '', null],
])('%s around "%s"', (sentence, target, parts) => {
  expect(splitExample(sentence, target)).toEqual(parts);
});
