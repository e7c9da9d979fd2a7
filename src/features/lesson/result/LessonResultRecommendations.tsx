import { router } from 'expo-router';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { navigateTo } from '@/shell/routing/navigateTo';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { SettingsRow } from '@/ui/rows/SettingsRow';

interface RecommendationsProps {
  /** Absent without a pass mark. */
  passed?: boolean;
  learnedWordCount: number;
  unitId: string;
}

export function hasLessonResultRecommendations(
  passed: boolean | undefined,
  learnedWordCount: number,
): boolean {
  return passed !== false && learnedWordCount > 0;
}

/** More with the words of this unit. */
export function LessonResultRecommendations({ passed, learnedWordCount, unitId }: RecommendationsProps) {
  const { t } = useTranslation('course');
  if (!hasLessonResultRecommendations(passed, learnedWordCount)) return null;
  const query = `?from=course&unitId=${unitId}`;
  return (
    // The rows bring the sheet's side padding themselves.
    <View style={{ marginHorizontal: -12 }}>
      <SettingsRow
        icon="menu_book"
        title={t('complete.recommendReading')}
        trailing="chevron"
        testID="course-complete-recommend-reading"
        onPress={() => router.push(`/webview/reading${query}`)}
      />
      {!unitId.startsWith('LEVEL_0_') && (
        <>
          <GroupedRowDivider />
          <SettingsRow
            icon="sports_esports"
            title={t('complete.recommendGame')}
            trailing="chevron"
            testID="course-complete-recommend-game"
            onPress={() => navigateTo(`/games/syllable-match${query}`)}
          />
        </>
      )}
    </View>
  );
}
