/** Sends log entries to the address that the build sets. Without one, and before `initLogTransport`, they go nowhere. */
import { readSettings } from '@/platform/settings/settings';

import { createBatchQueue } from './batchQueue';
import { postJson } from './postJson';

export type LogLevel = 'debug' | 'info' | 'warn' | 'error';

interface LogEntry {
  level: LogLevel;
  logger: string;
  message: string;
  attributes: Record<string, unknown>;
  /** ms since the epoch */
  ts: number;
}

let address: string | null = null;

const queue = createBatchQueue<LogEntry>({ batchSize: 20, delayMs: 5000, send });

async function send(logs: LogEntry[]): Promise<boolean> {
  if (!address) return false;
  try {
    await postJson(address, { logs });
    return true;
  } catch {
    return false; // Reporting it would log again.
  }
}

export function initLogTransport(): void {
  address = readSettings().remoteLogUrl || null;
}

export function enqueueLog(
  level: LogLevel,
  logger: string,
  message: string,
  attributes: Record<string, unknown>,
): void {
  if (address) queue.add(Promise.resolve({ level, logger, message, attributes, ts: Date.now() }));
}

export async function flushLogs(): Promise<void> {
  await queue.flushAll();
}
