import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import type { ToneName } from '@/ui/thai/script/toneTable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { TONE_EXAMPLE_PATH } from '../examples/grammarExamples';
import { useBasicsWordAudio } from '../examples/useBasicsWordAudio';
import { useGrammarExample } from '../examples/useGrammarExample';
import { useRevealWhen } from '../widgets/revealing';
import { ToneCell } from './ToneCell';

interface ToneTileProps {
  tone: ToneName;
  highlighted: boolean;
}

/** Plays a word that has the tone. */
export function ToneTile({ tone, highlighted }: ToneTileProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const { thai } = useGrammarExample()(TONE_EXAMPLE_PATH[tone]);
  const { playWord } = useBasicsWordAudio();
  return (
    <BareButton
      ref={useRevealWhen(highlighted, 'sight')}
      testID={`basics-tone-tile-${tone}`}
      accessibilityLabel={`${t(`tones.${tone}`)}，${t('a11y.playButton', { text: thai })}`}
      hitSlop={{ top: 2, bottom: 2 }}
      onPress={() => void playWord(thai)}
      style={{
        flex: 1,
        minWidth: 0,
        minHeight: 60,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 12,
        borderWidth: 1.5,
        borderColor: highlighted ? surface.text : 'transparent',
        backgroundColor: surface.muted,
      }}
    >
      <ToneCell tone={tone} />
    </BareButton>
  );
}
