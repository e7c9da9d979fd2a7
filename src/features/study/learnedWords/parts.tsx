/** What rows and the detail pane show of a learned word. */
import { View } from 'react-native';

import { SenseItem } from '@/features/dictionary/entry/SenseItem';
import { pickBoundTranslation } from '@/features/wordLists/entries/pickBoundTranslation';
import { EntryKnownToggleButton } from '@/features/wordLists/entries/MarkKnownToggle';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { isMastered } from './mastery';
import type { LearnedWordEntry } from './types';

interface WordProps {
  entry: LearnedWordEntry;
}

export function MasteryDot({ entry }: WordProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const mastered = isMastered(entry);
  return (
    <View
      testID={mastered ? 'learned-words-mastered' : 'learned-words-learning'}
      role="img"
      accessibilityLabel={t(mastered ? 'learnedWords.statusMastered' : 'learnedWords.statusLearning')}
      style={{
        width: 10,
        height: 10,
        borderRadius: 5,
        backgroundColor: mastered ? surface.primaryAccent : surface.border,
      }}
    />
  );
}

export function ManualBadge({ entry }: WordProps) {
  const { t } = useTranslation('settings');
  return entry.suspendedAt && <StatusBadge label={t('learnedWords.manualBadge')} />;
}

interface TranslationProps extends WordProps {
  fontSize: number;
  numberOfLines?: number;
}

export function LearnedTranslation({ entry, fontSize, numberOfLines }: TranslationProps) {
  const { surface } = useAppTheme();
  const translation = pickBoundTranslation(
    entry,
    useLocaleStore((state) => state.locale),
  );
  if (!translation) return null;
  return (
    <Text
      numberOfLines={numberOfLines}
      style={{ fontSize, lineHeight: Math.round(fontSize * 1.45), color: surface.mutedText }}
    >
      {translation}
    </Text>
  );
}

interface RowTextsProps extends WordProps {
  showsIpa?: boolean;
  wholeTranslation?: boolean;
}

export function RowTexts({ entry, showsIpa = false, wholeTranslation = false }: RowTextsProps) {
  const { surface } = useAppTheme();
  const { thai, ipa } = entry.globalWord;
  return (
    <View style={{ flex: 1, minWidth: 0 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <ThaiRNText
          numberOfLines={1}
          style={{ flexShrink: 1, marginVertical: -3, fontSize: 20, color: surface.text }}
        >
          {thai}
        </ThaiRNText>
        {showsIpa && (
          <IpaText numberOfLines={1} textAlign="left" color={surface.mutedText} style={{ flexShrink: 1 }}>
            {ipa}
          </IpaText>
        )}
        <ManualBadge entry={entry} />
      </View>
      <View style={{ paddingLeft: 3 }}>
        <LearnedTranslation entry={entry} fontSize={14} numberOfLines={wholeTranslation ? undefined : 1} />
      </View>
    </View>
  );
}

interface KnownButtonProps extends WordProps {
  onToggle: () => void;
  testIDSuffix: string | number;
}

/** Presses during a change are ignored without a sign. */
export function KnownButton({ entry, onToggle, testIDSuffix }: KnownButtonProps) {
  const toggle = { manual: Boolean(entry.suspendedAt), busy: false, onToggle };
  return <EntryKnownToggleButton toggle={toggle} testIDSuffix={testIDSuffix} />;
}

interface PlayButtonProps {
  isPlaying: boolean;
  onPlay: () => void;
  testID: string;
  large?: boolean;
}

export function PlayButton({ isPlaying, onPlay, testID, large = false }: PlayButtonProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID={testID}
      accessibilityLabel={t('table.playPronunciation')}
      size={large ? 52 : 32}
      hitSlop={large ? undefined : 6}
      color={large ? surface.text : surface.muted}
      onPress={onPlay}
    >
      <VelmarionIcon
        name={isPlaying ? 'volume_up' : 'play_arrow'}
        size={large ? 24 : 18}
        solid={large}
        color={large ? surface.appBackground : surface.icon}
        accessibilityLabel=""
      />
    </RoundButton>
  );
}

export function LearnedWordSenses({ entry }: WordProps) {
  const { thai, senses } = entry.globalWord;
  return senses?.map((sense, index) => (
    <View key={sense.id ?? index} style={{ gap: 14, marginTop: index > 0 ? 14 : 0 }}>
      {index > 0 && <Hairline />}
      <SenseItem
        sense={{ ...sense, translations: { ...sense.translations, zh: sense.translations?.zh ?? '' } }}
        index={index}
        word={thai}
      />
    </View>
  ));
}
