import { View } from 'react-native';

import type { CourseV3CardOf } from '@/features/courseContent/cardTypes';
import { type CourseTexts, chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { HeroPill } from '@/features/lessonKit/blocks/heroBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import { FinishButton } from '../FinishButton';
import { MarkdownBlocks } from './MarkdownBlocks';
import { parseMarkdown } from './parseMarkdown';

type Topic = CourseV3CardOf<'note'>['topic'];

const TOPIC_ICONS: Record<Topic, VelmarionIconName> = {
  pedagogy: 'lightbulb',
  culture: 'language',
  phonics: 'record_voice_over',
  grammar: 'menu_book',
};

export function topicLabel(topic: Topic, texts: CourseTexts): string {
  return {
    pedagogy: texts.noteTopicPedagogy,
    culture: texts.noteTopicCulture,
    phonics: texts.noteTopicPhonics,
    grammar: texts.noteTopicGrammar,
  }[topic];
}

/** A short remark about Thai or about learning it. */
export function NoteCard(props: CourseV3CardProps<'note'>) {
  const { card, locale, levelTheme } = props;
  const isWide = useWideQuestion();
  const blocks = parseMarkdown(card.body[locale]);
  const pill = (
    <HeroPill icon={TOPIC_ICONS[card.topic]} testID="course-v3-note-topic">
      {topicLabel(card.topic, chromeV3(locale))}
    </HeroPill>
  );
  return (
    <CardShell
      kind="note"
      locale={isWide ? undefined : locale}
      hero={!isWide && pill}
      footer={<FinishButton {...props} />}
    >
      {isWide && pill}
      <View testID="course-v3-note-body">
        <MarkdownBlocks nodes={blocks} keyPrefix="note" levelTheme={levelTheme} />
      </View>
    </CardShell>
  );
}
