import { createContext, use, useEffect } from 'react';

export interface HeroInline {
  /** Beside the audio buttons; 0 until measured. */
  inlineWidth: number;
  /** The stimulus has about one line. */
  limitLines: boolean;
  /** A text that needs a second line is too wide. */
  oneLine?: boolean;
  /** Counts the texts that are too wide: +1 for a new one, -1 for one that fits again. */
  reportOverflow: (delta: 1 | -1) => void;
}

/** Set around a stimulus that shares its line with the audio buttons. */
export const HeroThaiInlineContext = createContext<HeroInline | null>(null);

export const HeroCompactTypeContext = createContext(false);
export const useHeroCompactType = () => use(HeroCompactTypeContext);

export function useReportInlineOverflow(isTooWide: boolean): void {
  const report = use(HeroThaiInlineContext)?.reportOverflow;
  useEffect(() => {
    if (!isTooWide || !report) return;
    report(1);
    return () => report(-1);
  }, [isTooWide, report]);
}
