import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { trimThaiLine } from '@/ui/thai/trimThaiLine';
import { hexToRgba } from '@/ui/theme/strictColors';

import type { FeedbackWordAudio, FeedbackWordInfo } from './answerFeedbackProps';
import type { BigThaiWeight } from './FeedbackAnswerCells';
import { FeedbackWordPlayButton } from './FeedbackWordPlayButton';
import { lookUpAnswer } from './lookUpAnswer';

interface FeedbackWordRowProps {
  wordInfo: FeedbackWordInfo;
  wordAudio?: FeedbackWordAudio;
  isCorrect: boolean;
  bigThaiWeight: BigThaiWeight;
  style?: StyleProp<ViewStyle>;
  variant?: 'drawer' | 'band';
}

/** The tested word with its reading, meaning and sound. */
export function FeedbackWordRow({ variant = 'drawer', ...row }: FeedbackWordRowProps) {
  return variant === 'band' ? <BandWordRow {...row} /> : <DrawerWordRow {...row} />;
}

function WordThai({ wordInfo, fontSize, bigThaiWeight }: FeedbackWordRowProps & { fontSize: number }) {
  const { on } = useTonal();
  return (
    <BareButton hitSlop={8} onPress={() => lookUpAnswer(wordInfo.thai)} style={{ flexShrink: 1 }}>
      <ThaiRNText style={{ fontSize, fontWeight: bigThaiWeight, color: on, ...trimThaiLine(fontSize) }}>
        {wordInfo.thai}
      </ThaiRNText>
    </BareButton>
  );
}

function WordIpa({ wordInfo }: { wordInfo: FeedbackWordInfo }) {
  const { on } = useTonal();
  return (
    <IpaText fontSize={15} color={hexToRgba(on, ON_ALPHA.secondary)}>
      {wordInfo.ipa}
    </IpaText>
  );
}

function DrawerWordRow(props: FeedbackWordRowProps) {
  const { wordInfo, wordAudio, isCorrect, style } = props;
  const { t } = useTranslation('study');
  const { on } = useTonal();
  return (
    <View
      testID="feedback-info-card"
      style={[{ flexDirection: 'row', alignItems: 'center', gap: 12 }, style]}
    >
      <View style={{ flex: 1 }}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 }}>
          <WordThai {...props} fontSize={44} />
          <WordIpa wordInfo={wordInfo} />
        </View>
        {isCorrect && (
          <Text style={{ fontSize: 11, fontWeight: '600', color: hexToRgba(on, ON_ALPHA.label) }}>
            {t('feedback.wordInfo')}
          </Text>
        )}
        <Text style={{ fontSize: 18, fontWeight: '500', color: on }}>{wordInfo.chinese}</Text>
      </View>
      <FeedbackWordPlayButton wordInfo={wordInfo} wordAudio={wordAudio} />
    </View>
  );
}

function BandWordRow(props: FeedbackWordRowProps) {
  const { wordInfo, wordAudio } = props;
  const { on } = useTonal();
  return (
    <View testID="feedback-band-word" style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
      <View
        style={{
          flexShrink: 1,
          flexDirection: 'row',
          alignItems: 'baseline',
          gap: 10,
          overflow: 'hidden',
        }}
      >
        <WordThai {...props} fontSize={24} />
        <WordIpa wordInfo={wordInfo} />
        <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 16, fontWeight: '500', color: on }}>
          {wordInfo.chinese}
        </Text>
      </View>
      <FeedbackWordPlayButton wordInfo={wordInfo} wordAudio={wordAudio} size="sm" />
    </View>
  );
}
