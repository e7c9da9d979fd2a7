import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import type { CourseV3Trainer, TrainerTile } from '@/features/courseContent/cardTypes';
import { i18nPick, requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { CardProgressCount } from '@/features/lessonKit/blocks/heroBlocks';
import { TrainerIntro } from '@/features/lessonKit/blocks/sheetBlocks';
import { TrainerFrameRow } from '@/features/lessonKit/blocks/TrainerFrameRow';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { useCourseV3ScrollToTop } from '@/features/lessonKit/runtime/runtimeContext';
import { filledSentence, type FramePicks, openSlotOf } from '@/features/lessonKit/trainers/frameFilling';
import {
  appendSnowballTile,
  buildTrainerSentence,
  isTrainerReference,
  type TrainerArtifacts,
  type TrainerSentence,
} from '@/features/lessonKit/trainers/trainerSentences';

import { HeroTrainerSentence } from './HeroTrainerSentence';
import { TilePool } from './TilePool';

/** Lets the learner build a sentence from tiles and hear it. No sentence is wrong. */
export function PatternTrainerCard({
  card,
  locale,
  levelTheme,
  trainerArtifacts,
  onComplete,
  onTrainerArtifact,
}: CourseV3CardProps<'pattern_trainer'>) {
  const { trainerId, intro, trainer } = card;
  const shared: TrainerProps = {
    intro: i18nPick(intro, locale),
    locale,
    levelTheme,
    onFinish({ thai, ipa }) {
      onTrainerArtifact({ trainerId, thai, ipa });
      onComplete();
    },
  };
  return trainer.mode === 'substitute' ? (
    <SubstituteTrainer {...shared} trainer={trainer} />
  ) : (
    <SnowballTrainer {...shared} trainer={trainer} trainerId={trainerId} artifacts={trainerArtifacts} />
  );
}

type TrainerOf<Mode extends CourseV3Trainer['mode']> = Extract<CourseV3Trainer, { mode: Mode }>;

interface TrainerProps {
  intro: string;
  locale: LocaleV3;
  levelTheme: LevelColors;
  onFinish: (sentence: TrainerSentence) => void;
}

/** On phones the choices come first. */
function IntroAndPool({ intro, children }: { intro: string; children: ReactNode }) {
  const isWide = useWideQuestion();
  const line = <TrainerIntro>{intro}</TrainerIntro>;
  return (
    <>
      {isWide && line}
      {children}
      {!isWide && line}
    </>
  );
}

export function SubstituteTrainer({
  trainer,
  intro,
  locale,
  levelTheme,
  onFinish,
}: TrainerProps & { trainer: TrainerOf<'substitute'> }) {
  const texts = chromeV3(locale);
  const [picks, setPicks] = useState<FramePicks>({});
  const slot = openSlotOf(trainer, picks, { message: 'pattern_trainer frame 引用了不存在的 slot' });

  if (!slot) {
    const sentence = filledSentence(trainer.frame, picks);
    return (
      <CardShell
        kind="pattern_trainer"
        locale={locale}
        heroTitle={texts.yourSentence}
        hero={<HeroTrainerSentence sentence={sentence} locale={locale} />}
        footer={
          <ContinueButton levelTheme={levelTheme} onPress={() => onFinish(sentence)}>
            {texts.continue}
          </ContinueButton>
        }
      >
        <TrainerIntro>{intro}</TrainerIntro>
      </CardShell>
    );
  }
  return (
    <CardShell
      kind="pattern_trainer"
      locale={locale}
      heroTitle={i18nPick(slot.ask, locale)}
      hero={
        <View testID="course-v3-trainer-frame">
          <TrainerFrameRow
            frame={trainer.frame}
            picks={picks}
            activeSlotId={slot.slotId}
            blankTestIDPrefix="course-v3-trainer-blank-"
            levelTheme={levelTheme}
          />
        </View>
      }
    >
      <IntroAndPool intro={intro}>
        <TilePool
          tiles={slot.tiles}
          onPick={(tile) => setPicks((last) => ({ ...last, [slot.slotId]: tile }))}
          locale={locale}
          levelTheme={levelTheme}
        />
      </IntroAndPool>
    </CardShell>
  );
}

interface SnowballTrainerProps extends TrainerProps {
  trainer: TrainerOf<'snowball'>;
  trainerId: string;
  artifacts: TrainerArtifacts;
}

function snowballBase({ trainer: { base }, trainerId, artifacts }: SnowballTrainerProps): TrainerSentence {
  if (!isTrainerReference(base)) return buildTrainerSentence([base]);
  const { trainerId: baseTrainerId } = base;
  return requireEntity(
    artifacts.get(baseTrainerId),
    'snowball base 引用的 trainer 产物不存在（产出卡未先于消费卡？）',
    { trainerId, baseTrainerId },
  );
}

export function SnowballTrainer(props: SnowballTrainerProps) {
  const { trainer, intro, locale, levelTheme, onFinish } = props;
  const { steps } = trainer;
  const texts = chromeV3(locale);
  const scrollToTop = useCourseV3ScrollToTop();
  const [stepIndex, setStepIndex] = useState(0);
  const [picks, setPicks] = useState<(TrainerTile | undefined)[]>([]);
  const step = steps[stepIndex];
  const pick = picks[stepIndex];
  const isLast = stepIndex === steps.length - 1;
  const sentence = steps.reduce((built, { position }, index) => {
    const tile = picks[index];
    return tile ? appendSnowballTile(built, position, tile) : built;
  }, snowballBase(props));

  const goOn = () => {
    if (isLast) {
      onFinish(sentence);
      return;
    }
    setStepIndex(stepIndex + 1);
    // The next question stands there.
    scrollToTop();
  };
  return (
    <CardShell
      kind="pattern_trainer"
      locale={locale}
      heroTitle={i18nPick(step.ask, locale)}
      hero={
        <View style={{ gap: 12 }}>
          <CardProgressCount>{`${stepIndex + 1} / ${steps.length}`}</CardProgressCount>
          <HeroTrainerSentence
            sentence={sentence}
            locale={locale}
            playable={picks.some(Boolean)}
            blank={pick ? undefined : step.position}
          />
        </View>
      }
      footer={
        pick && (
          <ContinueButton
            // On wide windows both stand in the same place of the footer.
            key={stepIndex}
            levelTheme={levelTheme}
            testID={isLast ? undefined : 'course-v3-trainer-next'}
            onPress={goOn}
          >
            {isLast ? texts.continue : texts.next}
          </ContinueButton>
        )
      }
    >
      <IntroAndPool intro={intro}>
        <TilePool
          tiles={step.tiles}
          selectedId={pick?.id}
          onPick={(tile) =>
            setPicks((last) => {
              const next = [...last];
              next[stepIndex] = tile;
              return next;
            })
          }
          locale={locale}
          levelTheme={levelTheme}
        />
      </IntroAndPool>
    </CardShell>
  );
}
