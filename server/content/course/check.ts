// Proves that the composed lessons hold together and prints them to read:
//   npx tsx server/content/course/check.ts [unit …] [--hints] [--kinds]
import { segmentThai } from '../../speech/segmentThai';
import { utterances } from '../../speech/speak';
import { findTaughtWord, wordById } from '../wordBank';
import { composeUnit, type ComposedUnit, type Lesson } from './compose';
import { glosses, meanTheSame, wordGlosses } from './meanings';
import { levels, writtenLessons } from './plan';
import type { Card, I18n, Option, Question, Spoken } from './records';
import { taughtExample, taughtSense } from './taught';
import type { CourseUnit } from './types';
import { isLookedAt, wordsInPlace } from './wordsInPlace';

const STEPS = { least: 12, most: 24 };
const LESSONS = { least: 2, most: 4 };
/** These are tried until right and never scored. */
const UNSCORED = ['matching', 'word_boundary', 'writing_check', 'speech_repeat'];
const POLITE = ['ครับ', 'ค่ะ', 'คะ'];
const CARD_KINDS =
  'vocab vocab_builder consonant vowel vowel_position tone phrase sentence pattern grammar theory ipa_board ' +
  'contrast_drill dialogue markdown note teach reading pattern_trainer dialogue_trainer ai_report writing talk_time question';
const QUESTION_TYPES =
  'thai_to_meaning meaning_to_thai audio_to_thai audio_to_tone concept_choice sentence_to_meaning dialogue_reply ' +
  'matching assemble_thai assemble_audio assemble_word word_boundary meaning_to_writing audio_to_number tone_decision ' +
  'sentence_cloze speech_repeat writing_check';

const faults: string[] = [];
/** Where each kind of card and question is used. */
const used = new Map<string, string[]>();
/** Words shown to the learner so far, in this unit or an earlier one. */
const shown = new Set<string>();

// Wrong answers that are right too

const thaiOf = (option: Option) => ('slug' in option ? wordById(option.slug)!.thai : option.thai);

function meaningsOf(option: Option): string[] {
  const word = findTaughtWord(thaiOf(option) ?? '');
  if (word) return wordGlosses(word);
  // "Hot, please" and "Cold, please" share no answer.
  return 'text' in option ? [option.text.en, option.text.zh].flatMap((text) => text.split(/[;；]\s*/)) : [];
}

function checkOptions(question: Question & { options: Option[] }, place: string) {
  const right = question.options.filter((option) => option.isCorrect);
  if (right.length !== 1) faults.push(`${place}: ${right.length} right answers`);
  if (question.options.length < 2 || question.options.length > 6)
    faults.push(`${place}: ${question.options.length} options`);
  const [answer] = right;
  const answers = new Set(meaningsOf(answer));
  // What was asked about may mean more than the right answer says.
  const asked = 'targetSlug' in question && question.targetSlug ? wordById(question.targetSlug) : null;
  if (asked && /_to_(meaning|thai)$/.test(question.type))
    for (const gloss of wordGlosses(asked)) answers.add(gloss);
  const seen = new Set<string>();
  for (const option of question.options) {
    const label = JSON.stringify('slug' in option ? option.slug : [option.thai, option.text.en]);
    if (seen.has(label)) faults.push(`${place}: ${label} stands twice`);
    seen.add(label);
    if (option.isCorrect) continue;
    const shared = meaningsOf(option).filter((gloss) => answers.has(gloss));
    const [word, rightWord] = [option, answer].map((each) => findTaughtWord(thaiOf(each) ?? ''));
    if (shared.length > 0 || (word && rightWord && meanTheSame(word, rightWord)))
      faults.push(`${place}: ${label} is right too (${shared.join(', ')})`);
    if (question.type === 'audio_to_thai' && word && word.ipa === rightWord?.ipa)
      faults.push(`${place}: ${word.thai} sounds like ${rightWord.thai}`);
  }
}

// References and Thai texts

const NO_WORDS = [
  'letter',
  'vowel',
  'sound',
  'strokeSvg',
  'anchorConsonant',
  'letters',
  'pieces',
  'distractors',
  // These explain, and may name parts of words.
  'formulas',
  'rules',
];

/** กอ for ก. */
const NAME_OF_LETTER = /^[ก-ฮ]อ$/;

