export interface AsrTestPrompt {
  thai: string;
  /** How it is read, and for a single word what it means. */
  hint: string;
}

export interface AsrTestModel {
  /** Vendor and model. */
  id: string;
  label: string;
  defaultOn: boolean;
}

/** What one model made of a recording. */
export interface AsrTestResult {
  model: string;
  text?: string | null;
  hasThai: boolean;
  durationMs: number;
  /** In US dollars. */
  cost?: number;
  /** There when the model failed. */
  error?: string;
}

export interface AsrTestRun {
  id: number;
  results: AsrTestResult[];
  /** The time of day, as the device writes it. */
  timestamp: string;
  prompt: string;
}

export interface MatchScoreResult {
  exact: boolean;
  contains: boolean;
  /** Of the expected characters, in whole percent. */
  charMatch: number;
}
