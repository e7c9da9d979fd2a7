import { Fragment, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { CardFooterContext } from '@/features/lessonKit/frame/sessionFooter';
import { LearnFlowScrollOrView } from '@/features/lessonKit/session/routeHelpers';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useAudio } from '@/services/audio/useAudio';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { levelFillAudioIconColor, primaryCtaLabelColor } from './fillColors';
import { SyllableBlock } from './SyllableBlock';
import { SYLLABLE_STEPS, type SyllableExample } from './syllableSteps';

const EXAMPLE_DELAY_MS = 400;

interface SyllableStructureIntroProps {
  /** From the last step. */
  onContinue?: () => void;
  courseTheme?: LevelColors;
  /** In two columns. */
  wide?: boolean;
}

/** Three steps through the parts of a syllable, each with an example that is spoken. */
export function SyllableStructureIntro({
  onContinue,
  courseTheme,
  wide = false,
}: SyllableStructureIntroProps) {
  const { t } = useTranslation('course');
  const { surface, isDark } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  const [stepIndex, setStepIndex] = useState(0);
  const { label, tip, parts, example } = SYLLABLE_STEPS[stepIndex];
  const isLast = stepIndex === SYLLABLE_STEPS.length - 1;
  const { playingText, play } = useSpokenExample(stepIndex, example);
  const colors: LevelColors = courseTheme ?? {
    primary: surface.primaryAccent,
    primaryForeground: primaryCtaLabelColor(isDark),
    accentText: surface.primaryAccent,
  };

  const head = (
    <>
      <Header />
      <ProgressDots reached={stepIndex} color={colors.primary} />
    </>
  );
  const shown = (
    <>
      <Text style={{ fontSize: 16, fontWeight: '600', textAlign: 'center', color: colors.accentText }}>
        {t(label)}
      </Text>
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 8 }}>
        {parts.map((part, index) => (
          <Fragment key={part.role}>
            {index > 0 && (
              <Text style={{ marginTop: 26, fontSize: 20, color: surface.mutedForeground }}>+</Text>
            )}
            <SyllableBlock {...part} />
          </Fragment>
        ))}
      </View>
      <ExampleResult
        example={example}
        isPlaying={playingText === example.thai}
        onPlay={play}
        colors={colors}
        iconColor={courseTheme?.primaryForeground ?? levelFillAudioIconColor(isDark)}
      />
    </>
  );
  const tipBelow = <TipCallout text={t(tip)} />;
  const button = (
    <StepButton colors={colors} onPress={() => (isLast ? onContinue?.() : setStepIndex(stepIndex + 1))}>
      {isLast ? t('syllable.startPractice') : t('syllable.continue')}
    </StepButton>
  );

  const column: ViewStyle = { gap: 20 };
  const around: ViewStyle = {
    marginHorizontal: 20,
    marginTop: 8,
    marginBottom: Math.max(bottom, 20) + 16,
  };
  // The parts of a step are drawn anew for each, so that the blocks appear again.
  return (
    <LearnFlowScrollOrView showsVerticalScrollIndicator={false}>
      {wide ? (
        <View testID="syllable-structure-split" style={[around, { flexDirection: 'row', gap: 24 }]}>
          <View key={stepIndex} style={[column, { flex: 1, justifyContent: 'center' }]}>
            {shown}
          </View>
          <View style={[column, { flex: 1 }]}>
            {head}
            {tipBelow}
            {button}
          </View>
        </View>
      ) : (
        <View style={[around, column]}>
          {head}
          <View key={stepIndex} style={column}>
            {shown}
            {tipBelow}
          </View>
          {button}
        </View>
      )}
    </LearnFlowScrollOrView>
  );
}

/** Each step says its example by itself after a moment. */
function useSpokenExample(stepIndex: number, { thai }: SyllableExample) {
  const { play, stop, playingText } = useAudio();
  const sayExample = useEffectEvent(() => void play(thai));
  const beSilent = useEffectEvent(() => void stop());
  useEffect(() => {
    const timer = setTimeout(() => sayExample(), EXAMPLE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [stepIndex]);
  useEffect(() => () => beSilent(), []);
  return { playingText, play: () => void play(thai) };
}

function Header() {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View
        style={{
          width: 44,
          height: 44,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 12,
          backgroundColor: surface.muted,
        }}
      >
        <VelmarionIcon name="menu_book" size={24} color={surface.icon} accessibilityLabel="" />
      </View>
      <View style={{ flex: 1 }}>
        <Text accessibilityRole="header" style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
          {t('syllable.title')}
        </Text>
        <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('syllable.subtitle')}</Text>
      </View>
    </View>
  );
}

function ProgressDots({ reached, color }: { reached: number; color: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 8 }}>
      {SYLLABLE_STEPS.map((_, index) => (
        <View
          key={index}
          testID={`syllable-structure-dot-${index + 1}`}
          style={{
            width: 8,
            height: 8,
            borderRadius: 4,
            backgroundColor: index <= reached ? color : surface.border,
          }}
        />
      ))}
    </View>
  );
}

interface ExampleResultProps {
  example: SyllableExample;
  isPlaying: boolean;
  onPlay: () => void;
  colors: LevelColors;
  iconColor: string;
}

export function ExampleResult({ example, isPlaying, onPlay, colors, iconColor }: ExampleResultProps) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const { thai, ipa, meaning } = example;
  return (
    <View style={{ alignItems: 'center', gap: 8 }}>
      <VelmarionIcon name="arrow_downward" size={20} color={surface.mutedForeground} accessibilityLabel="" />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <BareButton onPress={onPlay}>
          <ThaiRNText style={{ fontSize: 32, fontWeight: '600', color: surface.text }}>{thai}</ThaiRNText>
        </BareButton>
        <View style={{ width: 1, height: 32, backgroundColor: surface.border }} />
        <View>
          <IpaText fontSize={16} textAlign="left" color={colors.accentText}>
            {ipa}
          </IpaText>
          <Text style={{ fontSize: 14, color: surface.mutedText }}>{t(meaning)}</Text>
        </View>
        <BareButton
          testID="syllable-structure-play"
          accessibilityLabel={thai}
          aria-busy={isPlaying}
          onPress={onPlay}
          style={({ pressed }) => ({
            width: 44,
            height: 44,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 22,
            backgroundColor: colors.primary,
            opacity: pressed ? 0.7 : 1,
          })}
        >
          <VelmarionIcon
            name={isPlaying ? 'stop' : 'volume_up'}
            size={22}
            color={iconColor}
            accessibilityLabel=""
          />
        </BareButton>
      </View>
    </View>
  );
}

export function TipCallout({ text }: { text: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{ flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: surface.muted }}
    >
      <VelmarionIcon name="lightbulb" size={18} color={surface.mutedForeground} accessibilityLabel="" />
      <Text style={{ flex: 1, fontSize: 14, lineHeight: 22, color: surface.mutedText }}>{text}</Text>
    </View>
  );
}

interface StepButtonProps {
  colors: LevelColors;
  onPress: () => void;
  children: ReactNode;
}

function StepButton({ colors, onPress, children }: StepButtonProps) {
  const isWide = useWideQuestion();
  const isInLesson = use(CardFooterContext);
  if (isInLesson && isWide) {
    return (
      <ContinueButton levelTheme={colors} onPress={onPress}>
        {children}
      </ContinueButton>
    );
  }
  return (
    <PrimaryButton
      tone="primary"
      levelTheme={colors}
      trailingIcon="arrow_forward"
      onPress={onPress}
      testID="course-v3-continue"
    >
      {children}
    </PrimaryButton>
  );
}