function checkThai(value: unknown, place: string, key = '') {
  if (NO_WORDS.includes(key)) return;
  if (typeof value === 'string') {
    for (const { text, kind } of segmentThai(value, findTaughtWord))
      if (kind === 'word' && text.length > 1 && !findTaughtWord(text) && !NAME_OF_LETTER.test(text))
        faults.push(`${place}: the bank lacks ${text} (in "${value}")`);
  } else if (Array.isArray(value)) {
    for (const item of value) checkThai(item, place, key);
  } else if (value !== null && typeof value === 'object') {
    for (const [name, item] of Object.entries(value)) checkThai(item, place, name);
  }
}

/** What the server can't read is hummed. */
function checkSounds(value: unknown, place: string) {
  if (value === null || typeof value !== 'object') return;
  // A vowel pattern is shown, and its sound is said.
  if ('thai' in value && typeof value.thai === 'string' && !('sound' in value && /◌/.test(value.thai))) {
    if (utterances(value.thai).some(({ kind }) => kind === 'unreadable'))
      faults.push(`${place}: ${value.thai} can't be spoken`);
    // The app itself tells women to say ค่ะ in place of ครับ.
    if (value.thai.includes('/')) faults.push(`${place}: ${value.thai} would be read out with all its ways`);
  }
  for (const item of Object.values(value)) checkSounds(item, place);
}

