import {
  DOMAIN_CODE_KEYS,
  type FixedLabel,
  LEGACY_DOMAIN_LABELS,
  OTHER_DOMAIN_CODES,
  OTHER_DOMAIN_LABEL,
} from './domainCodes';

const POS_LABELS: ReadonlyMap<string, string> = new Map([
  ['n', 'n.'],
  ['v', 'v.'],
  ['adj', 'adj.'],
  ['adv', 'adv.'],
  ['prep', 'prep.'],
  ['conj', 'conj.'],
  ['pron', 'pron.'],
  ['part', 'part.'],
  ['interj', 'interj.'],
  ['classifier', 'clf.'],
  ['num', 'num.'],
  ['det', 'det.'],
]);

/** A part of speech as dictionaries abbreviate it. Codes that nobody told us about are shown as they came. */
export function getPosLabel(code?: string | null): string | undefined {
  return code ? (POS_LABELS.get(code.toLowerCase()) ?? code) : undefined;
}

const GENERAL = 'general';

/** The key of the text for a subject area, "general" when nothing fits. */
export function normalizeDomain(code: string | null | undefined, knownKeys: ReadonlySet<string>): string {
  if (!code) return GENERAL;
  if (knownKeys.has(code)) return code;
  for (const piece of code.split(/[;.:]/)) {
    const key = DOMAIN_CODE_KEYS.get(
      piece
        .replace(/\(.*?\)/g, '')
        .trim()
        .toUpperCase(),
    );
    if (key) return key;
  }
  return GENERAL;
}

export type DomainLabel =
  | { kind: 'fixed'; label: FixedLabel }
  | { kind: 'key'; key: string }
  | { kind: 'raw'; code: string };

export function resolveDomainLabel(
  code: string | null | undefined,
  knownKeys: ReadonlySet<string>,
): DomainLabel | null {
  const first = code?.split(';')[0].trim();
  if (!first) return null;
  const legacy = LEGACY_DOMAIN_LABELS.get(first) ?? LEGACY_DOMAIN_LABELS.get(first.toUpperCase());
  if (legacy) return { kind: 'fixed', label: legacy };
  const key = normalizeDomain(code, knownKeys);
  if (key !== GENERAL) return { kind: 'key', key };
  return OTHER_DOMAIN_CODES.has(first.toUpperCase())
    ? { kind: 'fixed', label: OTHER_DOMAIN_LABEL }
    : { kind: 'raw', code: first };
}
