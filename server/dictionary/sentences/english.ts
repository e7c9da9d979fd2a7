// What a word of an English sentence looks like depends on those around it.
import { pastOf } from '../englishWords';
import { rewrite, type Rewriting } from '../rewrite';
import type { Filled, Said } from './said';

/** By the first rule that knows the word. */
const formOf = (word: string, rules: Rewriting[]): string => {
  const rule = rules.find(([from]) => from.test(word));
  return rule ? word.replace(...rule) : word;
};

const PLURALS: Rewriting[] = [
  [/^child$/, 'children'],
  [/man$/, 'men'],
  [/^person$/, 'people'],
  [/^police$/, 'police officers'],
  [/^(baht|fish|sheep)$/, '$1'],
  [/(s|sh|ch|x)$/, '$1es'],
  [/([^aeiou])y$/, '$1ies'],
  [/$/, 's'],
];
const VERB_OF_ONE: Rewriting[] = [
  [/^(can|will|must|should|may|might|did|used)$/, '$1'],
  [/^have$/, 'has'],
  [/^be$/, 'is'],
  [/(s|sh|ch|x|o)$/, '$1es'],
  [/([^aeiou])y$/, '$1ies'],
  [/$/, 's'],
];
const VERB_WITH_ING: Rewriting[] = [
  [/^((?:.*[^aeiou])?[aeiou])([bgmnpt])$/, '$1$2$2ing'],
  [/([^aeo])e$/, '$1ing'],
  [/$/, 'ing'],
];
const COMPARED: Rewriting[] = [
  [/^good$/, 'better'],
  [/^bad$/, 'worse'],
  [/^(.*(?:ed|us|ul))$/, 'more $1'],
  [/^(\w[aeiou])([gnt])$/, '$1$2$2er'],
  [/^(\w{2,4}[^aeiouy])$/, '$1er'],
  [/^(\w{2,4})e$/, '$1er'],
  [/^(\w{2,4})y$/, '$1ier'],
  [/^/, 'more '],
];

/** "Often eat rice": the verb comes behind how often. */
const changeVerb = (action: string, change: (verb: string) => string): string =>
  action.replace(
    /^((?:still|often|usually|sometimes|always|already|never|only|no longer) )?([\w-]+)/,
    (_, how = '', verb) => how + change(verb),
  );

const OBJECTS: Record<string, string> = { I: 'me', he: 'him', she: 'her', we: 'us', they: 'them' };

/** Who stands behind these does it. */
const BEFORE_SUBJECT = /(?:^|\b(?:is|are|do|did|can|will|have|if|that|think|say|hope|because|and|but|so) )$/;
/** Things that one can count are many behind these. */
const BEFORE_MANY = /\b(?:many|several|few|a lot of|these|those|like|love|hate|sell|afraid of) $/;

const POINTED_OUT =
  /^(?:my|your|his|her|our|their|the|this|that|these|those|some|many|every\w*|nobody|who|it|you|a lot|another|mine|yours)\b|^[A-Z\d]|'s | and /;

const ASKS = /^(?:(?:what|where|when|why|how|who)\b.* )?(?:is|are|do|did|have|will|can|should) $/;

/** Of whom or what a sentence tells, or asks. */
const isSubject = (before: string, part: string, after: string): boolean =>
  /^(?:person|thing|object|place|device)$/.test(part) &&
  (before === '' ? /^ (?!and |or )/.test(after) : ASKS.test(before));

/** Thai doesn't say whose: one tells of one's own, and asks about the other's. */
const KIN =
  /^(?:(?:little|big|older|younger) )?(?:mother|father|parents|grand(?:mother|father|child)|brother|sister|sibling|aunt|uncle|son|daughter|husband|wife|partner|friend)$/;

/** One says "are" of them. */
const MANY = 'parents|police|people|children|clothes|trousers|shorts|shoes|socks|glasses';
const SAID_OF_MANY = new RegExp(`^(?:I|you|we|they|these|those)$| and |\\b(?:${MANY})$`);

/** With an article where the line has one, if the thing takes any. */
function thingSaid(
  before: string,
  article: string | undefined,
  said: Said,
  number: string | undefined,
): string {
  const { text, classifier, kind } = said;
  if (Object.hasOwn(OBJECTS, text)) return BEFORE_SUBJECT.test(before) ? text : OBJECTS[text];
  if (before.endsWith('{number} ')) return number === '1' ? text : formOf(text, PLURALS);
  if (POINTED_OUT.test(text)) return text;
  if (article === 'the') return KIN.test(text) ? `${before ? 'your' : 'my'} ${text}` : `the ${text}`;
  if (classifier === undefined || kind === 'food') return text;
  if (BEFORE_MANY.test(before)) return formOf(text, PLURALS);
  return article ? `${/^(?:[aeiou]|hour)/.test(text) ? 'an' : 'a'} ${text}` : text;
}

/** "He likes", but "they like", and all of them "liked". */
function actionSaid(before: string, action: string, filled: Filled, isPast: boolean): string {
  // "Nobody laughs", "Who comes?"
  const subject = /^(?:nobody|who) $/.test(before)
    ? before.trim()
    : filled[/^\{(\w+)\} $/.exec(before)?.[1] ?? '']?.text;
  if (subject && isPast) return changeVerb(action, (verb) => pastOf(verb).past);
  const isOne = subject && !SAID_OF_MANY.test(subject);
  return isOne ? changeVerb(action, (verb) => formOf(verb, VERB_OF_ONE)) : action;
}

