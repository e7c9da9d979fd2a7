import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { RuleTarget } from '../breakdown/types';
import { WordBreakdownCard } from '../breakdown/WordBreakdownCard';
import type { BasicsQueryResult } from '../search/classifyBasicsQuery';

interface SearchResultProps {
  query: string;
  result: BasicsQueryResult;
  onOpenRule: (target: RuleTarget) => void;
}

/** What is found that stands in no chart. */
export function SearchResult({ query, result, onOpenRule }: SearchResultProps) {
  const { t } = useTranslation('basics');
  switch (result.kind) {
    case 'thai':
      return <WordBreakdownCard text={result.text} truncated={result.truncated} onOpenRule={onOpenRule} />;
    case 'none':
      return <Message testID="basics-search-none">{t('search.noResult', { query: query.trim() })}</Message>;
    case 'empty':
      return <Message testID="basics-search-empty">{t('search.empty')}</Message>;
    default:
      throw new Error(`renderSearchResult: ${result.kind} 是定位结果，不占结果位`);
  }
}

function Message({ testID, children }: { testID: string; children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      testID={testID}
      aria-live="polite"
      style={{ paddingVertical: 8, fontSize: 15, lineHeight: 22, color: surface.mutedText }}
    >
      {children}
    </Text>
  );
}
