/** What the player says of each word, and how. */
export interface ListenSettings {
  // At least one of the word and its example is played.
  playWord: boolean;
  playMeaning: boolean;
  playExample: boolean;
  playTranslation: boolean;
  order: 'thaiFirst' | 'meaningFirst';
  /** How often the word and its example are each said. */
  repeat: 1 | 2 | 3 | 4 | 5;
  wordRate: ListenRate;
  exampleRate: ListenRate;
  /** The pause after each word. */
  gap: 'short' | 'medium' | 'long';
  /** After the last word the queue begins again. */
  loop: boolean;
}

export type ListenRate = 1 | 0.8 | 0.65;

export const DEFAULT_LISTEN_SETTINGS: ListenSettings = {
  playWord: true,
  playMeaning: true,
  playExample: true,
  playTranslation: true,
  order: 'thaiFirst',
  repeat: 2,
  wordRate: 1,
  exampleRate: 0.8,
  gap: 'medium',
  loop: false,
};

export const LISTEN_REPEATS = [1, 2, 3, 4, 5] as const;
export const LISTEN_RATES = [1, 0.8, 0.65] as const;
export const LISTEN_ORDERS = ['thaiFirst', 'meaningFirst'] as const;
export const LISTEN_GAPS = ['short', 'medium', 'long'] as const;

export function parseBoolean(value: unknown, fallback: boolean): boolean {
  return typeof value === 'boolean' ? value : fallback;
}

export function parseOption<T>(value: unknown, options: readonly T[], fallback: T): T {
  return options.find((option) => option === value) ?? fallback;
}

/** Of a stored record. What can't be read has its default. */
export function parseSettings(value: unknown): ListenSettings {
  const defaults = DEFAULT_LISTEN_SETTINGS;
  if (typeof value !== 'object' || value === null) return defaults;
  const stored = value as Record<keyof ListenSettings, unknown>;
  return {
    playWord: parseBoolean(stored.playWord, defaults.playWord),
    playMeaning: parseBoolean(stored.playMeaning, defaults.playMeaning),
    playExample: parseBoolean(stored.playExample, defaults.playExample),
    playTranslation: parseBoolean(stored.playTranslation, defaults.playTranslation),
    order: parseOption(stored.order, LISTEN_ORDERS, defaults.order),
    repeat: parseOption(stored.repeat, LISTEN_REPEATS, defaults.repeat),
    wordRate: parseOption(stored.wordRate, LISTEN_RATES, defaults.wordRate),
    exampleRate: parseOption(stored.exampleRate, LISTEN_RATES, defaults.exampleRate),
    gap: parseOption(stored.gap, LISTEN_GAPS, defaults.gap),
    loop: parseBoolean(stored.loop, defaults.loop),
  };
}

/** Whether switching this part off would leave no Thai to hear. */
export function isLastThaiToggle(
  settings: Pick<ListenSettings, 'playWord' | 'playExample'>,
  key: 'playWord' | 'playExample',
): boolean {
  const other = key === 'playWord' ? 'playExample' : 'playWord';
  return settings[key] && !settings[other];
}