/** Behind "do" and "have". */
const ONE = `(?:he|she|it) |(?:my|your|his|her|our|their|this|that|the) (?!(?:\\w+ )?(?:${MANY})\\b)\\w+ `;

const AGREEMENT: Rewriting[] = [
  [/\b(?:my|your) (?=(?:my|your|his|her|our|their|the) )/g, ''],
  [/\bI (?:be|is)\b/g, 'I am'],
  [new RegExp(`\\b(you|we|they|these|those|and \\w+|${MANY}) (?:be|is)\\b`, 'g'), '$1 are'],
  [new RegExp(`\\bthis (?=(?:${MANY})\\b)`, 'g'), 'these '],
  [/\b(I|you|we|they) (look|make)s\b/g, '$1 $2'],
  [/(?<!\b(?:to|can|will|must|should|may|might|not|like)) be\b/g, ' is'],
  [/\bis (you|we|they)\b/g, 'are $1'],
  [/\bis I\b/g, 'am I'],
  [/\b(?:am|is)\b(?=(?: \w+){0,2} born\b)/g, 'was'],
  [/\bare\b(?=(?: \w+){0,2} born\b)/g, 'were'],
  [/\b(?:an? |the )(?=(?:the|a lot) )/g, ''],
  [/\b(stud\w+|work\w*|live\w*|stay\w*) at (?=(?:the )?[A-Z])/g, '$1 in '],
  [/(?<=\ba lot of [A-Z]\w+ )person\b/g, 'people'],
  [
    /\bthere is (?=(?:(?:no|a lot of) (?:[\w-]+ )?(?:people|\w+[^aius\W]s)|many|several|[2-9]|\d\d+)\b)/g,
    'there are ',
  ],
  [/\b(my|your|his|her|our|their) sound\b/g, '$1 voice'],
  [/\b(this|that) games\b/g, '$1 game'],
  [/\btall (?=(?:blood )?pressure|fever|price|salary|temperature)/g, 'high '],
  [/(\b(?:[2-9]|\d\d+) \w+s) is\b/g, '$1 are'],
  // "Goes to eat", but "goes for a walk"
  [/\b(go|goes|going|went|gone) and go (?=for\b)/g, '$1 '],
  [/\b(go|goes|going|went|gone) and fish\b/g, '$1 fishing'],
  [/\b(go|goes|going|went|gone) and /g, '$1 to '],
  [/\bdoes (?=(?:I|you|we|they)\b)/g, 'do '],
  // "When do you will come?"
  [/\bdo(?:es)? ((?:(?:my|your|the) )?\w+) (will|can|must|should)\b/g, '$2 $1'],
  // "He is Thai" needs no "person".
  [/(?<=\b(?:am|is|are|was|were)(?: not)? )(?:an? )?([A-Z]\w+) person\b/g, '$1'],
  [new RegExp(`(^|\\b(?:what|where|when|why|how|time) )do (?=${ONE})`, 'g'), '$1does '],
  [new RegExp(`(^|\\b(?:what|where|when|why|how|time) )have (?=${ONE})`, 'g'), '$1has '],
];

/** Of what stands in the line itself. */
const PAST: Rewriting[] = [
  [/\b(?:am|is)\b/g, 'was'],
  [/\bare\b/g, 'were'],
  [/\b(I|[Ii]t)'(?:m|s)\b/g, '$1 was'],
  [/\bcan't\b/g, "couldn't"],
  [/\bcan\b/g, 'could'],
  [/\bdo(?:es)? (?=(?:I|you|he|she|it|we|they|not)\b)/g, 'did '],
  [/\bdo(?:es)?n't\b/g, "didn't"],
  [/\bhave (?=an? |no |the )/g, 'had '],
  [/\bhave you been\b/g, 'were you'],
];

const GAP = /(?:\b(an?|the|more) )?\{((\w+?)\d?)\}/g;

/** The line with its gaps filled; a gap that nothing fills stays. */
export function inEnglish(template: string, filled: Filled, isPast: boolean): string {
  const text = template.replace(GAP, (gap, article, name, part, at) => {
    const before = template.slice(0, at);
    const said = filled[part === 'doing' || part === 'done' ? 'action' : name];
    if (!said) return gap;
    if (part === 'doing') return changeVerb(said.text, (verb) => formOf(verb, VERB_WITH_ING));
    if (part === 'done') return changeVerb(said.text, (verb) => pastOf(verb).participle);
    if (part === 'action') return actionSaid(before, said.text, filled, isPast);
    const isKnown =
      said.classifier && said.kind !== 'food' && isSubject(before, part, template.slice(at + gap.length));
    if (article !== 'more')
      return thingSaid(before, article ?? (isKnown ? 'the' : undefined), said, filled.number?.text);
    return /^(?:feeling|quality|adjective|weather)$/.test(part)
      ? formOf(said.text, COMPARED)
      : `more ${said.text}`;
  });
  return rewrite(text, isPast ? [...AGREEMENT, ...PAST] : AGREEMENT);
}
