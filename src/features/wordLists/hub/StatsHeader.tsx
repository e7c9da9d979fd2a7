import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { WordList } from '../types';
import { useWordListGutter } from './useWordListGutter';

interface StatsHeaderProps {
  lists: WordList[];
  onCreate: () => void;
}

const sum = (counts: (number | undefined)[]) =>
  counts.reduce<number>((total, count) => total + (count ?? 0), 0);

/** How much the learner's lists hold, and the way to a new one. */
export function StatsHeader({ lists, onCreate }: StatsHeaderProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { header } = useWordListGutter();
  const words = sum(lists.map(({ wordCount }) => wordCount));
  const learned = sum(lists.map(({ learnedCount }) => learnedCount));
  const key = words === 1 ? 'mine.statsBaseOneWord' : 'mine.statsBase';
  const parts = [t(key, { lists: lists.length, words, count: lists.length })];
  if (learned > 0) parts.push(t('mine.learnedSegment', { learned }));
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        marginBottom: 16,
        paddingHorizontal: header,
      }}
    >
      <VelmarionIcon name="library_books" size={16} color={surface.mutedText} accessibilityLabel="" />
      <Text
        testID="my-lists-stats"
        style={{ flex: 1, fontSize: 14, fontWeight: '600', color: surface.mutedText }}
      >
        {parts.join(' · ')}
      </Text>
      {lists.length > 0 && (
        <PrimaryButton
          tone="primary"
          shape="pill"
          fit
          icon="add"
          testID="my-lists-create-inline"
          onPress={onCreate}
        >
          {t('buttons.create')}
        </PrimaryButton>
      )}
    </View>
  );
}
