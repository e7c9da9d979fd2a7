// Thai words that tell who speaks, how politely, and whether somebody asks. Some of them mean other things as well.

/** Words that only make it polite. Letters alone don't tell: พระเจ้า ends in one. */
export const POLITE_ENDINGS = 'ครับผม ครับ ค่ะ คะ จ้ะ จ๊ะ จ้า จ๋า'.split(' ');

/** ครับ and ค่ะ in the many ways in which people write them in Latin letters. */
export const POLITE_IN_LATIN = 'kh?r?[au]+[pb]|kh?a+h?';

/** Men's "I" is hair, too: ผมยาว tells of long hair, ผมของเธอ of hers, and ตัดผม of a haircut. */
export const MENS_I = '(?<!ทรง|เส้น|ตัด|สระ|เป่า|เล็ม|เสย|นวด|กระ)ผม(?!ร่วง|ยาว|สั้น|หงอก|หยิก|ของ)';

/** ไหม้ burns, and what stands behind "Really?" is a statement. */
const ASKS_WHETHER = new RegExp(`ไหม(?!้)|มั้ย|หรือยัง|หรือเปล่า|(?:เหรอ|ล่ะ)(?:${POLITE_ENDINGS.join('|')})?\\s*$`);
/** เกี่ยว is "about". */
const ASKS_WHAT = /อะไร|ไหน|ใคร|(?<!เ)กี่|เท่าไ|เมื่อไ|ยังไง|อย่างไร|ทำไม/;
/** ไม่มีอะไร states that there is nothing, อะไรก็ได้ that anything will do. เก็บ has no ก็ in it. */
const STATES = /ไม่.*(?:อะไร|ไหน|ใคร|เท่าไ|กี่)|(?<!เ)ก็|รู้ว่า|คิดว่า/;
/** หิวไหม ก็ไม่เชิง */
const ANSWERS_ITSELF = /\sก็/;

export const hasQuestionWord = (thai: string): boolean => ASKS_WHETHER.test(thai) || ASKS_WHAT.test(thai);

export const asksInThai = (thai: string): boolean =>
  (ASKS_WHETHER.test(thai) && !ANSWERS_ITSELF.test(thai)) || (ASKS_WHAT.test(thai) && !STATES.test(thai));
