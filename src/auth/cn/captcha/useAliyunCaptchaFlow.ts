/*
 * Runs a small state machine for a captcha page, driven by the page's messages, a timer, the
 * user's closing and the replies of `onVerify`. An opening starts in "initializing"; a ready page
 * may ask for verification, which leads back to "ready" when the captcha is refused and on to
 * "awaiting_complete" otherwise. The machine lives in a ref, so handlers see each change at once,
 * while a separate state holds only what is drawn and which timeout applies. Each reported outcome
 * goes through `finish`, which returns to "idle" first, so a second ending finds nothing to end.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

import { useLocaleStore } from '@/locales/localeStore';
import { failureMessage } from '@/platform/failures';
import { getApiBase } from '@/platform/serverAddress';
import { authLogger, trackCustomEvent } from '@/services/telemetry';

import type { AuthResult } from '../../accountService';
import { type CaptchaOutcome, type CaptchaVerify, parseCaptchaMessage } from './captchaMessages';

/**
 * Counts from the opening until the page is ready or a send begins. Then the longer limit starts
 * afresh: a page ready after 14 s has until 134 s after the opening.
 */
const LOAD_TIMEOUT_MS = 15_000;
const FLOW_TIMEOUT_MS = 120_000;

/** Failures of the captcha itself; with any other the captcha was passed. */
const CAPTCHA_REFUSALS = ['CAPTCHA_FAILED', 'CAPTCHA_REQUIRED'];

/** What the page is told after each attempt. */
export interface CaptchaVerdict {
  /** The captcha was passed; if not, the page lets the user try again. */
  captchaResult: boolean;
  /** The code was sent. */
  bizResult: boolean;
}

interface AliyunCaptchaFlowOptions {
  visible: boolean;
  /** Another one means another page. */
  runId: number;
  /**
   * A rejection is turned into the error SEND_FAILED, so the flow still gets an answer.
   */
  onVerify: CaptchaVerify;
  /**
   * Called at most once for each opening.
   */
  onResult: (outcome: CaptchaOutcome) => void;
  /**
   * Not called when the code goes out without a captcha, nor when the page failed during the send.
   */
  resolveCaptcha: (verdict: CaptchaVerdict) => void;
}

/** "idle": no page is open. "verifying": the code is being sent. */
type Phase = 'idle' | 'initializing' | 'ready' | 'verifying' | 'awaiting_complete';

interface Flow {
  phase: Phase;
  /** Goes up with every opening and end, so that a late reply is known as such. */
  generation: number;
  /**
   * The page failed while the code was being sent; the answer then ends the flow without a verdict
   * to the page.
   */
  failedDuringSend: boolean;
  /** The code was sent or refused already: however the page ends, this is the outcome. */
  kept: AuthResult | null;
}

interface Progress {
  runId: number;
  pageReady: boolean;
  sending: boolean;
}

function newFlow(phase: 'idle' | 'initializing', generation: number): Flow {
  return { phase, generation, failedDuringSend: false, kept: null };
}

/**
 * Puts in a whole new object, so nothing of the last page survives. A send that started at
 * generation 3 finds 4 afterwards and drops its reply.
 */
function restart(flowRef: RefObject<Flow>, phase: 'idle' | 'initializing'): void {
  flowRef.current = newFlow(phase, flowRef.current.generation + 1);
}

