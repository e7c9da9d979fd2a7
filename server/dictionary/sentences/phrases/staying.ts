import type { Line } from '../lines';

/** In the hotel. */
export const staying: Line[] = [
  ['ขอพักต่อ', 'I want to extend my stay.|can I extend my stay|can we stay longer', '我要延长住宿。|我想续住'],
  ['ห้องของฉันเบอร์อะไร', 'What is my room number?', '我的房间号是多少？'],
  ['ช่วยเปิดประตูหน่อย', 'Open the door, please.', '请开门。|开门'],
  [
    'จองไว้แล้ว',
    "I've booked.|I have a reservation.|I have a booking|we have a reservation|we have a booking|I have booked a table|I have reserved|I have reserved a table",
    '我预订了。|我有预订|我有预定|我订好了',
  ],
  ['จองห้องไว้แล้ว', "I've booked a room.|I booked a room|I have booked a room", '我订了房间。|我订了一间房'],
  [
    'จองห้องทางเน็ตไว้แล้ว',
    'I booked a room online.|I booked online|I have booked online',
    '我在网上订了房间。|我在网上订了',
  ],
  ['อยากจองห้อง', 'I want to book a room.|can I book a room', '我要订房间。|我想订房间'],
  [
    'มีห้องว่างไหม',
    'Do you have a room?|Do you have a free room?|Do you have any rooms?|Do you have rooms available?|Is there a free room?',
    '有空房吗？|有房间吗|还有房间吗',
  ],
  [
    'คืนนี้มีห้องว่างไหม',
    'Do you have a room for tonight?|Do you have a room tonight?',
    '今晚有空房吗？|今晚有房间吗|今晚还有房间吗',
  ],
  [
    'มีห้องสำหรับ{number}คนไหม',
    'Do you have a room for {number}?|Do you have a room for {number} people?',
    '有{number}人间吗？|有{number}个人的房间吗',
  ],
  ['ขอห้องหนึ่งห้อง', 'One room, please.|a room', '要一间房。|一个房间|一间房'],
  [
    'ขอห้องสำหรับ{number}คน',
    'A room for {number}, please.|A room for {number} people, please.',
    '要一间{number}人间。|一间{number}人房|{number}人间',
  ],
  ['ขอห้องสำหรับสองคน', 'A double room, please.|a room for two', '要一间双人房。|一间双人房|双人间'],
  [
    'ขอห้องที่มี{thing}',
    'A room with {thing}, please.|I want a room with {thing}|we want a room with {thing}|can I have a room with {thing}',
    '我想要一间带{thing}的房间。|我想要一间有{thing}的房间|要带{thing}的房间',
  ],
  ['มีห้องที่มี{thing}ไหม', 'Do you have a room with {thing}?', '有带{thing}的房间吗？'],
  [
    'มีห้องที่เงียบกว่านี้ไหม',
    'Do you have a quieter room?|can I have a quieter room',
    '有安静一点的房间吗？|有没有安静点的房间',
  ],
  [
    'คืนละเท่าไหร่',
    'How much is it per night?|How much is it for one night?|how much per night|how much a night|how much is it a night|how much is a room|how much is the room|how much is a room per night|how much is one night',
    '多少钱一晚？|一晚多少钱|房间多少钱',
  ],
  [
    'พัก{number}คืนเท่าไหร่',
    'How much is a room for {number} nights?|how much is it for {number} nights|how much for {number} nights',
    '住{number}晚多少钱？',
  ],
  [
    'ขอดูห้องก่อนได้ไหม',
    'Can I see the room?|can we see the room|can I see the room first',
    '可以看看房间吗？|可以先看房间吗',
  ],
  [
    'พัก{number}คืน',
    "I'm staying {number} nights.|I stay {number} nights|we stay {number} nights|I am staying for {number} nights|I want to stay {number} nights|we want to stay for {number} nights|we are staying for {number} nights|for {number} nights",
    '住{number}晚。|住{number}个晚上|我住{number}晚|我们住{number}晚|我们想住{number}个晚上|我想住{number}晚',
  ],
  ['พักคืนเดียว', 'One night, please.|just one night', '住一晚。|就住一晚'],
  [
    'ขอพักต่ออีกคืน',
    'One more night, please.|another night|I want to stay one more night|we want to stay one more night|can I stay one more night',
    '再住一晚。|多住一晚|续住一晚|我想再住一晚|我们想再住一晚',
  ],
  ['ขอเช็กอิน', "I'd like to check in.", '我要办入住。|办理入住|入住'],
  ['ขอเช็กเอาต์', "I'd like to check out.", '我要退房。|退房'],
  [
    'ต้องเช็กเอาต์กี่โมง',
    'What time do I have to check out?|What time is check-out?|when do I have to check out|when is check out|what time is checkout',
    '几点退房？|退房时间是几点|几点要退房|什么时候退房',
  ],
  ['เช็กอินได้กี่โมง', 'What time is check-in?|when can I check in|what time can I check in', '几点可以入住？'],
  [
    'ขอเช็กเอาต์ช้าหน่อยได้ไหม',
    'Can I check out late?|late check-out|can I have a late check-out|can I check out later',
    '可以晚点退房吗？|晚点退房|延迟退房',
  ],
  [
    'รวมอาหารเช้าไหม',
    'Is breakfast included?|is it with breakfast|does it include breakfast',
    '含早餐吗？|早餐包括吗|包早餐吗|有早餐吗',
  ],
  [
    'อาหารเช้ากี่โมง',
    'What time is breakfast?|when is breakfast|what time does breakfast start',
    '早餐几点？|早餐几点开始|几点吃早餐',
  ],
  [
    'รหัสไวไฟคืออะไร',
    "What's the Wi-Fi password?|can I have the wifi password|what is the wifi password|what is the wifi code",
    'Wi-Fi密码是什么？|wifi密码|无线密码|wifi密码是多少|wifi密码多少|密码多少',
  ],
  ['มีไวไฟไหม', 'Is there Wi-Fi?|do you have wifi|is there wifi', '有Wi-Fi吗？|有无线网吗'],
  ['ไวไฟฟรีไหม', 'Is the Wi-Fi free?|is the wifi free', 'Wi-Fi免费吗？'],
  [
    'ต่อไวไฟไม่ได้',
    "The Wi-Fi doesn't work.|the wifi doesn't work|the wifi is not working|I can't connect to the wifi",
    '连不上Wi-Fi。|wifi连不上|连不上网',
  ],
  ['ไม่มีน้ำร้อน', "There's no hot water.|no hot water", '没有热水。|没热水'],
  [
    'ในห้องไม่มีน้ำร้อน',
    "There's no hot water in my room.|there is no hot water in the room",
    '房间里没有热水。|我房间没有热水',
  ],
  [
    'แอร์เสีย',
    "The air conditioning doesn't work.|the aircon is not working|the ac is not working|the ac is broken|the aircon is broken|the air conditioner doesn't work|the air con doesn't work",
    '空调坏了。',
  ],
  [
    'แอร์เสียงดังไป',
    'The air conditioner is too loud.|the aircon is too noisy|the ac is too loud',
    '空调声音太大了。|空调太吵了',
  ],
  ['ห้องเสียงดังไป', 'The room is too noisy.|it is too noisy|it is too loud here', '房间太吵了。|太吵了'],
  ['ไฟเสีย', "The light doesn't work.|the light is broken|the lights don't work", '灯坏了。|灯不亮了|灯不亮'],
  ['ไฟดับ', "There's no electricity.|the power is out|the electricity is out", '停电了。'],
  [
    'ฝักบัวเสีย',
    "The shower is broken.|the shower doesn't work|the shower is not working",
    '淋浴坏了。|花洒坏了',
  ],
  ['ส้วมตัน', "The toilet is blocked.|the toilet doesn't flush", '马桶堵了。'],
  ['ห้องสกปรก', 'The room is dirty.|my room is dirty|the room is not clean', '房间很脏。'],
  [
    'ช่วยเปิดแอร์หน่อย',
    'Could you turn on the air conditioning?|turn on the air con|turn on the aircon|turn on the ac|turn on the air conditioning',
    '请开一下空调。|开空调',
  ],
  [
    'ช่วยทำความสะอาดห้องหน่อย',
    'Can you clean my room?|please clean my room|can you clean the room|please clean the room',
    '请打扫一下房间。|可以打扫房间吗',
  ],
  [
    'ขอเปลี่ยนห้องได้ไหม',
    "Can I change rooms?|I'd like to change rooms.|can I have another room|I want another room|I want a different room",
    '可以换一个房间吗？|我想换房间|可以换房间吗',
  ],
  [
    'ลืมกุญแจไว้ในห้อง',
    'I forgot my key in the room.|I left my key in the room|my key is in the room|I locked myself out',
    '我把钥匙忘在房间里了。|钥匙在房间里',
  ],
  ['ขอกุญแจห้องหน่อย', 'My room key, please.|can I have my key|can I have the room key', '请给我房间钥匙。'],
  [
    'ห้องเบอร์{digits}',
    'My room number is {digits}.|room number {digits}|I am in room {digits}|room {digits}',
    '我的房间号是{digits}。|{digits}号房|我住{digits}房间|我住{digits}',
  ],
  [
    'ช่วยปลุกตอน{clock}หน่อย',
    'Could you wake me up at {clock}?|please wake me up at {clock}|can you wake me at {clock}',
    '请{clock}叫我起床。|请{clock}叫醒我|{clock}叫我起床',
  ],
  ['สระว่ายน้ำอยู่ชั้นไหน', 'Which floor is the swimming pool on?|what floor is the pool on', '游泳池在几楼？'],
  ['อยู่ชั้นไหน', 'Which floor?|which floor is it on|what floor', '在几楼？|几楼'],
  [
    'ในห้องมี{thing}ไหม',
    'Is there {thing} in the room?|does the room have {thing}|are there {thing} in the room',
    '房间里有{thing}吗？|房间有{thing}吗',
  ],
  [
    'ฝากกระเป๋าได้ไหม',
    'Can I leave my luggage here?|can I leave my bags here|can I leave my luggage|can we leave our bags here|can we leave our luggage here|can I leave my bag here',
    '可以寄存行李吗？|寄存行李|行李寄存',
  ],
  [
    'ขอ{thing}เพิ่มได้ไหม',
    'Can I have an extra {thing}?|can I have another {thing}|can I have one more {thing}|can we have an extra {thing}',
    '可以多给我一{measure}{thing}吗？|可以再给我一{measure}{thing}吗',
  ],
];
