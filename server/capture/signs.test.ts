import { spellOut, translateLine } from './signs';

test.each([
  ['ว่าง', 'Vacant'],
  ['บ้านให้เช่า', 'House for rent'],
  ['เปิด 08.00 – 17.00 น.', 'Open from 08.00 to 17.00'],
  ['หยุดทุกวันจันทร์', 'Closed on Mondays'],
  ['จันทร์ - ศุกร์ 9.00 - 17.00 น.', 'Monday to Friday, 9.00 to 17.00'],
  ['ซื้อ 2 แถม 1', 'Buy 2, get 1 free'],
  ['ชาเขียวเย็น 40 บาท', 'Iced green tea 40 baht'],
  ['หมูปิ้งไม้ละ 10 บาท', 'grilled pork skewer 10 baht a stick'],
  ['ข้าวผัดหมู 50 บาท', 'Pork fried rice 50 baht'],
  ['ห้ามเข้า', 'No entry'],
  ['ฟฟฟ', ''],
])('%s on a photo says "%s"', (line, text) => {
  expect(translateLine(line, 'en')).toBe(text);
});

test.each([
  ['ส้ม 1 กก. 40 บ.', 'ส้ม 1 กิโลกรัม 40 บาท'],
  ['เปิด 24 ชม', 'เปิด 24 ชั่วโมง'],
  ['มะม่วง กก.ละ 60 บาท', 'มะม่วง กิโลกรัมละ 60 บาท'],
  ['ชมละครฟรี', 'ชมละครฟรี'],
  ['ซ.อารีย์ 5 ถ.พหลโยธิน', 'ซอยอารีย์ 5 ถนนพหลโยธิน'],
  ['พ.ศ. 2567', 'พุทธศักราช 2567'],
  ['อีก 500 ม.', 'อีก 500 เมตร'],
  // Weekdays, months, and a word that only begins alike
  ['จ.-ศ. 5 ม.ค. 5 ต.ค. 5 บาน', 'จ.-ศ. 5 มกราคม 5 ตุลาคม 5 บาน'],
])('the short forms of %s are written out', (line, full) => {
  expect(spellOut(line)).toBe(full);
});
