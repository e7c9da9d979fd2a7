import type { TextStyle } from 'react-native';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';
import { captureError, trackSettingsThaiFontRehydrateFailed } from '@/services/telemetry';

export type ThaiFontStyle =
  | 'standard'
  | 'sarabun'
  | 'pridi'
  | 'niramit'
  | 'advertising'
  | 'kanit'
  | 'prompt'
  | 'mitr';
export type ThaiFontWeight = 'regular' | 'medium' | 'semibold' | 'bold';

/** Of a text style's weight. */
export function thaiWeightOf(fontWeight: TextStyle['fontWeight']): ThaiFontWeight {
  switch (fontWeight) {
    case '700':
    case '800':
    case '900':
    case 'bold':
      return 'bold';
    case '600':
      return 'semibold';
    case '500':
      return 'medium';
    default:
      return 'regular';
  }
}

export const DEFAULT_THAI_FONT_STYLE: ThaiFontStyle = 'standard';

function faces(family: string): Record<ThaiFontWeight, string> {
  return {
    regular: family,
    medium: `${family}-Medium`,
    semibold: `${family}-SemiBold`,
    bold: `${family}-Bold`,
  };
}

/** The names under which platform/fonts loads the files. */
export const THAI_FONT_FAMILY: Record<ThaiFontStyle, Record<ThaiFontWeight, string>> = {
  standard: faces('NotoSansThaiLooped'),
  sarabun: faces('Sarabun'),
  pridi: faces('Pridi'),
  niramit: faces('Niramit'),
  // Has no semibold file.
  advertising: { ...faces('NotoSansThai'), semibold: 'NotoSansThai-Bold' },
  kanit: faces('Kanit'),
  prompt: faces('Prompt'),
  mitr: faces('Mitr'),
};

export const ALL_THAI_FONT_STYLES: ReadonlySet<ThaiFontStyle> = new Set(
  Object.keys(THAI_FONT_FAMILY) as ThaiFontStyle[],
);

export const THAI_FONT_META: Record<
  ThaiFontStyle,
  { displayName: string; category: 'standard' | 'advertising' }
> = {
  standard: { displayName: 'Noto Sans Thai Looped', category: 'standard' },
  sarabun: { displayName: 'Sarabun', category: 'standard' },
  pridi: { displayName: 'Pridi', category: 'standard' },
  niramit: { displayName: 'Niramit', category: 'standard' },
  advertising: { displayName: 'Noto Sans Thai', category: 'advertising' },
  kanit: { displayName: 'Kanit', category: 'advertising' },
  prompt: { displayName: 'Prompt', category: 'advertising' },
  mitr: { displayName: 'Mitr', category: 'advertising' },
};

/** What earlier versions stored. */
export const LEGACY_FONT_VALUE_MAP: ReadonlyMap<string, ThaiFontStyle> = new Map([
  ['sans', 'standard'],
  ['hand', 'advertising'],
]);

/** Tells font events of the settings screen from others. */
export const THAI_FONT_TELEMETRY_SOURCE = { FONT_SCREEN: 'font-screen' } as const;

export function tryNormalizeThaiFontStyle(value: unknown): ThaiFontStyle | null {
  if (typeof value !== 'string') return null;
  if (ALL_THAI_FONT_STYLES.has(value as ThaiFontStyle)) return value as ThaiFontStyle;
  return LEGACY_FONT_VALUE_MAP.get(value) ?? null;
}

export function normalizeThaiFontStyle(value: unknown): ThaiFontStyle {
  return tryNormalizeThaiFontStyle(value) ?? DEFAULT_THAI_FONT_STYLE;
}

/** Names a failure's kind for telemetry; the classifier's answer goes first. */
export function errorKindOf(
  error: unknown,
  classify?: (error: unknown) => string | null | undefined,
): string {
  return classify?.(error) || (error instanceof Error ? error.name : `non_error_${typeof error}`);
}

export function handleRehydrateError(error: unknown): void {
  const message = error instanceof Error ? error.message : String(error);
  trackSettingsThaiFontRehydrateFailed({ error_kind: errorKindOf(error), message });
  captureError(error instanceof Error ? error : new Error(message), 'runtime', {
    source: 'thai_font_store_rehydrate',
  });
  console.warn('[thai-font-store] rehydrate failed:', error);
}

interface ThaiFontState {
  fontStyle: ThaiFontStyle;
  /** Takes any value, so that what a server or an older version says can be passed on as it is. */
  setFontStyle: (value: unknown) => void;
}

export const useThaiFontStore = create<ThaiFontState>()(
  persist(
    (set) => ({
      fontStyle: DEFAULT_THAI_FONT_STYLE,
      setFontStyle: (value) => set({ fontStyle: normalizeThaiFontStyle(value) }),
    }),
    {
      name: 'thai-font-store',
      storage: asyncStorage,
      partialize: ({ fontStyle }) => ({ fontStyle }),
      merge: (stored, current) => ({
        ...current,
        fontStyle: normalizeThaiFontStyle((stored as Partial<ThaiFontState> | undefined)?.fontStyle),
      }),
      onRehydrateStorage: () => (_, error) => {
        if (error) handleRehydrateError(error);
      },
    },
  ),
);
followOtherTabs(useThaiFontStore);
