import { type Microphone, recorderError } from './types';

/** Runs on the browser's audio thread. Hands the sound over in pieces, and the rest when asked to flush. */
const TAP_SOURCE = `
  registerProcessor('microphone-tap', class extends AudioWorkletProcessor {
    piece = new Float32Array(2048);
    length = 0;
    constructor() {
      super();
      this.port.onmessage = () => {
        this.handOver();
        this.port.postMessage(null);
      };
    }
    handOver() {
      if (this.length > 0) this.port.postMessage(this.piece.slice(0, this.length));
      this.length = 0;
    }
    process([[samples]]) {
      if (!samples) return true;
      if (this.length + samples.length > this.piece.length) this.handOver();
      this.piece.set(samples, this.length);
      this.length += samples.length;
      return true;
    }
  });
`;
const FLUSH_LIMIT_MS = 200;

interface OpenMicrophone {
  context: AudioContext;
  input: MediaStream;
  source: MediaStreamAudioSourceNode;
  tap: AudioWorkletNode;
  /** Resolves when the tap has handed over its last piece. */
  flushed: Promise<void>;
}

let engine: Promise<AudioContext> | null = null;
let open: OpenMicrophone | null = null;

async function createEngine(): Promise<AudioContext> {
  const context = new AudioContext();
  const address = URL.createObjectURL(new Blob([TAP_SOURCE], { type: 'text/javascript' }));
  try {
    await context.audioWorklet.addModule(address);
    return context;
  } finally {
    URL.revokeObjectURL(address);
  }
}

function readyEngine(): Promise<AudioContext> {
  engine ??= createEngine().catch((error: unknown) => {
    engine = null;
    throw error;
  });
  return engine;
}

/** Browsers offer a microphone only to pages served securely. */
async function listen(): Promise<MediaStream> {
  if (!navigator.mediaDevices?.getUserMedia) {
    throw recorderError('ERR_UNAVAILABLE', 'This browser offers no microphone to this page');
  }
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
  } catch (error) {
    const { name, message } = error as DOMException;
    const isRefused = name === 'NotAllowedError' || name === 'SecurityError';
    throw recorderError(isRefused ? 'PERMISSION_DENIED' : 'ERR_UNAVAILABLE', message);
  }
}

function silence(input: MediaStream): void {
  for (const device of input.getTracks()) device.stop();
}

/** "prompt" also where the browser doesn't say. */
async function permissionState(): Promise<PermissionState> {
  try {
    return (await navigator.permissions.query({ name: 'microphone' as PermissionName })).state;
  } catch {
    return 'prompt';
  }
}

export const microphone: Microphone = {
  async requestPermission() {
    const state = await permissionState();
    if (state !== 'prompt' && navigator.mediaDevices) {
      return { granted: state === 'granted', canAskAgain: state === 'granted' };
    }
    try {
      silence(await listen());
      return { granted: true, canAskAgain: true };
    } catch (error) {
      if ((error as { code?: string }).code !== 'PERMISSION_DENIED') throw error;
      return { granted: false, canAskAgain: (await permissionState()) !== 'denied' };
    }
  },

  // The microphone itself stays off: browsers show a mark at the page as long as it is on.
  async prepare() {
    await readyEngine();
  },

  async open(onSamples) {
    const input = await listen();
    try {
      const context = await readyEngine();
      void context.resume(); // never settles before the first tap on the page
      const source = context.createMediaStreamSource(input);
      const tap = new AudioWorkletNode(context, 'microphone-tap');
      const flushed = new Promise<void>((resolve) => {
        tap.port.onmessage = ({ data }) => (data ? onSamples(data, context.sampleRate) : resolve());
      });
      // The tap gives out silence, but a browser only runs what leads to the speakers.
      source.connect(tap).connect(context.destination);
      open = { context, input, source, tap, flushed };
    } catch (error) {
      silence(input);
      throw error;
    }
  },

  async close() {
    if (!open) return;
    const { context, input, source, tap, flushed } = open;
    open = null;
    tap.port.postMessage(null);
    await Promise.race([flushed, new Promise((resolve) => setTimeout(resolve, FLUSH_LIMIT_MS))]);
    silence(input);
    source.disconnect();
    tap.disconnect();
    await context.suspend();
  },
};
