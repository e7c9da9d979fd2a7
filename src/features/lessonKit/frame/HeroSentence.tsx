import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';

import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';

import { HeroIpa, HeroThai, type HeroThaiSize } from './HeroText';
import { useAnswersBeside, useInCardSplit } from './questionLayout';
import { SplitHeroFit } from './SplitHeroFit';

interface HeroSentenceProps {
  thai: string;
  ipa: string;
  translation?: string;
  /** A play button. */
  audio?: ReactNode;
  /** Outside the split. */
  size?: HeroThaiSize;
  /** Shown instead of the Thai: a sentence with blanks. */
  frameRow?: ReactElement;
}

export function HeroSentence({ thai, ipa, translation, audio, size = 'md', frameRow }: HeroSentenceProps) {
  const { on } = useTonal();
  const isSplit = useInCardSplit();
  return (
    <View style={[{ gap: 12 }, isSplit && { flexGrow: 1, flexShrink: 1 }]}>
      <HeroSentenceBody thai={thai} size={size} frameRow={frameRow} />
      <View
        style={{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 16 }}
      >
        <View style={{ flexShrink: 1, gap: 4 }}>
          <HeroIpa>{ipa}</HeroIpa>
          {!!translation && <Text style={{ fontSize: 20, fontWeight: '600', color: on }}>{translation}</Text>}
        </View>
        {audio}
      </View>
    </View>
  );
}

type HeroSentenceBodyProps = Pick<HeroSentenceProps, 'thai' | 'frameRow'> & { size: HeroThaiSize };

export function HeroSentenceBody({ thai, size, frameRow }: HeroSentenceBodyProps) {
  const isLow = useAnswersBeside();
  return (
    <SplitHeroFit<HeroThaiSize>
      testID="hero-sentence-split"
      tiers={isLow ? ['lg', 'md', 'sm'] : ['xl', 'lg', 'md']}
      unsplit={size}
      replace={frameRow}
      render={(tier) => <HeroThai text={thai} size={tier} />}
    />
  );
}

export function HeroLetter({ text }: { text: string }) {
  // On a phone lying on its side, a larger one would be cut off.
  const isLow = useAnswersBeside();
  return (
    <SplitHeroFit<HeroThaiSize>
      testID="hero-letter-split"
      tiers={isLow ? ['letter', 'xl', 'sm'] : ['letterSplit', 'letter', 'xl']}
      unsplit={isLow ? 'xl' : 'letter'}
      render={(tier) => <HeroThai text={text} size={tier} />}
    />
  );
}
