import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { courseV3DialogueAudioPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3CardOf } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { DialogueBubble } from '@/features/lessonKit/blocks/DialogueBubble';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { toggleButtonProps } from '@/platform/toggleButton/toggleButtonProps';
import { PLAYBACK_SPEEDS } from '@/services/audio/playbackSpeeds';
import { BareButton } from '@/ui/buttons/BareButton';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

type Dialogue = CourseV3CardOf<'dialogue'>;

/** A conversation that goes on line by line. */
export function DialogueCard({ card, locale, levelTheme, onComplete }: CourseV3CardProps<'dialogue'>) {
  const { title, speakers, turns } = card;
  const texts = chromeV3(locale);
  const [revealed, setRevealed] = useState(1);
  const [showsTranslation, setShowsTranslation] = useState(true);
  const [isSlow, setSlow] = useState(false);
  const isDone = revealed >= turns.length;
  useScrollToNewLine(revealed);
  return (
    <CardShell
      kind="dialogue"
      locale={locale}
      heroTitle={title?.[locale]}
      hero={
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          <HeroToggle
            testID="course-v3-dialogue-toggle-translation"
            isOn={showsTranslation}
            onPress={() => setShowsTranslation(!showsTranslation)}
          >
            {texts.showTranslation}
          </HeroToggle>
          <HeroToggle testID="course-v3-dialogue-toggle-speed" isOn={isSlow} onPress={() => setSlow(!isSlow)}>
            {`${PLAYBACK_SPEEDS.LEARNING}×`}
          </HeroToggle>
        </View>
      }
      footer={
        <ContinueButton
          levelTheme={levelTheme}
          testID={isDone ? undefined : 'course-v3-dialogue-next'}
          onPress={() => (isDone ? onComplete() : setRevealed(revealed + 1))}
        >
          {isDone ? texts.continue : texts.nextLine(revealed, turns.length)}
        </ContinueButton>
      }
    >
      {turns.slice(0, revealed).map((turn, index) => (
        <DialogueLine
          key={index}
          index={index}
          turn={turn}
          speakers={speakers}
          locale={locale}
          levelTheme={levelTheme}
          showsTranslation={showsTranslation}
          isSlow={isSlow}
          isNewest={index === revealed - 1}
        />
      ))}
    </CardShell>
  );
}

function useScrollToNewLine(revealed: number) {
  const scrollToEnd = useEffectEvent(useCourseV3ScrollControl());
  useEffect(() => {
    if (revealed === 1) return;
    const frame = requestAnimationFrame(() => scrollToEnd());
    return () => cancelAnimationFrame(frame);
  }, [revealed]);
}

interface HeroToggleProps {
  isOn: boolean;
  onPress: () => void;
  children: string;
  testID: string;
}

function HeroToggle({ isOn, onPress, children, testID }: HeroToggleProps) {
  const { on, container } = useTonal();
  return (
    <BareButton
      testID={testID}
      {...toggleButtonProps(isOn)}
      hitSlop={{ top: 5, bottom: 5 }}
      onPress={onPress}
      style={{
        height: 34,
        justifyContent: 'center',
        paddingHorizontal: 15,
        borderRadius: 999,
        backgroundColor: isOn ? on : hexToRgba(on, ON_ALPHA.chip),
      }}
    >
      <Text style={{ fontSize: 13, fontWeight: '500', color: isOn ? container : on }}>{children}</Text>
    </BareButton>
  );
}

interface DialogueLineProps {
  index: number;
  turn: Dialogue['turns'][number];
  speakers: Dialogue['speakers'];
  locale: LocaleV3;
  levelTheme: LevelColors;
  showsTranslation: boolean;
  isSlow: boolean;
  /** Plays by itself. */
  isNewest: boolean;
}

function DialogueLine({
  index,
  turn,
  speakers,
  locale,
  levelTheme,
  showsTranslation,
  isSlow,
  isNewest,
}: DialogueLineProps) {
  const { speakerId, thai, ipa, translations } = turn;
  const place = speakers.findIndex(({ id }) => id === speakerId);
  const speaker = speakers[place];
  const side = place > 0 ? 'right' : 'left';
  const label = speaker ? speaker.name[locale] : speakerId;
  const avatar = (
    <Avatar label={label} isOutlined={side === 'right'} testID={`course-v3-dialogue-avatar-${index}`} />
  );
  return (
    <View
      testID={`course-v3-dialogue-turn-${index}`}
      style={{ flexDirection: 'row', gap: 8, justifyContent: side === 'left' ? 'flex-start' : 'flex-end' }}
    >
      {side === 'left' && avatar}
      <DialogueBubble
        testID={`course-v3-dialogue-bubble-${index}`}
        side={side}
        speakerLabel={label}
        thai={thai}
        ipa={ipa}
        translation={showsTranslation ? translations[locale] : undefined}
        levelTheme={levelTheme}
        audio={
          <AudioButton
            testID={`course-v3-dialogue-audio-${index}`}
            size="sm"
            path={courseV3DialogueAudioPath(thai, speaker?.role)}
            speed={isSlow ? PLAYBACK_SPEEDS.LEARNING : undefined}
            autoPlay={isNewest}
            levelTheme={levelTheme}
            locale={locale}
          />
        }
      />
      {side === 'right' && avatar}
    </View>
  );
}

function Avatar({ label, isOutlined, testID }: { label?: string; isOutlined: boolean; testID: string }) {
  const { surface } = useAppTheme();
  const [initial = '?'] = label?.trim().toUpperCase() ?? '';
  return (
    <View
      testID={testID}
      aria-hidden
      style={{
        width: 36,
        height: 36,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 18,
        borderWidth: isOutlined ? 1.5 : 0,
        borderColor: surface.text,
        backgroundColor: surface.muted,
      }}
    >
      <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{initial}</Text>
    </View>
  );
}
