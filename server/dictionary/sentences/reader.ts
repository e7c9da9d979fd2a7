// Reads a sentence by the lines of the tables, and says it in another language. One side is always Thai.
import { rewrite, type Rewriting } from '../rewrite';
import { FORMS, NARROWER, wordIn } from './gaps';
import { type Language, textsOf } from './lines';
import { isWhole, type Pattern, patternsIn } from './patterns';
import { classifierOf, type Filled, type Kind, type Said } from './said';
import type { Token } from './tokens';
import { wordingOf } from './wording';

/** In words. Nothing longer is a simple sentence. */
export const LONGEST_CLAUSE = 24;

/** What comes out where two lines don't go together: then it is better to say nothing. */
const UNSAID = [
  // The same twice, and somebody with themselves.
  /(ไม่|แล้ว|มาก|ไป|มา|ยัง|กัน|ที่|คุณ)\1|ช่วยช่วย|ได้ได้|มาไป/,
  /^(ฉัน|คุณ|เขา|เธอ|เรา)กับ\1$/,
  // "Can you still walk?", "This will never end", "Leave me in peace", "Where do I have to go?"
  /ช่วยยัง|ยัง.*อยู่ได้|จะไม่เคย|ลืม(?:ฉัน|เรา)ไว้|ต้อง.*ได้ที่ไหน/,
  // A mother-in-law isn't in the law, nobody has a race as one has a car, and a feast is no happy one.
  /ในกฎหมาย$|มี.*กัน(?:ไหม|เถอะ)$|(?<!ความ)สุข$|อีกทีหลัง/,
  // "I will be waiting", "I can't swim well", "I don't only eat chicken": Thai says that in another order.
  /จะกำลัง|เก่งไม่ได้|ไม่(?:กิน|ดื่ม)แต่|ไม่(?:ต้อง)?(?:ไม่|จะ)|แล้ว(?:ไหม|ไม่ได้|ได้|ขึ้น)|ไม่ได้(?:ไป|มา)ไม่|ไม่หลับได้/,
  // "I don't smoke and drink", "Don't eat and don't drink": it isn't clear whether both are denied.
  /ไม่(?!สบาย|ว่าง|เป็นไร)[^ ]*และ(?!ไม่|ยังไม่)|อย่า.*และไม่|และไม่[^ ]*(?<!ไม่|ราย)ได้$/,
  // Rain does it itself, and nobody says, hopes or may have what is a request: "Does anybody here speak Thai?"
  /(?:ไม่|ได้|จะ|อยาก|กำลัง|เคย|ต้อง|ควร)(?:ฝน|หิมะ)|บอกว่า(?:ช่วย|ขอ(?!ง))|หวังว่า.*กันเถอะ|^(?:ฉัน|เรา)?มี.*ได้ไหม$/,
  // "In a loud voice", "under my breath", "the fire went out": no places, and no trip.
  /ในเสียง|ใต้ลมหายใจ|บนคำ|(?<!ข้าง)(?:ใน|บน|ใต้)$|^(?:ไฟ|อำนาจ).*ไปเที่ยว|^ถ้า.*ถาม$|กินเครื่องดื่ม/,
  // Nobody walks out of a tip or a passport that is left somewhere, a nose has no legs, and a bad day isn't owned.
  /ออกจาก(?:ทิป|มัดจำ|หนังสือเดินทาง|กระเป๋า|กุญแจ|เงิน|มือถือ|รถ)|(?:จมูก|ก๊อก).*วิ่ง|(?:ไป|มา)เตียง$|มีวันดี|วันแย่|จุดดี|ในอารมณ์/,
];

const KINDS: Record<string, Kind> = {
  // They are hungry, old and missed as people are.
  animal: 'person',
  pronoun: 'person',
  relative: 'person',
  meal: 'food',
  dish: 'food',
  fruit: 'food',
  supply: 'supply',
  // Three days are no place.
  amount: 'time',
};

const AS_SPOKEN: Rewriting[] = [
  // "Aren't you coming?" is asked otherwise than "Are you coming?".
  [/(?<=ไม่(?!สบาย|เป็นไร|ดี)[^ ]*)(?<!ได้|ดี|ใช่)ไหม$/, 'เหรอ'],
  // Who isn't full yet, or very full, is so without แล้ว.
  [/(?<=ยังไม่\S+)แล้ว$|แล้ว(?=มาก$|ไป$)/, ''],
  // Who didn't know or like it wasn't kept from it.
  [/ไม่ได้(?=รู้|ชอบ|อยาก|เข้าใจ|มี|เชื่อ(?!ม)|รัก(?!ษ)|คิดถึง)/, 'ไม่'],
  // Who doesn't get a joke doesn't understand it, and "What is the salary?" asks how much.
  [/ไม่ได้รับ(?=มุก|ไวยากรณ์|วรรณยุกต์|คำ(?:ถาม|นี้|นั้น))/, 'ไม่เข้าใจ'],
  [/(?<=^(?:เงินเดือน|มัดจำ|อุณหภูมิ|ค่า\S+))คืออะไร$/, 'เท่าไหร่'],
  // Who doesn't sing well does sing: ร้องเพลงไม่เก่ง.
  [/ไม่((?:พูด|ร้อง|เต้น|ว่าย|ทำ|ขับ|เล่น|เขียน|อ่าน)\S*)เก่ง$/, '$1ไม่เก่ง'],
  // In writing, this hotel is โรงแรมแห่งนี้.
  [/แห่ง(?=นี้|นั้น)/, ''],
];

