// What signs and menus say, where the same words mean something else in a talk: on a door ว่าง isn't "I am free".
import type { GlossLanguage } from '../dictionary/glosses';
import { months } from '../dictionary/sentences/parts/times';
import { translate } from '../dictionary/translate';

type Sign = [th: string, en: string, zh: string];

/** "#" is a number, or a time of day. */
const SIGNS: Sign[] = [
  // Doors and opening hours
  ['เปิด', 'Open', '营业中'],
  ['ปิด', 'Closed', '休息中'],
  ['ว่าง', 'Vacant', '空闲'],
  ['ไม่ว่าง', 'Occupied', '使用中'],
  ['เปิดทุกวัน', 'Open every day', '每天营业'],
  ['เปิดบริการทุกวัน', 'Open every day', '每天营业'],
  ['เปิด#ชั่วโมง', 'Open # hours', '#小时营业'],
  ['เปิดบริการ#ชั่วโมง', 'Open # hours', '#小时营业'],
  ['เปิด#', 'Opens at #', '#开门'],
  ['ปิด#', 'Closes at #', '#关门'],
  ['เปิด#-#', 'Open from # to #', '营业时间#至#'],
  ['เปิดบริการ#-#', 'Open from # to #', '营业时间#至#'],
  ['เปิดทุกวัน#-#', 'Open every day from # to #', '每天营业，#至#'],
  ['เวลาทำการ#-#', 'Open from # to #', '营业时间#至#'],
  ['ปิดปรับปรุง', 'Closed for renovation', '装修停业'],
  ['กำลังปรับปรุง', 'Work in progress', '施工中'],
  ['ขออภัยในความไม่สะดวก', 'Sorry for the inconvenience', '不便之处，敬请原谅'],
  ['งดให้บริการ', 'Out of service', '暂停服务'],
  ['ชำรุด', 'Out of order', '故障'],
  ['เฉพาะเจ้าหน้าที่', 'Staff only', '员工专用'],
  ['ประชาสัมพันธ์', 'Information', '问讯处'],
  ['กรุณากดกริ่ง', 'Please ring the bell', '请按门铃'],
  ['กรุณาเข้าแถว', 'Please queue', '请排队'],
  ['กรุณารอที่นี่', 'Please wait here', '请在此等候'],
  ['กรุณารอสักครู่', 'Please wait a moment', '请稍候'],
  ['กรุณาถอดรองเท้าก่อนเข้า', 'Please take off your shoes before you enter', '入内请脱鞋'],
  ['กรุณาแต่งกายสุภาพ', 'Please dress politely', '请着装得体'],
  ['กรุณาปิดเสียงโทรศัพท์', 'Please silence your phone', '请将手机静音'],
  ['กรุณารักษาความสะอาด', 'Please keep this place clean', '请保持清洁'],

  // What is forbidden, and what is dangerous
  ['ห้ามเข้า', 'No entry', '禁止入内'],
  ['ห้ามเข้าก่อนได้รับอนุญาต', 'No entry without permission', '未经许可禁止入内'],
  ['ห้ามนำอาหารและเครื่องดื่มเข้า', 'No food or drink inside', '禁止携带食品饮料入内'],
  ['ห้ามนำอาหารและเครื่องดื่มเข้ามา', 'No food or drink inside', '禁止携带食品饮料入内'],
  ['ห้ามนำสัตว์เลี้ยงเข้า', 'No pets', '禁止携带宠物入内'],
  ['ห้ามส่งเสียงดัง', 'Quiet, please', '请勿喧哗'],
  ['ห้ามจับ', 'Do not touch', '请勿触摸'],
  ['ห้ามปีน', 'Do not climb', '禁止攀爬'],
  ['ห้ามว่ายน้ำ', 'No swimming', '禁止游泳'],
  ['ห้ามให้อาหารสัตว์', 'Do not feed the animals', '禁止投喂动物'],
  ['ห้ามเดินลัดสนาม', 'Keep off the grass', '禁止穿越草坪'],
  ['ไฟฟ้าแรงสูง', 'High voltage', '高压电'],
  ['อันตรายไฟฟ้าแรงสูง', 'Danger: high voltage', '高压危险'],
  ['ไฟฟ้าแรงสูงอันตราย', 'Danger: high voltage', '高压危险'],
  ['เขตปลอดบุหรี่', 'No-smoking area', '无烟区'],
  ['ระวังสุนัขดุ', 'Beware of the dog', '内有恶犬'],
  ['ระวังศีรษะ', 'Mind your head', '小心碰头'],
  ['ระวังพื้นต่างระดับ', 'Mind the step', '小心台阶'],
  ['ระวังรถ', 'Look out for cars', '注意车辆'],

  // In the street and on the way
  ['หยุด', 'Stop', '停'],
  ['ลดความเร็ว', 'Slow down', '减速慢行'],
  ['เขตโรงเรียน', 'School zone', '学校区域'],
  ['เดินรถทางเดียว', 'One way', '单行道'],
  ['ห้ามจอดตลอดเวลา', 'No parking at any time', '任何时间禁止停车'],
  ['ห้ามจอดขวางประตู', 'Do not block the gate', '门前禁止停车'],
  ['ทางเข้าที่จอดรถ', 'Car park entrance', '停车场入口'],
  ['จุดจอดแท็กซี่', 'Taxi rank', '出租车候车点'],
  ['จุดจอดรถแท็กซี่', 'Taxi rank', '出租车候车点'],
  ['ป้ายหยุดรถประจำทาง', 'Bus stop', '公交车站'],
  ['จุดขายตั๋ว', 'Tickets', '售票处'],
  ['ห้องขายตั๋ว', 'Ticket office', '售票处'],
  ['จุดรวมพล', 'Assembly point', '紧急集合点'],
  ['กรุณายืนชิดขวา', 'Please stand on the right', '请靠右站立'],
  [
    'โปรดระวังช่องว่างระหว่างชานชาลากับขบวนรถ',
    'Mind the gap between the platform and the train',
    '请注意站台与列车之间的空隙',
  ],
  [
    'โปรดเอื้อเฟื้อแก่เด็กสตรีมีครรภ์และคนชรา',
    'Please offer this seat to children, pregnant women and the elderly',
    '请为儿童、孕妇和老人让座',
  ],
  ['ที่นั่งสำรองสำหรับพระภิกษุสงฆ์', 'Seats reserved for monks', '僧侣专座'],

  // Shops and offers
  ['ขาย', 'For sale', '出售'],
  ['ขายด่วน', 'For sale, urgent', '急售'],
  ['ขายที่ดิน', 'Land for sale', '土地出售'],
  ['ให้เช่า', 'For rent', '出租'],
  ['บ้านให้เช่า', 'House for rent', '房屋出租'],
  ['ห้องให้เช่า', 'Rooms for rent', '房间出租'],
  ['มีห้องว่าง', 'Rooms available', '有空房'],
  ['ห้องว่าง', 'Rooms available', '有空房'],
  ['รับสมัครพนักงาน', 'Staff wanted', '招聘员工'],
  ['ร้านตัดผม', 'Hairdresser', '理发店'],
  ['ร้านซักรีด', 'Laundry', '洗衣店'],
  ['ร้านซ่อมรถ', 'Garage', '修车店'],
  ['ร้านทำเล็บ', 'Nail salon', '美甲店'],
  ['นวดแผนไทย', 'Thai massage', '泰式按摩'],
  ['นวดเท้า', 'Foot massage', '足部按摩'],
  ['ชำระเงินที่นี่', 'Pay here', '在此付款'],
  ['สแกนจ่ายที่นี่', 'Scan here to pay', '在此扫码付款'],
  ['รับเงินสดเท่านั้น', 'Cash only', '只收现金'],
  ['ไม่รับบัตรเครดิต', 'No credit cards', '不收信用卡'],
  ['ซื้อ#แถม#', 'Buy #, get # free', '买#送#'],
  ['ลด#%', '#% off', '优惠#%'],
  ['ลดราคา#%', '#% off', '优惠#%'],
  ['ราคาพิเศษ', 'Special price', '特价'],
  ['ส่งฟรี', 'Free delivery', '免费配送'],
  ['น้ำหนักสุทธิ#กรัม', 'Net weight # g', '净重#克'],
  ['น้ำหนักสุทธิ#กิโลกรัม', 'Net weight # kg', '净重#公斤'],
  ['เก็บในที่แห้งและเย็น', 'Keep in a cool, dry place', '请置于阴凉干燥处'],
  ['ขยะทั่วไป', 'General waste', '其他垃圾'],
  ['ค่าเข้าชม', 'Admission', '门票'],
  ['ค่าเข้าชมผู้ใหญ่#บาทเด็ก#บาท', 'Admission: adults # baht, children # baht', '门票：成人#泰铢，儿童#泰铢'],
  ['เด็กเข้าฟรี', 'Children free', '儿童免费'],

  // Menus
  ['เมนูแนะนำ', 'Recommended', '推荐菜'],
  ['ทานที่ร้าน', 'Eat in', '堂食'],
  ['สั่งกลับบ้าน', 'To take away', '外带'],
  ['ธรรมดา#พิเศษ#', 'Regular #, large #', '普通#，加量#'],
  ['ไม่ใส่ผงชูรส', 'No MSG', '不加味精'],
  ['ฮาลาล', 'Halal', '清真'],
  ['อาหารเจ', 'Vegan food', '斋菜'],
  ['ชาเขียวเย็น', 'Iced green tea', '冰绿茶'],
  ['กาแฟดำร้อน', 'Hot black coffee', '热黑咖啡'],
  ['น้ำส้มคั้น', 'Fresh orange juice', '鲜榨橙汁'],
  ['น้ำแข็งเปล่า', 'Glass of ice', '冰块'],
  ['เบียร์ช้าง', 'Chang beer', '大象啤酒'],
  ['ก๋วยเตี๋ยวหมูน้ำตก', 'Pork noodles in a broth with blood', '猪血汤猪肉粉'],
  ['ผัดผักบุ้งไฟแดง', 'Morning glory, fried over a high flame', '爆炒空心菜'],
  ['ปลากะพงทอดน้ำปลา', 'Fried sea bass with fish sauce', '鱼露炸鲈鱼'],
  ['ปูผัดผงกะหรี่', 'Crab fried with curry powder', '咖喱炒蟹'],
  ['ข้าวต้มปลา', 'Rice soup with fish', '鱼肉粥'],
  ['ขนมจีนน้ำยา', 'Rice noodles with fish curry', '鱼肉咖喱米线'],
  ['ไก่ทอดหาดใหญ่', 'Hat Yai fried chicken', '合艾炸鸡'],
];

