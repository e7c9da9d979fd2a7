import { createContext, use } from 'react';

/**
 * Whether a reply may be read aloud: `later` while another screen covers the chat, `never` while the learner records, or
 * the recording would hold Tiko's voice.
 */
export type ReadingAloud = 'now' | 'later' | 'never';

export const ReadingAloudContext = createContext<ReadingAloud>('now');

export const useReadingAloud = () => use(ReadingAloudContext);
