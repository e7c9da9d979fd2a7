import { segmentThai } from './segmentThai';

test.each([
  'เขา|ไป|ดูดวง|ที่|วัด',
  // Rare words don't tear usual ones apart.
  'ฉัน|ชอบ|ดู|ดวงจันทร์',
  'ยกมือ|ขึ้น',
  'เขา|มี|หน้าที่|ดูแล|สวน',
  'มอง|ออก|นอก|หน้าต่าง',
])('%s is cut so', (cut) => {
  expect(
    segmentThai(cut.replaceAll('|', ''))
      .map(({ text }) => text)
      .join('|'),
  ).toBe(cut);
});
