import { collectWord } from '../api';
import type { CapSnapResult } from '../types';
import { collect, collectRequest } from './collectSnap';

jest.mock('../api');
const send = jest.mocked(collectWord);

const snap: CapSnapResult = {
  wordCard: { globalWordId: 'w-cat', thai: 'แมว', ipa: '', senses: [], isAiGenerated: true },
  matchMethod: 'detector',
  category: null,
  imageBase64: 'abcd',
  imageFormat: 'jpeg',
  backgroundRemoved: false,
  aspect: 'portrait',
};

test('only a named category is sent as a label', () => {
  expect(collectRequest(snap)).not.toHaveProperty('mlLabels');
  expect(collectRequest({ ...snap, category: 'animal' }).mlLabels).toEqual([
    { label: 'animal', confidence: 1 },
  ]);
});

test.each([
  [{}, true],
  [undefined, true],
  [{ success: true, isNewWord: true }, false],
])('a reply %j is a success', async (reply, alreadyExists) => {
  send.mockResolvedValueOnce(reply);
  await expect(collect(snap)).resolves.toEqual({ success: true, alreadyExists });
});

test('a refusal is a failure, not a word that was there already', async () => {
  send.mockResolvedValueOnce({ success: false });
  await expect(collect(snap)).rejects.toThrow();
});
