import { useFailureText } from './useFailureText';
import { useRefetchErrorToast } from './useRefetchErrorToast';

/** What `useApi` and `usePages` tell about a load. */
interface Load<T> {
  data: T | null;
  isLoading: boolean;
  errorInstance: unknown;
  refetch: () => unknown;
}

export type LoadState<T> =
  | { kind: 'loading' }
  /** `message` is for the learner. */
  | { kind: 'failed'; error: unknown; message: string | null; retry: () => void }
  | { kind: 'ready'; data: T };

/**
 * What a screen draws of a load: a skeleton, then the data, or the error with Retry. Once there is data it stays, and each
 * later load that fails says so in a toast.
 */
export function useLoadState<T>({ data, isLoading, errorInstance, refetch }: Load<T>): LoadState<T> {
  const message = useFailureText(errorInstance);
  useRefetchErrorToast(errorInstance, message, data !== null);

  if (data !== null) return { kind: 'ready', data };
  if (isLoading || errorInstance === null) return { kind: 'loading' };
  return { kind: 'failed', error: errorInstance, message, retry: () => void refetch() };
}
