import type { TFunction } from 'i18next';

import { appAlert } from '@/ui/dialog/appAlert';

import { fetchSubscriptionImpact } from './api';

/**
 * Whether to go on and leave the list. Asks only learners who would lose reviews by it. Rejects when the server can't
 * say how many.
 */
export async function confirmUnsubscribe(
  wordListId: string,
  translate: TFunction<'word-lists'>,
): Promise<boolean> {
  const { learnedCount } = await fetchSubscriptionImpact(wordListId);
  if (learnedCount === 0) return true;
  return new Promise((resolve) => {
    appAlert(
      translate('confirm.unsubscribeTitle'),
      translate('confirm.unsubscribeImpact', { count: learnedCount }),
      [
        { text: translate('confirm.unsubscribeCancel'), style: 'cancel', onPress: () => resolve(false) },
        {
          text: translate('confirm.unsubscribeConfirm'),
          style: 'destructive',
          onPress: () => resolve(true),
        },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    );
  });
}
