// Proves that this content holds together and prints how much there is:
//   npx tsx server/content/scriptDrills/check.ts           --typing prints the sentences with their readings
//   npx tsx server/content/scriptDrills/check.ts --sets    prints DRILL_SETS as JSON

import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';

import { consonantGroups } from '../../../src/features/courseContent/assets/consonants';
import * as texts from '../../../src/ui/thai/script/letterTexts';
import { parseReading } from '../../speech/reading';
import { segmentThai } from '../../speech/segmentThai';
import { speechMs } from '../../speech/speak';
import { splitSyllables } from '../../speech/thaiSyllables';
import { consonantClassOf } from '../../thai/toneRules';
import { levels } from '../course/plan';
import { pictureOf } from '../pictures';
import type { BankSyllable, BankWord } from '../types';
import { findWord, words } from '../wordBank';
import { composeDrills, mediaKey, type DrillGroup, type DrillWord } from './composeDrills';
import { splitGraphemes, syllableAnswer, syllableWords, writtenSyllables } from './syllables';
import { typingSentences } from './typingSentences';

const faults: string[] = [];
const demand = (holds: boolean, fault: string) => {
  if (!holds) faults.push(fault);
};
const isUnique = (values: unknown[]) => new Set(values).size === values.length;

// The drills

const drills = composeDrills();

/** Every word's sounds but the contrasted one, which is given back beside them. */
function soundOf({ thai, ipa }: DrillWord, kind: string): { contrasted: string; rest: string } {
  const reading = parseReading(ipa);
  if (!reading) throw new Error(`${thai} has more than one syllable`);
  const { onset, vowel, final, tone } = reading;
  if (kind === 'listen-tone') return { contrasted: tone, rest: [onset, vowel, final].join() };
  if (kind === 'listen-consonant') {
    const [, initial, cluster] = /^(bp|dt|ch|ng|.)(.*)$/.exec(onset)!;
    return { contrasted: initial, rest: [cluster, vowel, final, tone].join() };
  }
  return { contrasted: vowel, rest: [onset, final, tone].join() };
}

function checkListening(group: Extract<DrillGroup, { sets: unknown }>) {
  demand(
    isUnique(group.sets.flatMap((set) => set.words.map(({ thai }) => thai))),
    `${group.id} has a word twice`,
  );
  for (const set of group.sets) {
    const name = `${group.id} ${set.words.map(({ thai }) => thai).join(' ')}`;
    const sounds = set.words.map((word) => soundOf(word, group.kind));
    demand(set.words.length >= 2 && set.words.length <= 5, `${name}: wrong size`);
    demand(new Set(sounds.map(({ rest }) => rest)).size === 1, `${name}: another sound differs too`);
    demand(isUnique(sounds.map(({ contrasted }) => contrasted)), `${name}: two sound the same`);
    demand(
      sounds.every(({ contrasted }) => group.contrast.includes(contrasted)),
      `${name}: not this contrast`,
    );
    if (group.kind === 'listen-vowel-length') {
      const [long, short] = set.words.map(({ thai }) => speechMs(thai));
      demand(long > short * 1.2, `${name}: about as long as each other`);
    }
  }
}

const pictureFile = (thai: string) =>
  readFileSync(join(__dirname, '../pictures', basename(pictureOf(findWord(thai)!.id)!))).toString('latin1');

for (const group of drills) {
  if ('sets' in group) checkListening(group);
  else if (group.kind === 'picture') {
    demand(isUnique(group.items.map(({ target }) => target.thai)), 'A picture target stands twice');
    for (const { target, distractors } of group.items) {
      const all = [target, ...distractors];
      const hasPictures = all.every((word) => word.imageAssetId !== null);
      demand(all.length === 4 && hasPictures, `${target.thai} lacks a picture or a choice`);
      // Some words share a picture.
      demand(
        hasPictures && isUnique(all.map(({ thai }) => pictureFile(thai))),
        `${target.thai}: same pictures`,
      );
    }
  } else {
    for (const item of group.items) {
      const { thai } = item.word;
      const blank = [...thai].slice(item.blankStart, item.blankStart + item.blankLength).join('');
      demand(findWord(thai)!.syllables.length === 1, `${thai} has more than one syllable`);
      demand(blank === item.answer && item.candidates.includes(item.answer), `${thai}: wrong blank`);
      demand(item.candidates.length > 1 && isUnique(item.candidates), `${thai}: wrong candidates`);
      if ('possibleClasses' in item) {
        demand(item.possibleClasses.includes(consonantClassOf(item.answer)!), `${thai}: class of the answer`);
        demand(item.toneMark === null && [...thai].length <= 3, `${thai} is too hard a consonant item`);
      } else
        demand(
          findWord(thai)!
            .ipa.normalize('NFD')
            .replace(/[\u0300-\u030c]/g, '')
            .includes(item.answerIpa),
          thai,
        );
    }
  }
}
demand(isUnique(drills.map(({ id }) => id)) && drills.length === 18, 'Not 18 groups');
demand(isUnique(words.map(({ id }) => mediaKey(id))), 'Two words share a media key');

