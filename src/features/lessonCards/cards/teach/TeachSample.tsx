import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { TeachSample as Sample } from '@/features/courseContent/cardTypes';
import type { LocaleV3 } from '@/features/courseContent/types';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { AUDIO_BUTTON_SIZE } from '@/features/lessonKit/frame/AudioButtonShell';
import { HeroThaiInlineContext } from '@/features/lessonKit/frame/heroContexts';
import { HeroIpa, HeroThai } from '@/features/lessonKit/frame/HeroText';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { hexToRgba } from '@/ui/theme/strictColors';

const GAP = 12;

interface TeachSampleProps {
  sample: Sample;
  locale: LocaleV3;
  /** One of two side by side. */
  compare?: boolean;
  testID: string;
}

function samplePath({ slug, audio }: Sample): string | null {
  if (slug) return courseAudioAssetPath.vocab(slug);
  return audio ? courseAudioAssetPath.inlinePhrase(audio) : null;
}

/** A word on the hero, with a button that plays it. */
export function TeachSample({ sample, locale, compare = false, testID }: TeachSampleProps) {
  const { on } = useTonal();
  const path = samplePath(sample);
  const text = (
    <>
      <HeroThai text={sample.thai} size="md" fit testID={`${testID}-thai`} />
      <HeroIpa>{sample.ipa}</HeroIpa>
    </>
  );
  const button = path && <AudioButton path={path} locale={locale} testID={`${testID}-play`} />;
  if (!compare) {
    return <SingleSample text={text} button={button} testID={testID} />;
  }
  return (
    <View
      testID={testID}
      style={{
        flex: 1,
        gap: GAP,
        padding: 12,
        borderRadius: 16,
        backgroundColor: hexToRgba(on, ON_ALPHA.cell),
      }}
    >
      <View style={{ flexGrow: 1 }}>{text}</View>
      {button}
    </View>
  );
}

interface SingleSampleProps {
  text: ReactNode;
  button: ReactNode;
  testID: string;
}

/** The button stands beside the text, or below it when the text needs the whole width. */
function SingleSample({ text, button, testID }: SingleSampleProps) {
  const [rowWidth, setRowWidth] = useState(0);
  const [tooWide, setTooWide] = useState(0);
  const [reportOverflow] = useState(() => (delta: 1 | -1) => setTooWide((count) => count + delta));
  const isMeasured = !!button && rowWidth > 0;
  const inlineWidth = rowWidth - AUDIO_BUTTON_SIZE.md.box - GAP;
  const isColumn = tooWide > 0;
  return (
    <View testID={testID}>
      <View
        testID={`${testID}-row`}
        onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}
        style={{
          flexDirection: isColumn ? 'column' : 'row',
          alignItems: isColumn ? 'flex-start' : 'center',
          gap: GAP,
        }}
      >
        <View style={isColumn ? { alignSelf: 'stretch' } : { flex: 1 }}>
          <HeroThaiInlineContext
            value={isMeasured ? { inlineWidth, limitLines: false, reportOverflow } : null}
          >
            {text}
          </HeroThaiInlineContext>
        </View>
        {button}
      </View>
    </View>
  );
}
