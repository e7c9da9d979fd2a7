import { failureMessage } from '@/platform/failures';
import { authLogger } from '@/services/telemetry';

import type { PhoneOwner } from '../accountService';
import { authClient } from '../authClient';

/** The server's offer when a number belongs to another account. */
export interface PhoneMergeOffer {
  target: PhoneOwner;
  /** Good for one merge. */
  mergeTicket: string;
  /** Which account is left: the other one, or the one signed in. */
  keep: 'target' | 'current';
}

type AbsorbResult =
  | { success: true; /** The user is signed in to the other account now. */ switched: boolean }
  | { success: false; /** Only for refusals that the user can do something about. */ message?: string };

export async function absorbAccount(ticket: string): Promise<AbsorbResult> {
  try {
    const { data, error } = await authClient.$fetch<{ switched: boolean }>('/account/absorb', {
      method: 'POST',
      body: { ticket },
    });
    if (!error) return { success: true, switched: data?.switched === true };
    const { status, code, message } = error as { status: number; code?: string; message?: string };
    authLogger.error('Account absorb rejected', { status, code });
    return { success: false, ...((status === 400 || status === 409) && message && { message }) };
  } catch (failure) {
    authLogger.error('Account absorb threw', { error: failureMessage(failure) });
    return { success: false };
  }
}
