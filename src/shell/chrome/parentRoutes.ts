/** Where "back" leads from a page that was opened without a history, such as from a link. */

type ParentRoute = [path: RegExp, parent: string | ((match: RegExpExecArray) => string)];

const levelPage = (match: RegExpExecArray) => `/course/v3/level/${match[1]}`;

/** The first match counts. */
const PARENT_ROUTES: ParentRoute[] = [
  [/^\/course\/v3\/level\/LEVEL_\d+$/, '/course'],
  [/^\/course\/v3\/level\/(LEVEL_\d+)\/vocabulary$/, levelPage],
  [/^\/course\/v3\/(LEVEL_\d+)_(?:UNIT|MILESTONE)_\d+(?:\/vocabulary)?$/, levelPage],
  [/^\/settings\/font$/, '/settings/general'],
  [/^\/settings\/compliance$/, '/settings/help'],
  [/^\/settings\/[^/]+$/, '/settings'],
  [/^\/(?:settings|messages|learned-words|personal-info)$/, '/profile'],
  [/^\/study$/, '/'],
  [/^\/conversation-(?:settings|custom-themes)$/, '/tutor'],
  [/^\/(?:games|leaderboard|tutor)$/, '/explore'],
  [/^\/games\/[^/]+$/, '/games'],
  [/^\/word-lists$/, '/study'],
  [/^\/word-lists\/[^/]+$/, '/word-lists'],
  [/^\/dictionary\/lookup$/, '/'],
  [/^\/cap\/(?:entry|scan)\/[^/]+$/, '/cap/gallery'],
  [/^\/training\/(?:letter-training|basics)$/, '/explore'],
  [/^\/training\/basics-drill$/, '/training/basics?seg=practice'],
  [/^\/study\/focus-practice$/, '/'],
  [/^\/dev$/, '/settings/help'],
  [/^\/(?:dev\/[^/]+|thai-debug)$/, '/dev'],
];

function findParentRoute(path: string): string | null {
  for (const [pattern, parent] of PARENT_ROUTES) {
    const match = pattern.exec(path);
    if (match) return typeof parent === 'string' ? parent : parent(match);
  }
  return null;
}

export function subpageParentRoute(path: string): string {
  const parent = findParentRoute(path);
  if (parent === null) throw new Error(`subpageParentRoute: 未登记的二级页路由 ${path}`);
  return parent;
}

/** The trainings' set-up pages, and the quiz, which alone knows which of them it belongs to. */
const TRAINING = /^\/training\/(?:initials|vowels|finals|syllable|typing|quiz)$/;

/** For back controls, which must lead somewhere from every page. */
export function backTarget(path: string): string {
  if (path === '/cap/gallery') return '/profile';
  if (path === '/study/session') return '/study';
  if (TRAINING.test(path)) return '/training/basics?seg=practice';
  if (path === '/training/syllable-quiz') return '/training/syllable';
  return findParentRoute(path) ?? '/';
}
