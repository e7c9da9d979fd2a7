/** What rows and the detail pane show of a learned word. */
import { View } from 'react-native';

import { EntryTranslation } from '@/features/wordLists/entries/EntryTexts';
import { EntryKnownToggleButton } from '@/features/wordLists/entries/MarkKnownToggle';
import { WordListEntrySenses } from '@/features/wordLists/entries/WordListEntrySenses';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { StatusBadge } from '@/ui/rows/StatusBadge';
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

interface RowTextsProps extends WordProps {
  showsIpa?: boolean;
  wholeTranslation?: boolean;
}

export function RowTexts({ entry, showsIpa = false, wholeTranslation = false }: RowTextsProps) {
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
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
        <EntryTranslation
          entry={entry}
          locale={locale}
          fontSize={14}
          numberOfLines={wholeTranslation ? undefined : 1}
        />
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

/** The meanings alone, without what else the reply knows of the word. */
export function LearnedWordSenses({ entry }: WordProps) {
  const locale = useLocaleStore((state) => state.locale);
  const { thai, senses } = entry.globalWord;
  return <WordListEntrySenses entry={{ globalWord: { thai, senses } }} locale={locale} />;
}
