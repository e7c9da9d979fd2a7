import { useCallback, useEffect, useRef, useState } from 'react';

import { isSameJson } from '@/platform/sameJson';
import { noteDataDownload } from '@/platform/screenDownloads';

interface ApiState<T> {
  /** The last value; it stays while a newer load runs or after one failed. */
  data: T | null;
  /** After the first success, further loads run quietly. */
  isLoading: boolean;
  /** The message of the last failure. */
  error: string | null;
  errorInstance: unknown;
}

export interface ApiResult<T> extends ApiState<T> {
  /** Loads again. Never fails. */
  refetch: () => Promise<void>;
  /** Puts a value in place of the server's; a load under way no longer counts. */
  mutate: (value: T) => void;
}

type Shown<T> = ApiState<T> & { hasLoaded: boolean };

const FIRST_LOAD = { data: null, isLoading: true, error: null, errorInstance: null, hasLoaded: false };

function beginLoad<T>(shown: Shown<T>): Shown<T> {
  return shown.hasLoaded ? shown : FIRST_LOAD;
}

type Outcome<T> = { value: T } | { failure: unknown };

async function attempt<T>(fetcher: () => Promise<T>): Promise<Outcome<T>> {
  try {
    return { value: await fetcher() };
  } catch (failure) {
    return { failure };
  }
}

function afterLoad<T>(shown: Shown<T>, outcome: Outcome<T>): Shown<T> {
  if ('failure' in outcome) {
    const { failure } = outcome;
    const error = failure instanceof Error ? failure.message : 'Unknown error';
    return { ...shown, isLoading: false, error, errorInstance: failure };
  }
  return {
    data: isSameJson(shown.data, outcome.value) ? shown.data : outcome.value,
    isLoading: false,
    error: null,
    errorInstance: null,
    hasLoaded: true,
  };
}

/**
 * Loads one server value for a screen, at once and again whenever an entry of `inputs` changes. After a change the
 * old value stays until the new one is there: a screen that shows another item should have a key of its own.
 */
export function useApi<T>(fetcher: () => Promise<T>, inputs: readonly unknown[] = []): ApiResult<T> {
  const [{ hasLoaded: _hasLoaded, ...shown }, setShown] = useState<Shown<T>>(FIRST_LOAD);
  const latestRequest = useRef(0);

  // A fetcher is a new function on every render; only the inputs say that there is something new to load.
  const [current, setCurrent] = useState({ fetcher, inputs });
  const inputsChanged =
    inputs.length !== current.inputs.length ||
    inputs.some((input, index) => !Object.is(input, current.inputs[index]));
  if (inputsChanged) {
    setCurrent({ fetcher, inputs });
    setShown(beginLoad);
  }

  const load = useCallback(() => {
    const request = ++latestRequest.current;
    const loading = attempt(current.fetcher);
    noteDataDownload(loading);
    return loading.then((outcome) => {
      if (request !== latestRequest.current) return; // a newer load has begun
      setShown((before) => afterLoad(before, outcome));
    });
  }, [current]);

  useEffect(() => {
    void load();
  }, [load]);

  // Screens list both among the inputs of their own effects, so they must stay the same functions.
  const refetch = useCallback(() => {
    setShown(beginLoad);
    return load();
  }, [load]);
  const mutate = useCallback((value: T) => {
    latestRequest.current++;
    setShown((before) => afterLoad(before, { value }));
  }, []);

  return { ...shown, refetch, mutate };
}
