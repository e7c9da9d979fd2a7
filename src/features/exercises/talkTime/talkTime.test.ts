import type { CourseV3CardOf } from '@/features/courseContent/cardTypes';
import { textIn, unitWith } from '@/features/courseContent/testUnit';

import { type Conversation, NEW_CONVERSATION, takeReply } from './conversation';
import {
  CourseV3TalkTimeOutputSchema,
  lockReason,
  pickLastCompleteObject,
  pickStreamingThai,
  resolveTalkTimeLocator,
  type TalkTimeChatMessage,
  type TalkTimeReply,
} from './exchange';

const line: TalkTimeReply = {
  sessionToken: 't1',
  thai: 'สวัสดีครับ',
  translation: 'Hello',
  sessionEnded: false,
  userTurns: 0,
};
const recording = { audioData: 'UklG', format: 'wav' } as const;

const message = (
  id: string,
  role: 'user' | 'assistant',
  ...parts: TalkTimeChatMessage['parts']
): TalkTimeChatMessage => ({ id, role, parts });
const text = (words: string) => ({ type: 'text', text: words }) as const;
const data = (thai: string) => ({ type: 'data-talk-time', data: { ...line, thai } }) as const;

describe('Reading the stream', () => {
  const talk = [
    message('1', 'user', text('🎤')),
    message('2', 'assistant', text('ก'), data('ก'), data('later')),
    message('3', 'user', text('🎤')),
    message('4', 'assistant', text('ข'), text('ค'), data('ขค')),
    message('5', 'user', text('🎤')),
  ];
  test.each([
    [0, null, null],
    [1, null, null],
    [2, { id: '2', data: { ...line, thai: 'ก' } }, 'ก'],
    [3, { id: '2', data: { ...line, thai: 'ก' } }, null],
    [4, { id: '4', data: { ...line, thai: 'ขค' } }, 'ขค'],
    [5, { id: '4', data: { ...line, thai: 'ขค' } }, null],
  ])('after %i messages', (count, reply, streaming) => {
    expect(pickLastCompleteObject(talk.slice(0, count))).toEqual(reply);
    expect(pickStreamingThai(talk.slice(0, count))).toBe(streaming);
  });

  test('a message without text streams nothing', () => {
    expect(pickStreamingThai([message('1', 'assistant', data('ก'))])).toBeNull();
  });
});

test.each([
  [{}, true],
  [{ currentState: 2 }, true],
  [{ currentState: 1.5 }, false],
  [{ currentState: -1 }, false],
  [{ currentState: null }, false],
  [{ userTurns: undefined }, false],
])('A reply with %o is valid: %s', (fields, isValid) => {
  expect(CourseV3TalkTimeOutputSchema.safeParse({ ...line, ...fields }).success).toBe(isValid);
});

test('A card is found by itself, not by what it says', () => {
  const card = (): CourseV3CardOf<'talk_time'> => ({
    kind: 'talk_time',
    goal: textIn('Greet'),
    scenario: textIn(''),
    states: [],
    freeForm: false,
  });
  const [first, second] = [card(), card()];
  const lesson = (order: number, ...cards: CourseV3CardOf<'talk_time'>[]) => ({
    order,
    titles: textIn(''),
    flow: cards.map((each, index) => ({ step: index + 1, card: each })),
  });
  const unit = { ...unitWith([], []), subLessons: [lesson(2, first, second), lesson(3, second)] };
  expect(resolveTalkTimeLocator(unit, second)).toEqual({ subLessonOrder: 2, flowStep: 2 });
  expect(() => resolveTalkTimeLocator(unit, card())).toThrow('未命中所属 flow');
});

test.each([
  ['{"code":"AI_LOCKED_LEARN_WORDS","error":"Learn first"}', 'Learn first'],
  ['{"code":"COURSE_UNIT_REQUIRES_PREVIOUS","error":""}', null],
  ['{"code":"DAILY_LIMIT_EXCEEDED","error":"Enough"}', null],
  ['null', null],
  ['Failed to fetch', null],
])('%s', (failure, reason) => {
  expect(lockReason(failure)).toBe(reason);
});

describe('A reply', () => {
  const spoken: Conversation = {
    ...NEW_CONVERSATION,
    coveredSteps: 1,
    transcript: [{ role: 'user', thai: '', recording }],
  };
  const take = (fields: Partial<TalkTimeReply>, before = spoken) =>
    takeReply(before, { ...line, ...fields }, 4);

  test.each([
    [7, 4],
    [-2, 0],
    [2.7, 2],
    [undefined, 0],
  ])('with %s steps done shows %i', (currentState, shown) => {
    expect(take({ currentState }).coveredSteps).toBe(shown);
  });

  test('adds a line, and says what was heard, once', () => {
    const next = take({ transcript: 'สวัสดี' });
    expect(next.transcript.map(({ thai }) => thai)).toEqual(['สวัสดี', 'สวัสดีครับ']);
    expect(take({ transcript: 'อีก' }, next).transcript[0].thai).toBe('สวัสดี');
  });

  test('that wants the recording again leaves the conversation where it was', () => {
    const next = take({
      retryRecording: true,
      thai: '',
      currentState: 3,
      sessionToken: 't2',
      feedback: 'Louder',
    });
    expect(next).toMatchObject({
      transcript: spoken.transcript,
      coveredSteps: 1,
      sessionToken: 't2',
      retryPrompt: { feedback: 'Louder' },
    });
  });

  test('that wants the recording again without a token goes on with the last one', () => {
    const next = take({ retryRecording: true, sessionToken: undefined }, { ...spoken, sessionToken: 't1' });
    expect(next.sessionToken).toBe('t1');
  });

  test('without a line or a token is of no use', () => {
    expect(() => take({ thai: '' })).toThrow('AI response was empty');
    expect(() => take({ sessionToken: '' })).toThrow('missing session token');
  });
});
