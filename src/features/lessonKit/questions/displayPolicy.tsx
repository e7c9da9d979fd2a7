/** Study sessions decide which parts of a question's word are shown. In lessons each question does. */
import { createContext, type ReactNode, use } from 'react';

export interface QuestionDisplayPolicy {
  showThai: boolean;
  /** The word itself, as a help for writing or building it. */
  showThaiHint: boolean;
  showIpa: boolean;
  showTranslation: boolean;
}

const PolicyContext = createContext<QuestionDisplayPolicy | null>(null);

interface QuestionDisplayPolicyProviderProps {
  policy: QuestionDisplayPolicy | null;
  children?: ReactNode;
}

export function QuestionDisplayPolicyProvider({ policy, children }: QuestionDisplayPolicyProviderProps) {
  return <PolicyContext value={policy}>{children}</PolicyContext>;
}

export const useQuestionDisplayPolicy = () => use(PolicyContext);

const ShowIpaContext = createContext(false);

interface StudyShowIpaProviderProps {
  /** Transcriptions are shown before the answer. */
  value: boolean;
  children?: ReactNode;
}

export function StudyShowIpaProvider({ value, children }: StudyShowIpaProviderProps) {
  return <ShowIpaContext value={value}>{children}</ShowIpaContext>;
}

export const useStudyShowIpa = () => use(ShowIpaContext);
