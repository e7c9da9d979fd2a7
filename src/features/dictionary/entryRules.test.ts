import { buildDictionarySaveRequest, normalizeLookupEntry, reverseCandidates } from './entryRules';

test('an entry keeps only Thai syllables and word parts, and the identifier given beside it wins', () => {
  const entry = {
    thai: 'กินข้าว',
    syllables: ['', ' ', 'gin', 'กิน', 'ข้าว'],
    wordParts: [
      { thai: '-', ipa: '' },
      { thai: 'กิน', ipa: 'gin' },
    ],
    globalWordId: 'own',
  };
  expect(normalizeLookupEntry(entry)).toEqual({
    ...entry,
    syllables: ['กิน', 'ข้าว'],
    wordParts: [{ thai: 'กิน', ipa: 'gin' }],
  });
  expect(normalizeLookupEntry(entry, 'given').globalWordId).toBe('given');
  expect(normalizeLookupEntry({ thai: 'กิน' })).toMatchObject({ syllables: [], wordParts: [] });
});

test('a word is saved by its identifier, an AI entry without one by its text', () => {
  expect(buildDictionarySaveRequest({ thai: 'กิน', globalWordId: 'w' })).toEqual({ globalWordId: 'w' });
  expect(buildDictionarySaveRequest({ thai: 'กิน' })).toEqual({ thai: 'กิน', aiResult: true });
});

test('a reverse result in the older form is a list of AI guesses', () => {
  expect(reverseCandidates({ chinese: '吃', thai: ['กิน'] })).toEqual([{ thai: 'กิน', origin: 'ai' }]);
});
