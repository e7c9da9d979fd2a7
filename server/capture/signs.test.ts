import { translateLine } from './signs';

test.each([
  ['ว่าง', 'Vacant'],
  ['บ้านให้เช่า', 'House for rent'],
  ['เปิด 08.00 – 17.00 น.', 'Open from 08.00 to 17.00'],
  ['หยุดทุกวันจันทร์', 'Closed on Mondays'],
  ['ซื้อ 2 แถม 1', 'Buy 2, get 1 free'],
  ['ชาเขียวเย็น 40 บาท', 'Iced green tea 40 baht'],
  ['หมูปิ้ง ไม้ละ 10 บาท', 'grilled pork skewer 10 baht a stick'],
  ['ข้าวผัดหมู 50 บาท', 'Pork fried rice 50 baht'],
  ['ฟฟฟ', ''],
])('%s on a photo says "%s"', (line, text) => {
  expect(translateLine(line, 'en')).toBe(text);
});