/** Follows one captcha page from its opening to exactly one outcome. */
export function useAliyunCaptchaFlow({
  visible,
  runId,
  onVerify,
  onResult,
  resolveCaptcha,
}: AliyunCaptchaFlowOptions) {
  const locale = useLocaleStore((state) => state.locale);
  const uri = `${getApiBase()}/api/captcha/aliyun/h5?lang=${locale === 'en' ? 'en' : 'cn'}`;
  const flowRef = useRef(newFlow('idle', 0));
  /** What is drawn; another run begins anew. */
  const [progress, setProgress] = useState<Progress | null>(null);
  // Progress is tagged with its run, so what is left from run 1 makes run 2 neither ready nor
  // sending, even in its first render.
  const { pageReady, sending } = progress?.runId === runId ? progress : { pageReady: false, sending: false };
  const advance = (change: Partial<Progress>) =>
    setProgress((last) => ({
      ...(last?.runId === runId ? last : { runId, pageReady: false, sending: false }),
      ...change,
    }));

  const finish = (outcome: CaptchaOutcome) => {
    const { phase } = flowRef.current;
    if (phase === 'idle') return;
    // Must come before `onResult`, so that an ending set off by the callback finds "idle" and is
    // ignored.
    restart(flowRef, 'idle');
    setProgress(null);
    reportOutcome(outcome, phase, uri);
    onResult(outcome);
  };

  const finishKeepingResult = (outcome: CaptchaOutcome) => {
    const { kept } = flowRef.current;
    finish(kept ? { status: 'completed', result: kept } : outcome);
  };

  // During a send the code may already be on its way, so the failure is only noted and the answer
  // decides. In other phases the flow ends now.
  const fail = (outcome: CaptchaOutcome) => {
    if (flowRef.current.phase === 'verifying') flowRef.current.failedDuringSend = true;
    else finishKeepingResult(outcome);
  };

  // Unlike `fail`, this leaves no mark during a send: the flow goes on as if nobody had closed the
  // page.
  const cancel = (outcome: CaptchaOutcome) => {
    if (flowRef.current.phase !== 'verifying') finishKeepingResult(outcome);
  };

  /** Null when the page was closed or replaced meanwhile. */
  const send = async (param?: string): Promise<AuthResult | null> => {
    const flow = flowRef.current;
    const { generation } = flow;
    // Set before the first await, so a second "verify" message arriving during the send is
    // ignored.
    flow.phase = 'verifying';
    advance({ sending: true });
    const result = await onVerify(param).catch((failure): AuthResult => {
      authLogger.error('Captcha verification threw', { error: failureMessage(failure) });
      return { success: false, error: 'SEND_FAILED' };
    });
    if (flowRef.current.generation !== generation) return null;
    advance({ sending: false });
    trackCustomEvent('auth_phone_captcha_business_completed', { success: result.success });
    return result;
  };

  const verify = async (param: string) => {
    trackCustomEvent('auth_phone_captcha_verify_received');
    const result = await send(param);
    if (!result) return;
    const flow = flowRef.current;
    if (flow.failedDuringSend) {
      finish({ status: 'completed', result });
      return;
    }
    // CAPTCHA_FAILED gives false, drops the result and reopens "ready" for another try.
    // TOO_MANY_REQUESTS gives true with `bizResult` false, and is kept as the final answer.
    const captchaResult = result.success || !CAPTCHA_REFUSALS.includes(result.error ?? '');
    flow.kept = captchaResult ? result : null;
    flow.phase = captchaResult ? 'awaiting_complete' : 'ready';
    // Comes after the phase change, because the page may answer with "complete", which counts only
    // in "awaiting_complete".
    resolveCaptcha({ captchaResult, bizResult: result.success });
  };

  // Success or not, the answer is the outcome: there is no page to try again on.
  const sendWithoutCaptcha = async () => {
    trackCustomEvent('auth_phone_captcha_skipped');
    const result = await send();
    if (result) finish({ status: 'completed', result });
  };

  // An ending is heard in any phase but "idle"; the other messages count only in the phase that
  // expects them and are otherwise dropped without a word.
  const handleMessage = (text: string) => {
    const { phase } = flowRef.current;
    if (phase === 'idle') return;
    const message = parseCaptchaMessage(text);
    if (message.type === 'ended') {
      if (message.outcome.status === 'cancelled') cancel(message.outcome);
      else fail(message.outcome);
    } else if (message.type === 'ready' && phase === 'initializing') {
      flowRef.current.phase = 'ready';
      advance({ pageReady: true });
      trackCustomEvent('auth_phone_captcha_initialized');
    } else if (message.type === 'verify' && phase === 'ready') {
      void verify(message.param);
    } else if (message.type === 'skipped' && phase === 'initializing') {
      void sendWithoutCaptcha();
    } else if (message.type === 'complete' && phase === 'awaiting_complete') {
      // A result was kept on entering this phase and takes precedence; the failure is just the
      // fallback.
      finishKeepingResult({ status: 'failed', reason: 'missing_business_result' });
    }
  };

  useEffect(() => {
    if (!visible) return;
    restart(flowRef, 'initializing');
    // Closing or switching to another run reports no outcome here, but the new generation makes a
    // pending reply void.
    return () => restart(flowRef, 'idle');
  }, [visible, runId]);

  // `sending` is included because a page without a captcha starts a send without ever becoming
  // ready.
  const started = pageReady || sending;
  // An effect event sees the values of the latest render without being a dependency, so renders
  // don't restart the timer.
  const giveUp = useEffectEvent(() => {
    if (started) fail({ status: 'failed', reason: 'flow_timeout' });
    else finishKeepingResult({ status: 'failed', reason: 'load_timeout' });
  });
  // Once the page is ready `started` stays true, so further attempts share the same 120 s.
  useEffect(() => {
    if (!visible) return;
    const timer = setTimeout(() => giveUp(), started ? FLOW_TIMEOUT_MS : LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [visible, runId, started]);

  return { uri, loading: !pageReady, sending, handleMessage, fail, cancel };
}

/**
 * Takes the phase as an argument because the ref is already back to "idle" by now. Completed
 * outcomes are not reported here.
 */
function reportOutcome(outcome: CaptchaOutcome, phase: Phase, uri: string): void {
  if (outcome.status === 'cancelled') {
    trackCustomEvent('auth_phone_captcha_cancelled', { reason: outcome.reason ?? 'unknown' });
  } else if (outcome.status === 'failed' && outcome.reason === 'flow_timeout') {
    authLogger.error('Captcha flow timed out', { phase, uri });
  } else if (outcome.status === 'failed') {
    authLogger.error('Captcha did not show', { reason: outcome.reason, uri });
  }
}
