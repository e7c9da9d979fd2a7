import { lazy, Suspense, useState } from 'react';

import { downloadPart } from '@/platform/downloadPart';
import { ArrivingSheet } from '@/ui/sheet/ArrivingSheet';

export interface ListenStartSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Chosen at first; else the list that the learner studies from. */
  initialWordListId?: string;
}

const loadContent = () => downloadPart(() => import('./ListenStartSheetContent'));

export const preloadListenStartSheet = loadContent;

const ListenStartSheetContent = lazy(async () => ({
  default: (await loadContent()).ListenStartSheetContent,
}));

/** Sets up a listening session. What was chosen stays for the next time, as long as the page does. */
export function ListenStartSheet(props: ListenStartSheetProps) {
  const [wasOpened, setWasOpened] = useState(false);
  if (props.visible && !wasOpened) setWasOpened(true);
  return (
    wasOpened && (
      <Suspense fallback={props.visible && <ArrivingSheet onLeft={props.onClose} />}>
        <ListenStartSheetContent {...props} />
      </Suspense>
    )
  );
}
