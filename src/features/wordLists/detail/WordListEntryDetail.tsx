import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { AppLocale } from '@/locales/localeStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { EntryPlayButton } from '../entries/EntryPlayButton';
import { EntryTranslation } from '../entries/EntryTexts';
import { EntryKnownToggleButton, type KnownToggle } from '../entries/MarkKnownToggle';
import { useEntryActions } from '../entries/useEntryActions';
import { WordHeadline } from '../entries/WordHeadline';
import { WordListEntrySenses } from '../entries/WordListEntrySenses';
import type { WordListEntry } from '../types';

interface WordListEntryDetailProps {
  entry: WordListEntry;
  locale: AppLocale;
  isPlaying: boolean;
  onPlay: (thai: string, audioUrl: string | null) => void;
  onRemove?: () => void;
  knownToggle?: KnownToggle | null;
}

/** All about the word that is chosen in the list beside it. */
export function WordListEntryDetail({
  entry,
  locale,
  isPlaying,
  onPlay,
  onRemove,
  knownToggle = null,
}: WordListEntryDetailProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { copy, play } = useEntryActions({ entry, onPlay });
  const { thai } = entry.globalWord;
  return (
    <View
      testID="word-list-entry-detail"
      role="region"
      aria-label={thai}
      style={{ gap: 20, paddingTop: 8, paddingBottom: 24 }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 }}>
        <WordHeadline thai={thai} ipa={entry.globalWord.ipa} testID="word-list-detail">
          <EntryTranslation entry={entry} locale={locale} fontSize={17} />
        </WordHeadline>
        {knownToggle && <EntryKnownToggleButton toggle={knownToggle} testIDSuffix="detail" />}
        <RoundButton
          testID="word-list-detail-copy"
          accessibilityLabel={t('detail.copyWord')}
          color={surface.muted}
          onPress={copy}
        >
          <VelmarionIcon name="content_copy" size={20} color={surface.text} accessibilityLabel="" />
        </RoundButton>
        <EntryPlayButton testID="word-list-detail-play" large isPlaying={isPlaying} onPlay={play} />
      </View>
      <PageSheet testID="word-list-detail-sheet">
        <View style={{ gap: 16, padding: 12 }}>
          <WordListEntrySenses entry={entry} locale={locale} />
          {onRemove && (
            <BareButton
              testID="word-list-detail-remove"
              onPress={onRemove}
              style={{
                flexDirection: 'row',
                alignItems: 'center',
                justifyContent: 'center',
                gap: 8,
                minHeight: 44,
                borderRadius: 12,
              }}
            >
              <VelmarionIcon
                name="delete_outline"
                size={20}
                color={surface.dangerText}
                accessibilityLabel=""
              />
              <Text style={{ fontSize: 15, fontWeight: '600', color: surface.dangerText }}>
                {t('buttons.removeWord')}
              </Text>
            </BareButton>
          )}
        </View>
      </PageSheet>
    </View>
  );
}