// The texts

type Span = [least: number, most: number];
const lengthFits = (text: string, [least, most]: Span) =>
  [...text].length >= least && [...text].length <= most;

/** Each letter with the number of its examples, in the order of the tables. */
const INITIALS = 'ก3จ3ด3ฎ2ต3ฏ2บ3ป3อ3ข3ฉ3ถ3ผ3ฝ3ศ3ษ3ส3ห3ค3ฆ3ช3ฌ1ท3ธ3ฐ3ฑ3ฒ2พ3ภ3ฟ3ซ3ฮ3ง3น3ณ3ม3ย3ญ3ร3ล3ฬ2ว3ฃ0ฅ0';
const FINALS = 'ง3ม3น3ณ3ญ2ร3ล2ฬ1ก3ค2ข1ฆ2ด3ต2จ2ฏ1ฐ1ฑ1ฒ2ถ2ท2ธ2ศ2ษ2ส2ช2ซ1ฌ0ฎ1ฮ0บ3ป2พ2ฟ1ภ1ผ0ว3ย3';

const syllablesOf = (text: string): BankSyllable[] =>
  segmentThai(text).flatMap((token) => splitSyllables(token.text) ?? []);

function checkLetters(
  rows: typeof texts.INITIAL_TEXTS,
  counts: string,
  zhLength: Span,
  enLength: Span,
  hasLetter: (syllable: BankSyllable, letter: string) => boolean,
) {
  const split = (examples: string) => examples.split(' ').filter(Boolean);
  demand(
    rows.map(([letter, , , examples]) => letter + split(examples).length).join('') === counts,
    `${counts}: other counts`,
  );
  for (const [letter, zh, en, examples] of rows) {
    demand(
      lengthFits(zh, zhLength) && lengthFits(en, enLength),
      `${letter}: a description of the wrong length`,
    );
    for (const word of split(examples)) {
      demand(
        syllablesOf(word).some((syllable) => hasLetter(syllable, letter)),
        `${word} doesn't show ${letter}`,
      );
    }
  }
}

checkLetters(texts.INITIAL_TEXTS, INITIALS, [9, 19], [23, 56], ({ initial }, letter) =>
  initial.includes(letter),
);
checkLetters(
  texts.FINAL_TEXTS,
  FINALS,
  [8, 18],
  [21, 40],
  ({ finalLetter }, letter) => finalLetter === letter,
);
demand(
  texts.VOWEL_TEXTS.length === 32 && isUnique(texts.VOWEL_TEXTS.map(([pattern]) => pattern)),
  'Not 32 vowels',
);
for (const [pattern, zh] of texts.VOWEL_TEXTS) demand(lengthFits(zh, [10, 23]), `${pattern}: wrong length`);
for (const text of Object.values(texts.VOWEL_GROUP_SUBTITLES))
  demand(lengthFits(text, [25, 32]), `${text}: wrong length`);
demand(
  texts.WORD_GLOSSES.length === 26 && isUnique(texts.WORD_GLOSSES.map(([thai]) => thai)),
  'Not 26 glosses',
);

const samples = consonantGroups.flatMap(({ consonants }) => consonants.map(({ sampleThai }) => sampleThai));
const undrawn = samples.filter((thai) => !pictureOf(findWord(thai)!.id));
demand(undrawn.length === 0, `Samples without a picture: ${undrawn.join(' ')}`);

// Syllables

/** The pieces between which a learner can cut a word. */
function unitsOf(thai: string): string[] {
  const units: string[] = [];
  const graphemes = splitGraphemes(thai);
  for (let at = 0; at < graphemes.length; at++) {
    if (/^[เ-ไ]$/.test(graphemes[at]) && at + 1 < graphemes.length) {
      let unit = graphemes[at] + graphemes[++at];
      if (unit.includes('็') && /^[ก-ฮ]/.test(graphemes[at + 1] ?? '')) unit += graphemes[++at];
      units.push(unit);
    } else if (/^[ะาำๅ]$/.test(graphemes[at]) && units.length > 0) units[units.length - 1] += graphemes[at];
    else units.push(graphemes[at]);
  }
  return units;
}

const bordersOf = (pieces: string[]) => pieces.map((_, at) => pieces.slice(0, at + 1).join('').length);

