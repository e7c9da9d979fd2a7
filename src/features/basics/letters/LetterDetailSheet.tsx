import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';

import { LetterDetail, type LetterDetailActions } from './LetterDetail';

interface LetterDetailSheetProps extends LetterDetailActions {
  /** Open while there is one. */
  letter: string | null;
  onClose: () => void;
}

export function LetterDetailSheet({ letter, onClose, ...actions }: LetterDetailSheetProps) {
  return (
    <SheetShell testID="basics-letter-sheet" visible={letter !== null} onRequestClose={onClose}>
      {letter !== null && (
        <SheetScroll maxHeightShare={0.75} showsVerticalScrollIndicator={false}>
          <LetterDetail letter={letter} presentation="sheet" {...actions} />
        </SheetScroll>
      )}
    </SheetShell>
  );
}
