// Scores for what learners say. Without a model that hears, whoever speaks for about as long as the word takes is taken to
// have said it, and the same recording gets the same score each time.
import { Hono } from 'hono';

import { allowLargeBody } from '../bodySize';
import type { ServerContext } from '../context';
import { inTurn } from '../inTurn';
import { requireAiConsent } from '../models/consent';
import { hearThai } from '../models/hearThai';
import { NO_RECORDING, refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { compareSpoken } from '../speech/compareSpoken';
import { hasVoice, recordingMs } from '../speech/recording';
import { longSpeechMs } from '../speech/speak';
import { MAX_TEXT_LENGTH } from '../speech/speechRoutes';

const PATH = '/api/course/evaluate';
const PASS_SCORE = 60;
const LONGEST_PAUSES_MS = 3000;

const TIPS = {
  short: { en: 'Say all of it, no faster than the original.', zh: '完整地说出来，别比原声快。' },
  tone: { en: 'The sounds are right. Listen to the tones once more.', zh: '发音对了，再听一遍声调。' },
  long: { en: 'Say only this, and let go when you have finished.', zh: '只说这一句，说完就松手。' },
  fits: {
    en: 'The length is right, and the score goes by that alone. Listen once more: did you sound like that?',
    zh: '长短合适，分数也只看长短。再听一遍原声：你说得像吗？',
  },
};

/** The nearer the two lengths, the higher. */
function scoreLength(spokenMs: number, originalMs: number) {
  const likeness = Math.min(spokenMs, originalMs) / Math.max(spokenMs, originalMs);
  if (spokenMs < originalMs / 2) return { score: Math.round(PASS_SCORE * likeness), tip: TIPS.short };
  if (spokenMs > originalMs + LONGEST_PAUSES_MS) {
    return { score: Math.floor(PASS_SCORE * likeness), tip: TIPS.long };
  }
  return { score: Math.round(PASS_SCORE + (100 - PASS_SCORE) * likeness), tip: TIPS.fits };
}

function scoreWords(heard: string, target: string) {
  const { score, onlyTones } = compareSpoken(heard, target);
  return { score, tip: onlyTones ? TIPS.tone : null };
}

export function evaluateRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  allowLargeBody(PATH, 10);

  routes.post(PATH, async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const { audioData, targetText, locale } = await readFields(c);
    const target = textOf(targetText);
    if (!target || target.length > MAX_TEXT_LENGTH) {
      throw refusal(c, 400, ['There is nothing to say, or too much', '要说的内容为空或太长']);
    }
    const recording = Buffer.from(textOf(audioData), 'base64');
    const spokenMs = recordingMs(recording);
    if (spokenMs === null) throw refusal(c, 400, NO_RECORDING);
    if (!hasVoice(recording)) return c.json({ score: 0, scoreBasis: null, recognizedText: '' });

    const heard = await hearThai(context.config.models, recording);
    const originalMs = () => inTurn(`length ${user.id}`, () => longSpeechMs(target));
    const { score, tip } =
      heard === null ? scoreLength(spokenMs, await originalMs()) : scoreWords(heard, target);
    return c.json({
      score,
      scoreBasis: null,
      // Without a model nothing was recognised: the target in its place would praise whatever was said.
      recognizedText: (score === 100 && heard ? target : heard) ?? '',
      ...(tip && { pronunciationTip: locale === 'en' ? tip.en : tip.zh }),
    });
  });
  return routes;
}
