// What may stand in the gaps of lines, by the name that a gap has in braces.
import type { Line } from '../lines';
import { phrases } from '../phrases';
import { abilities, actions, skills, wheres } from './actions';
import { orders, sentences } from './sentences';
import { feelings, qualities, weathers } from './states';
import * as things from './things';
import * as times from './times';

/** "What do you eat?" asks for what the line of "eat {thing}" has at its end, "Who do you love?" for a {person}. */
const withoutObject = (lines: Line[], object: 'thing' | 'person'): Line[] =>
  lines.flatMap(([thai, en, zh]): Line[] => {
    if (!new RegExp(`^[^{]+\\{${object}\\}$`).test(thai)) return [];
    const cut = (texts: string) =>
      texts
        .split('|')
        .flatMap((text) =>
          text.endsWith(`{${object}}`)
            ? text
                .slice(0, -`{${object}}`.length)
                .replace(/ (?:an?|the) $/, '')
                .trim()
            : [],
        )
        .join('|');
    return [[cut(thai), cut(en), cut(zh)]];
  });

const deeds: Line[] = [
  ...withoutObject(actions, 'thing'),
  ['รอ', 'wait for', '等'],
  ['อยาก{deed}', 'want to {deed}', '想{deed}|想要{deed}'],
  ['อยากได้', 'want', '想要|要'],
  ['ต้อง{deed}', 'have to {deed}|need to {deed}', '必须{deed}'],
  ['ชอบ{deed}', 'like to {deed}|like {deed}', '喜欢{deed}'],
  ['ทำ', 'do|make', '做|干'],
  ['จะทำ', 'be going to do|will do', '要做|会做'],
  ['อยากทำ', 'want to do', '想做'],
];

export const parts = {
  phrase: phrases,
  request: orders,
  sentence: [['{phrase}', '{phrase}', '{phrase}'], ...orders, ...sentences],
  action: actions,
  deed: deeds,
  ability: abilities,
  skill: skills,
  towards: withoutObject(actions, 'person'),
  feeling: feelings,
  quality: qualities,
  weather: weathers,
  where: wheres,
  thing: things.things,
  noun: things.nouns,
  pronoun: things.pronouns,
  relative: things.relatives,
  meal: things.meals,
  supply: things.supplies,
  dish: things.dishes,
  filling: things.fillings,
  fruit: things.fruits,
  unit: things.units,
  amount: things.amounts,
  measured: things.measured,
  measure: things.measures,
  clothing: things.clothes,
  sport: things.sports,
  instrument: things.instruments,
  language: things.languages,
  nationality: things.nationalities,
  colour: things.colours,
  currency: things.currencies,
  vehicle: things.vehicles,
  body: things.bodyParts,
  animal: things.animals,
  illness: things.illnesses,
  price: [['{number}บาท', '{number} baht', '{number}泰铢|{number}铢|{number}块|{number}块钱']],
  day: times.days,
  future: times.futures,
  time: times.times,
  ordinal: times.ordinals,
  weekday: times.weekdays,
  month: times.months,
  duration: times.durations,
  period: times.durationUnits,
} satisfies Record<string, Line[]>;
