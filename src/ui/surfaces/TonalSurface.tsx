import { createContext, use, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { hexToRgba } from '../theme/strictColors';
import { getTonal, tonalPair, type TonalKey, type TonalPair } from '../theme/tonal';
import { useAppTheme } from '../theme/useAppTheme';
import { appCardOutline, BLANK_SLOT_FRAME, borderRadius } from './appCardStyle';

/** Colours of one tinted region: its fill, and what stands on it. */
export interface Tonal {
  container: string;
  on: string;
}

/** How strongly the `on` colour shows, by what is drawn in it. */
export const ON_ALPHA = {
  secondary: 0.85,
  label: 0.8,
  cell: 0.09,
  chip: 0.12,
  track: 0.18,
  divider: 0.2,
  pressed: 0.2,
};

const TonalContext = createContext<Tonal | null>(null);

type ColorSource =
  | { neutral: true; tonal?: undefined; sourceHex?: undefined }
  | { neutral?: false; tonal: TonalKey; sourceHex?: undefined }
  | { neutral?: false; tonal?: undefined; sourceHex: string };

type TonalSurfaceProps = ColorSource & {
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

function pairOf({ neutral, tonal, sourceHex }: ColorSource): TonalPair | null {
  if (neutral) return null;
  if (tonal) return getTonal(tonal);
  if (sourceHex) return tonalPair(sourceHex);
  throw new Error('TonalSurface needs one of neutral, tonal and sourceHex');
}

/** Tints a region; the controls inside take its colours. */
export function TonalSurface({ neutral, tonal, sourceHex, style, testID, children }: TonalSurfaceProps) {
  const { surface, isDark, resolvedTheme } = useAppTheme();
  const pair = pairOf({ neutral, tonal, sourceHex } as ColorSource);
  const current = pair?.[resolvedTheme] ?? { container: surface.cardBackground, on: surface.text };
  const outline = appCardOutline(surface, isDark);
  return (
    <TonalContext value={current}>
      <View
        testID={testID}
        style={[
          { borderRadius: borderRadius.xl, backgroundColor: current.container },
          !pair && { borderWidth: outline.width, borderColor: outline.color },
          style,
        ]}
      >
        {children}
      </View>
    </TonalContext>
  );
}

export function useOptionalTonal(): Tonal | null {
  return use(TonalContext);
}

/** For controls that need a surface in one of their variants only. */
export function requireTonal(tonal: Tonal | null): Tonal {
  if (!tonal) throw new Error('useTonal() 必须在 <TonalSurface> 内调用');
  return tonal;
}

export function useTonal(): Tonal {
  return requireTonal(useOptionalTonal());
}

export function useStatusTonal(): { success: Tonal; danger: Tonal } {
  const { resolvedTheme } = useAppTheme();
  return { success: getTonal('success')[resolvedTheme], danger: getTonal('danger')[resolvedTheme] };
}

export function tonalBlankSlotStyle(onColor: string, active = true): ViewStyle {
  return {
    ...BLANK_SLOT_FRAME,
    borderColor: active ? onColor : hexToRgba(onColor, ON_ALPHA.divider),
    backgroundColor: hexToRgba(onColor, ON_ALPHA.cell),
  };
}
