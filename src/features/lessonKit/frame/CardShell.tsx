import { type ReactNode, use, useState } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';

import type { CourseV3CardKind } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { hasNode } from '@/ui/hasNode';
import { FLOATING_BALL_SIZE } from '@/ui/layout/layoutConstants';
import { PageSheet } from '@/ui/sheet/PageSheet';

import {
  CardSplitContext,
  CardSplitDeclaredContext,
  cardSplitFabInPane,
  useAnswersBeside,
  useCardSplitWindow,
  usePageWidth,
  useWideQuestion,
} from './questionLayout';
import { QuestionScrollMetricsContext } from './questionScroll';
import { SessionHero } from './SessionHero';
import { NESTED_SCROLL, SplitHeroOverflowContext } from './SplitHeroFit';

const PANE_GAP = 24;
const MAX_SPLIT_HEIGHT = 560;
const SPLIT_PADDING = 24;
/** What the lesson's scroll view leaves around the card; on phones the sheet reaches over it. */
const STEP_PADDING = { side: 16, bottom: 32 };

/** What there is to choose would be out of sight below the hero on a phone lying on its side. */
const TRAINERS: ReadonlySet<CourseV3CardKind> = new Set(['pattern_trainer', 'dialogue_trainer']);
/** Cards with something to do take the whole width there. */
const TASKS: ReadonlySet<CourseV3CardKind> = new Set([...TRAINERS, 'talk_time']);

interface CardShellProps {
  kind: CourseV3CardKind;
  /** Without it the card has no hero and stays in one column. */
  locale?: LocaleV3;
  heroTitle?: string;
  hero?: ReactNode;
  /** The hero's content is only for a pane of its own. */
  heroSplitOnly?: boolean;
  heroTop?: ReactNode;
  heroBottom?: ReactNode;
  heroNeutral?: boolean;
  /** In the split it stands below the hero instead of in the sheet. */
  splitLead?: ReactNode;
  /** Ends the card: as a rule its continue button. */
  footer?: ReactNode;
  children?: ReactNode;
}

/** The frame of all cards that teach: a hero, and a sheet below it or beside it. */
export function CardShell(props: CardShellProps) {
  const { kind, locale } = props;
  const splitWindow = useCardSplitWindow();
  const mayBeSplit = use(CardSplitDeclaredContext) && locale !== undefined;
  const [ownHeight, setOwnHeight] = useState(0);
  const isSplit = mayBeSplit && splitWindow !== null;
  const pageWidth = usePageWidth();
  const spansPage = useAnswersBeside() && TASKS.has(kind);
  return (
    <CardSplitContext value={isSplit}>
      <View
        testID={`course-v3-card-${kind}`}
        onLayout={({ nativeEvent }) => setOwnHeight(nativeEvent.layout.height)}
        style={[
          { flexGrow: 1, justifyContent: isSplit ? 'center' : undefined },
          spansPage && { width: pageWidth - 2 * STEP_PADDING.side, alignSelf: 'center' },
        ]}
      >
        {isSplit ? (
          <SplitCard {...props} frameWidth={splitWindow.frameWidth} ownHeight={ownHeight} />
        ) : (
          <StackedCard {...props} />
        )}
      </View>
    </CardSplitContext>
  );
}

function CardHero({ fill = false, ...props }: CardShellProps & { fill?: boolean }) {
  if (props.locale === undefined) return null;
  return (
    <SessionHero
      eyebrow={chromeV3(props.locale).cardKindLabels[props.kind]}
      title={props.heroTitle}
      neutral={props.heroNeutral}
      top={props.heroTop}
      bottom={props.heroBottom}
      fill={fill}
      childrenFillOnly={props.heroSplitOnly}
    >
      {props.hero}
    </SessionHero>
  );
}

