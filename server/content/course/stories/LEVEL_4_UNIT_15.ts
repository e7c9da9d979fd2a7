import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  lesson,
  matching,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  speakOwnSentences,
  substitution,
  type Speaker,
} from '../compose';
import { askPolitely, politely, tom } from '../people';

const pharmacist: Speaker = { name: ['Pharmacist', '药剂师'], role: 'female' };

export default lesson(
  ['So much blood!', '好多血！'],
  [
    dialogue(['Tom rushes into the pharmacy', '汤姆冲进药店'], { tom, pharmacist }, [
      [
        'tom',
        'ช่วยด้วยครับ ผมมีแผล เลือดออกเยอะมาก',
        "Help! I've got a wound. I'm bleeding terribly.",
        '救命！我受伤了，流了好多血！',
      ],
      ['pharmacist', 'เจ็บไหมคะ', 'Does it hurt?', '疼吗？'],
      ['tom', 'ไม่เจ็บเลยครับ', 'Not at all.', '一点也不疼。'],
      ['pharmacist', 'เมื่อกี้กินอะไรมาคะ', 'What have you just been eating?', '你刚才吃什么了？'],
      ['tom', 'ไก่ทอดครับ', 'Fried chicken.', '炸鸡。'],
      ['pharmacist', 'นี่ซอสค่ะ', 'That is ketchup.', '这是番茄酱。'],
    ]),
    conceptChoice(['What does Tom need?', '汤姆需要什么？'], 'ทิชชู', ['พลาสเตอร์', 'ยาแก้ปวด']),
    sentenceCloze(
      ['มียาแก้ไอไหมครับ', 'Do you have something for a cough?', '有止咳药吗？'],
      'แก้',
      ['แผล', 'เม็ด'],
      {
        hint: ['ยาแก้ and what troubles you: medicine against it.', 'ยาแก้ 后面加上症状，就是治它的药。'],
      },
    ),
    reading(
      ['What the pharmacist writes on the bag of painkillers', '药剂师在止痛药袋上写的话'],
      [
        'ยาแก้ปวด\nกินครั้งละหนึ่งเม็ด หลังอาหาร เช้า กลางวัน เย็น\nห้ามกินกับเบียร์\nกินแล้วอาจจะง่วง อย่าขับรถ\nถ้าเวียนหัวหรืออาเจียน ให้หยุดกินแล้วไปหาหมอ\nถ้าหายปวดแล้ว ไม่ต้องกินต่อค่ะ',
        "Painkillers.\nTake one tablet at a time after meals: morning, noon and evening.\nNever take them with beer.\nThey may make you sleepy, so don't drive.\nIf you feel dizzy or vomit, stop taking them and see a doctor.\nOnce the pain has gone, you needn't go on.",
        '止痛药。\n每次一片，早、中、晚饭后服用。\n不可与啤酒同服。\n服药后可能犯困，请勿开车。\n如果头晕或呕吐，请停药就医。\n不疼了就不用再吃。',
      ],
      [
        conceptChoice(
          ['How many tablets is that a day?', '一天吃几片？'],
          ['Three', '三片'],
          [
            ['One', '一片'],
            ['Six', '六片'],
          ],
        ),
        conceptChoice(
          ['You have taken one and feel dizzy. What do you do?', '你吃了一片，觉得头晕。怎么办？'],
          ['Stop, and see a doctor', '停药，去看医生'],
          [
            ['Take one more', '再吃一片'],
            ['Eat something first', '先吃点东西'],
          ],
        ),
        conceptChoice(
          ['How do you get home after taking one?', '吃完药，你怎么回家？'],
          ['By bus', '坐公交车'],
          [
            ['By car, at the wheel', '自己开车'],
            ['By car, after a beer', '喝杯啤酒再开车'],
          ],
        ),
      ],
    ),
    dialogueReply(
      ['แพ้ยาอะไรไหมคะ', 'Are you allergic to any medicine?', '对什么药过敏吗？'],
      'female',
      ['ไม่แพ้ค่ะ กินได้ทุกอย่าง', "No, I'm not. I can take anything.", '不过敏，什么药都能吃。'],
      [
        ['ไม่กินค่ะ อิ่มแล้ว', "No, thanks. I'm full.", '不吃了，我饱了。'],
        ['แพ้ค่ะ วันนี้แพ้สองครั้ง', "Yes, I've lost twice today.", '输了，今天输了两次。'],
      ],
      {
        ask: [
          'Pla wants something for her headache. Medicine never did her any harm. What does she answer?',
          '小鱼来买头疼药。她吃药从来没出过问题。她怎么回答？',
        ],
      },
    ),
    matching(['พลาสเตอร์', 'หน้ากาก', 'ครีมกันแดด', 'ยากันยุง', 'ผ้าอนามัย']),
    sentenceToMeaning(
      [
        'ยุงกินเลือดผมทั้งคืน มียากันยุงไหมครับ',
        'The mosquitoes drank my blood all night. Do you have any mosquito repellent?',
        '蚊子喝了我一晚上的血。有驱蚊水吗？',
      ],
      [
        [
          'I was up all night hunting mosquitoes. Do you have a painkiller?',
          '我打了一晚上的蚊子。有止痛药吗？',
        ],
        ["I'm afraid of blood and mosquitoes. Do you have a plaster?", '我怕血，也怕蚊子。有创可贴吗？'],
      ],
      { ask: ['The next customer is Gai, and he looks tired', '下一位顾客是阿盖，一脸疲惫'] },
    ),
    assembleThai(
      ['มียาแก้เวียนหัวไหมคะ', 'Do you have something for dizziness?', '有治头晕的药吗？'],
      ['อาเจียน'],
      {
        hint: [
          'มี … ไหม goes around the medicine: ยาแก้ and the trouble.',
          'มี……ไหม 中间放药名：ยาแก้ 加上症状。',
        ],
      },
    ),
    substitution(
      'cure',
      ['You feel awful, and the pharmacy is still open.', '你很不舒服，幸好药店还开着。'],
      [
        ['มียาแก้', 'do you have something for', '有没有治'],
        {
          slot: 'trouble',
          ask: ['What troubles you?', '你哪里不舒服？'],
          tiles: [
            ['ปวดหัว', 'a headache', '头疼'],
            ['ไอ', 'a cough', '咳嗽'],
            ['เจ็บคอ', 'a sore throat', '嗓子疼'],
            ['ท้องเสีย', 'an upset stomach', '拉肚子'],
          ],
        },
        ['ไหม', 'makes it a question', '的药'],
        askPolitely,
      ],
    ),
    substitution(
      'also',
      ['And while you are there …', '既然来了，就顺便……'],
      [
        ['ขอ', "I'd like", '请给我'],
        {
          slot: 'thing',
          ask: ['What else do you need?', '还需要什么？'],
          tiles: [
            ['พลาสเตอร์', 'some plasters', '创可贴'],
            ['ครีมกันแดด', 'some sunscreen', '防晒霜'],
            ['ยากันยุง', 'some mosquito repellent', '驱蚊水'],
            ['หน้ากาก', 'a mask', '口罩'],
          ],
        },
        ['ด้วย', 'too', '也要'],
        politely,
      ],
    ),
    speakOwnSentences([{ trainerId: 'cure' }, { trainerId: 'also' }], {
      ask: ['Say both, as ill as you can', '装出最难受的样子，两句都说出来'],
    }),
    conceptChoice(
      [
        'A week later Tom is back with a red finger. What does he want to make clear?',
        '一周后，汤姆又来了，手指红红的。他要说清楚什么？',
      ],
      ['This time it is real', '这次是真的'],
      [
        ["He hasn't been bleeding", '他没有流血'],
        ['He would like some ketchup', '他想要点番茄酱'],
      ],
      ['วันนี้เลือดจริงๆ ครับ ไม่ใช่ซอส', "Today it's real blood. It isn't ketchup.", '今天真的是血，不是番茄酱。'],
    ),
  ],
);
