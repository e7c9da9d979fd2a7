import type { ReactNode } from 'react';
import { View } from 'react-native';

import { toneColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import type { ToneName } from '@/ui/thai/script/toneTable';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ExampleChip } from '../examples/ExampleChip';
import { TRANSCRIPTION_EXAMPLE_WORDS } from '../examples/exampleWords';
import { TONE_EXAMPLE_PATH } from '../examples/grammarExamples';
import { useBasicsWordAudio } from '../examples/useBasicsWordAudio';
import { useGrammarExample } from '../examples/useGrammarExample';
import { useLetterAudio } from '../letters/useLetterAudio';
import { TONE_LIST } from '../toneCharts';
import { ToneContour } from '../ToneContour';
import { useVowelAudio } from '../vowels/useVowelAudio';
import { SectionTitle } from '../widgets/SectionTitle';
import { midLetterOf, shortVowelOf } from './guideSounds';

const UNASPIRATED = ['g', 'dt', 'bp'] as const;
const VOICED = ['d', 'b'] as const;
const SYMBOLS = ['ʉ', 'ɛ', 'ɔ', 'ə'] as const;
const TONE_ROW_KEYS = {
  mid: 'none',
  low: 'low',
  falling: 'falling',
  high: 'high',
  rising: 'rising',
} as const satisfies Record<ToneName, string>;

const ROW = { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 } as const;

/** How the Latin letters beside Thai words are read. */
export function TranscriptionGuide() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const muted = { fontSize: 14, lineHeight: 20, color: surface.mutedText };
  return (
    <View testID="basics-transcription" style={{ gap: 20 }}>
      <View style={{ gap: 6 }}>
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={{ fontSize: 22, fontWeight: '600', color: surface.text }}
        >
          {t('transcription.title')}
        </Text>
        <Text style={muted}>{t('transcription.intro')}</Text>
      </View>
      <Section title={t('transcription.unaspiratedTitle')}>
        {UNASPIRATED.map((sound) => (
          <SoundRow key={sound} sound={sound} desc={t(`transcription.unaspirated.${sound}`)} />
        ))}
        <Text style={{ marginTop: 4, fontSize: 13, color: surface.mutedText }}>
          {t('transcription.voicedTitle')}
        </Text>
        {VOICED.map((sound) => (
          <SoundRow key={sound} sound={sound} desc={t(`transcription.voiced.${sound}`)} />
        ))}
      </Section>
      <Section title={t('transcription.longVowelTitle')}>
        <Text style={muted}>{t('transcription.longVowelDesc')}</Text>
        <LongVowelExample />
      </Section>
      <Section title={t('transcription.toneTitle')}>
        {TONE_LIST.map((tone) => (
          <ToneRow key={tone} tone={tone} />
        ))}
      </Section>
      <Section title={t('transcription.syllableTitle')}>
        <Text style={muted}>{t('transcription.syllableDesc')}</Text>
        <SyllableExamples />
      </Section>
      <Section title={t('transcription.symbolsTitle')}>
        {SYMBOLS.map((symbol) => (
          <SymbolRow key={symbol} symbol={symbol} />
        ))}
      </Section>
    </View>
  );
}

const CHIPS = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ gap: 8 }}>
      <View style={{ paddingBottom: 8 }}>
        <Hairline />
      </View>
      <SectionTitle>{title}</SectionTitle>
      {children}
    </View>
  );
}

function PlayDot({ text, onPress }: { text: string; onPress: () => void }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID={`basics-play-${text}`}
      accessibilityLabel={t('a11y.playButton', { text })}
      size={40}
      hitSlop={4}
      color={surface.text}
      onPress={onPress}
    >
      <SolidPlayIcon size={14} color={surface.appBackground} />
    </RoundButton>
  );
}

function SoundRow({ sound, desc }: { sound: string; desc: string }) {
  const { surface } = useAppTheme();
  const { playLetter } = useLetterAudio();
  const letter = midLetterOf(sound);
  return (
    <View testID={`basics-sound-${sound}`} style={ROW}>
      <Text style={{ width: 44, fontSize: 22, fontWeight: '600', color: surface.text }}>{sound}</Text>
      <ThaiRNText style={{ width: 36, fontSize: 22, color: surface.mutedText }}>{letter}</ThaiRNText>
      <Text style={{ flex: 1, fontSize: 13, lineHeight: 18, color: surface.mutedText }}>{desc}</Text>
      <PlayDot text={letter} onPress={() => void playLetter(letter)} />
    </View>
  );
}

function LongVowelExample() {
  const example = useGrammarExample()(TONE_EXAMPLE_PATH.mid);
  const { playWord } = useBasicsWordAudio();
  return (
    <View style={CHIPS}>
      <ExampleChip {...example} onPress={() => void playWord(example.thai)} />
    </View>
  );
}

function ToneRow({ tone }: { tone: ToneName }) {
  const { t } = useTranslation('basics');
  const { isDark } = useAppTheme();
  const { thai, ipa } = useGrammarExample()(TONE_EXAMPLE_PATH[tone]);
  const { playWord } = useBasicsWordAudio();
  const color = toneColor(tone, isDark);
  return (
    <BareButton
      testID={`basics-tone-row-${tone}`}
      accessibilityLabel={t('a11y.playButton', { text: thai })}
      onPress={() => void playWord(thai)}
      style={ROW}
    >
      <Text style={{ flex: 1, fontSize: 14, fontWeight: '600', color }}>
        {t(`transcription.toneRows.${TONE_ROW_KEYS[tone]}`)}
      </Text>
      <IpaText fontSize={16} color={color}>
        {ipa}
      </IpaText>
      <ToneContour tone={tone} color={color} />
    </BareButton>
  );
}

function SyllableExamples() {
  const meaningOf = useBasicsMeaning();
  const { playWord } = useBasicsWordAudio();
  return (
    <View style={CHIPS}>
      {TRANSCRIPTION_EXAMPLE_WORDS.map(({ thai, ipa, meaning }) => (
        <ExampleChip
          key={thai}
          thai={thai}
          ipa={ipa}
          meaning={meaningOf(meaning)}
          onPress={() => void playWord(thai)}
        />
      ))}
    </View>
  );
}

function SymbolRow({ symbol }: { symbol: (typeof SYMBOLS)[number] }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const { playVowel } = useVowelAudio();
  const { display, audio } = shortVowelOf(symbol);
  return (
    <View testID={`basics-symbol-${symbol}`} style={ROW}>
      <IpaText fontSize={22} color={surface.text} textAlign="left" style={{ width: 44 }}>
        {symbol}
      </IpaText>
      <Text style={{ flex: 1, fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
        {t(`transcription.symbols.${symbol}`)}
      </Text>
      <PlayDot text={display} onPress={() => void playVowel(audio)} />
    </View>
  );
}
