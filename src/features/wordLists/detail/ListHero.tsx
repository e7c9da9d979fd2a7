import { type LayoutChangeEvent, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { AppLocale } from '@/locales/localeStore';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { pickWordListDescription } from '../listTexts';
import type { WordList } from '../types';

interface ListHeroProps {
  data: WordList;
  locale: AppLocale;
  title: string;
  /** How far the learner is. */
  showStats: boolean;
  onTitleLayout: (event: LayoutChangeEvent) => void;
}

export function ListHero({ data, locale, title, showStats, onTitleLayout }: ListHeroProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const description = pickWordListDescription(locale, data);
  return (
    <>
      <View onLayout={onTitleLayout}>
        <NumberHero testID="word-list-hero" title={title} />
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 8 }}>
        <Text testID="word-list-meta" style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>
          <MetaText data={data} showStats={showStats} />
        </Text>
        {data.isPublic && <StatusBadge testID="word-list-public-badge" label={t('detail.publicBadge')} />}
      </View>
      {description !== null && (
        <Text
          testID="word-list-description"
          numberOfLines={2}
          style={{ marginTop: 8, fontSize: 14, lineHeight: 20, color: surface.mutedText }}
        >
          {description}
        </Text>
      )}
      {showStats && <LearnedShare {...data} />}
    </>
  );
}

function MetaText({ data, showStats }: Pick<ListHeroProps, 'data' | 'showStats'>) {
  const { t } = useTranslation('word-lists');
  const { wordCount: count, dueReviewCount, isOfficial, isOwner, author } = data;

  function about(): string {
    if (isOfficial) return t('card.officialMeta', { count });
    if (isOwner || !author) return t('card.wordCount', { count });
    return t('card.authorMeta', { count, name: author.name || t('card.anonymousUser') });
  }
  const due = showStats && dueReviewCount > 0 && t('detail.dueReviewCountLabel', { count: dueReviewCount });
  return due ? `${about()} · ${due}` : about();
}

function LearnedShare({ learnedCount, wordCount }: Pick<WordList, 'learnedCount' | 'wordCount'>) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const label = t('detail.statLearned');
  return (
    <View style={{ marginTop: 12, gap: 8 }}>
      <DisplayNumber testID="word-list-learned" size="md" value={learnedCount} unit={label} />
      <View
        testID="word-list-progress"
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={label}
        aria-valuemin={0}
        aria-valuemax={wordCount}
        aria-valuenow={learnedCount}
      >
        <LinearProgressIndicator
          testID="word-list-progress-bar"
          progress={wordCount > 0 ? Math.round((learnedCount / wordCount) * 100) : 0}
          color={surface.primary}
          trackColor={surface.border}
          height={8}
        />
      </View>
    </View>
  );
}
