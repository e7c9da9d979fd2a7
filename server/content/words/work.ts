import type { WordTopic } from './rows';

// One word a line, however long.
// prettier-ignore
export const work: WordTopic = {
  domain: 'work',
  rows: [
    ['ngoen', 'เงิน', 'n', '钱；银', 'money; silver', 'ฉันไม่มีเงินแล้ว', '我没钱了。', 'I have no money left.', { domain: 'money' }],
    ['bat', 'บาท', 'n', '泰铢', 'baht', 'กาแฟแก้วละห้าสิบบาท', '咖啡一杯五十泰铢。', 'Coffee is fifty baht a cup.', { domain: 'money' }],
    ['rakha', 'รา คา', 'n', '价格', 'price', 'ราคานี้แพงไป', '这个价格太贵了。', 'This price is too high.', { domain: 'shopping' }],
    ['lot', 'ลด', 'v', '降低；打折', 'to reduce', 'ลดหน่อยได้ไหม', '能便宜点吗？', 'Can you lower the price a bit?', { domain: 'shopping' }],
    ['ngan', 'งาน', 'n', '工作；活动', 'work; job; event', 'วันนี้งานเยอะมาก', '今天工作很多。', 'There is a lot of work today.', { cl: 'งาน;ชิ้น' }],
    ['kanban', 'การ บ้าน', 'n', '作业', 'homework', 'ทำการบ้านเสร็จหรือยัง', '作业做完了吗？', 'Have you finished your homework?', { domain: 'education' }],
    ['sop', 'สอบ', 'v', '考试', 'to take an exam', 'พรุ่งนี้เราสอบภาษาไทย', '明天我们考泰语。', 'We have a Thai exam tomorrow.', { domain: 'education' }],
    ['botrian', 'บท เรียน', 'n', '课文；课', 'lesson', 'บทเรียนนี้ไม่ยาก', '这一课不难。', 'This lesson is not hard.', { domain: 'education', cl: 'บท' }],
    ['bot', 'บท', 'n', '章；课', 'chapter; lesson', 'วันนี้เรียนบทที่สาม', '今天学第三课。', 'Today we study lesson three.', { domain: 'education', cl: 'บท' }],
    ['hongrian', 'ห้อง=ห็้อง เรียน', 'n', '教室', 'classroom', 'ห้องเรียนอยู่ชั้นสอง', '教室在二楼。', 'The classroom is on the second floor.', { domain: 'education', cl: 'ห้อง' }],
    ['khamtham', 'คำ ถาม', 'n', '问题（提问）', 'question', 'ใครมีคำถามไหม', '谁有问题吗？', 'Does anyone have a question?', { domain: 'education', cl: 'ข้อ' }],
    ['khamtop', 'คำ ตอบ', 'n', '答案', 'answer', 'ฉันไม่รู้คำตอบ', '我不知道答案。', 'I do not know the answer.', { domain: 'education', cl: 'ข้อ' }],
    ['kho-item', 'ข้อ', 'n', '条；题；关节', 'item; joint', 'ทำข้อนี้ก่อน', '先做这道题。', 'Do this one first.', { domain: 'education', also: [['classifier', '道；条', 'classifier for questions and rules']] }],
    ['prachum', 'ประ ชุม', 'v', '开会', 'to have a meeting', 'เราประชุมตอนบ่าย', '我们下午开会。', 'We have a meeting in the afternoon.', { domain: 'office' }],
    ['inthoenet', 'อิน เทอร์ เน็ต', 'n', '互联网', 'internet', 'อินเทอร์เน็ตที่นี่เร็วดี', '这里的网速很快。', 'The internet here is fast.', { domain: 'technology' }],
    ['panha', 'ปัญ หา', 'n', '问题；困难', 'problem', 'ไม่มีปัญหาครับ', '没问题。', 'No problem.', { domain: 'daily' }],
    ['hetphon', 'เหตุ=เหต ผล', 'n', '理由；道理', 'reason', 'เขามีเหตุผลของเขา', '他有他的理由。', 'He has his reasons.', { domain: 'cognition', cl: 'ข้อ' }],
    ['okat', 'โอ กาส', 'n', '机会', 'chance; opportunity', 'นี่เป็นโอกาสดี', '这是好机会。', 'This is a good chance.'],
    ['phaen', 'แผน', 'n', '计划', 'plan', 'คุณมีแผนอะไรวันหยุดนี้', '这个假期你有什么计划？', 'What are your plans for the holiday?', { cl: 'แผน' }],
    ['kotmai', 'กฎ หมาย', 'n', '法律', 'law', 'เขาเรียนกฎหมาย', '他学法律。', 'He studies law.', { domain: 'law', cl: 'ฉบับ' }],
    ['bat-card', 'บัตร=บัต', 'n', '卡；证件', 'card', 'จ่ายด้วยบัตรได้ไหม', '可以刷卡吗？', 'Can I pay by card?', { domain: 'finance', cl: 'ใบ' }],
    ['ngoensot', 'เงิน สด', 'n', '现金', 'cash', 'ร้านนี้รับเงินสดเท่านั้น', '这家店只收现金。', 'This shop takes cash only.', { domain: 'money' }],
    ['ngoenduean', 'เงิน เดือน', 'n', '工资', 'salary', 'เงินเดือนออกวันนี้', '今天发工资。', 'Today is payday.'],
    ['thurakit', 'ธุ ร=ระ กิจ', 'n', '生意；商业', 'business', 'ครอบครัวเขาทำธุรกิจ', '他家做生意。', 'His family runs a business.', { domain: 'business' }],
    ['kha-fee', 'ค่า', 'n', '费用；价值', 'cost; value', 'ค่าห้องเดือนละเท่าไร', '房租一个月多少钱？', 'How much is the rent per month?', { domain: 'money' }],
  ],
};
