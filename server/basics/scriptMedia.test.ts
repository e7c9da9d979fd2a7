import { createHash } from 'node:crypto';

import { drillAudioUrl } from '../../src/features/basics/drill/drillSession';
import { DRILL_SETS } from '../../src/features/basics/drill/drillSets';
import { vocabImageUrl } from '../../src/features/basics/letterInfo';
import { getGrammarAudioUrl, getGrammarVowelAudioUrl } from '../../src/features/course/assets/grammarAudio';
import { GRAMMAR_AUDIO_MANIFEST } from '../../src/features/course/assets/grammarClips';
import { LETTER_READINGS } from '../../src/ui/thai/script/letterReadings';
import { VOWEL_GROUPS } from '../../src/ui/thai/script/vowelGroups';
import { spokenText } from '../speech/spokenAddress';
import { scriptMediaRoutes } from './scriptMedia';

jest.mock('../../src/platform/settings/settings', () => ({
  readSettings: () => ({ publicMediaOrigin: 'http://media.example' }),
}));

/** What the file at an address says or shows. */
async function contentOf(url: string | null): Promise<string | null> {
  const reply = await scriptMediaRoutes().request(url!);
  expect(reply.headers.get('Access-Control-Allow-Origin')).toBe('*');
  if (reply.status !== 302) return null;
  const name = new URL(reply.headers.get('Location')!).pathname.split('/').at(-1)!;
  return name.endsWith('.webp') ? name : spokenText(name);
}

test('every word of the drills is heard, and seen where the drill shows it', async () => {
  const words = DRILL_SETS.flatMap((group) => {
    if ('sets' in group) return group.sets.flatMap((set) => set.words);
    if (group.kind === 'picture')
      return group.items.flatMap(({ target, distractors }) => [target, ...distractors]);
    return group.items.map(({ word }) => word);
  });
  for (const { thai, audio, imageAssetId } of words) {
    expect(await contentOf(drillAudioUrl(audio))).toBe(thai);
    if (imageAssetId) expect(await contentOf(vocabImageUrl(imageAssetId))).toMatch(/^w-.+\.webp$/);
  }
});

test('letters are called by their name and word, vowels by their sound', async () => {
  for (const { name, sample } of LETTER_READINGS) {
    const text = `${name.thai} ${sample?.thai}`;
    const url = getGrammarAudioUrl(text);
    if (!sample) {
      expect(url).toBeNull();
      continue;
    }
    expect(await contentOf(url)).toBe(text);
    expect(await contentOf(vocabImageUrl(sample.imageAssetId))).toMatch(/^w-.+\.webp$/);
  }
  for (const vowel of VOWEL_GROUPS.flatMap(({ vowels }) => vowels)) {
    const spoken = vowel.speakExample ?? vowel.example;
    expect(await contentOf(getGrammarAudioUrl(vowel.example))).toBe(spoken);
    expect(await contentOf(getGrammarVowelAudioUrl(vowel))).toBe(`สระ ${spoken}`);
  }
  expect(getGrammarVowelAudioUrl(VOWEL_GROUPS[1].vowels[0])).toBe(
    'http://media.example/thai/prod/v3/audio/letters/vowel-sara-aa-0e2a-0e23-0e30-0020-0e2d-0e32.mp3',
  );
});

test('the recordings of letters and vowels are filed under the hash of what they say', () => {
  const { consonants, vowels } = GRAMMAR_AUDIO_MANIFEST;
  const entries = [...consonants.values(), ...vowels.values()];
  expect(new Set(entries.map(({ cdnKey }) => cdnKey)).size).toBe(42 + 32);
  for (const { text, cdnKey } of entries) {
    const filed = consonants.has(text) ? text : text.replace('ๅ', 'า');
    const hash = createHash('sha256').update(filed).digest('hex');
    expect(cdnKey).toContain(`/${hash}.mp3`);
  }
});

test('what no word is filed under is refused', async () => {
  expect(await contentOf('http://media.example/thai/prod/v3/audio/vocab/th_00000000.mp3')).toBeNull();
});
