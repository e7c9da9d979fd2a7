/*
 * Renders the captcha hook in a small form, with the web view replaced by a stub, and plays the
 * page's part by hand. `open` starts a run and queues the answers its sender will give, `say`
 * feeds messages to the handler the stub was last given, and `verdicts` reads back the scripts
 * sent to the page. The clock is faked, so timeouts pass only when a test advances it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';

import type { WebViewProps } from '@/platform/webView/webView';

import type { AuthResult } from '../../accountService';
import { useAliyunCaptcha } from './AliyunCaptchaModal';
import { type CaptchaOutcome, type CaptchaVerify, parseCaptchaMessage } from './captchaMessages';

/**
 * The `mock` prefix matters: jest lifts `jest.mock` above the imports and lets its factory use
 * only outer variables named this way.
 */
let mockPage: WebViewProps;
const mockRunScript = jest.fn();
jest.mock('@/platform/webView/webView', () => ({
  WebView(props: WebViewProps) {
    // Overwritten at each render, so `say` reaches the handler of the latest render and not a
    // stale closure.
    mockPage = props;
    jest.requireActual('react').useImperativeHandle(props.ref, () => ({ runScript: mockRunScript }));
    return null;
  },
}));

type Run = (verify: CaptchaVerify) => Promise<CaptchaOutcome>;

function Form({ onChange }: { onChange: (run: Run) => unknown }) {
  const { run, element } = useAliyunCaptcha();
  // With no dependency list this runs after each render and hands out the newest `run`. The `void`
  // is needed because `onChange` returns that function, which React would otherwise call as the
  // effect's cleanup.
  useEffect(() => void onChange(run));
  return element;
}

/** The page speaks. */
const say = (message: object, pageUrl = mockPage.url) =>
  act(async () => mockPage.onMessage?.({ text: JSON.stringify(message), pageUrl }));
const close = () => act(async () => void fireEvent.press(screen.getByTestId('aliyun-captcha-close')));
/**
 * The script is a call with one string literal as its argument, and the string is itself JSON. The
 * first parse turns the literal into text, the second turns that text into the verdict object.
 */
const verdicts = () =>
  mockRunScript.mock.calls.map(([script]) => JSON.parse(JSON.parse(/\((.*)\)/.exec(script)![1])));

async function open(...results: AuthResult[]) {
  let run!: Run;
  render(<Form onChange={(latest) => (run = latest)} />);
  const send = jest.fn<Promise<AuthResult>, [string?]>();
  for (const result of results) send.mockResolvedValueOnce(result);
  const onOutcome = jest.fn();
  // The promise is not returned to `act`: it settles only after later messages, so waiting for it
  // here would never end.
  await act(async () => void run(send).then(onOutcome));
  return { run, send, onOutcome };
}

const SENT = { success: true };
const THROTTLED = { success: false, error: 'TOO_MANY_REQUESTS' };

