/** The tabs that a page may switch to. */
export const ALLOWED_TAB_ROUTES = ['/(tabs)', '/(tabs)/course', '/(tabs)/explore'] as const;

export interface TabTarget {
  route: (typeof ALLOWED_TAB_ROUTES)[number];
  courseTab?: 'v3';
}

export function resolveNavigateToTab(payload: unknown): TabTarget | null {
  if (typeof payload !== 'object' || payload === null || !('route' in payload)) return null;
  const route = ALLOWED_TAB_ROUTES.find((allowed) => allowed === String(payload.route));
  if (!route) return null;
  return 'courseTab' in payload && payload.courseTab === 'v3' ? { route, courseTab: 'v3' } : { route };
}
