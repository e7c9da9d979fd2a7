import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useBasicsWordAudio } from '../examples/useBasicsWordAudio';
import { BASICS_QUERY_MAX_LENGTH } from '../search/classifyBasicsQuery';
import { RelatedRules } from './RelatedRules';
import { SyllableTone } from './SyllableTone';
import { relatedRules } from './toneSteps';
import type { RuleTarget, ThaiToneRow, WordBreakdown } from './types';
import { useWordBreakdown } from './useWordBreakdown';

interface WordBreakdownCardProps {
  text: string;
  /** What was typed was longer. */
  truncated: boolean;
  onOpenRule: (target: RuleTarget) => void;
}

/** How a Thai word is read, syllable by syllable, and why each has its tone. */
export function WordBreakdownCard({ text, truncated, onOpenRule }: WordBreakdownCardProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const word = text.trim();
  const { state, retry } = useWordBreakdown(word);
  if (word === '') return null;
  return (
    <View testID="basics-breakdown" style={{ gap: 16 }}>
      {truncated && (
        <Text testID="basics-breakdown-truncated" style={{ fontSize: 13, color: surface.mutedText }}>
          {t('search.truncated', { max: BASICS_QUERY_MAX_LENGTH })}
        </Text>
      )}
      {state.kind === 'loading' && (
        <View style={{ minHeight: 160 }}>
          <LoadingState testID="basics-breakdown-loading" />
        </View>
      )}
      {state.kind === 'error' && (
        <ErrorState
          placement="sheet"
          testID="basics-breakdown-error"
          title={t('search.error')}
          retryLabel={t('search.retry')}
          onRetry={retry}
        />
      )}
      {state.kind === 'done' && (
        <>
          <Reading word={word} breakdown={state.breakdown} />
          {state.breakdown.tones ? (
            <Derivation tones={state.breakdown.tones} onOpenRule={onOpenRule} />
          ) : (
            <Text testID="basics-breakdown-unavailable" style={{ fontSize: 14, color: surface.mutedText }}>
              {t('search.toneUnavailable')}
            </Text>
          )}
        </>
      )}
    </View>
  );
}

function Reading({ word, breakdown: { syllables, ipa } }: { word: string; breakdown: WordBreakdown }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const { playingText } = useAudio();
  const { playWord } = useBasicsWordAudio();
  return (
    <View style={{ gap: 10 }}>
      <Caption>{t('search.syllables')}</Caption>
      <View testID="basics-breakdown-syllables" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {syllables.map((syllable, index) => (
          <View
            // One syllable may come twice.
            key={index}
            style={{ paddingHorizontal: 12, borderRadius: 999, backgroundColor: surface.muted }}
          >
            <ThaiRNText style={{ fontSize: 20, color: surface.text }}>{syllable}</ThaiRNText>
          </View>
        ))}
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
        <IpaText
          testID="basics-breakdown-ipa"
          fontSize={18}
          weight="600"
          color={surface.text}
          textAlign="left"
          style={{ flexShrink: 1 }}
        >
          {ipa}
        </IpaText>
        <RoundButton
          testID="basics-breakdown-play"
          accessibilityLabel={t('a11y.playButton', { text: word })}
          size={36}
          hitSlop={6}
          color={surface.text}
          onPress={() => void playWord(word)}
        >
          <VelmarionIcon
            name={playingText === word ? 'volume_up' : 'play_arrow'}
            size={20}
            color={surface.appBackground}
            accessibilityLabel=""
          />
        </RoundButton>
      </View>
    </View>
  );
}

interface DerivationProps {
  tones: ThaiToneRow[];
  onOpenRule: (target: RuleTarget) => void;
}

function Derivation({ tones, onOpenRule }: DerivationProps) {
  const { t } = useTranslation('basics');
  return (
    <>
      <View style={{ gap: 12 }}>
        <Caption>{t('search.derivationTitle')}</Caption>
        {tones.map((row, index) => (
          <SyllableTone key={index} row={row} index={index} />
        ))}
      </View>
      <RelatedRules rules={relatedRules(tones, t)} title={t('search.relatedRules')} onOpenRule={onOpenRule} />
    </>
  );
}

function Caption({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      aria-level={2}
      style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}
    >
      {children}
    </Text>
  );
}
