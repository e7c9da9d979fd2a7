import type { NamedModel } from './modelSettings';

/** A server that was waited for in vain isn't asked again at once, or every sound and every page would wait for it. */
const REST_MS = 60_000;

const restsUntil = new Map<string, number>();

/** What `read` makes of the answer; null when there is no such model, when it fails, and when `read` finds nothing. */
export async function callModel<T>(
  model: NamedModel | null,
  path: string,
  body: object,
  timeLimitMs: number,
  read: (reply: Response) => Promise<T | null>,
): Promise<T | null> {
  if (!model) return null;
  const rest = model.url + model.name;
  if (Date.now() < (restsUntil.get(rest) ?? 0)) return null;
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
    const answer = reply.ok ? await read(reply) : null;
    if (answer !== null) return answer;
    if (!reply.ok) reason = `HTTP ${reply.status}`;
  } catch (error) {
    // Its message stays out: some servers repeat the key in it.
    const { name, cause } = error as Error & { cause?: { code?: string } };
    reason = cause?.code ?? name;
    if (/time(d)?out/i.test(reason)) restsUntil.set(rest, Date.now() + REST_MS);
  }
  console.warn(`The model ${model.name} was of no help (${reason}): the built-in rules answered`);
  return null;
}
