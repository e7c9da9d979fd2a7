import type { Line } from '../lines';

/** When something goes wrong. */
export const trouble: Line[] = [
  ['หนังสือเดินทางหมดอายุ', 'My passport has expired.', '我的护照过期了。|护照过期了'],
  ['ช่วยด้วย', 'Help!', '救命！|救命啊'],
  [
    'ช่วยหน่อยได้ไหม',
    'Can you help me?|help me please|can you help us|I need help|I need your help|we need help|we need your help',
    '可以帮我吗？|能帮个忙吗|你能帮我吗|帮帮我|可以帮忙吗|请帮我|我需要帮助|我们需要帮助',
  ],
  ['ไฟไหม้', 'Fire!|there is a fire', '着火了！|起火了'],
  ['เรื่องด่วน', "It's an emergency.|this is an emergency|it is urgent", '是紧急情况。|很急'],
  ['มีอุบัติเหตุ', "There's been an accident.|there was an accident|I had an accident", '出事故了。|出车祸了'],
  [
    'ช่วยเรียกตำรวจด้วย',
    'Call the police, please.|can you call the police|call the police',
    '请叫警察。|帮我报警|叫警察|报警',
  ],
  ['หลงทาง', "I'm lost.|I got lost|I lost my way|we are lost", '我迷路了。|迷路了|我们迷路了'],
  ['ไม่รู้ว่าอยู่ที่ไหน', "I don't know where I am.|we don't know where we are", '我不知道我在哪里。'],
  [
    'หา{thing}ไม่เจอ',
    "I can't find {thing}.|we can't find {thing}|I can't find my {thing}|we can't find our {thing}",
    '我找不到{thing}。|找不到{thing}',
  ],
  [
    'ช่วยหา{thing}หน่อย',
    'Please help me find {thing}.|help me find {thing}|can you help me find {thing}',
    '请帮我找{thing}。|帮我找到{thing}|帮我找{thing}|你能帮我找{thing}吗',
  ],
  [
    '{thing}หาย',
    'I lost my {thing}.|I lost {thing}|I have lost {thing}|{thing} is lost|{thing} is missing|{thing} is gone|I have lost my {thing}|my {thing} is lost|my {thing} is missing|my {thing} is gone|lost my {thing}|we lost our {thing}',
    '我的{thing}丢了。|{thing}丢了|我丢了{thing}|{thing}不见了',
  ],
  [
    '{thing}โดนขโมย',
    'My {thing} was stolen.|{thing} was stolen|{thing} got stolen|my {thing} got stolen|someone stole {thing}|someone stole my {thing}|somebody stole {thing}|somebody stole my {thing}|they stole my {thing}|{thing} has been stolen|my {thing} has been stolen',
    '{thing}被偷了。|我的{thing}被偷了',
  ],
  ['หลงกับเพื่อน', "I've lost my friends.|I lost my friends", '我和朋友走散了。'],
  [
    'โดนปล้น',
    "I've been robbed.|I was robbed|somebody robbed me|someone robbed me",
    '我被抢了。|我被抢劫了|被抢了',
  ],
  [
    'ลืม{thing}ไว้{where}',
    'I left my {thing} {where}.|I left {thing} {where}|I forgot my {thing} {where}|I have left my {thing} {where}',
    '我把{thing}忘{where}了。|我{thing}忘{where}了',
  ],
  [
    'มือถือแบตหมด',
    'My phone is dead.|my phone battery is dead|my battery is empty|my phone has no battery|my phone is out of battery',
    '手机没电了。|我的手机没电了',
  ],
  [
    'ขอใช้โทรศัพท์หน่อยได้ไหม',
    'Can I use your phone?|can I borrow your phone',
    '我可以用一下你的电话吗？|可以用你的电话吗|可以用你的手机吗',
  ],
  ['มีเงินไม่พอ', "I don't have enough money.|I have not enough money", '我钱不够。|我的钱不够|钱不够'],
  ['ไม่มีเงิน', "I don't have money.|I have no money", '没钱。|我没钱|没有钱'],
  ['ไม่มีเวลา', "I don't have time.|I have no time", '没时间。|我没有时间|没有时间'],
  ['ไม่ได้ทำอะไร', "I didn't do anything.|I did nothing", '我什么都没做。'],
  ['อย่ามายุ่ง', 'Leave me alone!|stop bothering me', '别烦我！|别打扰我'],
  ['อย่าจับ', "Don't touch me!|do not touch", '别碰我！|别碰'],
  ['ไปให้พ้น', 'Go away!', '走开！|滚开'],
  ['หยุดนะ', 'Stop!|stop it', '住手！|停下'],
  ['ระวัง', 'Watch out!|be careful|careful', '小心！|当心'],
  ['ที่นี่ตอนกลางคืนปลอดภัยไหม', 'Is it safe here at night?|is this area safe at night', '这里晚上安全吗？'],
  ['ที่นี่ปลอดภัยไหม', 'Is it safe here?|is it safe', '这里安全吗？|安全吗'],
  [
    'ต้องโทรหาสถานทูต',
    'I need to call my embassy.|I have to call the embassy|I want to call my embassy',
    '我要给大使馆打电话。',
  ],
  ['สถานทูตอังกฤษอยู่ที่ไหน', 'Where is the British embassy?|where is the uk embassy', '英国大使馆在哪里？'],
  [
    'ขอเข้าห้องน้ำหน่อย',
    'I need the bathroom.|I need the toilet|I need a toilet|I need to pee|can I use the toilet|can I use the bathroom|may I use the restroom|I need to go to the toilet',
    '我想上厕所。|我要上洗手间|我要上厕所|可以用一下厕所吗|上厕所',
  ],
  [
    'ห้องน้ำอยู่ไหน',
    "Where's the toilet?|where is the bathroom|where is the restroom|where is the wc|where is the loo|where are the toilets",
    '厕所在哪里？|洗手间在哪里|卫生间在哪里',
  ],
  ['ใช้ไม่ได้', "It doesn't work.|it is not working|this doesn't work", '用不了。|这个用不了'],
  ['มีปัญหา', 'I have a problem.|there is a problem|we have a problem', '有问题。|我有个问题'],
  [
    'ไม่ได้เอา{thing}มา',
    "I don't have {thing} with me.|I didn't bring {thing}",
    '我没带{thing}。|我没有带{thing}|没带{thing}',
  ],
];