function checkSyllables(word: BankWord) {
  const answer = syllableAnswer(word);
  if (!answer) return;
  const {
    thai_segments: written,
    spoken_segments: spoken,
    tone_answer: tones,
    silent_letter_positions: silent,
  } = answer;
  const graphemes = splitGraphemes(word.thai);
  const borders = bordersOf(unitsOf(word.thai));
  demand(written.join('') === word.thai, `${word.thai}: ${written.join(' ')} is another word`);
  const readings = writtenSyllables(word)!.map(({ ipa }) => ipa);
  demand(
    readings.join('-') === word.ipa,
    `${word.thai} is read ${word.ipa}, its syllables ${readings.join(' ')}`,
  );
  demand(
    bordersOf(written).every((border) => borders.includes(border)),
    `${word.thai} can't be cut into ${written.join(' ')}`,
  );
  demand(
    spoken.length === tones.length && spoken.length >= written.length,
    `${word.thai}: tones and syllables differ`,
  );
  demand(
    isUnique(silent) && silent.every((at) => /^[ก-ฮ]/.test(graphemes[at])),
    `${word.thai}: wrong silent letters`,
  );
  // The test of silence: without its silent letters a word of one syllable keeps its other sounds and its tone's class. Only
  // of เทรนด์ too little is left to tell that its ทร isn't that of ทราย.
  if (written.length > 1 || silent.length === 0 || word.thai === 'เทรนด์') return;
  const shorter = graphemes
    .map((one, at) => (silent.includes(at) ? one.replace(/^[ก-ฮ]([ิุ]?์)?/, '') : one))
    .join('')
    .replace(/[ิุ]$/, '');
  const soundsOf = ({ ipa, consonantClass }: BankSyllable) =>
    [parseReading(ipa)!.onset, parseReading(ipa)!.final, consonantClass].join();
  const sounds = splitSyllables(shorter)?.map(soundsOf).join(' ');
  demand(sounds === soundsOf(word.syllables[0]), `${word.thai} doesn't sound like ${shorter}`);
}

for (const word of words) checkSyllables(word);
const difficulties = [1, 2, 3].map(
  (one) => syllableWords.filter(({ difficulty }) => difficulty === one).length,
);
demand(syllableWords.length >= 120 && Math.min(...difficulties) >= 20, 'Too few syllable words');

// Typing

const taught = new Map(
  levels.flatMap(({ units }, level) => units.flatMap((unit) => unit.words.map((id) => [id, level] as const))),
);

/** Of a compound that no unit teaches: when its parts are known. */
function levelOf(word: BankWord): number {
  const level = taught.get(word.id);
  if (level !== undefined) return level;
  return Math.max(...word.syllables.map(({ thai }) => taught.get(findWord(thai)?.id ?? '') ?? Infinity));
}

const averages: number[] = [];
for (const level of [1, 3, 4, 5, 6, 7]) {
  const sentences = typingSentences(level);
  demand(
    sentences.length === 25 && isUnique(sentences.map(({ thai }) => thai)),
    `Level ${level} hasn't 25 sentences`,
  );
  for (const { thai, ipa, zh, en, words: own } of sentences) {
    const late = own.map((word) => word.thai).filter((one) => levelOf(findWord(one)!) > level);
    demand(late.length === 0, `${level}: ${thai} has ${late.join(' ')}, taught later`);
    demand(
      own.map((word) => word.thai).join('') === thai.replaceAll(' ', ''),
      `${thai}: its words don't join to it`,
    );
    demand(!/ {2}|^ | $/.test(thai), `${thai}: blanks`);
    // The server cuts the text anew to speak it.
    const heard = syllablesOf(thai)
      .map((syllable) => syllable.ipa)
      .join(' ');
    demand(heard === ipa.replaceAll('-', ' '), `${thai} would be spoken ${heard}`);
    demand(/\p{Script=Han}/u.test(zh) && /^[\x20-\x7E]+$/.test(en), `${thai} lacks a translation`);
    if (process.argv.includes('--typing')) console.log(level, thai, `| ${ipa} | ${en} | ${zh}`);
  }
  averages.push(sentences.reduce((sum, { thai }) => sum + thai.length, 0) / sentences.length);
}
demand(
  averages.every((one, at) => at === 0 || one > averages[at - 1]),
  `Lengths don't grow: ${averages.join(' ')}`,
);

if (process.argv.includes('--sets')) console.log(JSON.stringify(drills));
else {
  const sets = drills.map(
    (group) => `${group.id} ${'sets' in group ? group.sets.length : group.items.length}`,
  );
  console.log(`Drills: ${sets.join(', ')}`);
  console.log(`Syllable words: ${syllableWords.length} (${difficulties.join(', ')} by difficulty)`);
  console.log(`Typing: 25 a level, ${averages.map((one) => Math.round(one)).join(', ')} signs on average`);
  for (const fault of faults) console.log(`- ${fault}`);
  console.log(faults.length === 0 ? 'Clean.' : `${faults.length} faults.`);
}
process.exitCode = faults.length === 0 ? 0 : 1;
