/** Listens to a browser: what it plays, and which Thai text that was. */
import { createHash } from 'node:crypto';
import { basename } from 'node:path';

import type { BrowserContext, Page } from '@playwright/test';

export interface Sound {
  /** What the server was asked to say; of a recording its format, such as "WAV 16000 Hz, 1 channel". */
  text: string;
  state: 'playing' | 'stopped' | 'finished';
}

interface SoundEvent {
  id: string;
  state: Sound['state'];
  bytes: string;
}

const SPEECH = '/media/tts/';
const WAV_HEADER = 44;
/** In bytes: 15 seconds as they are recorded, a minute of speech. */
const LONG_SOUND = 500_000;

/** The list grows while the browser plays, also over reloads. */
export async function listenTo(context: BrowserContext): Promise<Sound[]> {
  const sounds: Sound[] = [];
  const byId = new Map<string, Sound>();
  const spoken: Promise<{ text: string; hash: string }>[] = [];
  const hashOf = (bytes: Buffer) => createHash('sha256').update(bytes).digest('hex');

  context.on('response', (response) => {
    const [, name] = response.url().split(SPEECH);
    if (!name || !response.ok()) return;
    const text = Buffer.from(basename(name, '.mp3'), 'base64url').toString();
    spoken.push(response.body().then((bytes) => ({ text, hash: hashOf(bytes) })));
  });

  async function nameOf(bytes: Buffer): Promise<string> {
    if (bytes.toString('latin1', 0, 4) === 'RIFF') {
      const channels = bytes.readUInt16LE(22);
      return `WAV ${bytes.readUInt32LE(24)} Hz, ${channels} channel${channels === 1 ? '' : 's'}`;
    }
    const answers = await Promise.allSettled(spoken);
    const hash = hashOf(bytes);
    const match = answers.find((answer) => answer.status === 'fulfilled' && answer.value.hash === hash);
    return match?.status === 'fulfilled' ? match.value.text : 'an unknown sound';
  }

  await context.exposeBinding('reportSound', async (_, { id, state, bytes }: SoundEvent) => {
    const known = byId.get(id);
    if (known) {
      known.state = state;
      return;
    }
    const sound: Sound = { text: '', state };
    byId.set(id, sound);
    sounds.push(sound);
    sound.text = await nameOf(Buffer.from(bytes, 'base64'));
  });
  await context.addInitScript(reportSounds);
  return sounds;
}

/** Repeats each sound for 15 seconds or longer: on a busy machine, who stops one may come after its end otherwise. */
export async function drawOutSounds(page: Page): Promise<void> {
  await page.route('**/media/**', async (route) => {
    const response = await route.fetch();
    const sound = await response.body();
    const repetitions = Math.ceil(LONG_SOUND / sound.length);
    const body = Buffer.concat([sound, ...Array<Buffer>(repetitions).fill(sound.subarray(WAV_HEADER))]);
    if (body.toString('latin1', 0, 4) === 'RIFF') {
      body.writeUInt32LE(body.length - 8, 4);
      body.writeUInt32LE(body.length - WAV_HEADER, WAV_HEADER - 4);
    }
    await route.fulfill({ response, body });
  });
}

/** Runs in the page. Its sounds come from blobs and its players aren't part of the document. */
function reportSounds() {
  const report = (globalThis as unknown as { reportSound: (event: SoundEvent) => Promise<void> }).reportSound;
  const blobs = new Map<string, Blob>();
  const createObjectURL = URL.createObjectURL.bind(URL);
  URL.createObjectURL = (blob: Blob) => {
    const url = createObjectURL(blob);
    blobs.set(url, blob);
    return url;
  };
  const play = HTMLMediaElement.prototype.play;
  HTMLMediaElement.prototype.play = async function () {
    const blob = blobs.get(this.src);
    await play.call(this);
    if (!blob) return;
    const id = `${performance.timeOrigin}-${performance.now()}`;
    const told = blob.arrayBuffer().then((buffer) => {
      const characters = [...new Uint8Array(buffer)].map((byte) => String.fromCharCode(byte));
      return report({ id, state: 'playing', bytes: btoa(characters.join('')) });
    });
    const over = new AbortController();
    const end = (state: Sound['state']) => {
      over.abort();
      void told.then(() => report({ id, state, bytes: '' }));
    };
    this.addEventListener('ended', () => end('finished'), { signal: over.signal });
    // A browser also pauses a sound that has come to its end.
    this.addEventListener('pause', () => this.ended || end('stopped'), { signal: over.signal });
  };
}
