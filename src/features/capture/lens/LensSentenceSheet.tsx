import { ScrollView, View } from 'react-native';

import { pickBilingual } from '@/features/words/bilingual';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { Spinner } from '@/ui/states/Spinner';
import { Text } from '@/ui/text/Text';
import { THAI_RANGE_RE } from '@/ui/thai/glyphRules';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { BilingualText, LensLine, WordBrief } from '../types';
import { LensSheet } from './LensSheet';
import type { LensSentenceState } from './useLensSentence';

interface LensSentenceSheetProps {
  visible: boolean;
  line: LensLine | null;
  words: readonly string[];
  entries: ReadonlyMap<string, WordBrief>;
  translation: BilingualText | null;
  translationState: LensSentenceState['state'];
  translationError: string | null;
  /** One a word. */
  glosses: readonly BilingualText[] | null;
  onSelectWord: (word: string, index: number) => void;
  onClose: () => void;
}

/** A tapped line with its translation and its words. */
export function LensSentenceSheet({ visible, line, onClose, ...content }: LensSentenceSheetProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  if (!visible || !line) return null;
  const close = t('lens.sentence.close');
  return (
    <LensSheet
      testID="lens-sentence-sheet"
      backdropTestID="lens-sentence-backdrop"
      closeLabel={close}
      onClose={onClose}
      corner={
        <RoundButton
          testID="lens-sentence-close"
          accessibilityLabel={close}
          size={32}
          hitSlop={6}
          color={surface.muted}
          onPress={onClose}
        >
          <VelmarionIcon name="close" size={20} color={surface.mutedText} accessibilityLabel="" />
        </RoundButton>
      }
    >
      <ScrollView testID="lens-sentence-scroll" style={{ flexGrow: 0, flexShrink: 1 }}>
        <ThaiRNText
          testID="lens-sentence-thai"
          style={{ fontSize: 30, fontWeight: '600', color: surface.text }}
        >
          {line.text}
        </ThaiRNText>
        <Translation {...content} />
        <WordList {...content} />
      </ScrollView>
    </LensSheet>
  );
}

type Content = Omit<LensSentenceSheetProps, 'visible' | 'line' | 'onClose'>;

function Translation({ translation, translationState, translationError }: Content) {
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  if (translationState === 'loading') {
    return (
      <Spinner testID="lens-sentence-translation-loading" style={{ alignSelf: 'flex-start', marginTop: 8 }} />
    );
  }
  const text = translation ? pickBilingual(translation, locale) : translationError;
  if (!text) return null;
  return (
    <Text
      testID={translation ? 'lens-sentence-translation' : 'lens-sentence-translation-error'}
      style={{ marginTop: 8, fontSize: 17, color: translation ? surface.text : surface.mutedText }}
    >
      {text}
    </Text>
  );
}

const NOTHING_KNOWN = '—';

function WordList({ words, entries, glosses, onSelectWord }: Content) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  if (words.length === 0) return null;

  function meaningOf(word: string, index: number): string {
    const gloss = pickBilingual(glosses?.[index], locale);
    if (gloss) return gloss;
    const brief = entries.get(word);
    if (!brief) return NOTHING_KNOWN;
    return brief.translation ?? (brief.inDictionary ? t('lens.wordCard.noDefinition') : NOTHING_KNOWN);
  }

  return (
    <View testID="lens-sentence-words" style={{ marginTop: 16 }}>
      <View style={{ height: 1, marginBottom: 8, backgroundColor: surface.border }} />
      {words.map((word, index) => (
        <WordRow
          key={index}
          testID={`lens-sentence-word-${index}`}
          word={word}
          ipa={entries.get(word)?.ipa ?? NOTHING_KNOWN}
          meaning={meaningOf(word, index)}
          onPress={() => onSelectWord(word, index)}
        />
      ))}
    </View>
  );
}

interface WordRowProps {
  word: string;
  ipa: string;
  meaning: string;
  onPress: () => void;
  testID: string;
}

function WordRow({ word, ipa, meaning, onPress, testID }: WordRowProps) {
  const { surface } = useAppTheme();
  const isThai = THAI_RANGE_RE.test(word);
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={word}
      disabled={!isThai}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => ({
        ...FOCUS_RING_INSIDE,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 44,
        opacity: pressed ? 0.6 : 1,
      })}
    >
      <ThaiRNText
        testID={`${testID}-thai`}
        style={{ flex: 3, fontSize: 18, color: isThai ? surface.primary : surface.text }}
      >
        {word}
      </ThaiRNText>
      <IpaText testID={`${testID}-ipa`} textAlign="left" color={surface.mutedText} style={{ flex: 3 }}>
        {ipa}
      </IpaText>
      <Text testID={`${testID}-translation`} style={{ flex: 4, fontSize: 14, color: surface.text }}>
        {meaning}
      </Text>
    </BareButton>
  );
}