function StackedCard(props: CardShellProps) {
  const { kind, locale, children, footer } = props;
  const isPhone = !useWideQuestion();
  const isBeside = useAnswersBeside() && TRAINERS.has(kind);
  const pane = isBeside && { flex: 1, minWidth: 0 };
  const reachingTheEdges: ViewStyle = {
    flexGrow: 1,
    marginHorizontal: -STEP_PADDING.side,
    marginBottom: -STEP_PADDING.bottom,
  };
  return (
    <View style={[{ flexGrow: 1, gap: 16 }, isBeside && { flexDirection: 'row', alignItems: 'flex-start' }]}>
      {locale !== undefined && (
        <View style={pane}>
          <CardHero {...props} />
        </View>
      )}
      {(hasNode(children) || hasNode(footer)) && (
        <View testID="card-sheet-pane" style={isPhone ? reachingTheEdges : pane}>
          <PageSheet
            testID="card-page-sheet"
            style={[
              { paddingHorizontal: 20, paddingTop: 24, paddingBottom: 32, gap: 16 },
              isPhone && { flexGrow: 1 },
              isBeside && { paddingVertical: 12, gap: 8 },
            ]}
          >
            {children}
            {isPhone && hasNode(footer) ? <View style={{ marginTop: 'auto' }}>{footer}</View> : footer}
          </PageSheet>
        </View>
      )}
    </View>
  );
}

/** What the viewport leaves to the card once all else in the lesson's scroll view has its room. */
function useSplitHeight(ownHeight: number, hasLead: boolean): number | undefined {
  const metrics = use(QuestionScrollMetricsContext);
  if (ownHeight === 0) return undefined;
  let available = ownHeight;
  if (metrics) {
    const { viewportHeight, contentHeight } = metrics;
    available = Math.min(viewportHeight, Math.max(0, viewportHeight - (contentHeight - ownHeight)));
  }
  return hasLead ? available : Math.min(available, MAX_SPLIT_HEIGHT);
}

/** The floating dictionary button stands in the pane where the margin beside it is too narrow. */
function useSheetBottomPadding(): number {
  const hasFloatingButton = useDictionaryUiStore((state) => state.showFloatingBall);
  const split = useCardSplitWindow();
  const isInPane = split !== null && cardSplitFabInPane(split.contentAreaWidth, split.frameWidth);
  return hasFloatingButton && isInPane ? FLOATING_BALL_SIZE + 32 : SPLIT_PADDING;
}

interface SplitCardProps extends CardShellProps {
  frameWidth: number;
  ownHeight: number;
}

function SplitCard({ frameWidth, ownHeight, ...props }: SplitCardProps) {
  const { splitLead, children, footer } = props;
  const hasLead = hasNode(splitLead);
  const height = useSplitHeight(ownHeight, hasLead);
  const paddingBottom = useSheetBottomPadding();
  const pane: ViewStyle = { width: (frameWidth - PANE_GAP) / 2, height };
  return (
    <View testID="course-v3-card-split" style={{ flexDirection: 'row', gap: PANE_GAP, height }}>
      {hasLead ? (
        <View testID="course-v3-card-split-hero" style={[pane, { gap: 16 }]}>
          <CardHero {...props} />
          <ScrollView
            {...NESTED_SCROLL}
            testID="course-v3-card-split-lead"
            style={{ flex: 1 }}
            contentContainerStyle={{ flexGrow: 1 }}
          >
            <PageSheet testID="card-page-sheet-lead" style={{ flexGrow: 1, padding: SPLIT_PADDING, gap: 16 }}>
              {splitLead}
            </PageSheet>
          </ScrollView>
        </View>
      ) : (
        <HeroPane {...props} paneStyle={pane} height={height} />
      )}
      <ScrollView
        {...NESTED_SCROLL}
        testID="course-v3-card-split-sheet"
        style={[pane, { flexGrow: 0 }]}
        contentContainerStyle={{ flexGrow: 1 }}
      >
        <PageSheet
          testID="card-page-sheet"
          style={{ flexGrow: 1, padding: SPLIT_PADDING, paddingBottom, gap: 16 }}
        >
          {children}
          {footer}
        </PageSheet>
      </ScrollView>
    </View>
  );
}

interface HeroPaneProps extends CardShellProps {
  paneStyle: ViewStyle;
  height: number | undefined;
}

function HeroPane({ paneStyle, height, ...props }: HeroPaneProps) {
  const [contentHeight, setContentHeight] = useState(0);
  const isMeasured = contentHeight > 0 && height !== undefined;
  return (
    <SplitHeroOverflowContext value={isMeasured ? Math.max(0, contentHeight - height) : null}>
      <ScrollView
        {...NESTED_SCROLL}
        testID="course-v3-card-split-hero"
        onContentSizeChange={(_width, next) => setContentHeight(next)}
        style={[paneStyle, { flexGrow: 0 }]}
        contentContainerStyle={{ flexGrow: 1, gap: 16 }}
      >
        <CardHero {...props} fill />
      </ScrollView>
    </SplitHeroOverflowContext>
  );
}
