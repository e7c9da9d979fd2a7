import { createStore } from 'zustand/vanilla';

import { useDevStore } from '@/stores/devStore';

const LEVELS = ['log', 'info', 'warn', 'error', 'debug'] as const;
export type ConsoleLevel = (typeof LEVELS)[number];

export interface WebViewConsoleEntry {
  id: number;
  level: ConsoleLevel;
  text: string;
  /** In milliseconds. */
  ts: number;
  /** Absent for lines of the page. */
  source?: 'native';
}

const KEPT_LINES = 300;

export function toConsoleLevel(value: unknown): ConsoleLevel {
  return LEVELS.find((level) => level === value) ?? 'log';
}

/** What one web view's page and the app around it have to say to a developer. Empty unless a developer asked for it. */
export class ConsoleLog {
  readonly store = createStore<WebViewConsoleEntry[]>(() => []);
  private lastId = 0;

  private add(line: Pick<WebViewConsoleEntry, 'level' | 'text' | 'source'>): void {
    if (!useDevStore.getState().showWebViewConsole) return;
    const entry = { id: ++this.lastId, ts: Date.now(), ...line };
    this.store.setState((entries) => [...entries, entry].slice(-KEPT_LINES), true);
  }

  addPageLine(level: ConsoleLevel, text: string): void {
    this.add({ level, text });
  }

  addAppLine(level: ConsoleLevel, text: string): void {
    this.add({ level, text, source: 'native' });
  }

  /** Also writes to the app's own console while the developer listens. */
  echoAppLine(level: 'info' | 'warn' | 'error', text: string): void {
    this.addAppLine(level, text);
    if (useDevStore.getState().showWebViewConsole) console[level](text);
  }

  clear = (): void => this.store.setState([], true);
}
