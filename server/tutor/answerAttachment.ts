// What Tiko says to pictures, recordings and documents, which only a language model could look at.
import { findWord } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { intoThai } from './intoThai';
import { chat, leadBack, type Now, skip, stay } from './play';
import { REMARKS } from './remarks';
import { REPLY_LINES } from './replyLines';
import type { TutorQuestion, TutorReply } from './types';

const MOST_WORDS_OF_DOCUMENT = 5;

export function answerAttachment(now: Now, attachment: NonNullable<TutorQuestion['attachment']>): TutorReply {
  const { talk, question, step } = now;
  if (attachment === 'recording') {
    talk.remark(step ? 'recording' : 'recordingAlone');
    talk.teach(talk.translated(step?.answers[0] ?? REPLY_LINES.hello[0]));
    return step ? skip(now) : chat(now);
  }
  if (attachment === 'picture') {
    talk.remark('picture');
    talk.teach(talk.translated(['นี่คือ … ครับ/ค่ะ', 'This is …', '这是……']));
    return stay(now);
  }
  const found = segmentThai(attachment.document).flatMap(({ text }) => findWord(text) ?? []);
  const telling = [...new Set(found)].filter(({ senses }) => ['n', 'v', 'adj'].includes(senses[0].pos));
  if (telling.length === 0) {
    talk.remark('emptyDocument');
    return stay(now);
  }
  talk.remark('document');
  const shown = telling.slice(0, MOST_WORDS_OF_DOCUMENT);
  for (const word of shown) talk.explain(talk.meant(word));
  return talk.finish(
    null,
    question.place,
    shown.map(({ thai }) => thai),
  );
}

/** What somebody says to "What's on it?" */
export function nameInPicture(now: Now): TutorReply | null {
  const { talk, question, heard } = now;
  const reply = question.texts.findLast(({ role }) => role === 'assistant')?.text ?? '';
  if (!REMARKS.picture.some((remark) => reply.includes(talk.core(remark)))) return null;
  const isChinese = heard.language === 'chinese';
  const thing = heard.plain.replace(
    /^(?:(?:it|this|that) is )?(?:my |an? |the )?|^(?:这|那)?(?:是|张|个|只|我的?)*/,
    '',
  );
  const said = intoThai(
    { ...heard, plain: isChinese ? `这是${thing}` : `this is ${thing}` },
    question.locale,
  );
  if (!said) return null;
  talk.remark('inThai');
  talk.teach(said);
  return leadBack(now);
}
