import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { CardTip } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { useCourseV3ReachedScrollEnd } from '@/features/lessonKit/runtime/runtimeContext';

import { MarkdownBlocks } from './MarkdownBlocks';
import { parseMarkdown, stripRedundantHeading } from './parseMarkdown';

/** A page to read. Some have to be read to their end. */
export function MarkdownCard({ card, locale, levelTheme, onComplete }: CourseV3CardProps<'markdown'>) {
  const { content, callouts = [], requireReadToEnd } = card;
  const title = card.title[locale];
  const texts = chromeV3(locale);
  const hasReachedEnd = useCourseV3ReachedScrollEnd();
  const canContinue = requireReadToEnd !== true || hasReachedEnd;
  const blocks = parseMarkdown(stripRedundantHeading(content[locale], title));
  return (
    <CardShell
      kind="markdown"
      locale={locale}
      heroTitle={title}
      footer={
        <ContinueButton levelTheme={levelTheme} disabled={!canContinue} onPress={() => onComplete()}>
          {canContinue ? texts.continue : texts.scrollToBottom}
        </ContinueButton>
      }
    >
      <View testID="course-v3-markdown-body">
        <MarkdownBlocks nodes={blocks} keyPrefix="md" levelTheme={levelTheme} />
      </View>
      {callouts.map(({ kind, title: calloutTitle, text }, index) => (
        <CardTip key={index} kind={kind} title={calloutTitle[locale]}>
          {text[locale]}
        </CardTip>
      ))}
    </CardShell>
  );
}
