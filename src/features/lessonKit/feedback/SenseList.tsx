import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

import type { FeedbackSense, FeedbackWordInfo } from './answerFeedbackProps';
import type { BigThaiWeight } from './FeedbackAnswerCells';

interface SenseListProps {
  senses: FeedbackSense[];
  wordInfo?: FeedbackWordInfo;
  bigThaiWeight: BigThaiWeight;
}

/** All meanings of the tested word. */
export function SenseList({ senses, wordInfo, bigThaiWeight }: SenseListProps) {
  const { t } = useTranslation('study');
  const { on } = useTonal();
  const heading = [wordInfo?.ipa, t('feedback.allSenses')].filter(Boolean).join(' · ');
  return (
    <View testID="sense-list" style={{ gap: 12 }}>
      {wordInfo && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 }}>
          <ThaiRNText style={{ fontSize: 36, fontWeight: bigThaiWeight, color: on }}>
            {wordInfo.thai}
          </ThaiRNText>
          <IpaText color={hexToRgba(on, ON_ALPHA.secondary)}>{heading}</IpaText>
        </View>
      )}
      <View style={{ gap: 4 }}>
        {senses.map((sense, index) => (
          <SenseRow key={index} sense={sense} number={index + 1} />
        ))}
      </View>
    </View>
  );
}

function SenseRow({ sense, number }: { sense: FeedbackSense; number: number }) {
  const { t } = useTranslation('study');
  const { on } = useTonal();
  return (
    <View
      testID="sense-list-item"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 52,
        paddingHorizontal: 12,
        paddingVertical: 8,
        borderRadius: 16,
        backgroundColor: sense.isBound ? hexToRgba(on, ON_ALPHA.chip) : undefined,
      }}
    >
      <Text
        style={{
          fontFamily: DISPLAY_FONT_FAMILY.medium,
          fontSize: 22,
          fontVariant: ['tabular-nums'],
          color: hexToRgba(on, 0.6),
        }}
      >
        {number}
      </Text>
      <Text style={{ flex: 1, fontSize: 17, fontWeight: sense.isBound ? '600' : '500', color: on }}>
        {sense.text}
      </Text>
      {sense.isUserDefined && (
        <SenseBadge testID="user-defined-sense-badge">{t('feedback.userDefinedBadge')}</SenseBadge>
      )}
      {sense.isBound && (
        <SenseBadge testID="bound-sense-badge" isFilled>
          {t('feedback.boundBadge')}
        </SenseBadge>
      )}
    </View>
  );
}

interface SenseBadgeProps {
  isFilled?: boolean;
  testID: string;
  children: string;
}

function SenseBadge({ isFilled = false, testID, children }: SenseBadgeProps) {
  const { on, container } = useTonal();
  return (
    <View
      testID={testID}
      style={{
        height: 22,
        justifyContent: 'center',
        paddingHorizontal: 8,
        borderRadius: 999,
        borderWidth: 1,
        borderColor: on,
        backgroundColor: isFilled ? on : undefined,
      }}
    >
      <Text style={{ fontSize: 11, fontWeight: '600', color: isFilled ? container : on }}>{children}</Text>
    </View>
  );
}
