import type { WordList } from '../types';
import { WordListSheet } from './HubSheets';
import { WordListCard } from './WordListCard';
import { WordListRows } from './WordListRows';

interface WordListCardsProps {
  lists: readonly WordList[];
  showAuthor?: boolean;
  /** The learner has subscribed to one or left it. */
  onChanged: () => void;
  testID: string;
}

/** The lists of one tab. */
export function WordListCards({ lists, showAuthor, onChanged, testID }: WordListCardsProps) {
  return (
    <WordListSheet testID={testID}>
      <WordListRows
        items={lists}
        renderItem={(wordList, showDivider) => (
          <WordListCard
            wordList={wordList}
            showAuthor={showAuthor}
            showDivider={showDivider}
            onSubscribeToggle={onChanged}
          />
        )}
      />
    </WordListSheet>
  );
}
