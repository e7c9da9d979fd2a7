import { useState } from 'react';
import { View } from 'react-native';

import { useHeroCompactType } from '@/features/lessonKit/frame/heroContexts';
import { HeroCaption, HeroIpa, HeroThai } from '@/features/lessonKit/frame/HeroText';
import { useAnswersBeside } from '@/features/lessonKit/frame/questionLayout';
import { useQuestionDisplayPolicy } from '@/features/lessonKit/questions/displayPolicy';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText, thaiLineHeight } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { SpeechRepeatTarget } from './speechTarget';

const MAX_LINES = 2.5;
const PARAGRAPH_SIZE = 34;

/** From the largest on. */
const STEPS = [
  { size: 'md', fontSize: displayTypography.thaiMd.fontSize },
  { size: 'sm', fontSize: displayTypography.thaiSm.fontSize },
  { size: 'sentence', fontSize: 34 },
] as const;

/** What the learner is to say, on the hero. */
export function SpeechHeroText({ target }: { target: SpeechRepeatTarget }) {
  const policy = useQuestionDisplayPolicy();
  const { thai, ipa, translation, parts } = target;
  if (parts) return <ParagraphLines parts={parts} ipa={ipa} />;
  return (
    <>
      {(!policy || policy.showThai) && <FitHeroThai key={thai} text={thai} />}
      {(!policy || policy.showIpa) && <HeroIpa>{ipa}</HeroIpa>}
      {(!policy || policy.showTranslation) && !!translation && <HeroCaption>{translation}</HeroCaption>}
    </>
  );
}

/** As large as it can be without filling the screen. */
export function FitHeroThai({ text }: { text: string }) {
  const isCompact = useHeroCompactType();
  const isBeside = useAnswersBeside();
  const [step, setStep] = useState(isBeside ? 2 : isCompact ? 1 : 0);
  const { size, fontSize } = STEPS[step];
  return (
    <View
      onLayout={({ nativeEvent }) => {
        const isTooTall = nativeEvent.layout.height > thaiLineHeight(fontSize) * MAX_LINES;
        if (isTooTall && step < STEPS.length - 1) setStep(step + 1);
      }}
    >
      <HeroThai text={text} size={size} />
    </View>
  );
}

export function ParagraphLines({
  parts,
  ipa,
}: {
  parts: NonNullable<SpeechRepeatTarget['parts']>;
  ipa: string;
}) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 6 }}>
        {parts.map(({ thai, source }, index) => (
          <ThaiRNText
            key={index}
            style={{
              fontSize: PARAGRAPH_SIZE,
              fontWeight: isDark ? '500' : '600',
              color: source === 'trainer' ? on : hexToRgba(on, ON_ALPHA.secondary),
            }}
          >
            {thai}
          </ThaiRNText>
        ))}
      </View>
      <IpaText fontSize={14} textAlign="left" color={hexToRgba(on, ON_ALPHA.secondary)}>
        {ipa}
      </IpaText>
    </View>
  );
}
