/** Which groups of drills there are for a kind or a letter. */
import { getLetterInfo } from '../letterInfo';
import { DRILL_SETS } from './drillSets';
import type { DrillFillMode, DrillGroup, DrillKind, GroupOf } from './types';

const KINDS: DrillKind[] = [
  'listen-consonant',
  'listen-vowel-length',
  'listen-vowel-confusable',
  'listen-tone',
  'picture',
  'fill-consonant',
  'fill-vowel',
];

const idsOf = (kind: DrillKind) => DRILL_SETS.filter((group) => group.kind === kind).map(({ id }) => id);

export const DRILL_KIND_GROUPS = Object.fromEntries(KINDS.map((kind) => [kind, idsOf(kind)])) as Record<
  DrillKind,
  string[]
>;

function groupById(id: string): DrillGroup {
  const group = DRILL_SETS.find((one) => one.id === id);
  if (!group) throw new Error(`没有题组 ${id}`);
  return group;
}

/** All of the kind, or the one that is named. */
export function groupsFor<Kind extends DrillKind>(kind: Kind, groupId?: string): GroupOf<Kind>[] {
  const isOfKind = (group: DrillGroup): group is GroupOf<Kind> => group.kind === kind;
  if (groupId === undefined) {
    const groups = DRILL_SETS.filter(isOfKind);
    if (groups.length === 0) throw new Error(`${kind} 没有上线题组`);
    return groups;
  }
  const group = groupById(groupId);
  if (!isOfKind(group)) throw new Error(`题组 ${groupId} 是 ${group.kind}，不能当 ${kind} 用`);
  return [group];
}

/** The groups in which a letter's sound is set against others. */
export function drillGroupsForLetter(letter: string): string[] {
  const { initialSound } = getLetterInfo(letter);
  return groupsFor('listen-consonant')
    .filter(({ contrast }) => contrast.includes(initialSound))
    .map(({ id }) => id);
}

export function drillGroupContrast(groupId: string): string[] {
  const group = groupById(groupId);
  if (!('contrast' in group)) throw new Error(`题组 ${groupId} 是 ${group.kind}，没有对比音`);
  return [...group.contrast];
}

export const defaultFillMode = (kind: DrillKind): DrillFillMode =>
  kind === 'fill-consonant' ? 'consonant' : 'vowel';