beforeEach(() => {
  jest.useFakeTimers();
  // The mock is shared by all tests here, and `verdicts` reads its whole call list, so calls of an
  // earlier test must go.
  mockRunScript.mockClear();
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// Only a literal `true` counts as a business result, so 1 becomes false. A cancel reason of 60
// characters is cut to 40.
test.each([
  ['{"type":"verify","param":"p"}', { type: 'verify', param: 'p' }],
  ['{"type":"verify","param":""}', { type: 'ended', outcome: { status: 'failed', reason: 'empty_param' } }],
  ['{"type":"complete","bizResult":1}', { type: 'complete', bizResult: false }],
  ['{"type":"error"}', { type: 'ended', outcome: { status: 'failed', reason: 'page_error' } }],
  ['null', { type: 'ended', outcome: { status: 'failed', reason: 'unknown_message' } }],
  ['ready', { type: 'ended', outcome: { status: 'failed', reason: 'bad_message' } }],
  [
    JSON.stringify({ type: 'cancel', reason: 'x'.repeat(60) }),
    { type: 'ended', outcome: { status: 'cancelled', reason: 'x'.repeat(40) } },
  ],
])('the page message %s', (text, expected) => {
  expect(parseCaptchaMessage(text)).toEqual(expected);
});

test('a failed captcha may be tried again on the same page; the second one sends the code', async () => {
  const { send, onOutcome } = await open({ success: false, error: 'CAPTCHA_FAILED' }, THROTTLED);
  // Dropped, because the page has not said "ready" yet; `send` therefore sees only "first" and
  // "second".
  await say({ type: 'verify', param: 'too early' });
  await say({ type: 'ready' });
  await say({ type: 'verify', param: 'first' });
  // Ignored: the refused captcha put the flow back to "ready", and "complete" counts only after a
  // passed one.
  await say({ type: 'complete' });
  expect(onOutcome).not.toHaveBeenCalled();
  await say({ type: 'verify', param: 'second' });
  expect(send.mock.calls).toEqual([['first'], ['second']]);
  expect(verdicts()).toEqual([
    { captchaResult: false, bizResult: false },
    { captchaResult: true, bizResult: false },
  ]);
  // The page's own `bizResult` has no influence; the outcome carries the answer `send` gave
  // before.
  await say({ type: 'complete', bizResult: false });
  expect(onOutcome.mock.calls).toEqual([[{ status: 'completed', result: THROTTLED }]]);
  expect(screen.queryByTestId('aliyun-captcha-modal')).toBeNull();
});

test('once the code is sent, closing the page changes nothing about it', async () => {
  const { onOutcome } = await open(SENT);
  await say({ type: 'ready' });
  await say({ type: 'verify', param: 'p' });
  await close();
  expect(onOutcome).toHaveBeenCalledWith({ status: 'completed', result: SENT });
});

test('without a captcha service the code is sent at once, and both callers hear of it', async () => {
  const { run, send, onOutcome } = await open(SENT);
  // This caller's own sender is never used, since it joins the open run and gets the first one's
  // outcome.
  const second = run(jest.fn());
  await say({ type: 'unavailable' });
  expect(send.mock.calls).toEqual([[undefined]]);
  expect(onOutcome).toHaveBeenCalledWith({ status: 'completed', result: SENT });
  expect(await second).toEqual({ status: 'completed', result: SENT });
});

test('pages of other origins have no say', async () => {
  const { onOutcome } = await open();
  // The path is that of the real page, so the host is what sets this message apart.
  await say({ type: 'cancel' }, 'https://other.example/api/captcha/aliyun/h5');
  expect(onOutcome).not.toHaveBeenCalled();
  await say({ type: 'cancel' });
  expect(onOutcome).toHaveBeenCalledWith({ status: 'cancelled' });
});

// The clock stands still until `begin` is done, so the 120 000 ms count in full from the "ready"
// message.
test.each([
  ['never ready', async () => {}, 15_000, 'load_timeout'],
  ['never finished', () => say({ type: 'ready' }), 120_000, 'flow_timeout'],
])('a page that is %s gives up', async (_, begin, timeoutMs, reason) => {
  const { onOutcome } = await open();
  await begin();
  await act(() => jest.advanceTimersByTimeAsync(timeoutMs - 1));
  expect(onOutcome).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(onOutcome).toHaveBeenCalledWith({ status: 'failed', reason });
});

test('a failure while the code is being sent waits for the answer', async () => {
  const { send, onOutcome } = await open();
  let answer!: (result: AuthResult) => void;
  // A promise settled by hand holds the flow in "verifying" while the error and the close arrive.
  send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await say({ type: 'ready' });
  await say({ type: 'verify', param: 'p' });
  await say({ type: 'error' });
  await close();
  expect(onOutcome).not.toHaveBeenCalled();
  await act(async () => answer(SENT));
  expect(onOutcome).toHaveBeenCalledWith({ status: 'completed', result: SENT });
});
