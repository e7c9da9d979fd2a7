import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearnWordEntry } from '../../session/types';
import { getTranslation } from './getTranslation';
import { LearnChip } from './LearnChip';
import type { KeyedPlayback } from './useKeyedPlayback';

export interface ShownExample {
  /** Of its sense among the word's. */
  index: number;
  example: { th: string; zh: string; en: string };
  tokens: { th: string; ipa: string }[];
}

/** The sentence for the meaning that is taught comes first. */
export function examplesOf(
  { senses, exampleTokens }: Pick<LearnWordEntry, 'senses' | 'exampleTokens'>,
  senseKey?: string | null,
): ShownExample[] {
  const examples = senses.flatMap(({ id, examples: example }, index) =>
    example?.th ? [{ id, index, example, tokens: exampleTokens[index] ?? [] }] : [],
  );
  const isTaught = ({ id }: { id: string }) => id === senseKey;
  return [...examples.filter(isTaught), ...examples.filter((example) => !isTaught(example))].map(
    ({ index, example, tokens }) => ({ index, example, tokens }),
  );
}

interface ExampleProps {
  shown: ShownExample;
  word: string;
  hasSeveralSenses: boolean;
  playback: KeyedPlayback;
  onLookUp: (thai: string) => void;
}

export function Example({ shown, word, hasSeveralSenses, playback, onLookUp }: ExampleProps) {
  const { t } = useTranslation('study');
  const { surface, isDark } = useAppTheme();
  const language = useLocaleStore((state) => state.locale);
  const { index, example, tokens } = shown;
  const { activeKey, playExample, playExampleSlowly } = playback;
  const weight = isDark ? '400' : '500';
  return (
    <View testID={`study-example-${index}`} style={{ gap: 8 }}>
      {hasSeveralSenses && (
        <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
          {t('learn.senseTag', { n: index + 1 })}
        </Text>
      )}
      {tokens.length > 0 ? (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 }}>
          {tokens.map((token, at) => (
            <Token key={at} {...token} isWord={token.th.includes(word)} onPress={() => onLookUp(token.th)} />
          ))}
        </View>
      ) : (
        <ThaiRNText style={{ fontSize: 18, fontWeight: weight, color: surface.text }}>
          {example.th}
        </ThaiRNText>
      )}
      <Text style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>
        {getTranslation(example, language)}
      </Text>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <LearnChip
          testID={`study-example-play-${index}`}
          icon={activeKey === `ex-${index}` ? 'stop' : 'play_arrow'}
          active={activeKey === `ex-${index}`}
          accessibilityLabel={t('learn.playExample')}
          onPress={() => playExample(index, example.th)}
        />
        <LearnChip
          testID={`study-example-slow-${index}`}
          icon={activeKey === `ex-slow-${index}` ? 'stop' : 'slow_motion_video'}
          active={activeKey === `ex-slow-${index}`}
          accessibilityLabel={t('learn.playExampleSlow')}
          onPress={() => playExampleSlowly(index, example.th)}
        >
          {t('learn.slow')}
        </LearnChip>
      </View>
    </View>
  );
}

interface TokenProps {
  th: string;
  ipa: string;
  /** It is or holds the word being learned. */
  isWord: boolean;
  onPress: () => void;
}

function Token({ th, ipa, isWord, onPress }: TokenProps) {
  const { t } = useTranslation('study');
  const { surface, isDark } = useAppTheme();
  const weight = isDark ? '400' : '500';
  return (
    <BareButton
      accessibilityLabel={t('learn.lookupPart', { thai: th })}
      onPress={onPress}
      style={{ alignItems: 'center', paddingHorizontal: 2, borderRadius: 8 }}
    >
      <ThaiRNText
        style={{
          fontSize: 18,
          fontWeight: isWord ? '700' : weight,
          textDecorationLine: isWord ? 'underline' : 'none',
          color: surface.text,
        }}
      >
        {th}
      </ThaiRNText>
      <IpaText fontSize={12} color={surface.mutedForeground}>
        {ipa}
      </IpaText>
    </BareButton>
  );
}
