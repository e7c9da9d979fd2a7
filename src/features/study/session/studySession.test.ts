import { router } from 'expo-router';

import { makeWord } from '@/features/courseContent/testUnit';
import { loadTexts } from '@/locales/i18n';
import { ApiError, apiClient } from '@/services/apiClient';
import { createNetworkFailure } from '@/services/apiErrors';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { getToast, hideToast, pressToastButton, subscribeToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';

import { createStudySession } from './studySession';
import { setOf } from './testSet';
import type { StudySessionPayload, StudySessionRoute } from './types';

jest.mock('expo-router', () => ({
  router: { canGoBack: () => false, back: jest.fn(), replace: jest.fn() },
}));

const get = jest.spyOn(apiClient, 'get');
const post = jest.spyOn(apiClient, 'post');
const settled = () => new Promise((resolve) => setTimeout(resolve, 0));
const refusal = (code: string) => new ApiError(403, { code, detail: `Refused: ${code}` });

beforeAll(() => loadTexts('study'));
beforeAll(() => void subscribeToast(() => {}));
afterAll(hideToast);
beforeEach(async () => {
  jest.clearAllMocks();
  // What fails on purpose is logged.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await useUiStore.persist.rehydrate();
  useUiStore.setState({ reviewMode: 'normal' });
  useCurrentWordListStore.setState({ currentId: null });
  get.mockReset();
  post.mockReset().mockResolvedValue({});
});

async function start(route: StudySessionRoute, set: StudySessionPayload) {
  get.mockResolvedValueOnce(set);
  const store = createStudySession(route);
  const now = store.getState;
  now().open();
  await now().loadSession();
  if (now().stage.kind === 'ready') now().handleStart();
  return now;
}

type Session = Awaited<ReturnType<typeof start>>;

/** Answers so many questions: "." is right, "x" wrong, "-" skips. */
function answer(now: Session, answers: string): void {
  for (const each of answers) {
    if (each === '-') {
      now().skipCurrentQuestion('generic');
      continue;
    }
    now().handleAnswer(each === '.');
    now().handleNext();
  }
}

const asked = (now: Session) => now().questions.map(({ id }) => id);
const reported = () => post.mock.calls.map(([, report]) => (report as { globalWordId: string }).globalWordId);

test('the address and the learner’s settings say what is asked for', async () => {
  useUiStore.setState({ reviewMode: 'drill', reviewSize: '15', reviewWriting: false });
  useCurrentWordListStore.setState({ currentId: 'list 1' });
  await start({ mode: 'review', questionType: 'oral-practice' }, setOf(['a']));
  await start({ mode: 'learn', wordListId: 'l2' }, setOf(['a']));
  useUiStore.setState({ reviewSize: '10', reviewWriting: true });
  expect(get.mock.calls.map(([path]) => path)).toEqual([
    '/api/study/session/v3?questionType=oral-practice&mode=review&locale=en&reviewWriting=0&reviewSize=15&reviewMode=drill&currentWordListId=list+1',
    '/api/study/session/v3?wordListId=l2&mode=learn&locale=en&reviewWriting=0&learnOrder=sequential',
  ]);
});

describe('a review', () => {
  test('asks again what was wrong or skipped, and reports first answers only', async () => {
    const now = await start({ mode: 'review' }, setOf(['a', 'b', 'c']));
    answer(now, '.x-');
    expect(now()).toMatchObject({ stage: { kind: 'roundComplete' }, xpEarned: 10 });

    now().retryWrongQuestions();
    expect(asked(now)).toEqual(['b', 'c']);
    answer(now, '.x');
    expect(now()).toMatchObject({ retryRound: 2, currentIndex: 0 });
    expect(asked(now)).toEqual(['c']);
    answer(now, 'xx');
    expect(now().stage.kind).toBe('complete');
    expect(now().wrongQuestions).toHaveLength(1);
    expect(reported()).toEqual(['a', 'b']);
    expect(now().xpEarned).toBe(10);
  });

  test('drops a word marked as known from later rounds, until the mark is taken back', async () => {
    const put = jest.spyOn(apiClient, 'put').mockResolvedValue({});
    const remove = jest
      .spyOn(apiClient, 'delete')
      .mockRejectedValue(new ApiError(404, { code: 'WORD_NOT_SUSPENDED' }));
    const now = await start({ mode: 'review' }, setOf(['a', 'b']));
    const marked = now().markWordKnown('a');
    expect(await now().markWordKnown('b')).toBe(false);
    expect(await marked).toBe(true);
    expect(put).toHaveBeenCalledTimes(1);
    expect(
      now()
        .withoutSuspended(now().questions)
        .map(({ id }) => id),
    ).toEqual(['b']);

    pressToastButton(getToast()!);
    await settled();
    expect(remove).toHaveBeenCalledWith('/api/study/suspended-words/a?undo=1');
    expect(now().suspendedWordIds.size).toBe(0);

    await now().markWordKnown('a');
    answer(now, 'x.');
    expect(now().stage.kind).toBe('complete');
  });

  test('goes on in the language it was started in', async () => {
    const now = await start({ mode: 'review' }, setOf(['a', 'b']));
    answer(now, '.');
    await now().loadSession();
    expect(get).toHaveBeenCalledTimes(1);
    expect(now().currentIndex).toBe(1);
  });

  test('sends what met no connection again, at the latest before the next set', async () => {
    jest.useFakeTimers();
    const now = await start({ mode: 'review' }, setOf(['a', 'b']));
    post.mockRejectedValue(createNetworkFailure('offline', null));
    answer(now, '.x');
    await jest.advanceTimersByTimeAsync(10_000);
    expect(reported()).toEqual(['a', 'b', 'a']);

    post.mockReset().mockResolvedValue({});
    get.mockImplementationOnce(async () => setOf(reported().length === 2 ? ['c'] : ['a', 'b']));
    const next = createStudySession({ mode: 'review' }).getState;
    await next().loadSession();
    expect(asked(next)).toEqual(['c']);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(reported().sort()).toEqual(['a', 'b']);
    jest.useRealTimers();
  });

  test('that can’t be loaded is left', async () => {
    get.mockRejectedValueOnce(new Error('offline'));
    const now = createStudySession({ mode: 'review' }).getState;
    await now().loadSession();
    expect(getToast()?.message).toBe('Failed to load study session. Please try again.');
    expect(router.replace).toHaveBeenCalledWith('/study');
  });
});

describe('a drill', () => {
  const startDrill = () => {
    useUiStore.setState({ reviewMode: 'drill' });
    return start({ mode: 'review' }, setOf(['a', 'b']));
  };

  test('fetches the next batch once the server has all answers, then asks what was wrong', async () => {
    const now = await startDrill();
    let confirm = () => {};
    post.mockReturnValueOnce(new Promise((resolve) => (confirm = () => resolve({}))));
    answer(now, 'x.');
    await settled();
    expect(get).toHaveBeenCalledTimes(1);

    get.mockResolvedValueOnce(
      setOf(['c'], {
        session: { id: 'set-2', newWordsCount: 0, reviewWordsCount: 1 },
        practicalPhrases: [{ id: 'c', ...makeWord('ไปไหน') }],
      }),
    );
    confirm();
    await settled();
    expect(now().payload?.practicalPhrases).toMatchObject([{ id: 'c' }]);
    expect(asked(now)).toEqual(['a', 'b', 'c', 'a']);
    expect(now().currentIndex).toBe(2);

    get.mockResolvedValueOnce(setOf([], { meta: { hasDueReview: false } }));
    answer(now, '..');
    await settled();
    expect(now()).toMatchObject({ stage: { kind: 'complete' }, drillStats: { answered: 3, correct: 2 } });
    expect(post).toHaveBeenLastCalledWith(
      '/api/study/session',
      expect.objectContaining({ sessionId: 'set-2', globalWordId: 'c' }),
    );
  });

  test('brings a question back three times, and ends when the mode was changed meanwhile', async () => {
    const now = await startDrill();
    useUiStore.setState({ reviewMode: 'normal' });
    answer(now, '.x');
    for (let retry = 0; retry < 3; retry++) {
      await settled();
      expect(now().stage.kind).toBe('running');
      answer(now, 'x');
    }
    await settled();
    expect(now().stage.kind).toBe('complete');
    expect(asked(now)).toEqual(['a', 'b', 'b', 'b', 'b']);
    expect(reported()).toEqual(['a', 'b']);
    expect(get).toHaveBeenCalledTimes(1);
  });

  test('brings a skipped question back once, even when it was answered before the next batch came', async () => {
    const now = await startDrill();
    get.mockResolvedValueOnce(setOf(['c']));
    answer(now, '.-x');
    await settled();
    expect(asked(now)).toEqual(['a', 'b', 'c', 'b']);
  });

  test('asks once for a skipped word that the next batch holds again', async () => {
    const now = await startDrill();
    get.mockResolvedValueOnce(setOf(['b', 'c']));
    answer(now, 'x-');
    await settled();
    expect(asked(now)).toEqual(['a', 'b', 'b', 'c', 'a']);
  });

  test('can try a batch again that didn’t come', async () => {
    const now = await startDrill();
    get.mockRejectedValueOnce(new Error('offline'));
    answer(now, '..');
    await settled();
    expect(now().drillLoadStatus).toBe('error');

    get.mockResolvedValueOnce(setOf(['c']));
    const retried = now().continueDrill(now().currentIndex, true);
    expect(now().drillLoadStatus).toBe('retrying');
    await retried;
    expect(now()).toMatchObject({ drillLoadStatus: 'idle', currentIndex: 2 });
  });
});

describe('new words', () => {
  /** Studies and answers to the end. Words in `missed` are answered wrong the first time. */
  async function learnAll(now: Session, missed: string[] = []) {
    const rest = [...missed];
    while (now().stage.kind === 'running') {
      const { current } = now().learnFlow!;
      const before = now().learnStep;
      if (current!.kind === 'study') now().handleLearnStudyDone();
      else {
        const at = rest.indexOf(current!.itemId);
        now().handleAnswer(at < 0);
        if (at >= 0) rest.splice(at, 1);
        now().handleLearnTestDone();
      }
      if (now().learnStep === before) await settled();
    }
  }

  test('are learned once saved; what couldn’t be saved can be tried again', async () => {
    const now = await start({ mode: 'learn' }, setOf(['a', 'b', 'c']));
    post.mockImplementation((_path, body) => {
      const { globalWordId } = body as { globalWordId: string };
      return globalWordId === 'b' ? Promise.reject(new Error('offline')) : Promise.resolve({});
    });
    await learnAll(now, ['a']);
    expect(now().stage.kind).toBe('complete');
    expect([...now().graduatedKeys].sort()).toEqual(['a', 'c']);
    expect(now().pendingGraduationKeys).toEqual(['b']);
    const reportOf = (word: string) =>
      post.mock.calls.map(([, body]) => body as Record<string, unknown>).find((b) => b.globalWordId === word);
    expect(reportOf('a')).toMatchObject({ isCorrect: false });
    expect(reportOf('c')).toMatchObject({ isCorrect: true });
    expect(reportOf('c')).not.toHaveProperty('isNewWord');

    post.mockResolvedValue({});
    const retried = now().retryPendingGraduations();
    expect(now().isRetryingPending).toBe(true);
    await retried;
    expect(now().graduatedKeys).toHaveLength(3);
    expect(now().pendingGraduationKeys).toEqual([]);
  });

  test('that met no connection are saved once it is back, and a line that hangs holds nobody up', async () => {
    jest.useFakeTimers();
    const now = await start({ mode: 'learn' }, setOf(['a', 'b']));
    let answerB = (_reply: object) => {};
    post
      .mockRejectedValueOnce(createNetworkFailure('offline', null))
      .mockReturnValueOnce(new Promise((resolve) => (answerB = resolve)));
    for (let steps = 0; steps < 4; steps++) {
      if (now().learnFlow!.current!.kind === 'study') now().handleLearnStudyDone();
      else {
        now().handleAnswer(true);
        now().handleLearnTestDone();
      }
    }
    await jest.advanceTimersByTimeAsync(5000);
    expect(now().stage.kind).toBe('complete');
    expect(now().pendingGraduationKeys).toHaveLength(2);
    answerB({});
    await jest.advanceTimersByTimeAsync(5000);
    // The words come in any order.
    const [first, second] = reported();
    expect([first, second].sort()).toEqual(['a', 'b']);
    expect(reported()).toEqual([first, second, first]);
    expect(now().pendingGraduationKeys).toEqual([]);
    jest.useRealTimers();
  });

  test('are saved once, however many questions are about one meaning', async () => {
    const set = setOf(['a', 'b']);
    set.questionMeta.b = set.questionMeta.a;
    const now = await start({ mode: 'learn' }, set);
    await learnAll(now);
    expect(reported()).toEqual(['a']);
    expect(now().graduatedKeys).toEqual(['a']);
  });

  test('of an old set lead back to the start, with one message', async () => {
    const now = await start({ mode: 'learn' }, setOf(['a', 'b', 'c']));
    post.mockRejectedValue(refusal('LEARN_SESSION_EXPIRED'));
    while (!now().closed) {
      if (now().learnFlow!.current!.kind === 'study') now().handleLearnStudyDone();
      else {
        now().handleAnswer(true);
        now().handleLearnTestDone();
      }
      await settled();
    }
    expect(router.replace).toHaveBeenCalledTimes(1);
    expect(router.replace).toHaveBeenCalledWith('/study');
    expect(getToast()?.message).toBe('Refused: LEARN_SESSION_EXPIRED');
    expect(now().stage.kind).toBe('running');
  });

  test('whose meaning has gone count neither as learned nor as unsaved', async () => {
    const now = await start({ mode: 'learn' }, setOf(['a']));
    post.mockRejectedValue(refusal('SENSE_CARD_UNAVAILABLE'));
    await learnAll(now);
    expect(now()).toMatchObject({
      graduatedKeys: [],
      pendingGraduationKeys: [],
      stage: { kind: 'complete' },
    });
  });

  test.each([
    ['without their cards', setOf(['a'], { wordEntries: {} }), 'unusable'],
    ['that aren’t there', setOf([], { meta: { learnEmptyReason: 'books_exhausted' } }), 'empty'],
  ])('%s can’t be learned', async (_what, set, stage) => {
    const now = await start({ mode: 'learn' }, set);
    expect(now().stage.kind).toBe(stage);
  });

  test('from a list that is no longer open say so', async () => {
    get.mockRejectedValueOnce(refusal('ACCESS_DENIED'));
    const now = createStudySession({ mode: 'learn', wordListId: 'l' }).getState;
    await now().loadSession();
    expect(now().stage).toEqual({ kind: 'blocked', message: 'Refused: ACCESS_DENIED' });
  });
});

test('an unknown kind of session fails at once', () => {
  expect(() => createStudySession({ mode: 'drill' })).toThrow('未知的背单词会话 mode: drill');
});
