// Sends what Tiko answered the way a model writes: piece by piece.
import { randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';

import type { UIMessageStreamWriter } from 'ai';

import type { ToolPart } from './messageParts';

const PIECE_PAUSE_MS = 40;
const SEGMENTS_A_PIECE = 4;

const segmenter = new Intl.Segmenter('th', { granularity: 'word' });

/** Whole words, so that no Thai letter appears before its vowel. */
function piecesOf(text: string): string[] {
  const segments = [...segmenter.segment(text)].map(({ segment }) => segment);
  return segments.flatMap((_, at) =>
    at % SEGMENTS_A_PIECE === 0 ? segments.slice(at, at + SEGMENTS_A_PIECE).join('') : [],
  );
}

/** What tests want to happen in replies to one learner. */
export interface ReplyWishes {
  pauseMs?: number;
  /** The name of a tool, such as "lookupVocab". */
  failingTool?: string;
  /** The line is lost in the middle of the text. */
  breaksOff?: boolean;
}

const wishes = new Map<string, ReplyWishes>();

export function wishReplies(userId: string, wished: ReplyWishes): void {
  wishes.set(userId, wished);
}

export const wishesOf = (userId: string): ReplyWishes => wishes.get(userId) ?? {};

export type ReplyPart = { type: 'text'; text: string } | ToolPart | FailedToolPart;

interface FailedToolPart extends Omit<ToolPart, 'state' | 'output'> {
  state: 'output-error';
}

export function withFailure(parts: ReplyPart[], { failingTool }: ReplyWishes): ReplyPart[] {
  return parts.map((part) =>
    part.type === `tool-${failingTool}` && 'input' in part
      ? { type: part.type, state: 'output-error', input: part.input }
      : part,
  );
}

export async function writeParts(
  writer: UIMessageStreamWriter,
  parts: ReplyPart[],
  { pauseMs = PIECE_PAUSE_MS }: ReplyWishes,
): Promise<void> {
  for (const part of parts) {
    const id = randomUUID();
    if ('text' in part) {
      writer.write({ type: 'text-start', id });
      for (const delta of piecesOf(part.text)) {
        writer.write({ type: 'text-delta', id, delta });
        await pause(pauseMs);
      }
      writer.write({ type: 'text-end', id });
      continue;
    }
    const toolName = part.type.slice('tool-'.length);
    writer.write({ type: 'tool-input-available', toolCallId: id, toolName, input: part.input });
    await pause(pauseMs);
    if (part.state === 'output-available') {
      writer.write({ type: 'tool-output-available', toolCallId: id, output: part.output });
    } else {
      writer.write({ type: 'tool-output-error', toolCallId: id, errorText: 'The tool failed' });
    }
  }
}

const PIECES_BEFORE_BREAK = 4;

/** The connection ends before the reply does. */
export function breakOff({ body, headers }: Response): Response {
  let pieces = 0;
  const broken = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, controller) {
      if (pieces++ < PIECES_BEFORE_BREAK) controller.enqueue(piece);
      else controller.error(new Error('A test broke this reply off'));
    },
  });
  return new Response(body!.pipeThrough(broken), { headers });
}
