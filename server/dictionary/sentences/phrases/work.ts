import type { Line } from '../lines';

/** Among colleagues and with customers. */
export const work: Line[] = [
  ['รับทราบ', 'Noted.|well noted|message received', '收到。|收到了|好的收到|明白收到'],
  [
    'ขอบคุณมากนะ เหนื่อยแย่เลย',
    'Thank you for your hard work.|thanks for your hard work|thank you for all your hard work',
    '辛苦了。|辛苦啦|你辛苦了|您辛苦了|大家辛苦了|今天辛苦了',
  ],
  [
    'รบกวนด้วยนะ',
    'Sorry to trouble you.|sorry to bother you|sorry for the trouble',
    '麻烦你了。|麻烦您了|麻烦了|拜托了|拜托你了|拜托您了',
  ],
  ['ฝากเนื้อฝากตัวด้วยนะ', "I'm new here, please bear with me.", '请多关照。|请多多关照|多多关照|以后请多关照'],
  [
    'ยินดีที่ได้ร่วมงานกัน',
    "It's a pleasure to work with you.|a pleasure to work with you|pleasure working with you|pleasure doing business with you",
    '合作愉快。|很高兴和你合作|很高兴跟你合作|很高兴与你合作',
  ],
  ['ประชุมกี่โมง', 'What time is the meeting?|when is the meeting', '几点开会？|什么时候开会|会议几点开始'],
  [
    'พรุ่งนี้ประชุมกี่โมง',
    'What time is the meeting tomorrow?|when is the meeting tomorrow',
    '明天几点开会？|明天什么时候开会|明天的会几点开始',
  ],
  [
    'ขอเลื่อนประชุมได้ไหม',
    'Can we postpone the meeting?|can we move the meeting|can we reschedule the meeting',
    '会议可以改时间吗？|会议可以改期吗|会议可以推迟吗',
  ],
  [
    'ช่วยส่งไฟล์ให้หน่อย',
    'Please send me the file.|can you send me the file',
    '请把文件发给我。|把文件发给我|可以把文件发给我吗|文件发我一下',
  ],
  ['ส่งไฟล์ให้แล้ว', "I've sent you the file.", '文件发给你了。|文件已经发给你了|文件已经发了|文件发过去了'],
  ['เดี๋ยวส่งอีเมลให้นะ', "I'll send you an email.|I will email you", '我发邮件给你。|我给你发邮件'],
  ['ช่วยดูอีเมลหน่อย', 'Please check your email.', '请看一下邮件。|请查收邮件|请查看邮件'],
  [
    'เดี๋ยวจัดการให้',
    "I'll take care of it.|I will handle it|I will deal with it",
    '我马上处理。|马上处理|我来处理|我会处理|我尽快处理',
  ],
  [
    'ช่วยยืนยันอีกที',
    'Please confirm it once more.|please confirm|please confirm again|can you confirm',
    '请再确认一下。|请确认一下|请再确认一遍',
  ],
  ['เดี๋ยวโทรกลับนะ', "I'll call you back.|I will call back", '我给你回电话。|我晚点打给你|我等一下打给你'],
  ['เดี๋ยวตอบกลับนะ', "I'll get back to you.", '我晚点回复你。|晚点回复你|我稍后回复你|我晚点回你'],
  ['ขอโทษที่ตอบช้านะ', 'Sorry for the late reply.', '不好意思，回复晚了。|抱歉，回复晚了|抱歉这么晚才回复'],
  ['ขอคิดดูก่อนนะ', 'Let me think about it.', '让我考虑一下。|我考虑一下|我再想想|我再考虑一下'],
  ['ขอถามหัวหน้าก่อนนะ', 'Let me ask my boss first.', '我先问一下老板。|我问一下老板|我问一下领导|我先问问老板'],
  ['ขอดูก่อนนะ', 'Let me have a look.', '我看一下。|我先看一下'],
  ['หัวหน้าอยู่ไหม', 'Is the boss in?|is the manager in', '老板在吗？|经理在吗|你们老板在吗|领导在吗'],
  ['ฝากบอกเขาด้วยนะ', 'Please pass it on to him.', '请转告他。|请转告她|帮我转告他'],
  [
    'ติดต่อได้ตลอดนะ',
    'You can contact me at any time.|contact me any time',
    '有问题随时联系我。|随时联系我|有事随时找我',
  ],
  ['ขอลาหนึ่งวัน', "I'd like to take a day off.", '我想请一天假。|我想请假|我要请假|请一天假'],
  ['พรุ่งนี้ขอลานะ', "I'm taking tomorrow off.", '我明天请假。|明天我请假|明天请假'],
  ['วันนี้ทำโอที', "I'm working overtime today.", '我今天加班。|今天加班|今天要加班'],
  ['ไปกินข้าวเที่ยงกันไหม', 'Shall we go for lunch?', '一起去吃午饭吗？|去吃午饭吗|一起去吃午饭吧'],
  [
    'มื้อนี้เลี้ยงเอง',
    'This meal is on me.|it is on me|my treat',
    '这顿我请。|我请客|今天我请客|我请你吃饭|这顿我请客',
  ],
  [
    'ขอแอดวีแชตได้ไหม',
    'Can I add you on WeChat?|add me on wechat',
    '可以加微信吗？|加个微信|加微信|可以加你微信吗',
  ],
  ['นี่นามบัตร', 'This is my business card.|here is my card', '这是我的名片。'],
  ['เชิญดื่มชา', 'Please have some tea.', '请喝茶。'],
  ['บริษัทอยู่ที่ไหน', 'Where is your office?|where is your company', '你们公司在哪里？|贵公司在哪里|公司在哪里'],

  // Orders, prices and goods
  [
    'ขอใบเสนอราคาหน่อย',
    'Could I have a quotation?|send me a quotation',
    '请给我报价。|请报个价|给我报价|给我一份报价单',
  ],
  ['ลดได้อีกไหม', 'Could the price be any lower?', '价格可以再低一点吗？|可以再便宜一点吗|还能再低吗'],
  ['ขอใบกำกับภาษีด้วย', 'Could I have a tax invoice?', '请开发票。|我要发票|请给我发票|请开一张发票'],
  ['เซ็นสัญญาได้เมื่อไหร่', 'When can we sign the contract?', '合同什么时候能签？|什么时候能签合同|什么时候签合同'],
  ['เซ็นชื่อตรงนี้', 'Please sign here.|sign here', '请在这里签字。|在这里签字|在这里签名'],
  ['ส่งตัวอย่างเมื่อไหร่', 'When will you send the sample?', '样品什么时候寄？|什么时候寄样品'],
  ['ส่งของเมื่อไหร่', 'When will you ship it?|when will it be shipped', '什么时候发货？|几号发货|什么时候能发货'],
  ['ส่งของเร็วกว่านี้ได้ไหม', 'Could you ship it sooner?', '可以早点发货吗？|能不能早点发货'],
  ['ส่งของไปแล้ว', 'It has been shipped.', '货已经发了。|已经发货了|货发了'],
  ['ของมาถึงหรือยัง', 'Have the goods arrived?|has it arrived yet', '货到了吗？|货到了没有|货到了没'],
  ['โอนเงินแล้ว', 'I have transferred the money.', '钱已经转了。|已经转账了|钱转过去了|已经付款了'],
  ['จ่ายเงินหรือยัง', 'Have you paid yet?', '付款了吗？|钱付了吗|付钱了吗'],
  ['จำนวนไม่ถูก', 'The quantity is wrong.|wrong quantity', '数量不对。|数量错了'],
  ['คุณภาพมีปัญหา', 'There is a problem with the quality.', '质量有问题。|品质有问题'],

  // Where one is
  ['อยู่ไหนแล้ว', 'How far have you got?', '你到哪了？|你到哪里了|你们到哪了'],
  ['กำลังไป', "I'm on my way.", '我在路上。|我在路上了|我已经在路上了|我正在路上'],
  ['ใกล้ถึงแล้ว', "I'm nearly there.|I am almost there", '我快到了。|我马上到|我马上就到|我们快到了'],
  ['ถึงแล้ว', 'I have arrived.|I am here', '我到了。|我已经到了|我们到了|我们已经到了'],
  ['รถติดอยู่', "I'm stuck in traffic.", '路上堵车。|堵车了|路上塞车|塞车了'],
];