const DAYS = [
  ['จันทร์', 'จ', 'Monday', '周一'],
  ['อังคาร', 'อ', 'Tuesday', '周二'],
  ['พุธ', 'พ', 'Wednesday', '周三'],
  ['พฤหัสบดี', 'พฤ', 'Thursday', '周四'],
  ['ศุกร์', 'ศ', 'Friday', '周五'],
  ['เสาร์', 'ส', 'Saturday', '周六'],
  ['อาทิตย์', 'อา', 'Sunday', '周日'],
];

/** "Monday to Friday", with or without the hours. */
const OPENING_DAYS = DAYS.flatMap(([first, shortFirst, en, zh]) =>
  DAYS.flatMap(([last, shortLast, lastEn, lastZh]) =>
    [`${first}-${last}`, `${first}-วัน${last}`, `${shortFirst}-${shortLast}`].flatMap((days): Sign[] => [
      [days, `${en} to ${lastEn}`, `${zh}至${lastZh}`],
      [`${days}#-#`, `${en} to ${lastEn}, # to #`, `${zh}至${lastZh}，#至#`],
    ]),
  ),
);

/** What a price is for, as in กิโลละ 60 บาท. */
const UNITS: Sign[] = [
  ['กิโล', 'a kilo', '一公斤'],
  ['กิโลกรัม', 'a kilo', '一公斤'],
  ['ชิ้น', 'a piece', '一块'],
  ['ลูก', 'each', '一个'],
  ['อัน', 'each', '一个'],
  ['ไม้', 'a stick', '一串'],
  ['จาน', 'a plate', '一盘'],
  ['ชาม', 'a bowl', '一碗'],
  ['แก้ว', 'a glass', '一杯'],
  ['ขวด', 'a bottle', '一瓶'],
  ['ถุง', 'a bag', '一袋'],
  ['กล่อง', 'a box', '一盒'],
  ['แผ่น', 'a sheet', '一张'],
  ['ตัว', 'each', '一只/件'],
  ['คน', 'a person', '每人'],
  ['ชั่วโมง', 'an hour', '一小时'],
  ['คืน', 'a night', '一晚'],
  ['วัน', 'a day', '一天'],
  ['เดือน', 'a month', '一个月'],
];

