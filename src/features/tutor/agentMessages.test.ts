import { asAgentMessages, hasAssistantEnrichment } from './agentMessages';

const message = (id: unknown, role: unknown = 'assistant') => ({ id, role, parts: [] });

test.each<[string, unknown[], string[]]>([
  ['a blank id is replaced', [message('a'), message(' ')], ['a', 'conversation-message-1-assistant']],
  ['repeated ids get a number', [message('a'), message('a'), message('a')], ['a', 'a-1', 'a-2']],
  ['a number that is taken is passed', [message('a-1'), message('a'), message('a')], ['a-1', 'a', 'a-2']],
  [
    'what is no message is dropped, yet counted',
    [{ id: 'x', role: 'user' }, null, message('a', 7), message(undefined, '')],
    ['conversation-message-3-unknown'],
  ],
])('%s', (_, list, ids) => {
  expect(asAgentMessages(list).map(({ id }) => id)).toEqual(ids);
});

test.each([
  ['user', { translations: [{ thai: 'ก', target: 'k' }] }, false],
  ['assistant', { translations: [], audioUrls: {} }, false],
  ['assistant', { audioUrls: { ก: 'https://sound' } }, true],
])('whether a message of the %s with %j has its translations', (role, metadata, isEnriched) => {
  expect(hasAssistantEnrichment({ id: 'a', role, parts: [], metadata })).toBe(isEnriched);
});
