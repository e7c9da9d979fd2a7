import type { ReportContext } from '@/services/telemetry';
import type {
  FeedbackContext,
  FeedbackIssueType,
  FeedbackReport,
  ReportSubject,
} from '@/shell/feedback/feedbackReport';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

export type ReportIssueType = Exclude<FeedbackIssueType, 'user_text'>;

export const REPORT_ISSUE_TYPES = [
  { id: 'wrong_answer', labelKey: 'report.wrongAnswer', icon: 'error' },
  { id: 'pronunciation_issue', labelKey: 'report.pronunciationIssue', icon: 'record_voice_over' },
  { id: 'tone_issue', labelKey: 'report.toneIssue', icon: 'music_note' },
  { id: 'translation_issue', labelKey: 'report.translationIssue', icon: 'translate' },
  { id: 'annotation_issue', labelKey: 'report.annotationIssue', icon: 'edit_note' },
  { id: 'other', labelKey: 'report.other', icon: 'help' },
] as const satisfies { id: ReportIssueType; labelKey: string; icon: VelmarionIconName }[];

/** What a report is about. */
export interface ReportedItem extends ReportContext {
  userAnswer?: string;
  correctAnswer?: string;
  speechScore?: number;
}

export function reportSubject(item: ReportedItem, issueType: ReportIssueType): ReportSubject {
  return {
    issueType,
    globalWordId: item.wordId,
    cardWordIds: item.wordIds,
    wordThai: item.wordThai,
    wordIpa: item.wordIpa,
    wordTranslation: item.wordTranslation,
    testedItem: item.testedItem,
    questionType: item.questionType,
  };
}

interface Circumstances {
  context: FeedbackContext | null;
  lastPlayed: { url: string; text?: string } | null;
}

/** Complaints about a sound name the recording, if the word was what played last. */
export function buildWordReport(
  item: ReportedItem,
  issueType: ReportIssueType,
  { context, lastPlayed }: Circumstances,
): FeedbackReport {
  const isAboutSound = issueType === 'pronunciation_issue' || issueType === 'tone_issue';
  const heardWord = isAboutSound && lastPlayed !== null && lastPlayed.text === item.wordThai;
  const audio = heardWord && item.wordThai !== undefined ? { audioUrl: lastPlayed.url } : undefined;
  const score = item.speechScore === undefined ? '' : ` (speech score ${item.speechScore})`;
  return {
    type: 'word_report',
    description: `Word report: ${issueType}${score}`,
    ...reportSubject(item, issueType),
    userAnswer: item.userAnswer,
    correctAnswer: item.correctAnswer,
    // Outside lessons and sessions the recording is all there is.
    context: context || audio ? ({ ...context, ...audio } as FeedbackContext) : undefined,
  };
}
