import { reportAiRejection } from './aiRejections';
import { ApiError } from './apiErrors';
import { trackAiConsentRequired } from './telemetry/events';

jest.mock('./apiClient', () => jest.requireActual('./apiErrors'));
jest.mock('./telemetry/events', () => ({ trackAiConsentRequired: jest.fn() }));

test.each([
  [new ApiError(451, { code: 'AI_CONSENT_REQUIRED' }), true, 1],
  [new ApiError(403, { code: 'AI_LOCKED_LEARN_WORDS' }), true, 0],
  [new ApiError(500), false, 0],
  [new Error('offline'), false, 0],
])('%s is a refusal: %p', (error, refused, events) => {
  jest.mocked(trackAiConsentRequired).mockClear();
  expect(reportAiRejection(error, { feature: 'study_explain', endpoint: '/api/ai/explain' })).toBe(refused);
  expect(trackAiConsentRequired).toHaveBeenCalledTimes(events);
});
