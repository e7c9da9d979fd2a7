// What the translator and Tiko answer to all that their tables know, to compare before and after a change of their rules:
// npx tsx server/tutor/printAnswers.ts > before.txt
import { words } from '../content/wordBank';
import { languageOf } from '../dictionary/glosses';
import { type Language, textsOf } from '../dictionary/sentences/lines';
import { parts } from '../dictionary/sentences/parts';
import { translate } from '../dictionary/translate';
import { answerByRules } from './answerByRules';
import { KEYWORDS } from './keywords';
import { scenes } from './scenes';

/** Of the dictionary's examples. */
const ONE_IN = 10;

const LANGUAGES: Language[] = ['th', 'en', 'zh'];

const texts = new Set([
  ...Object.values(parts)
    .flat()
    .flatMap((line) => LANGUAGES.flatMap((language) => textsOf(line, language))),
  ...KEYWORDS.flatMap(([thai, typed]) => [thai, ...typed.split('|')]),
  ...scenes.flatMap(({ steps }) =>
    steps.flatMap(({ answers }) => answers.flatMap(([th, en, zh]) => [th, en, zh])),
  ),
  ...words.filter((_, at) => at % ONE_IN === 0).flatMap(({ example: { th, en, zh } }) => [th, en, zh]),
]);

for (const text of texts) {
  if (!text || /[{…]/.test(text)) continue;
  const isThai = /[ก-ฮ]/.test(text);
  const translations = isThai
    ? (['en', 'zh'] as const).map((to) => translate(text, 'th', to))
    : [translate(text, languageOf(text), 'th')];
  const locale = isThai ? 'en' : languageOf(text);
  const said = { role: 'user', text } as const;
  const tiko = answerByRules({ locale, style: 'free', texts: [said], place: null, learnedWords: [] });
  console.log([text, ...translations, tiko.text.replace(/\n+/g, ' / ')].join('\t'));
}
