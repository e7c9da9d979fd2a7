import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { pickBilingual } from '@/features/words/bilingual';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { ApiError, isNetworkFailure, refusalText } from '@/services/apiErrors';
import { captureError } from '@/services/telemetry';
import { useApi } from '@/services/useApi';
import { BareButton } from '@/ui/buttons/BareButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { EmptyState, LoadingState } from '@/ui/states/PageFlowState';
import { useLoadState } from '@/ui/states/useLoadState';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { pickWordListTitle } from '../listTexts';
import { searchMyLists, type WordListSearchHit } from './api';
import { WordListsError, WordListStateSheet } from './HubSheets';
import { useWordListGutter } from './useWordListGutter';

interface WordSearchResultsProps {
  /** Trimmed and not empty. */
  query: string;
  onClear: () => void;
  /** Below the results on narrow windows, where their sheet reaches the screen's end. */
  listBottomPadding: number;
}

async function search(query: string) {
  try {
    return await searchMyLists(query);
  } catch (error) {
    if (!(error instanceof ApiError) && !isNetworkFailure(error)) {
      const failure = error instanceof Error ? error : new Error(String(error));
      captureError(failure, 'runtime', { scope: 'my-lists-word-search' });
    }
    throw error;
  }
}

/** The words that match, each with the learner's lists that hold it. */
export function WordSearchResults({ query, onClear, listBottomPadding }: WordSearchResultsProps) {
  const { t } = useTranslation('word-lists');
  const { sheetMargin } = useWordListGutter();
  const isCompact = useWindowSize().tier === 'compact';
  const load = useLoadState(useApi(() => search(query), [query]));

  if (load.kind === 'loading') {
    return (
      <View style={{ minHeight: 200 }}>
        <LoadingState testID="my-lists-search-loading" />
      </View>
    );
  }
  if (load.kind === 'failed') {
    return (
      <WordListsError
        testID="my-lists-search-error"
        title={refusalText(load.error, t('errors.fetchFailed'))}
        onRetry={load.retry}
      />
    );
  }
  const hits = load.data.data ?? [];
  if (hits.length === 0) {
    return (
      <WordListStateSheet>
        <EmptyState
          testID="my-lists-search-empty"
          placement="sheet"
          icon="search_off"
          title={t('empty.noSearchResult', { query })}
          description={t('empty.noMatchDesc')}
          action={
            <SecondaryPressable testID="my-lists-clear-search" onPress={onClear}>
              {t('buttons.clearSearch')}
            </SecondaryPressable>
          }
        />
      </WordListStateSheet>
    );
  }
  return (
    <PageSheet
      testID="my-lists-search-results"
      style={[
        { marginHorizontal: sheetMargin },
        isCompact && { flexGrow: 1, paddingBottom: listBottomPadding },
      ]}
    >
      {hits.map((hit, index) => (
        <SearchHit key={hit.globalWordId} hit={hit} index={index} query={query} />
      ))}
    </PageSheet>
  );
}

interface SearchHitProps {
  hit: WordListSearchHit;
  /** From 0. */
  index: number;
  query: string;
}

function SearchHit({ hit, index, query }: SearchHitProps) {
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const { thai, ipa, translations, wordLists } = hit;
  const translation = pickBilingual(translations, locale);
  return (
    <View
      testID={`my-lists-search-row-${index}`}
      style={{ padding: 12, borderTopWidth: index > 0 ? 1 : 0, borderTopColor: surface.border }}
    >
      <ThaiRNText numberOfLines={1} style={{ marginLeft: -3, fontSize: 20, color: surface.text }}>
        {thai}
      </ThaiRNText>
      <IpaText numberOfLines={1} textAlign="left" color={surface.mutedText}>
        {ipa}
      </IpaText>
      {translation !== '' && (
        <Text numberOfLines={2} style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
          {translation}
        </Text>
      )}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 }}>
        {wordLists.map((list) => (
          <ListChip key={list.id} id={list.id} title={pickWordListTitle(locale, list)} query={query} />
        ))}
      </View>
    </View>
  );
}

/** Opens the list at the word. */
function ListChip({ id, title, query }: { id: string; title: string; query: string }) {
  const { surface } = useAppTheme();
  const router = useRouter();
  return (
    <BareButton
      testID={`my-lists-search-list-${id}`}
      accessibilityRole="link"
      accessibilityLabel={title}
      hitSlop={6}
      onPress={() => router.push({ pathname: '/word-lists/[id]', params: { id, search: query } })}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        maxWidth: '100%',
        minHeight: 32,
        paddingHorizontal: 12,
        borderRadius: 999,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name="library_books" size={14} color={surface.mutedText} accessibilityLabel="" />
      <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 13, color: surface.text }}>
        {title}
      </Text>
      <VelmarionIcon name="chevron_right" size={14} color={surface.mutedText} accessibilityLabel="" />
    </BareButton>
  );
}
