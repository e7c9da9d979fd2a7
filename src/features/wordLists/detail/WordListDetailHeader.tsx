import { type LayoutChangeEvent, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { AppLocale } from '@/locales/localeStore';
import { NumberHero } from '@/ui/numbers/NumberHero';

import { pickWordListTitle } from '../listTexts';
import type { WordList } from '../types';
import { ListHero } from './ListHero';
import { type FilterControl, type SearchControl, WordListDetailControls } from './WordListDetailControls';

interface WordListDetailHeaderProps {
  data: WordList;
  locale: AppLocale;
  variant: 'vocabBook' | 'list';
  /** In a pane the controls stand below the header, where they stay in sight. */
  layout: 'stack' | 'pane';
  showStats: boolean;
  onTitleLayout: (event: LayoutChangeEvent) => void;
  search: SearchControl;
  filter: FilterControl;
}

export function WordListDetailHeader({
  data,
  locale,
  variant,
  layout,
  showStats,
  onTitleLayout,
  search,
  filter,
}: WordListDetailHeaderProps) {
  const title = pickWordListTitle(locale, data);
  const hero = { data, title, showStats, onTitleLayout };
  return (
    <>
      <View style={{ marginHorizontal: 20, marginTop: 8, marginBottom: 20 }}>
        {variant === 'vocabBook' ? <WordBookHero {...hero} /> : <ListHero {...hero} locale={locale} />}
      </View>
      {layout === 'stack' && (
        <WordListDetailControls layout="stack" count={data.wordCount} search={search} filter={filter} />
      )}
    </>
  );
}

interface WordBookHeroProps extends Pick<WordListDetailHeaderProps, 'data' | 'showStats' | 'onTitleLayout'> {
  title: string;
}

function WordBookHero({ data, title, showStats, onTitleLayout }: WordBookHeroProps) {
  const { t } = useTranslation('word-lists');
  const { wordCount, learnedCount, dueReviewCount } = data;
  return (
    <View onLayout={onTitleLayout}>
      <NumberHero
        testID="word-list-hero"
        title={title}
        primary={{ value: wordCount, unit: t('detail.unitWords', { count: wordCount }) }}
        secondary={
          showStats
            ? [
                { value: learnedCount, label: t('detail.statLearned') },
                { value: dueReviewCount, label: t('detail.statDue') },
              ]
            : undefined
        }
      />
    </View>
  );
}
