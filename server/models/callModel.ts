import { whoAsks } from '../session';
import type { NamedModel } from './modelSettings';

/** Who waited for a model in vain isn't made to wait again at once, and after a few of them nobody is. */
const REST_MS = 60_000;
const FEW = 3;
/** Of one model for one learner: its owner may pay for each. */
const MOST_CALLS_A_DAY = 2000;

/** No answer and no sound comes near it. */
const MOST_BYTES = 20 * 1024 * 1024;

/** By model, until when each of those rests from it. */
const rests = new Map<string, Map<string, number>>();
/** Of the day that they are counted for. */
const calls = { day: '', counts: new Map<string, number>() };

function isResting(model: string, asker: string): boolean {
  const waited = rests.get(model);
  for (const [id, until] of waited ?? []) if (until <= Date.now()) waited!.delete(id);
  return waited !== undefined && (waited.has(asker) || waited.size >= FEW);
}

function hasCallsLeft(model: NamedModel, asker: string): boolean {
  const day = new Date().toDateString();
  if (day !== calls.day) Object.assign(calls, { day, counts: new Map() });
  const key = JSON.stringify([model.url, model.name, asker]);
  const count = (calls.counts.get(key) ?? 0) + 1;
  calls.counts.set(key, count);
  if (count === MOST_CALLS_A_DAY + 1) {
    console.warn(`The model ${model.name} has answered somebody ${MOST_CALLS_A_DAY} times: no more today`);
  }
  return count <= MOST_CALLS_A_DAY;
}

/** An answer that doesn't end would take all memory, and the server with it. */
function withoutExcess({ body }: Response): Response {
  let bytes = 0;
  const counted = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(piece, controller) {
      bytes += piece.length;
      if (bytes > MOST_BYTES) throw new RangeError('The answer is too long');
      controller.enqueue(piece);
    },
  });
  return new Response(body?.pipeThrough(counted));
}

/** What `read` makes of the answer; null when there is no such model, when it fails, and when `read` finds nothing. */
export async function callModel<T>(
  model: NamedModel | null,
  path: string,
  body: object,
  timeLimitMs: number,
  read: (reply: Response) => Promise<T | null>,
): Promise<T | null> {
  if (!model) return null;
  const address = model.url + model.name;
  const asker = whoAsks();
  if (isResting(address, asker) || !hasCallsLeft(model, asker)) return null;
  let reason = 'no usable answer';
  try {
    const isForm = body instanceof FormData;
    const reply = await fetch(model.url + path, {
      method: 'POST',
      headers: {
        ...(model.key && { Authorization: `Bearer ${model.key}` }),
        ...(!isForm && { 'Content-Type': 'application/json' }),
      },
      body: isForm ? body : JSON.stringify(body),
      signal: AbortSignal.timeout(timeLimitMs),
    });
    const answer = reply.ok ? await read(withoutExcess(reply)) : null;
    if (answer !== null) return answer;
    if (!reply.ok) reason = `HTTP ${reply.status}`;
  } catch (error) {
    // Its message stays out: some servers repeat the key in it.
    const { name, cause } = error as Error & { cause?: { code?: string } };
    reason = cause?.code ?? name;
    if (/time(d)?out/i.test(reason)) {
      rests.set(address, (rests.get(address) ?? new Map()).set(asker, Date.now() + REST_MS));
    }
  }
  console.warn(`The model ${model.name} was of no help (${reason}): the built-in rules answered`);
  return null;
}
