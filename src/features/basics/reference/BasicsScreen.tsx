import { useLocalSearchParams, useRouter } from 'expo-router';
import { type ReactNode, Suspense, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';

import { loadTexts, useTranslation } from '@/locales/i18n';
import { audioService } from '@/services/audio/audioService';
import { trackBasicsLetterOpened, trackBasicsOpened, trackBasicsTabViewed } from '@/services/telemetry';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { ColumnScrollArea } from '@/ui/layout/contentColumns';
import { WIDE_CONTENT_COLUMN_STYLE, WIDE_CONTENT_MAX_WIDTH } from '@/ui/layout/layoutConstants';
import { ListDetailFrame, ListDetailSplitContext } from '@/ui/layout/listDetail';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';

import type { RuleTarget } from '../breakdown/types';
import type { ConsonantChartHandle } from '../charts/ConsonantChart';
import type { DrillKind } from '../drill/types';
import { LetterDetail, type LetterPresentation } from '../letters/LetterDetail';
import { LetterDetailSheet } from '../letters/LetterDetailSheet';
import { useLetterAudio } from '../letters/useLetterAudio';
import { PracticeList } from '../practice/PracticeList';
import { PageInsetContext, ReferenceScroll } from '../widgets/ReferenceScroll';
import { BasicsControls } from './BasicsControls';
import {
  type BasicsRoute,
  type BasicsSegment,
  type BasicsTab,
  type BasicsView,
  DEFAULT_LETTER,
  readBasicsRoute,
  viewOf,
} from './basicsRoute';
import { LocatedLine } from './LocatedLine';
import { SearchResult } from './SearchResult';
import { TabBody } from './TabBody';
import { type BasicsSearch, useBasicsSearch, useSettledTab } from './useBasicsSearch';

const FILL = { flex: 1 } as const;

/** The Thai script to look up and to practise. All that is chosen here stands in the page's address. */
export function BasicsScreen() {
  const { t } = useTranslation('basics');
  const router = useRouter();
  const route = readBasicsRoute(useLocalSearchParams());
  const search = useBasicsSearch();
  const canSplit = useListDetailSplit();
  const isFocused = useScreenFocused();
  const situation = { route, query: search.query, result: search.result, canSplit, isFocused };
  const view = viewOf(situation);
  const chart = useRef<ConsonantChartHandle>(null);
  const actions = useBasicsActions(route, view, search);

  useOpenedEvent(route);
  // Texts of the practice list, which would else come only once it shows.
  useEffect(() => void loadTexts('explore'), []);
  useSettledTab(view.located?.tab ?? null, route.tab, isFocused);
  const needsLetter = view.split && !view.isSearching && isFocused && route.letter === null;
  useEffect(() => {
    if (needsLetter) router.setParams({ letter: DEFAULT_LETTER });
  }, [needsLetter, router]);

  const practiseGroup = (group: string) =>
    router.push(`/training/basics-drill?kind=listen-consonant&group=${group}`);
  const startDrill = (kind: DrillKind) => router.push(`/training/basics-drill?kind=${kind}`);
  const closeSheet = () => {
    silenceLetter();
    router.setParams({ letter: undefined });
    if (route.letter !== null) chart.current?.focusLetter(route.letter);
  };
  const result = <SearchResult query={search.query} result={search.result} onOpenRule={actions.openRule} />;

  const body = () => {
    if (route.segment === 'practice') {
      return (
        <ReferenceScroll key="practice" testID="basics-body">
          <Suspense>
            <PracticeList onStartDrill={startDrill} />
          </Suspense>
        </ReferenceScroll>
      );
    }
    if (view.isSearching && !view.split) {
      return (
        <ReferenceScroll key="search" testID="basics-body">
          {result}
        </ReferenceScroll>
      );
    }
    return (
      <TabBody
        key={view.tab}
        view={view}
        chart={chart}
        onPressLetter={actions.pressLetter}
        onOpenFinals={() => actions.openTab('finals')}
      />
    );
  };
  const selectLetterIn = (presentation: LetterPresentation) => (letter: string) => {
    silenceLetter();
    actions.selectLetter(letter, presentation);
  };
  return (
    <BasicsFrame canSplit={canSplit} split={view.split}>
      <ListDetailFrame
        testID="basics"
        split={view.split}
        header={<SubpageTopBar mode="detail" testID="basics-header" title={t('title')} />}
        list={
          <View style={FILL}>
            <BasicsControls
              segment={route.segment}
              tab={view.tab}
              split={view.split}
              search={search}
              onChangeSegment={(segment) =>
                actions.openSegment(segment, viewOf({ ...situation, route: { ...route, segment } }).tab)
              }
              onSelectTab={actions.openTab}
            />
            {view.located && <LocatedLine located={view.located} />}
            {body()}
          </View>
        }
        detail={
          <ReferenceScroll key={view.isSearching ? 'search' : view.paneLetter} testID="basics-pane-detail">
            {view.isSearching ? (
              result
            ) : (
              <LetterDetail
                letter={view.paneLetter}
                presentation="pane"
                onSelectLetter={selectLetterIn('pane')}
                onPracticeGroup={practiseGroup}
              />
            )}
          </ReferenceScroll>
        }
      />
      <LetterDetailSheet
        letter={view.sheetLetter}
        onClose={closeSheet}
        onSelectLetter={selectLetterIn('sheet')}
        onPracticeGroup={practiseGroup}
      />
    </BasicsFrame>
  );
}

/** The letter that was tapped in the chart may still be speaking. */
const silenceLetter = () => void audioService.stop().catch(() => {}); // logged there

function useOpenedEvent({ source }: BasicsRoute) {
  const report = useEffectEvent(() => trackBasicsOpened({ source: source ?? 'deeplink' }));
  useEffect(() => report(), []);
}

/** What can be chosen on the page. Whatever leads elsewhere ends the search. */
function useBasicsActions(route: BasicsRoute, view: BasicsView, search: BasicsSearch) {
  const router = useRouter();
  const { playLetter } = useLetterAudio();

  const selectLetter = (letter: string, presentation: LetterPresentation) => {
    const endsSearch = view.isSearching || view.located?.kind === 'letter';
    if (endsSearch) search.clear();
    router.setParams(endsSearch ? { letter, q: undefined } : { letter });
    trackBasicsLetterOpened({ letter, presentation });
  };
  const openReference = (tab: BasicsTab, rule?: string) => {
    search.clear();
    router.setParams({ seg: 'reference', tab, rule, q: undefined });
    trackBasicsTabViewed({ segment: 'reference', tab });
  };
  return {
    selectLetter,
    pressLetter(letter: string) {
      if (!view.split) void playLetter(letter);
      selectLetter(letter, view.split ? 'pane' : 'sheet');
    },
    openTab(tab: BasicsTab) {
      if (tab !== view.tab || search.query !== '') openReference(tab);
    },
    openRule: ({ tab, rule }: RuleTarget) => openReference(tab, rule),
    openSegment(segment: BasicsSegment, tab: BasicsTab) {
      if (segment === route.segment) return;
      router.setParams({ seg: segment });
      trackBasicsTabViewed({ segment, tab: segment === 'reference' ? tab : undefined });
    },
  };
}

interface BasicsFrameProps {
  canSplit: boolean;
  split: boolean;
  children: ReactNode;
}

/** Two columns take the window's width. A single one keeps to the width of other pages. */
function BasicsFrame({ canSplit, split, children }: BasicsFrameProps) {
  return (
    <View testID="basics-screen" style={[FILL, canSplit && !split && WIDE_CONTENT_COLUMN_STYLE]}>
      <ListDetailSplitContext value={split}>
        <ColumnScrollArea maxWidth={split ? null : WIDE_CONTENT_MAX_WIDTH}>
          <PageInsetContext value={split ? 4 : 20}>{children}</PageInsetContext>
        </ColumnScrollArea>
      </ListDetailSplitContext>
    </View>
  );
}
