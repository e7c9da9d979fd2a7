import { createContext, Fragment, type ReactElement, type ReactNode, use, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, View } from 'react-native';

import { useInCardSplit } from './questionLayout';

/** Scroll areas within the lesson's own. */
export const NESTED_SCROLL = {
  nestedScrollEnabled: true,
  showsVerticalScrollIndicator: false,
  bounces: false,
  scrollsToTop: false,
  keyboardShouldPersistTaps: 'handled',
} as const;

/** How much taller the hero's content is than its pane; null until measured. */
export const SplitHeroOverflowContext = createContext<number | null>(null);

/** A larger size has to fit with this to spare, or it would come and go with every pixel. */
const SPARE_TO_GROW = 8;
const TOLERANCE = 1;

interface FittingTier {
  /** Of the sizes, from the largest to the smallest. */
  heights: readonly number[];
  usable: number;
  /** The size that is shown. */
  current: number | null;
}

/** The place of the largest size that fits, or the smallest when none does. */
export function chooseTier({ heights, usable, current }: FittingTier): number {
  const largestWithin = (height: number) => {
    const found = heights.findIndex((each) => each <= height);
    return found < 0 ? heights.length - 1 : found;
  };
  if (current === null || heights[current] > usable + TOLERANCE) return largestWithin(usable + TOLERANCE);
  return Math.min(current, largestWithin(usable - SPARE_TO_GROW));
}

interface SplitHeroFitProps<Tier extends string> {
  /** Begins the identifiers of its parts. */
  testID: string;
  /** From the largest to the smallest. */
  tiers: readonly Tier[];
  /** Outside the split. */
  unsplit: Tier;
  render: (tier: Tier) => ReactNode;
  /** Shown in place of the fitted content. */
  replace?: ReactElement;
}

/** Draws a hero's content as large as its pane allows. */
export function SplitHeroFit<Tier extends string>(props: SplitHeroFitProps<Tier>) {
  const { unsplit, render, replace } = props;
  const isSplit = useInCardSplit();
  return isSplit ? <FittedHero {...props} /> : (replace ?? render(unsplit));
}

const roundedHeight = ({ nativeEvent }: LayoutChangeEvent) => Math.round(nativeEvent.layout.height);

function FittedHero<Tier extends string>({ testID, tiers, render, replace }: SplitHeroFitProps<Tier>) {
  const overflow = use(SplitHeroOverflowContext);
  const [boxHeight, setBoxHeight] = useState<number | null>(null);
  const [heights, setHeights] = useState<Partial<Record<Tier, number>>>({});
  const [current, setCurrent] = useState<number | null>(null);

  const measured = tiers.flatMap((tier) => heights[tier] ?? []);
  const isMeasured = boxHeight !== null && overflow !== null && measured.length === tiers.length;
  const chosen = isMeasured
    ? chooseTier({ heights: measured, usable: Math.round(boxHeight - overflow), current })
    : null;
  if (chosen !== null && chosen !== current) setCurrent(chosen);

  const isReplaced = replace !== undefined;
  return (
    <View
      testID={`${testID}-middle`}
      onLayout={(event) => setBoxHeight(roundedHeight(event))}
      style={{ flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0, overflow: 'hidden' }}
    >
      {!isReplaced && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={{ position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' }}
        >
          {tiers.map((tier) => (
            <View
              key={tier}
              testID={`${testID}-measure-${tier}`}
              onLayout={(event) => {
                const height = roundedHeight(event);
                setHeights((last) => (last[tier] === height ? last : { ...last, [tier]: height }));
              }}
              style={{ position: 'absolute', top: 0, left: 0, right: 0 }}
            >
              {render(tier)}
            </View>
          ))}
        </View>
      )}
      <ScrollView
        {...NESTED_SCROLL}
        style={{ flex: 1 }}
        contentContainerStyle={{ flexGrow: 1, justifyContent: 'center' }}
      >
        <View testID={`${testID}-content`} style={{ opacity: isReplaced || chosen !== null ? 1 : 0 }}>
          {isReplaced ? replace : <Fragment>{render(tiers[chosen ?? tiers.length - 1])}</Fragment>}
        </View>
      </ScrollView>
    </View>
  );
}