function checkTexts(value: unknown, place: string) {
  if (value === null || typeof value !== 'object') return;
  if ('zh-Hant' in value) {
    const { en, zh } = value as I18n;
    if (!en || !zh) faults.push(`${place}: "${en}${zh}" lacks a language`);
    if (typeof en === 'string' && /\p{Script=Han}/u.test(en)) faults.push(`${place}: Chinese in "${en}"`);
    if (typeof en === 'string' && /['"]/.test(zh)) faults.push(`${place}: straight quotes in "${zh}"`);
    return;
  }
  for (const item of Object.values(value)) checkTexts(item, place);
}

/** Words that a card or question shows as Thai text or lets hear. */
function wordsUsed(card: Card, unit: ComposedUnit): string[] {
  const found = new Set<string>();
  const look = (value: unknown, key = '') => {
    if (NO_WORDS.includes(key) && key !== 'distractors') return;
    if (typeof value === 'string') {
      const thai =
        key === 'slug' || key === 'targetSlug'
          ? (wordById(value)?.thai ?? '')
          : key === 'sentenceId'
            ? unit.sentences.find(({ id }) => id === value)!.thai
            : key === 'phraseId'
              ? unit.practicalPhrases.find(({ id }) => id === value)!.thai
              : key === 'passageId'
                ? unit.readingPassages.find(({ id }) => id === value)!.passage.thai
                : ['thai', 'expected', 'correctSplit', 'distractors', 'audio'].includes(key)
                  ? value
                  : '';
      for (const token of segmentThai(thai, findTaughtWord)) if (token.kind === 'word') found.add(token.text);
    } else if (value !== null && typeof value === 'object') {
      for (const [name, item] of Object.entries(value)) look(item, Array.isArray(value) ? key : name);
    }
  };
  look(card);
  return [...found].filter((thai) => findTaughtWord(thai));
}

/** What a question says and doesn't show. */
function wordsOnlyHeard(question: Question, { practicalPhrases }: ComposedUnit): string[] {
  if (question.type === 'audio_to_number') return [wordById(question.targetSlug)!.thai];
  if (question.type !== 'concept_choice' || !question.phraseId) return [];
  const { thai } = practicalPhrases.find(({ id }) => id === question.phraseId)!;
  return segmentThai(thai, findTaughtWord).map(({ text }) => text);
}

const partsOf = (thai: string) => findTaughtWord(thai)?.syllables.map((syllable) => syllable.thai) ?? [];

/** With แล้วเจอกัน the learner meets เจอ, too. */
function show(thai: string) {
  for (const word of [thai, ...partsOf(thai)]) shown.add(word);
}

/** กินข้าว was shown once กิน and ข้าว were. */
function wasShown(thai: string): boolean {
  const parts = partsOf(thai);
  return shown.has(thai) || (parts.length > 1 && parts.every((part) => shown.has(part)));
}

function checkQuestion(question: Question, place: string, ids: Set<string>) {
  if (ids.has(question.id)) faults.push(`${place}: the id ${question.id} stands twice`);
  ids.add(question.id);
  if ('options' in question) checkOptions(question, place);
  if (question.type === 'matching') {
    const meanings = question.items.map((item) =>
      'slug' in item
        ? wordGlosses(wordById(item.slug)!)
        : [...glosses(item.translations.en), ...glosses(item.translations.zh)],
    );
    const all = meanings.flatMap((list) => [...new Set(list)]);
    for (const gloss of new Set(all.filter((one, index) => all.indexOf(one) !== index)))
      faults.push(`${place}: two of the pairs mean "${gloss}"`);
  }
  if (question.type === 'sentence_cloze') {
    const { distractors } = question;
    if (distractors.some((thai) => POLITE.includes(thai))) faults.push(`${place}: a polite word may fit too`);
  }
}

// To read

const both = (text: I18n) => `${text.en} · ${text.zh}`;
const said = ({ thai, ipa, translations }: Spoken) => `${thai} /${ipa}/ ${both(translations)}`;
const ofWord = (slug: string) => {
  const word = wordById(slug)!;
  const { en, zh } = taughtSense(word);
  return `${word.thai} /${word.ipa}/ ${en} · ${zh}`;
};

const optionText = (option: Option) =>
  `${option.isCorrect ? '✓' : '✗'} ${'slug' in option ? ofWord(option.slug) : `${option.thai ?? ''} ${both(option.text)}`}`;

function describeQuestion(question: Question, unit: ComposedUnit): string[] {
  const sentence = (id: string) => said(unit.sentences.find((one) => one.id === id)!);
  const about: string[] = [];
  if ('targetSlug' in question && question.targetSlug) about.push(ofWord(question.targetSlug));
  if ('phraseId' in question && question.phraseId)
    about.push(`hears ${said(unit.practicalPhrases.find(({ id }) => id === question.phraseId)!)}`);
  if ('sentenceId' in question && question.sentenceId) about.push(sentence(question.sentenceId));
  if (question.type === 'dialogue_reply')
    about.push(`${question.stimulus.speaker}: ${said(question.stimulus)}`);
  if (question.type === 'matching')
    about.push(...question.items.map((item) => ('slug' in item ? ofWord(item.slug) : said(item))));
  if (question.type === 'assemble_word') about.push(question.pieces.join(' + '));
  if (question.type === 'word_boundary') about.push(question.boundary.correctSplit.join(' | '));
  if (question.type === 'audio_to_number') about.push(question.expected);
  if (question.type === 'tone_decision') about.push(Object.values(question.decision).join(', '));
  if (question.type === 'sentence_cloze') about.push(`without word ${question.blankIndex + 1}`);
  if (question.type === 'writing_check') about.push(question.character.letter);
  if (question.type === 'speech_repeat' && question.trainerParagraph)
    about.push(
      ...question.trainerParagraph.parts.map((part) => ('thai' in part ? part.thai : `{${part.trainerId}}`)),
    );
  if ('distractors' in question && question.distractors)
    about.push(`not needed: ${question.distractors.join(' ')}`);
  if ('options' in question) about.push(...question.options.map(optionText));
  if (question.hint && process.argv.includes('--hints')) about.push(`hint: ${both(question.hint)}`);
  return [both(question.question), ...about];
}

/** All texts of a card in their order. */
function textsIn(value: unknown): string[] {
  if (value === null || typeof value !== 'object') return [];
  if ('thai' in value && 'translations' in value) return [said(value as Spoken)];
  if ('zh-Hant' in value) return [both(value as I18n)];
  if ('slug' in value && typeof value.slug === 'string') return [ofWord(value.slug)];
  if ('thai' in value && typeof value.thai === 'string') return [value.thai];
  return Object.values(value).flatMap(textsIn);
}

function aboutWord(slug: string, unit: ComposedUnit): string[] {
  const { example, explanation } = unit.wordNotes[slug];
  const usual = taughtExample(wordById(slug)!).join(' · ');
  return [
    ofWord(slug),
    `example: ${example ? said(example) : `(from the bank) ${usual}`}`,
    ...(explanation ? [both(explanation)] : []),
  ];
}

function describe(card: Card, unit: ComposedUnit, id: string): string[] {
  if (card.kind === 'question') return describeQuestion(card.question, unit);
  if (card.kind === 'vocab') return aboutWord(card.slug, unit);
  if (card.kind === 'vocab_builder') return card.items.flatMap(({ slug }) => aboutWord(slug, unit));
  if (card.kind === 'sentence') return [said(unit.sentences.find(({ id }) => id === card.sentenceId)!)];
  if (card.kind === 'grammar')
    return textsIn(unit.grammarPoints.find(({ id }) => id === card.grammarPointId)!);
  if (card.kind === 'theory') return [card.builtin];
  if (card.kind === 'reading') {
    const { title, passage } = unit.readingPassages.find(({ id }) => id === card.passageId)!;
    return [
      both(title),
      said(passage),
      ...(card.questions ?? []).flatMap((question) => describeQuestion(question, unit)),
    ];
  }
  if (card.kind === 'phrase') {
    const { thai, ipa, translations, explanation } = card;
    return [said({ thai, ipa, translations }), ...(explanation ? [both(explanation)] : [])];
  }
  if (card.kind === 'talk_time') return [...textsIn(card), ...textsIn(unit.talkScripts[id])];
  return textsIn(card);
}

// Units

function questionsOf(card: Card): Question[] {
  if (card.kind === 'question') return [card.question];
  return card.kind === 'reading' ? (card.questions ?? []) : [];
}

function checkTrainers(unit: ComposedUnit, name: string) {
  const made = new Set<string>();
  const make = (id: string) => {
    if (made.has(id)) faults.push(`${name}: the trainer ${id} stands twice`);
    made.add(id);
  };
  const need = (id: string) => {
    if (!made.has(id)) faults.push(`${name}: nothing before it makes ${id}`);
  };
  for (const { card } of unit.subLessons.flatMap(({ flow }) => flow)) {
    if (card.kind === 'pattern_trainer') {
      const { trainer } = card;
      if (trainer.mode === 'snowball' && 'trainerId' in trainer.base) need(trainer.base.trainerId);
      make(card.trainerId);
    } else if (card.kind === 'dialogue_trainer') {
      for (const { turnId } of card.turns) make(turnId);
    } else if (card.kind === 'question' && card.question.type === 'speech_repeat') {
      for (const part of card.question.trainerParagraph?.parts ?? [])
        if ('trainerId' in part) need(part.trainerId);
    }
  }
}

function checkUnit(name: string, plan: CourseUnit, lessons: Lesson[], isPrinted: boolean) {
  const unit = composeUnit(plan, lessons);
  checkTrainers(unit, name);
  const ids = new Set<string>();
  const taught = new Set<string>();
  /** Of word sets, which stay silent until somebody taps them. */
  const unsaid = new Set<string>();
  for (const { order, titles, completion, flow } of unit.subLessons) {
    const questions = flow.filter(({ card }) => questionsOf(card).length > 0);
    const title = `${name} lesson ${order}`;
    if (isPrinted)
      console.log(`\n${title}: ${both(titles)} (${flow.length} steps, ${questions.length} with questions)`);
    if (flow.length < STEPS.least || flow.length > STEPS.most)
      faults.push(`${title} has ${flow.length} steps`);
    if (questions.length * 2 < flow.length)
      faults.push(`${title} has only ${questions.length} questions in ${flow.length} steps`);
    for (const { step, card } of flow) {
      const place = `${title}, step ${step}`;
      const type = card.kind === 'question' ? card.question.type : card.kind;
      const count = (kind: string) => used.set(kind, [...(used.get(kind) ?? []), `${name} ${order}`]);
      count(card.kind);
      for (const question of questionsOf(card)) {
        count(question.type);
        checkQuestion(question, place, ids);
        if (completion.mode === 'pass' && UNSCORED.includes(question.type))
          faults.push(`${place}: a lesson with a pass mark holds no ${question.type}`);
      }
      checkThai(card, place);
      checkTexts(card, place);
      checkSounds(card, place);
      const words = wordsUsed(card, unit);
      // What is only heard in a question on its sound needn't be known, and replies stand there with their meaning.
      const needsNoWords =
        card.kind === 'question' &&
        (card.question.type === 'dialogue_reply' ||
          ('phraseId' in card.question && !/"(thai|slug)"/.test(JSON.stringify(card))));
      const early = card.kind === 'question' && !needsNoWords ? words.filter((thai) => !wasShown(thai)) : [];
      if (early.length > 0) faults.push(`${place} asks about ${early.join(' ')} before it was shown`);
      const heard = card.kind === 'question' ? wordsOnlyHeard(card.question, unit) : [];
      const unheard = heard.filter((thai) => unsaid.has(thai));
      if (unheard.length > 0)
        faults.push(`${place} asks what ${unheard.join(' ')} is, which nobody has heard yet`);
      for (const thai of words) unsaid.delete(thai);
      if (card.kind === 'vocab_builder') {
        const items = card.items.map(({ slug }) => wordById(slug)!.thai);
        for (const thai of items) if (!wasShown(thai)) unsaid.add(thai);
      }
      words.forEach(show);
      if (card.kind === 'vocab') taught.add(card.slug);
      if (card.kind === 'vocab_builder') for (const { slug } of card.items) taught.add(slug);
      if (isPrinted) {
        const [first, ...rest] = describe(card, unit, `l${order}-${step}`);
        console.log(`${String(step).padStart(3)} ${type}: ${first ?? ''}`);
        for (const line of rest) console.log(`      ${line.replaceAll('\n', '\n      ')}`);
      }
    }
  }
  for (const pool of [
    unit.wordNotes,
    unit.talkScripts,
    unit.sentences,
    unit.practicalPhrases,
    unit.readingPassages,
    unit.grammarPoints,
  ]) {
    checkThai(pool, name);
    checkTexts(pool, name);
    checkSounds(pool, name);
  }
  for (const { rules } of unit.grammarPoints) {
    // The card leaves out sentences that are shorter.
    const short = [rules.en, rules.zh]
      .flatMap((text) => text.split(/[。！？]|[.!?](?=\s|$)/))
      .filter(isTooShort);
    for (const rule of short) faults.push(`${name}: the rule "${rule}" is too short to be shown`);
    // The card cuts the rules at every sentence end, also between quotation marks.
    if (/[。！？][”）]/.test(rules.zh))
      faults.push(`${name}: the rule "${rules.zh}" would be cut within a quote`);
  }
  for (const { thai } of [...unit.sentences, ...unit.readingPassages.map(({ passage }) => passage)]) {
    for (const { word } of wordsInPlace(thai))
      if (!isLookedAt(word))
        faults.push(`${name}: wordsInPlace.ts doesn't say what ${word.thai} means in "${thai}"`);
  }
  const missing = plan.words.filter((id) => !taught.has(id)).map((id) => wordById(id)?.thai ?? id);
  if (missing.length > 0) faults.push(`${name} has no card for ${missing.join(' ')}`);
}

/** As splitRulePoints has it in the app. */
const isTooShort = (rule: string) => rule.trim() !== '' && rule.trim().length < 8;

/** What is wrong with the lessons, by default those written by hand; those of the units named are printed on the way. */
export function checkLessons(
  isPrinted: (unitName: string) => boolean = () => false,
  lessonsOf: (unitName: string) => Lesson[] = writtenLessons,
): string[] {
  for (const [level, { units, milestone }] of levels.entries()) {
    for (const [index, unit] of units.entries()) {
      const name = `LEVEL_${level}_UNIT_${index + 1}`;
      const lessons = lessonsOf(name);
      if (lessons.length === 0) {
        // Its words are taught by lessons that aren't checked here.
        for (const id of unit.words) show(wordById(id)!.thai);
        continue;
      }
      if (lessons.length < LESSONS.least || lessons.length > LESSONS.most)
        faults.push(`${name} has ${lessons.length} lessons`);
      checkUnit(name, unit, lessons, isPrinted(name));
    }
    if (!milestone) continue;
    const name = `LEVEL_${level}_MILESTONE_${units.length + 1}`;
    const lessons = lessonsOf(name);
    if (lessons.length > 0) checkUnit(name, { ...milestone, words: [] }, lessons, isPrinted(name));
  }
  return faults;
}

function main() {
  const named = process.argv.slice(2).filter((word) => !word.startsWith('--'));
  const isAsked = (unitName: string) => named.length === 0 || named.includes(unitName);
  checkLessons(isAsked);
  if (process.argv.includes('--kinds')) {
    for (const [kind, places] of used) console.log(`${kind}: ${[...new Set(places)].join(', ')}`);
    const lacking = `${CARD_KINDS} ${QUESTION_TYPES}`.split(' ').filter((kind) => !used.has(kind));
    if (lacking.length > 0) console.log(`Nowhere yet: ${lacking.join(', ')}`);
  }
  console.log(faults.length === 0 ? '\nClean.' : `\n${faults.length} faults:`);
  for (const fault of faults) console.log(`- ${fault}`);
  process.exitCode = faults.length === 0 ? 0 : 1;
}

if (require.main === module) main();
