/** What the app was doing last, kept on the device: the next start tells from it whether this run ended in order. */
import { keyValueStore } from '@/platform/keyValueStore';

const KEY = 'perf:heartbeat';

const STATES = ['active', 'background', 'reload'] as const;
export type HeartbeatState = (typeof STATES)[number];

export interface Heartbeat {
  state: HeartbeatState;
  route: string | null;
  /** ms since the epoch */
  ts: number;
  build: string;
  /** When this process began to measure, in ms since the epoch */
  sessionStart: number;
  fatalJs: boolean;
  longtaskCount: number;
  jsHeapMb: number | null;
}

export function readStoredHeartbeat(): Promise<string | null> {
  return keyValueStore.getItem(KEY);
}

export function storeHeartbeat(heartbeat: Heartbeat): Promise<void> {
  return keyValueStore.setItem(KEY, JSON.stringify(heartbeat));
}

/** Fails with the parser's message, or with "unexpected shape". */
export function parseHeartbeat(text: string): Heartbeat {
  const value: unknown = JSON.parse(text);
  if (!isHeartbeat(value)) throw new Error('unexpected shape');
  return value;
}

function isHeartbeat(value: unknown): value is Heartbeat {
  if (typeof value !== 'object' || value === null) return false;
  const heartbeat = value as Record<keyof Heartbeat, unknown>;
  return (
    STATES.some((state) => state === heartbeat.state) &&
    (heartbeat.route === null || typeof heartbeat.route === 'string') &&
    typeof heartbeat.ts === 'number' &&
    typeof heartbeat.build === 'string' &&
    typeof heartbeat.sessionStart === 'number' &&
    typeof heartbeat.fatalJs === 'boolean' &&
    typeof heartbeat.longtaskCount === 'number' &&
    (heartbeat.jsHeapMb === null || typeof heartbeat.jsHeapMb === 'number')
  );
}
