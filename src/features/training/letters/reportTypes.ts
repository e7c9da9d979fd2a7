import type { ReportIssueType } from '@/features/lessonKit/feedback/wordReport';

/** What can't be wrong with a single letter. */
export const HIDDEN_ISSUE_TYPES: readonly ReportIssueType[] = ['pronunciation_issue', 'tone_issue'];