const SHORT_MONTHS = 'ม.ค ก.พ มี.ค เม.ย พ.ค มิ.ย ก.ค ส.ค ก.ย ต.ค พ.ย ธ.ค'.split(' ');

/** After a number or "/", or before ละ. A full stop is often misread there. */
const SHORT_UNITS = {
  ชม: 'ชั่วโมง',
  กม: 'กิโลเมตร',
  ซม: 'เซนติเมตร',
  // Not ม.ปลาย, a school.
  'ม(?!\\.[ก-ฮ])': 'เมตร',
  กก: 'กิโลกรัม',
  มล: 'มิลลิลิตร',
  บ: 'บาท',
};

/** Before a name or a number, not before another letter with a full stop, nor in จ.ถึง ศ., which is Monday to Friday. */
const SHORT_TITLES = {
  'พ\\.ศ': 'พุทธศักราช ',
  โทร: 'โทรศัพท์ ',
  ถ: 'ถนน',
  ซ: 'ซอย',
  ต: 'ตำบล',
  อ: 'อำเภอ',
  จ: 'จังหวัด',
};

const SHORT_FORMS = [
  ...SHORT_MONTHS.map(
    (short, at) =>
      [new RegExp(`(?<![ก-๙.])${short.replace('.', '\\.')}(?!\\.?[ก-๙])\\.?`, 'g'), months[at][0]] as const,
  ),
  ...Object.entries(SHORT_UNITS).map(
    ([short, full]) =>
      [
        new RegExp(`(?:(?<=[\\d๐-๙/]\\s*)${short}(?![ก-๙])|(?<![ก-๙])${short}(?=\\.?ละ(?![ก-๙])))\\.?`, 'g'),
        full,
      ] as const,
  ),
  ...Object.entries(SHORT_TITLES).map(
    ([short, full]) =>
      [new RegExp(`(?<![ก-๙.])${short}\\.\\s*(?=[ก-ฮเ-ไ\\d๐-๙])(?![ก-ฮ]\\.|ถึง)`, 'g'), full] as const,
  ),
];

