// One message to Tiko, and the answer.
import { randomUUID } from 'node:crypto';

import { createUIMessageStream, createUIMessageStreamResponse } from 'ai';
import { type Context, Hono } from 'hono';

import type { ConversationMessage, ConversationMessagePart } from '../../src/features/tutor/types';
import en from '../../src/locales/en/conversation';
import zh from '../../src/locales/zh/conversation';
import { allowLargeBody } from '../bodySize';
import type { ServerContext } from '../context';
import { toHant } from '../dictionary/chineseScripts';
import { glossLanguage } from '../dictionary/glosses';
import { thaiOfGlobalId } from '../dictionary/guessedWords';
import { learnedWords } from '../learning/learnedWords';
import { requireAiConsent } from '../models/consent';
import { hearThai } from '../models/hearThai';
import { fileType } from '../privateFiles';
import { problem } from '../problem';
import { refusal, textFor } from '../refusal';
import { type Fields, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { hasVoice } from '../speech/recording';
import { askTiko, type Question } from './askTiko';
import { learnerTexts, lastTexts, MOST_MESSAGES, type StoredConversation } from './conversations';
import { messageParts } from './messageParts';
import { speakerOf } from './politeness';
import { isAboutQuiz } from './quiz';
import { sendFile, type StoredTutorFile } from './sentFiles';
import { breakOff, type ReplyPart, wishesOf, withFailure, writeParts } from './streamReply';
import { TEXTS } from './texts';
import type { TutorStyle } from './types';
import { readWordsToAsk } from './wordsToAsk';

const PATH = '/api/ai/conversation/chat';
const KIND = 'conversation';
const LONGEST_TEXT = 10_000;
const MOST_TEXTS = 20;
const LONGEST_DOCUMENT = 10_000;

/** The app sends them where nothing was typed. */
const STAND_INS = [en, zh].flatMap(({ chat }) => [chat.fileSelected, toHant(chat.fileSelected)]);

interface Sent {
  /** Empty when nothing was typed. */
  text: string;
  fileKey: string;
  recording: Buffer | null;
}

function readMessage(c: Context, fields: Fields): Sent {
  const typed = textOf(fields.userMessage);
  const fileKey = textOf(fields.fileKey);
  if (typeof fields.audioData === 'string') {
    const recording = Buffer.from(fields.audioData, 'base64');
    if (!fileType(recording, ['audio/wav'])) throw refusal(c, 400, TEXTS.noRecording);
    return { text: '', fileKey: '', recording };
  }
  if (typed.length > LONGEST_TEXT) throw refusal(c, 400, TEXTS.tooLong);
  const isPicture = textOf(fields.fileMediaType).startsWith('image/');
  const isStandIn = fileKey !== '' && (isPicture ? typed === 'image' : STAND_INS.includes(typed));
  const text = isStandIn ? '' : typed;
  if (!text && !fileKey) throw refusal(c, 400, TEXTS.nothingSaid);
  return { text, fileKey, recording: null };
}

const readStyle = (style: unknown): TutorStyle =>
  style === 'learning' || style === 'teaching' ? style : 'free';

/** The latest first. */
async function knownThai(context: ServerContext, userId: string): Promise<string[]> {
  const known = [...(await learnedWords(context, userId))].map(([id, { suspendedAt, meanings }]) => ({
    thai: thaiOfGlobalId(id),
    since: [suspendedAt ?? '', ...Object.values(meanings).map(({ learnedAt }) => learnedAt)].sort().at(-1)!,
  }));
  return known.sort((a, b) => b.since.localeCompare(a.since)).flatMap(({ thai }) => thai ?? []);
}

export function chatRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;
  // A minute of speech.
  allowLargeBody(PATH, 4);

  async function toMessage(
    c: Context,
    userId: string,
    conversationId: string,
    { text, fileKey, recording }: Sent,
  ): Promise<{ message: ConversationMessage; file: StoredTutorFile | null }> {
    const id = randomUUID();
    const parts: ConversationMessagePart[] = text ? [{ type: 'text', text }] : [];
    if (recording) {
      const document = { owner: userId, kind: KIND, id: conversationId } as const;
      const url = (await context.files.keep(document, recording, ['audio/wav']))!;
      parts.push({ type: 'file', mediaType: 'audio/wav', url });
      return { message: { id, role: 'user', parts, metadata: { isVoice: true, audioUrl: url } }, file: null };
    }
    if (!fileKey) return { message: { id, role: 'user', parts }, file: null };
    const file = await sendFile(context, userId, fileKey, conversationId);
    if (!file) throw refusal(c, 404, TEXTS.noFile);
    const { mediaType, fileName: filename, fileSize } = file;
    parts.push({ type: 'file', mediaType, url: `r2-key://${fileKey}`, filename });
    return { message: { id, role: 'user', parts, metadata: { fileSize } }, file };
  }

  async function attachmentOf(file: StoredTutorFile): Promise<Pick<Question, 'attachment' | 'picture'>> {
    const isPicture = file.mediaType.startsWith('image/');
    const isReadable = ['image/jpeg', 'image/webp', 'text/plain'].includes(file.mediaType);
    const bytes = isReadable ? (await context.files.read(file.path))?.bytes : undefined;
    if (isPicture) return { attachment: 'picture', picture: bytes };
    const text = new TextDecoder().decode(bytes?.subarray(0, 4 * LONGEST_DOCUMENT));
    return { attachment: { document: text.slice(0, LONGEST_DOCUMENT) } };
  }

  routes.post(PATH, async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const fields = await readFields(c);
    const sent = readMessage(c, fields);
    await context.files.requireRoom(user.id);
    const named = textOf(fields.conversationId);
    const conversationId = named || randomUUID();

    let kept: Awaited<ReturnType<typeof toMessage>> | null = null;
    const conversation = await documents.update(
      user.id,
      KIND,
      async (stored): Promise<StoredConversation | null> => {
        if (named && !stored) throw refusal(c, 404, TEXTS.noConversation, 'CONVERSATION_NOT_FOUND');
        const { messages, place } = stored ?? { messages: [], place: null };
        if (stored && messages.length >= MOST_MESSAGES) return stored;
        kept = await toMessage(c, user.id, conversationId, sent);
        return { messages: [...messages, kept.message], place };
      },
      conversationId,
    );
    c.header('X-Conversation-Id', conversationId);
    if (!conversation || !kept) {
      const text = textFor(c, TEXTS.full);
      return problem(c, 409, { title: text, error: text, code: 'CONVERSATION_FULL' });
    }
    const { message, file } = kept as Awaited<ReturnType<typeof toMessage>>;

    const locale = glossLanguage(fields.locale);
    const style = readStyle(fields.style);
    const known = fields.memoryEnabled === true ? await knownThai(context, user.id) : [];
    const wishes = wishesOf(user.id);
    const replyId = randomUUID();

    /** The whole answer is stored before any of it goes out: whoever leaves early finds it complete. */
    async function answer(heard: string | null): Promise<ReplyPart[]> {
      const texts = lastTexts(conversation!.messages, MOST_TEXTS);
      const question: Question = {
        locale,
        style,
        texts: heard ? [...texts.slice(0, -1), { role: 'user', text: heard }] : texts,
        place: conversation!.place,
        speaker: speakerOf(learnerTexts(conversation!.messages)),
        learnedWords: known,
        ...(file && (await attachmentOf(file))),
        ...(sent.recording && !heard && { attachment: 'recording' }),
      };
      // Without memory, Tiko looks at them only for somebody who asks for it.
      if (fields.memoryEnabled === true || isAboutQuiz(question))
        question.wordsToAsk = await readWordsToAsk(context, user.id, conversationId);
      const { place, translations, ...record } = await askTiko(context.config.models, question);
      const setting = { locale, style, learnedWords: known };
      const parts = withFailure(messageParts({ ...record, translations }, setting), wishes);
      const target = translations.map(({ thai, translation }) => ({ thai, target: translation }));
      const reply: ConversationMessage = {
        id: replyId,
        role: 'assistant',
        parts,
        ...(target.length > 0 && { metadata: { translations: target } }),
      };
      await documents.update(
        user.id,
        KIND,
        (stored) => {
          // It may have been deleted meanwhile.
          if (!stored) return null;
          const messages = stored.messages.map((said) =>
            heard && said.id === message.id
              ? { ...said, parts: [{ type: 'text' as const, text: heard }, ...said.parts] }
              : said,
          );
          return { messages: [...messages, reply], place };
        },
        conversationId,
      );
      return parts;
    }

    const stream = createUIMessageStream({
      async execute({ writer }) {
        writer.write({ type: 'start', messageId: replyId });
        let heard: string | null = null;
        if (sent.recording && hasVoice(sent.recording)) {
          heard = await hearThai(context.config.models, sent.recording, { anyLanguage: true });
          // Hearing and answering may take a minute together, after which the app would give up.
          writer.write({ type: 'start-step' });
        }
        await writeParts(writer, await answer(heard), wishes);
        writer.write({ type: 'finish' });
      },
      onError(error) {
        console.error(c.req.method, c.req.path, error);
        return textFor(c, ['Something went wrong on the server', '服务器出错了，请稍后重试']);
      },
    });
    const reply = createUIMessageStreamResponse({
      stream,
      headers: { 'X-Conversation-Id': conversationId },
    });
    return wishes.breaksOff ? breakOff(reply) : reply;
  });
  return routes;
}
