import { useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { use } from 'react';
import { ScrollView, View } from 'react-native';

import {
  courseV3LevelIdOfUnit,
  courseV3LevelUnitRoute,
  courseV3LevelVocabularyRoute,
  isCourseV3LevelRoute,
} from '@/features/courseContent/courseRoutes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import type { CourseUnitV3 } from '@/features/courseContent/types';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { CourseV3RuntimeProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { useTranslation } from '@/locales/i18n';
import { useApi } from '@/services/useApi';
import { PaneStackContext } from '@/shell/chrome/paneStack';
import { useTierRearrange } from '@/shell/chrome/splitHooks';
import { SubpageHeader } from '@/shell/chrome/SubpageHeader';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { LoadPlaceholder } from '@/ui/states/LoadPlaceholder';
import { useLoadState } from '@/ui/states/useLoadState';
import { ON_ALPHA } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  SolidLevelCard,
  solidLevelCardEyebrowStyle,
  solidLevelCardTitleStyle,
} from '../components/SolidLevelCard';
import { UnitWordRows } from './UnitWordRows';
import { unitEyebrow, unitWords } from './unitWords';
import { useUnitActions } from './useUnitActions';
import { useUnitOpener } from './useUnitDetail';

export function CourseV3UnitVocabularyScreen() {
  const { unitId = '' } = useLocalSearchParams<{ unitId?: string }>();
  useHandOverOnSplit(unitId);
  return <UnitVocabularyBody unitId={unitId} />;
}

/** Above the unit's and the level's page, a window with room for both shows the words beside the level's list. */
function useHandOverOnSplit(unitId: string): void {
  const split = useListDetailSplit();
  const navigation = useNavigation();
  const router = useRouter();
  useTierRearrange(split, () => {
    const levelId = courseV3LevelIdOfUnit(unitId);
    if (!split || !levelId || !navigation.isFocused()) return;
    const state = navigation.getState();
    const [levelPage, unitPage] = state ? [state.routes[state.index - 2], state.routes[state.index - 1]] : [];
    const unitParams = unitPage?.params as { unitId?: string } | undefined;
    const isAboveUnit = unitPage?.name === '[unitId]/index' && unitParams?.unitId === unitId;
    if (!isAboveUnit || !isCourseV3LevelRoute(levelPage, levelId)) return;
    router.dismissTo(courseV3LevelUnitRoute(levelId, unitId));
    // In a turn of its own: a browser's history would take both for one step.
    setTimeout(() => router.push(courseV3LevelVocabularyRoute(levelId, unitId)));
  });
}

interface UnitVocabularyBodyProps {
  unitId: string;
  cardInset?: number;
  onBack?: () => void;
}

/** All words of a unit. */
export function UnitVocabularyBody({ unitId, cardInset = 16, onBack }: UnitVocabularyBodyProps) {
  const { surface, isDark } = useAppTheme();
  const locale = useContentLocale();
  const column = useColumnScrollStyles();
  const scroll = useSubpageScroll();
  const { open, userId } = useUnitOpener(unitId);
  const request = useApi(open, [unitId, userId]);
  const load = useLoadState(request);
  const actions = useUnitActions(unitId, request.data?.audioUrls);
  const page = { flex: 1, backgroundColor: surface.appBackground };

  if (load.kind !== 'ready') {
    return (
      <View style={page}>
        <VocabularyHeader onBack={onBack} scrolled={false} />
        <LoadPlaceholder testID="course-v3-vocabulary" load={load} />
      </View>
    );
  }
  const { unit } = load.data;
  return (
    <CourseV3RuntimeProvider actions={actions}>
      <View style={page}>
        <VocabularyHeader onBack={onBack} scrolled={scroll.scrolled} />
        <ScrollView
          testID="course-v3-unit-vocabulary-screen"
          style={[{ flex: 1 }, column.style]}
          contentContainerStyle={[{ flexGrow: 1, gap: 16, paddingTop: 8 }, column.contentContainerStyle]}
          onScroll={scroll.onScroll}
          scrollEventThrottle={16}
        >
          <View style={{ paddingHorizontal: cardInset }}>
            <WordsCard unit={unit} />
          </View>
          <PageSheet style={{ flexGrow: 1, paddingBottom: 24 }}>
            <UnitWordRows
              words={unitWords(unit)}
              locale={locale}
              levelTheme={getCourseV3LevelTheme(unit.unit.level, isDark)}
              headwordSize={24}
            />
          </PageSheet>
        </ScrollView>
      </View>
    </CourseV3RuntimeProvider>
  );
}

/** In a pane the page draws its own header, else it sets the stack's. */
function VocabularyHeader({ onBack, scrolled }: { onBack?: () => void; scrolled: boolean }) {
  const { t } = useTranslation('course');
  const isInPane = use(PaneStackContext) !== null;
  const Header = isInPane ? SubpageHeader : SubpageTopBar;
  return (
    <Header mode="detail" title={t('vocabularyPreview.pageTitle')} scrolled={scrolled} onBack={onBack} />
  );
}

function WordsCard({ unit }: { unit: CourseUnitV3 }) {
  const { t } = useTranslation('course');
  const locale = useContentLocale();
  const wordCount = unitWords(unit).length;
  return (
    <SolidLevelCard levelKey={unit.unit.level}>
      {({ on }) => (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          <View style={{ flex: 1, minWidth: 0, gap: 6 }}>
            <Text style={solidLevelCardEyebrowStyle(on)}>{unitEyebrow(unit)}</Text>
            <Text numberOfLines={2} style={solidLevelCardTitleStyle(on)}>
              {unit.unit.titles[locale]}
            </Text>
            <DisplayNumber
              size="sm"
              color={on}
              testID="course-v3-vocabulary-count"
              value={wordCount}
              unit={t('vocabularyPreview.wordUnit', { count: wordCount })}
              style={{ marginTop: 4 }}
            />
          </View>
          <View
            testID="course-v3-vocabulary-hero-icon"
            style={{
              width: 56,
              height: 56,
              borderRadius: 16,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: hexToRgba(on, ON_ALPHA.chip),
            }}
          >
            <VelmarionIcon name="translate" size={28} color={on} accessibilityLabel="" />
          </View>
        </View>
      )}
    </SolidLevelCard>
  );
}
