import { View } from 'react-native';

import { EntryPlayButton } from '@/features/wordLists/entries/EntryPlayButton';
import { EntryTranslation } from '@/features/wordLists/entries/EntryTexts';
import { WordHeadline } from '@/features/wordLists/entries/WordHeadline';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { isMastered } from './mastery';
import { KnownButton, LearnedWordSenses, ManualBadge, MasteryDot } from './parts';
import type { LearnedWordEntry } from './types';

interface LearnedWordDetailProps {
  entry: LearnedWordEntry;
  isPlaying: boolean;
  onPlay: () => void;
  onToggleKnown: () => void;
}

/** The word that is chosen in the list beside it. */
export function LearnedWordDetail({ entry, isPlaying, onPlay, onToggleKnown }: LearnedWordDetailProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const { thai, ipa, senses } = entry.globalWord;
  return (
    <View
      testID="learned-words-detail"
      role="region"
      aria-label={thai}
      style={{ gap: 20, paddingTop: 8, paddingBottom: 24 }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 }}>
        <WordHeadline thai={thai} ipa={ipa} testID="learned-words-detail">
          <EntryTranslation entry={entry} locale={locale} fontSize={17} />
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 }}>
            <MasteryDot entry={entry} />
            <Text style={{ fontSize: 14, color: surface.mutedText }}>
              {t(isMastered(entry) ? 'learnedWords.statusMastered' : 'learnedWords.statusLearning')}
            </Text>
            <ManualBadge entry={entry} />
          </View>
        </WordHeadline>
        <KnownButton entry={entry} onToggle={onToggleKnown} testIDSuffix="detail" />
        <EntryPlayButton testID="learned-words-detail-play" large isPlaying={isPlaying} onPlay={onPlay} />
      </View>
      {!!senses?.length && (
        <PageSheet>
          <View style={{ padding: 12 }}>
            <LearnedWordSenses entry={entry} />
          </View>
        </PageSheet>
      )}
    </View>
  );
}
