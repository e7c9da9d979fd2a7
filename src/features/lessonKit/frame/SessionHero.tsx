import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

import { hasNode } from '@/ui/hasNode';
import { ON_ALPHA, TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useSessionTone } from '../runtime/runtimeContext';
import { HeroCompactTypeContext } from './heroContexts';
import { HeroTitle } from './HeroText';

interface SessionHeroProps {
  /** A small label above the title. */
  eyebrow?: string;
  /** At the end of the eyebrow's line. */
  eyebrowTrailing?: ReactNode;
  title?: string;
  /** The colours of a card instead of the session's. */
  neutral?: boolean;
  minHeight?: number;
  padding?: number;
  top?: ReactNode;
  bottom?: ReactNode;
  /** Takes the height around it, and centres its content there. */
  fill?: boolean;
  /** Shows its content only when it fills. */
  childrenFillOnly?: boolean;
  /** Smaller letters for all texts inside. */
  compactType?: boolean;
  children?: ReactNode;
}

/** The coloured block at the head of cards and questions. */
export function SessionHero({
  neutral = false,
  minHeight,
  padding = 20,
  compactType = false,
  ...content
}: SessionHeroProps) {
  const tone = useSessionTone();
  const isNeutral = neutral || tone === 'neutral';
  const colors = isNeutral ? ({ neutral: true } as const) : { tonal: tone };
  return (
    <TonalSurface
      {...colors}
      testID="session-hero"
      style={[{ padding, gap: 12, minHeight }, content.fill && { flexGrow: 1 }]}
    >
      <HeroCompactTypeContext value={compactType}>
        <HeroContent {...content} isNeutral={isNeutral} />
      </HeroCompactTypeContext>
    </TonalSurface>
  );
}

type HeroContentProps = Omit<SessionHeroProps, 'neutral' | 'minHeight' | 'padding' | 'compactType'> & {
  isNeutral: boolean;
};

export function HeroContent({
  eyebrow,
  eyebrowTrailing,
  title,
  top,
  bottom,
  fill = false,
  childrenFillOnly = false,
  children,
  isNeutral,
}: HeroContentProps) {
  const showsMiddle = hasNode(children) && (fill || !childrenFillOnly);
  const hasBody = fill || showsMiddle || hasNode(top) || hasNode(bottom);
  const part = (name: string) => (fill ? `session-hero-${name}` : undefined);
  const bodyStyle: ViewStyle = fill ? { flexGrow: 1, flexShrink: 1 } : { marginTop: 'auto' };
  return (
    <>
      {(!!eyebrow || !!title) && (
        <View style={{ gap: 4 }}>
          {!!eyebrow && <Eyebrow text={eyebrow} trailing={eyebrowTrailing} isNeutral={isNeutral} />}
          {!!title && <HeroTitle testID="session-hero-title">{title}</HeroTitle>}
        </View>
      )}
      {hasBody && (
        <View style={[{ gap: 12 }, bodyStyle]}>
          {hasNode(top) && (
            <View testID={part('top')} style={{ gap: 12 }}>
              {top}
            </View>
          )}
          {(showsMiddle || fill) && (
            <View
              testID={part('middle')}
              style={fill && { flexGrow: 1, flexShrink: 1, justifyContent: 'center' }}
            >
              {children}
            </View>
          )}
          {hasNode(bottom) && (
            <View testID={part('bottom')} style={{ gap: 12 }}>
              {bottom}
            </View>
          )}
        </View>
      )}
    </>
  );
}

interface EyebrowProps {
  text: string;
  trailing?: ReactNode;
  isNeutral: boolean;
}

function Eyebrow({ text, trailing, isNeutral }: EyebrowProps) {
  const { surface } = useAppTheme();
  const { on } = useTonal();
  const hasTrailing = hasNode(trailing);
  const label = (
    <Text
      testID="session-hero-eyebrow"
      numberOfLines={hasTrailing ? 1 : undefined}
      style={{
        flexShrink: 1,
        fontSize: 12,
        fontWeight: '600',
        color: isNeutral ? surface.mutedText : hexToRgba(on, ON_ALPHA.label),
      }}
    >
      {text}
    </Text>
  );
  if (!hasTrailing) return label;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 }}>
      {label}
      <View style={{ flexShrink: 0 }}>{trailing}</View>
    </View>
  );
}
