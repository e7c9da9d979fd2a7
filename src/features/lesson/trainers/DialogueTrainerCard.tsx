import { useEffect, useEffectEvent, useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type {
  DialogueTrainerTurn,
  TrainerFrame,
  TrainerSlot,
  TrainerTile,
} from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import { type CourseTexts, chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { DialogueBubble } from '@/features/lessonKit/blocks/DialogueBubble';
import { CardProgressCount } from '@/features/lessonKit/blocks/heroBlocks';
import { TrainerIntro } from '@/features/lessonKit/blocks/sheetBlocks';
import { TrainerFrameRow } from '@/features/lessonKit/blocks/TrainerFrameRow';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { HeroSentence } from '@/features/lessonKit/frame/HeroSentence';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useCardSplitFrame, useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { useSessionQuestionScreen } from '@/features/lessonKit/frame/sessionFooter';
import {
  useCourseV3ScrollControl,
  useCourseV3ScrollToTop,
} from '@/features/lessonKit/runtime/runtimeContext';
import { filledSentence, type FramePicks, openSlotOf } from '@/features/lessonKit/trainers/frameFilling';
import {
  buildTrainerTranslation,
  type TrainerSentence,
} from '@/features/lessonKit/trainers/trainerSentences';
import { BareButton } from '@/ui/buttons/BareButton';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  arrangeTranscript,
  buildTranscript,
  type DialogueLayout,
  type FinishMode,
  type TranscriptLine,
} from './dialogueTranscript';
import { TilePool } from './TilePool';

type DialogueProps = CourseV3CardProps<'dialogue_trainer'>;

function useDialogueLayout(): DialogueLayout {
  const isSplit = useCardSplitFrame() !== null;
  const isWide = useWideQuestion();
  if (isSplit) return 'split';
  return isWide ? 'row' : 'stack';
}

/** A conversation in which the learner builds each reply from tiles. No reply is wrong. */
export function DialogueTrainerCard(props: DialogueProps) {
  const { card, locale, levelTheme, onComplete, onTrainerArtifact } = props;
  const { trainerId, turns } = card;
  const texts = chromeV3(locale);
  const layout = useDialogueLayout();
  const [replies, setReplies] = useState<TrainerSentence[]>([]);
  const [picks, setPicks] = useState<FramePicks>({});
  const [finishMode, setFinishMode] = useState<FinishMode>('none');
  const [isExpanded, setExpanded] = useState(false);
  const turnIndex = replies.length;
  const isFinished = turnIndex === turns.length;
  useScrollAfterTurn(turnIndex, isFinished);
  // Else both panes would move each time the footer comes and goes.
  useSessionQuestionScreen();

  const playedIn = { none: null, gone: null, hero: true, flow: false }[finishMode];
  if (playedIn !== null && playedIn !== (layout === 'split')) setFinishMode('gone');

  const { heroLine, flow, hidden } = arrangeTranscript(
    buildTranscript({ card, replies, locale, finishMode }),
    { isFinished, layout, finishMode, previousTurnId: turns[turnIndex - 1]?.turnId },
  );
  const shown = isExpanded ? flow : flow.filter((line) => !hidden.includes(line));

  const turn: DialogueTrainerTurn | undefined = turns[turnIndex];
  const slot =
    turn &&
    openSlotOf(turn.reply, picks, {
      message: 'dialogue_trainer frame 引用了不存在的 slot',
      details: { trainerId, turnId: turn.turnId },
    });
  const reply = turn && !slot ? builtReply(turn, picks, locale) : null;

  const goOn = () => {
    if (!reply) {
      onComplete();
      return;
    }
    onTrainerArtifact({ trainerId: turn.turnId, thai: reply.thai, ipa: reply.ipa });
    setReplies([...replies, reply]);
    setPicks({});
    if (turnIndex === turns.length - 1) setFinishMode(layout === 'split' ? 'hero' : 'flow');
  };
  return (
    <CardShell
      kind="dialogue_trainer"
      locale={locale}
      heroTop={<Scenario {...props} turnIndex={isFinished ? null : turnIndex} />}
      hero={heroLine && <HeroNpcLine line={heroLine} layout={layout} texts={texts} />}
      footer={
        !slot && (
          <ContinueButton levelTheme={levelTheme} onPress={goOn}>
            {texts.continue}
          </ContinueButton>
        )
      }
    >
      <TrainerIntro>{i18nPick(card.intro, locale)}</TrainerIntro>
      {hidden.length > 0 && (
        <HistoryToggle
          isExpanded={isExpanded}
          color={levelTheme.accentText}
          onPress={() => setExpanded(!isExpanded)}
        >
          {isExpanded ? texts.dialogueHideHistory : texts.dialogueShowHistory(hidden.length)}
        </HistoryToggle>
      )}
      {shown.length > 0 && <Bubbles {...props} lines={shown} texts={texts} />}
      {slot && (
        <OpenReply
          {...props}
          frame={turn.reply.frame}
          slot={slot}
          picks={picks}
          onPick={(tile) => setPicks((last) => ({ ...last, [slot.slotId]: tile }))}
        />
      )}
      {reply && <BuiltReply reply={reply} levelTheme={levelTheme} texts={texts} />}
    </CardShell>
  );
}

function builtReply(
  { reply: { frame, translationTemplate } }: DialogueTrainerTurn,
  picks: FramePicks,
  locale: LocaleV3,
): TrainerSentence {
  return {
    ...filledSentence(frame, picks),
    translation: buildTrainerTranslation(translationTemplate, picks, locale),
  };
}

/** The next line stands at the top; the whole conversation is read from its end. */
function useScrollAfterTurn(turnIndex: number, isFinished: boolean) {
  const scrollToEnd = useCourseV3ScrollControl();
  const scrollToTop = useCourseV3ScrollToTop();
  const scroll = useEffectEvent(() => (isFinished ? scrollToEnd() : scrollToTop()));
  useEffect(() => {
    if (turnIndex === 0) return;
    const frame = requestAnimationFrame(() => scroll());
    return () => cancelAnimationFrame(frame);
  }, [turnIndex]);
}

function Scenario({ card, locale, turnIndex }: DialogueProps & { turnIndex: number | null }) {
  const { on } = useTonal();
  const isWide = useWideQuestion();
  const count = turnIndex !== null && (
    <CardProgressCount>
      {chromeV3(locale).dialogueTurnProgress(turnIndex + 1, card.turns.length)}
    </CardProgressCount>
  );
  return (
    <View
      style={
        isWide
          ? { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 }
          : { flexDirection: 'column-reverse', gap: 4 }
      }
    >
      <Text style={{ flexShrink: 1, fontSize: 16, color: hexToRgba(on, ON_ALPHA.label) }}>
        {i18nPick(card.scenario, locale)}
      </Text>
      {count}
    </View>
  );
}

interface HeroNpcLineProps {
  line: TranscriptLine;
  layout: DialogueLayout;
  texts: CourseTexts;
}

const BUTTON_SIZE = 64;

/** The play button lies over the sentence, so that it stays the same one wherever the layout puts it. */
export function HeroNpcLine({ line, layout, texts }: HeroNpcLineProps) {
  const { key, thai, ipa, translation, audioPath, autoPlay } = line;
  const isRow = layout === 'row';
  const place: ViewStyle = isRow ? { top: 0, justifyContent: 'center' } : { justifyContent: 'flex-end' };
  return (
    <View
      testID="course-v3-dialogue-trainer-npc-row"
      style={[isRow && { paddingRight: 80 }, layout === 'split' && { flexGrow: 1, flexShrink: 1 }]}
    >
      <HeroSentence
        size="sm"
        thai={thai}
        ipa={ipa}
        translation={translation}
        audio={!isRow && <View style={{ width: BUTTON_SIZE, height: BUTTON_SIZE }} />}
      />
      <View
        testID="course-v3-dialogue-trainer-npc-audio"
        style={[{ position: 'absolute', right: 0, bottom: 0 }, place]}
      >
        <AudioButton
          key={thai}
          size="lg"
          path={audioPath}
          autoPlay={autoPlay}
          label={`${thai} ${texts.playAudio}`}
          testID={`course-v3-dialogue-trainer-audio-${key}`}
        />
      </View>
    </View>
  );
}

interface HistoryToggleProps {
  isExpanded: boolean;
  color: string;
  onPress: () => void;
  children: string;
}

function HistoryToggle({ isExpanded, color, onPress, children }: HistoryToggleProps) {
  return (
    <BareButton
      testID="course-v3-dialogue-trainer-history-toggle"
      aria-expanded={isExpanded}
      onPress={onPress}
      style={{ alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' }}
    >
      <Text style={{ fontSize: 14, fontWeight: '600', color }}>{children}</Text>
    </BareButton>
  );
}

function Bubbles({
  card,
  locale,
  levelTheme,
  lines,
  texts,
}: DialogueProps & { lines: TranscriptLine[]; texts: CourseTexts }) {
  return (
    <View testID="course-v3-dialogue-trainer-flow" style={{ gap: 12 }}>
      {lines.map(({ key, side, thai, ipa, translation, audioPath, autoPlay }) => (
        <DialogueBubble
          key={key}
          testID={`course-v3-dialogue-trainer-bubble-${key}`}
          side={side === 'npc' ? 'left' : 'right'}
          speakerLabel={side === 'npc' ? i18nPick(card.npcSpeaker.name, locale) : texts.yourSentence}
          thai={thai}
          ipa={ipa}
          translation={translation}
          levelTheme={levelTheme}
          audio={
            <AudioButton
              key={thai}
              size="sm"
              path={audioPath}
              autoPlay={autoPlay}
              label={`${thai} ${texts.playAudio}`}
              levelTheme={levelTheme}
              testID={`course-v3-dialogue-trainer-audio-${key}`}
            />
          }
        />
      ))}
    </View>
  );
}

const REPLY_BOX: ViewStyle = { minHeight: 68, padding: 16, gap: 6, borderRadius: 16 };

interface OpenReplyProps extends DialogueProps {
  frame: TrainerFrame;
  slot: TrainerSlot;
  picks: FramePicks;
  onPick: (tile: TrainerTile) => void;
}

function OpenReply({ frame, slot, picks, onPick, locale, levelTheme }: OpenReplyProps) {
  const { surface } = useAppTheme();
  return (
    <>
      <View
        testID="course-v3-dialogue-trainer-frame"
        style={[REPLY_BOX, { backgroundColor: surface.appBackground }]}
      >
        <TrainerFrameRow
          frame={frame}
          picks={picks}
          activeSlotId={slot.slotId}
          blankTestIDPrefix="course-v3-dialogue-trainer-blank-"
          levelTheme={levelTheme}
        />
      </View>
      <Text
        testID="course-v3-dialogue-trainer-ask"
        style={{ fontSize: 16, fontWeight: '600', color: surface.text }}
      >
        {i18nPick(slot.ask, locale)}
      </Text>
      <TilePool tiles={slot.tiles} onPick={onPick} locale={locale} levelTheme={levelTheme} />
    </>
  );
}

interface BuiltReplyProps {
  reply: TrainerSentence;
  levelTheme: LevelColors;
  texts: CourseTexts;
}

function BuiltReply({ reply: { thai, ipa }, levelTheme, texts }: BuiltReplyProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID="course-v3-dialogue-trainer-reply"
      style={[REPLY_BOX, { backgroundColor: surface.appBackground }]}
    >
      <SelectableThaiText text={thai} fontSize={24} color={surface.text} numberOfLines={0} />
      <IpaText textAlign="left" color={levelTheme.accentText}>
        {ipa}
      </IpaText>
      <AudioButton
        key={thai}
        autoPlay
        path={courseAudioAssetPath.trainer(thai)}
        label={texts.playSentenceAudio}
        levelTheme={levelTheme}
      />
    </View>
  );
}
