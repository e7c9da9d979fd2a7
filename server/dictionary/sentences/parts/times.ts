import type { Line } from '../lines';

export const weekdays: Line[] = [
  ['วันจันทร์', 'Monday', '星期一|周一'],
  ['วันอังคาร', 'Tuesday', '星期二|周二'],
  ['วันพุธ', 'Wednesday', '星期三|周三'],
  ['วันพฤหัสบดี', 'Thursday', '星期四|周四'],
  ['วันศุกร์', 'Friday', '星期五|周五'],
  ['วันเสาร์', 'Saturday', '星期六|周六'],
  ['วันอาทิตย์', 'Sunday', '星期天|星期日|周日'],
];

const onWeekdays = weekdays.map(([thai, en, zh]): Line => [thai, `on ${en}|${en}`, zh]);

/** Thai names them first, whatever follows. */
export const days: Line[] = [
  ['{duration}ก่อน', '{duration} ago', '{duration}前'],
  ['ตอนนี้', 'now|at the moment|right now', '现在'],
  ['วันนี้', 'today', '今天'],
  ['พรุ่งนี้', 'tomorrow', '明天'],
  ['มะรืนนี้', 'day after tomorrow', '后天'],
  ['เมื่อวาน', 'yesterday', '昨天'],
  ['เมื่อคืน', 'last night', '昨晚|昨天晚上'],
  ['คืนนี้', 'tonight|this night', '今晚|今天晚上'],
  ['เช้านี้', 'this morning', '今天早上|今早'],
  ['บ่ายนี้', 'this afternoon', '今天下午'],
  ['เย็นนี้', 'this evening', '今天傍晚'],
  ['พรุ่งนี้เช้า', 'tomorrow morning', '明天早上|明早'],
  ['พรุ่งนี้บ่าย', 'tomorrow afternoon', '明天下午'],
  ['พรุ่งนี้เย็น', 'tomorrow evening', '明天傍晚'],
  ['คืนพรุ่งนี้', 'tomorrow night', '明晚|明天晚上'],
  ['อาทิตย์นี้', 'this week', '这周|这个星期|本周'],
  ['อาทิตย์หน้า', 'next week', '下周|下个星期'],
  ['อาทิตย์ที่แล้ว', 'last week', '上周|上个星期'],
  ['เดือนนี้', 'this month', '这个月'],
  ['เดือนหน้า', 'next month', '下个月'],
  ['เดือนที่แล้ว', 'last month', '上个月'],
  ['ปีนี้', 'this year', '今年'],
  ['ปีหน้า', 'next year', '明年'],
  ['ปีที่แล้ว', 'last year', '去年'],
  ['วันหยุด', 'on my day off', '休息日'],
  ['เสาร์อาทิตย์', 'at the weekend|on the weekend|at weekends', '周末'],
  ['เสาร์อาทิตย์นี้', 'this weekend', '这个周末'],
  ...onWeekdays,
  ['{weekday}หน้า', 'next {weekday}', '下{weekday}'],
  ['{weekday}นี้', 'this {weekday}', '这{weekday}|这个{weekday}'],
  ['เดือน{month}', 'in {month}', '{month}'],
  ['{day}{clock}', '{day} at {clock}|at {clock} {day}', '{day}{clock}'],
];

/** Days that are still to come. */
export const futures: Line[] = [
  ...onWeekdays,
  ...days.filter(([thai]) => /พรุ่งนี้|มะรืน|คืนนี้|หน้า$|weekday/.test(thai)),
];

/** When something is. */
export const times: Line[] = [
  ['{day}', '{day}', '{day}'],
  ['ตอนเช้า', 'in the morning', '早上|上午'],
  ['ตอนบ่าย', 'in the afternoon', '下午'],
  ['ตอนเย็น', 'in the evening', '傍晚'],
  ['ตอนกลางคืน', 'at night', '晚上|夜里'],
  ['ตอนเที่ยง', 'at noon', '中午'],
  ['ทุกวัน', 'every day|each day|everyday', '每天'],
  ['ทุกเช้า', 'every morning', '每天早上'],
  ['ทุกคืน', 'every night', '每天晚上'],
  ['ทุก{period}', 'every {period}', '每{period}|每个{period}'],
  ['ตอน{clock}', 'at {clock}', '{clock}'],
  ['ตอนเที่ยงคืน', 'at midnight', '半夜|午夜'],
  ['อีก{duration}', 'in {duration}', '{duration}后'],
  ['ทันที', 'right away|immediately|at once', '马上|立刻'],
  ['ตรงเวลา', 'on time', '准时'],
  ['เร็วๆนี้', 'soon', '很快|不久'],
  ['ทีหลัง', 'later', '以后|晚点'],
];

export const ordinals: Line[] = [
  ['หนึ่ง', 'first', '第一'],
  ['สอง', 'second', '第二'],
  ['สาม', 'third', '第三'],
  ['สี่', 'fourth', '第四'],
  ['ห้า', 'fifth', '第五'],
  ['หก', 'sixth', '第六'],
  ['เจ็ด', 'seventh', '第七'],
  ['แปด', 'eighth', '第八'],
  ['เก้า', 'ninth', '第九'],
  ['สิบ', 'tenth', '第十'],
];

export const months: Line[] = [
  ['มกราคม', 'January', '一月'],
  ['กุมภาพันธ์', 'February', '二月'],
  ['มีนาคม', 'March', '三月'],
  ['เมษายน', 'April', '四月'],
  ['พฤษภาคม', 'May', '五月'],
  ['มิถุนายน', 'June', '六月'],
  ['กรกฎาคม', 'July', '七月'],
  ['สิงหาคม', 'August', '八月'],
  ['กันยายน', 'September', '九月'],
  ['ตุลาคม', 'October', '十月'],
  ['พฤศจิกายน', 'November', '十一月'],
  ['ธันวาคม', 'December', '十二月'],
];

/** How long something lasts. */
export const durations: Line[] = [
  ['{number}{period}', '{number} {period}', '{number}{period}'],
  ['หนึ่ง{period}', 'a {period}', '一{period}'],
  ['{period}ครึ่ง', 'a {period} and a half', '一{period}半'],
  ['ครึ่งชั่วโมง', 'half an hour', '半小时|半个小时'],
  ['ครึ่งวัน', 'half a day', '半天'],
  ['ครึ่งปี', 'half a year', '半年'],
  ['สองสามวัน', 'a few days|a couple of days', '几天|两三天'],
  ['นาน', 'a long time', '很久'],
];

export const durationUnits: Line[] = [
  ['วัน', 'day', '天', 'วัน'],
  ['คืน', 'night', '晚|个晚上', 'คืน'],
  ['อาทิตย์', 'week', '周|个星期|星期', 'อาทิตย์'],
  ['เดือน', 'month', '个月|月', 'เดือน'],
  ['ปี', 'year', '年', 'ปี'],
  ['ชั่วโมง', 'hour', '个小时|小时', 'ชั่วโมง'],
  ['นาที', 'minute', '分钟', 'นาที'],
  ['วินาที', 'second', '秒', 'วินาที'],
];