/** A line with its short forms written out: no dictionary has them. */
export function spellOut(line: string): string {
  return SHORT_FORMS.reduce((text, [short, full]) => text.replace(short, full), line);
}

const signs = new Map(
  [
    ...SIGNS,
    ...OPENING_DAYS.flatMap(([th, en, zh]) =>
      ['', 'วัน'].flatMap((day): Sign[] => [
        [`${day}${th}`, en, zh],
        [`เปิด${day}${th}`, `Open ${en}`, `${zh}营业`],
      ]),
    ),
    ...DAYS.flatMap(([th, , en, zh]) =>
      ['ปิด', 'หยุด', 'ปิดทุก', 'หยุดทุก'].map((closed): Sign => [
        `${closed}วัน${th}`,
        `Closed on ${en}s`,
        `${zh}休息`,
      ]),
    ),
    ...UNITS.flatMap(([th, en, zh]) =>
      ['', 'บาท'].map((baht): Sign => [`${th}ละ#${baht}`, `# baht ${en}`, `${zh}#泰铢`]),
    ),
  ].map(([th, en, zh]) => [th, { en, zh }]),
);

const NUMBERS = /\d+(?:[.,:]\d+)*/g;

/** Blanks and full stops are often misread. */
function signText(text: string, to: GlossLanguage): string | null {
  const numbers = text.match(NUMBERS) ?? [];
  const sign = signs.get(
    text
      .replace(NUMBERS, '#')
      .replace(/–|ถึง/g, '-')
      .replace(/เวลา(?=\s*#)/, '')
      .replace(/(?<=#\s*)น\.?(?![ก-๙])/g, '')
      .replace(/[^ก-๙#%-]/g, ''),
  );
  return sign ? sign[to].replace(/#/g, () => numbers.shift()!) : null;
}

const PRICE = new RegExp(`\\s*(?:(?:${UNITS.map(([th]) => th).join('|')})ละ\\s*)?\\d[\\d,]*(?:\\s*บาท)?$`);

/** What a dish has from the sea. */
const SEAFOOD = /(?<=^(?:ราดหน้า|กะเพรา|ยำ|สุกี้))ทะเล|(?<=^ข้าวผัด)ทะเล(?=.)/;

/** A photographed line in another language. Empty when nothing of it is known. */
export function translateLine(line: string, to: GlossLanguage): string {
  const whole = signText(line, to);
  if (whole) return whole;
  const name = line.replace(PRICE, '');
  const price = line.slice(name.length).trim();
  const [nameText, priceText] = [name, price].map((part) => signText(part, to));
  if (!name || !price || !(nameText || priceText))
    return translate(line.replace(SEAFOOD, 'อาหารทะเล'), 'th', to);
  return `${nameText ?? translate(name, 'th', to)} ${priceText ?? translate(price, 'th', to)}`;
}