/** Null where a thing has nothing to be counted by. */
function inThai(
  template: string,
  filled: Filled,
  head: string | undefined,
  classifier: string | undefined,
): string | null {
  const hasClassifier = template.includes('{classifier}');
  if (hasClassifier && !classifier) return null;
  // What is counted by itself stands there once: สองคืน.
  const isCounted = hasClassifier && head !== undefined && filled[head].text === classifier;
  const text = template.replace(/\{(\w+)\}/g, (gap, name) =>
    isCounted && name === head ? '' : (filled[name]?.text ?? classifier ?? gap),
  );
  const said = rewrite(text, AS_SPOKEN);
  return said.includes('{') || UNSAID.some((pattern) => pattern.test(said)) ? null : said;
}

/** What the line says with its gaps filled. In Thai the first one names the thing that all others tell of. */
function fill({ line }: Pattern, filled: Filled, part: string, to: Language, isPast: boolean): Said | null {
  const [thai, , , ownClassifier] = line;
  const head = /\{(\w+)\}/.exec(thai)?.[1];
  const headSaid = head ? filled[head] : undefined;
  const classifier = ownClassifier ?? (headSaid ? headSaid.classifier : classifierOf(thai));
  const kind = KINDS[part] ?? headSaid?.kind ?? (ownClassifier === 'คน' ? 'person' : undefined);
  const text =
    to === 'th'
      ? inThai(thai, filled, head, classifier)
      : wordingOf(textsOf(line, to)[0], filled, to, isPast);
  return text === null ? null : { text, classifier, kind, line };
}

/** What it gives reads the tokens as a part, such as a "sentence" or a "thing"; null unless that takes all of them. */
export function createReader(tokens: Token[], from: Language, to: Language, isPast = false) {
  const said = new Set(tokens.map(({ base }) => base));
  const usable = new Map(
    patternsIn(from).map(([part, patterns]) => {
      const possible = patterns.filter(({ words }) => words.every((word) => said.has(word)));
      return [
        part,
        { wholes: possible.filter(isWhole), others: possible.filter((pattern) => !isWhole(pattern)) },
      ];
    }),
  );
  const known = new Map<string, Said | null>();

  function read(part: string, start: number, end: number): Said | null {
    const key = `${part} ${start} ${end}`;
    const remembered = known.get(key);
    if (remembered !== undefined) return remembered;
    // What asks for itself finds nothing.
    known.set(key, null);
    const found = part in NARROWER ? readNarrower(part, start, end) : readPart(part, start, end);
    known.set(key, found);
    return found;
  }

  function readNarrower(name: string, start: number, end: number): Said | null {
    const { part, kinds, least = 1 } = NARROWER[name];
    const found = end - start < least ? null : read(part, start, end);
    if (!found || FORMS[name]?.[from]?.(tokens[start], found) === false) return null;
    return !kinds || kinds.includes(found.kind) ? found : null;
  }

  function readPart(part: string, start: number, end: number): Said | null {
    const { wholes = [], others = [] } = usable.get(part) ?? {};
    return (
      firstFit(wholes, part, start, end) ??
      wordIn(part, tokens.slice(start, end), from, to) ??
      firstFit(others, part, start, end)
    );
  }

  function firstFit(patterns: Pattern[], part: string, start: number, end: number): Said | null {
    for (const pattern of patterns) {
      const filled = fit(pattern.pieces, 0, start, end);
      const found = filled && fill(pattern, filled, part, to, isPast);
      if (found) return found;
    }
    return null;
  }

  /** What stands in the gaps of a pattern from its piece `at` on, if it fits all tokens. */
  function fit(pieces: Pattern['pieces'], at: number, start: number, end: number): Filled | null {
    const left = pieces.length - at;
    if (left === 0) return start === end ? {} : null;
    if (end - start < left) return null;
    const piece = pieces[at];
    if (typeof piece === 'string')
      return tokens[start].base === piece ? fit(pieces, at + 1, start + 1, end) : null;
    for (let next = end - left + 1; next > start; next--) {
      const others = fit(pieces, at + 1, next, end);
      const found = others && read(piece.part, start, next);
      if (found) return { ...others, [piece.name]: found };
    }
    return null;
  }

  return (part: string, start = 0, end = tokens.length): Said | null => read(part, start, end);
}
