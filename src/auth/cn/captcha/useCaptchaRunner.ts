/*
 * Keeps at most one open captcha run and links its callers with the component that shows it. `run`
 * stores the sender and a promise and makes the captcha visible, `handleVerify` passes the page's
 * parameter to that sender, and `handleResult` settles the promise and frees the place. The run
 * sits in a ref, so a second call before the next render already finds it.
 */
import { useRef, useState } from 'react';

import type { CaptchaOutcome, CaptchaVerify } from './captchaMessages';

interface OpenRun {
  verify: CaptchaVerify;
  outcome: Promise<CaptchaOutcome>;
  resolve: (outcome: CaptchaOutcome) => void;
}

/** Turns one showing of the captcha into a promise. A second run joins the one that is open. */
export function useCaptchaRunner() {
  const openRun = useRef<OpenRun | null>(null);
  const [visible, setVisible] = useState(false);
  const [runId, setRunId] = useState(0);

  const run = (verify: CaptchaVerify): Promise<CaptchaOutcome> => {
    if (openRun.current) return openRun.current.outcome;
    const { promise, resolve } = createPromise<CaptchaOutcome>();
    openRun.current = { verify, outcome: promise, resolve };
    setRunId((last) => last + 1);
    setVisible(true);
    return promise;
  };

  const handleVerify: CaptchaVerify = async (param) => {
    // Thrown in an async function, so the caller gets a rejection.
    if (!openRun.current) throw new Error('Captcha verification callback is missing');
    return openRun.current.verify(param);
  };

  const handleResult = (outcome: CaptchaOutcome) => {
    setVisible(false);
    openRun.current?.resolve(outcome);
    // Callers waiting on the promise resume after this line, so they can start a new run at once.
    openRun.current = null;
  };

  return { run, visible, runId, handleVerify, handleResult };
}

function createPromise<T>(): { promise: Promise<T>; resolve: (value: T) => void } {
  let resolve!: (value: T) => void;
  const promise = new Promise<T>((settle) => {
    resolve = settle;
  });
  return { promise, resolve };
}
