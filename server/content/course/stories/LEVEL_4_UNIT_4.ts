import {
  assembleAudio,
  conceptChoice,
  dialogue,
  dialogueReply,
  dialogueTrainer,
  lesson,
  matching,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speakOwnSentences,
} from '../compose';
import { askPolitely, auntie, khao, politely, tom } from '../people';

export default lesson(
  ['Two zeros too many', '多了两个零'],
  [
    dialogue(["Tom pays at Auntie's stall", '汤姆在大妈的摊子上付钱'], { auntie, tom }, [
      ['auntie', 'ห้าสิบบาทค่ะ สแกนได้นะคะ', 'Fifty baht. You can scan.', '五十泰铢，可以扫码。'],
      ['tom', 'โอนเงินแล้วครับ', "I've transferred it.", '转过去了。'],
      ['auntie', 'คุณโอนเงินมาห้าพันบาทนะคะ', "You've sent 5,000 baht!", '你转了五千泰铢！'],
      ['tom', 'ขอเงินทอนด้วยครับ', 'Then may I have some change?', '那麻烦找钱。'],
    ]),
    conceptChoice(
      ['How much does Auntie owe him?', '大妈该找他多少？'],
      ['Nearly five thousand baht', '将近五千泰铢'],
      [
        ['Fifty baht', '五十泰铢'],
        ['Nearly five hundred baht', '将近五百泰铢'],
      ],
    ),
    conceptChoice(
      ['Auntie looks into her purse. Why must Tom wait for his change?', '大妈翻了翻钱包。汤姆为什么要等？'],
      ["She doesn't have enough cash", '她的现金不够'],
      [
        ['The bank is closed', '银行关门了'],
        ["She can't find her phone", '她找不到手机'],
      ],
      [
        'ป้าไม่มีเงินสดเยอะขนาดนั้นค่ะ เดี๋ยวไปเอทีเอ็ม',
        "I don't have that much cash. I'll just go to the cash machine.",
        '我没有那么多现金，我去趟取款机。',
      ],
      { hint: ['เยอะขนาดนั้น: as much as that.', 'เยอะขนาดนั้น：那么多。'] },
    ),
    sentenceCloze(['แลกเงินที่นี่ได้ไหมครับ', 'Can I change money here?', '这里可以换钱吗？'], 'แลกเงิน', [
      'เงินทอน',
      'ใบเสร็จ',
    ]),
    reading(
      ["A sign in Khao's café", '小米咖啡馆里的牌子'],
      [
        'ร้านนี้ไม่รับบัตรเครดิตค่ะ\nจ่ายเงินสดหรือสแกนได้\nถ้าไม่มีเงินสด เอทีเอ็มอยู่หน้าธนาคาร เดินไปห้านาที\nถ้าลืมกระเป๋าเงินไว้ที่บ้าน ช่วยล้างแก้วได้นะคะ แก้วละห้าบาท',
        "We don't take credit cards.\nYou can pay in cash or scan.\nIf you have no cash, there's a cash machine in front of the bank, five minutes on foot.\nIf you have left your wallet at home, you can wash cups for us: five baht a cup.",
        '本店不收信用卡。\n可以付现金或扫码。\n没有现金的话，银行门口有取款机，走路五分钟。\n钱包忘在家里的话，可以帮忙洗杯子，一个五泰铢。',
      ],
      [
        conceptChoice(['What is no use here?', '在这里什么用不上？'], 'บัตรเครดิต', ['เงินสด', 'มือถือ']),
        conceptChoice(
          [
            'A coffee is fifty baht, and your pockets are empty. How many cups do you wash?',
            '一杯咖啡五十泰铢，你却身无分文。要洗几个杯子？',
          ],
          ['Ten', '十个'],
          [
            ['Five', '五个'],
            ['Fifty', '五十个'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['จ่ายเงินสดหรือสแกนคะ', 'Cash, or will you scan?', '付现金还是扫码？'],
      'female',
      ['เงินสดค่ะ มีเงินทอนไหมคะ', 'Cash. Do you have change?', '现金。找得开吗？'],
      [
        ['สแกนค่ะ ขอใบเสร็จด้วยค่ะ', "I'll scan. And a receipt, please.", '扫码，麻烦给我收据。'],
        ['บัตรเครดิตค่ะ ไม่มีเงินสด', 'By credit card. I have no cash.', '刷信用卡，我没有现金。'],
      ],
      {
        ask: [
          'Lin has nothing but a thousand-baht note. What does she say?',
          '小林身上只有一张一千泰铢的钞票。她怎么说？',
        ],
      },
    ),
    assembleAudio(['ถอนเงินได้ที่ไหนครับ', 'Where can I withdraw money?', '哪里可以取钱？'], ['โอนเงิน']),
    matching(['เงินสด', 'เงินทอน', 'ใบเสร็จ', 'กระเป๋าเงิน', 'ธนาคาร']),
    dialogueTrainer(
      'pay',
      ["You have had two coffees at Khao's.", '你在小米的咖啡馆喝了两杯咖啡。'],
      ['Pay, and count the zeros.', '付钱吧，数清楚有几个零。'],
      khao,
      [
        {
          says: ['ทั้งหมดร้อยบาทค่ะ', "That's a hundred baht altogether.", '一共一百泰铢。'],
          reply: [
            {
              slot: 'how',
              ask: ['How would you like to pay?', '你想怎么付？'],
              tiles: [
                ['จ่ายเงินสด', 'pay in cash', '付现金'],
                ['สแกน', 'scan', '扫码'],
                ['โอนเงิน', 'transfer it', '转账'],
              ],
            },
            ['ได้ไหม', 'may I?', '可以吗'],
            askPolitely,
          ],
          meaning: ['May I {how}?', '可以{how}吗？'],
          ack: ['ได้ค่ะ', 'Of course.', '可以。'],
        },
        {
          says: ['เอาใบเสร็จไหมคะ', 'Would you like a receipt?', '要收据吗？'],
          reply: [
            {
              slot: 'receipt',
              ask: ['Do you need one?', '你需要吗？'],
              tiles: [
                ['เอา', 'Yes, please', '要'],
                ['ไม่เอา', 'No, thank you', '不要'],
              ],
            },
            politely,
          ],
          meaning: ['{receipt}.', '{receipt}。'],
          ack: ['ขอบคุณค่ะ', 'Thank you.', '谢谢。'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'pay-1' }, { trainerId: 'pay-2' }], {
      ask: ['At the till: say both', '在收银台前，两句都说出来'],
    }),
    sentenceToMeaning(
      [
        'วันนี้ผมจ่ายเงินสดครับ แต่ลืมกระเป๋าเงินไว้ที่บ้าน',
        "I'm paying in cash today. But I've left my wallet at home.",
        '今天我付现金，可是钱包忘在家里了。',
      ],
      [
        ["I'm not paying in cash today. My wallet is full of cards.", '今天我不付现金，钱包里全是卡。'],
        ['I paid in cash today. Now my wallet is empty.', '今天我付了现金，现在钱包空了。'],
      ],
      {
        ask: [
          "Next day Tom drinks a coffee at Khao's and wants to do it right",
          '第二天，汤姆在小米那儿喝完咖啡，决定这回不出错',
        ],
      },
    ),
    conceptChoice(
      ['Khao smiles and points at the sign. What does Tom say?', '小米笑着指了指牌子。汤姆说什么？'],
      ['Where are the cups?', '杯子在哪里？'],
      [
        ['Where is the bank?', '银行在哪里？'],
        ['Where is my change?', '我的零钱呢？'],
      ],
      [
        'ไม่มีตังค์เลยครับ แก้วอยู่ที่ไหน',
        "I haven't got any money. Where are the cups?",
        '我一分钱也没有。杯子在哪里？',
      ],
      { hint: ['ตังค์ is what people say for "money".', '口语里，“钱”就叫 ตังค์。'] },
    ),
  ],
);
