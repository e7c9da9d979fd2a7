import type { WordTopic } from './rows';

// One word a line, however long.
// prettier-ignore
export const phrases: WordTopic = {
  domain: 'greeting',
  rows: [
    ['sawatdi', 'ส=สะ วัส=หฺวัส ดี', 'interj', '你好', 'hello', 'สวัสดีครับ ผมชื่อต้น', '你好，我叫阿敦。', 'Hello, my name is Ton.'],
    ['khopkhun', 'ขอบ คุณ', 'v', '谢谢', 'thank you; thanks', 'ขอบคุณมากค่ะ', '非常感谢。', 'Thank you very much.'],
    ['khothot', 'ขอ โทษ', 'v', '对不起；劳驾', 'sorry; excuse me', 'ขอโทษครับ ห้องน้ำอยู่ไหน', '请问，洗手间在哪里？', 'Excuse me, where is the toilet?'],
    ['maipenrai', 'ไม่ เป็น ไร', 'interj', '没关系；不客气', 'never mind; you are welcome', 'ไม่เป็นไรค่ะ', '没关系。', 'Never mind.'],
    ['lakon', 'ลา ก่อน', 'interj', '再见', 'goodbye', 'ลาก่อนนะ แล้วเจอกัน', '再见，回头见。', 'Goodbye, see you later.'],
    ['sabaidi', 'ส=สะ บาย ดี', 'adj', '很好；安好', 'fine; well', 'คุณสบายดีไหม', '你好吗？', 'How are you?'],
    ['chokdi', 'โชค ดี', 'adj', '幸运；祝好运', 'lucky; good luck', 'โชคดีนะครับ', '祝你好运。', 'Good luck!'],
    ['yindi', 'ยิน ดี', 'adj', '高兴；乐意', 'glad; pleased', 'ยินดีที่ได้รู้จัก', '很高兴认识你。', 'Pleased to meet you.'],
    ['yinditonrap', 'ยิน ดี ต้อน รับ', 'interj', '欢迎', 'welcome', 'ยินดีต้อนรับสู่ประเทศไทย', '欢迎来到泰国。', 'Welcome to Thailand.'],
    ['choen', 'เชิญ', 'v', '请；邀请', 'please; to invite', 'เชิญทางนี้ค่ะ', '这边请。', 'This way, please.', { domain: 'polite' }],
    ['naenon', 'แน่ นอน', 'adv', '当然；一定', 'certainly', 'ฉันไปแน่นอน', '我一定去。', 'I will certainly go.', { domain: 'daily' }],
    ['chuaiduai', 'ช่วย ด้วย', 'interj', '救命', 'help!', 'ช่วยด้วย ไฟไหม้', '救命，着火了！', 'Help! Fire!', { domain: 'emergency' }],
    ['arunsawat', 'อ=อะ รุณ ส=สะ วัสดิ์=หฺวัส', 'interj', '早安；早上好', 'good morning', 'อรุณสวัสดิ์ครับ', '早安。', 'Good morning.'],
    ['ratrisawat', 'รา ตรี ส=สะ วัสดิ์=หฺวัส', 'interj', '晚安', 'good night', 'ราตรีสวัสดิ์ค่ะ', '晚安。', 'Good night.'],
    ['chekbin', 'เช็ก บิล=บิน', 'v', '结账', 'to ask for the bill', 'เช็กบิลด้วยครับ', '请结账。', 'The bill, please.', { domain: 'restaurant' }],
    ['karuna', 'ก=กะ รุ ณา', 'adv', '请', 'please', 'กรุณารอสักครู่', '请稍等片刻。', 'Please wait a moment.', { domain: 'polite' }],
  ],
};
