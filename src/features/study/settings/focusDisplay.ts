/** What a question of focus practice shows of its word, for as long as the practice lasts. */
import { create } from 'zustand';

import type { QuestionDisplayPolicy } from '@/features/lessonKit/questions/displayPolicy';
import type { StudySettingsFlags } from '@/shell/slots';

export type FocusDisplayPolicy = QuestionDisplayPolicy;
export type FocusDisplayToggle = NonNullable<StudySettingsFlags['focusDisplayToggles']>[number];

export const FOCUS_DISPLAY_FIELDS = {
  thai: 'showThai',
  thaiHint: 'showThaiHint',
  ipa: 'showIpa',
  translation: 'showTranslation',
} as const satisfies Record<FocusDisplayToggle, keyof FocusDisplayPolicy>;

interface FocusDisplay {
  /** What shows at first. */
  shown: readonly FocusDisplayToggle[];
  /** What the learner can switch. */
  toggles: readonly FocusDisplayToggle[];
}

const BY_QUESTION_TYPE: ReadonlyMap<string | undefined, FocusDisplay> = new Map([
  ['audio-to-chinese', { shown: [], toggles: ['thai', 'ipa'] }],
  ['thai-to-chinese', { shown: ['thai'], toggles: ['thai', 'ipa'] }],
  ['chinese-to-thai', { shown: ['translation'], toggles: ['translation', 'ipa'] }],
  ['syllable-assembly', { shown: ['translation'], toggles: ['thaiHint', 'translation', 'ipa'] }],
  ['chinese-to-write', { shown: ['translation'], toggles: ['thaiHint', 'translation', 'ipa'] }],
  ['oral-practice', { shown: ['thai', 'translation'], toggles: ['thai', 'ipa', 'translation'] }],
]);
const OTHERS: FocusDisplay = { shown: ['thai', 'translation'], toggles: [] };

const displayOf = (questionType?: string) => BY_QUESTION_TYPE.get(questionType) ?? OTHERS;

export function defaultFocusDisplayFor(questionType?: string): FocusDisplayPolicy {
  const { shown } = displayOf(questionType);
  return {
    showThai: shown.includes('thai'),
    showThaiHint: shown.includes('thaiHint'),
    showIpa: shown.includes('ipa'),
    showTranslation: shown.includes('translation'),
  };
}

export function focusDisplayTogglesFor(questionType?: string): readonly FocusDisplayToggle[] {
  return displayOf(questionType).toggles;
}

interface FocusDisplaySession {
  /** null outside focus practice. */
  policy: FocusDisplayPolicy | null;
  activate(questionType?: string): void;
  toggle(key: FocusDisplayToggle): void;
  deactivate(): void;
}

export const useFocusDisplaySession = create<FocusDisplaySession>((set) => ({
  policy: null,
  activate: (questionType) => set({ policy: defaultFocusDisplayFor(questionType) }),
  toggle: (key) =>
    set(({ policy }) => {
      const field = FOCUS_DISPLAY_FIELDS[key];
      return { policy: policy && { ...policy, [field]: !policy[field] } };
    }),
  deactivate: () => set({ policy: null }),
}));
