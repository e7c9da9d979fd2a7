import { useSession } from '@/auth/SessionProvider';
import { useApi } from '@/services/useApi';
import { fetchDashboard } from '@/stores/dashboard';

/** Whether the learner has progress in the classic course. Undefined while nobody needs it or it isn't known. */
export function useClassicProgress(needed: boolean): boolean | undefined {
  const { token } = useSession();
  const asker = needed ? token : null;
  const { data } = useApi(async () => (asker ? { asker, ...(await fetchDashboard()) } : null), [asker]);
  // An answer stays until the next one is there, and may be about the account before.
  return asker && data?.asker === asker ? data.hasClassicProgress : undefined;
}
