import { backTarget, subpageParentRoute } from './parentRoutes';

test.each([
  ['/course/v3/level/LEVEL_2', '/course'],
  ['/course/v3/level/LEVEL_12/vocabulary', '/course/v3/level/LEVEL_12'],
  ['/course/v3/LEVEL_2_MILESTONE_3/vocabulary', '/course/v3/level/LEVEL_2'],
  ['/course/v3/LEVEL_2_UNIT_11', '/course/v3/level/LEVEL_2'],
  ['/settings/font', '/settings/general'],
  ['/settings/compliance', '/settings/help'],
  ['/settings/privacy', '/settings'],
  ['/settings', '/profile'],
  ['/conversation-settings', '/tutor'],
  ['/tutor', '/explore'],
  ['/word-lists', '/study'],
  ['/word-lists/abc', '/word-lists'],
  ['/cap/scan/7', '/cap/gallery'],
  ['/training/basics-drill', '/training/basics?seg=practice'],
])('%s leads back to %s', (path, parent) => {
  expect(subpageParentRoute(path)).toBe(parent);
  expect(backTarget(path)).toBe(parent);
});

test.each([
  ['/settings/', '/'],
  ['/word-lists/a/b', '/'],
  ['/cap/gallery', '/profile'],
  ['/study/session', '/study'],
  ['/training/vowels', '/training/basics?seg=practice'],
])('%s has no parent of its own, yet back leads to %s', (path, target) => {
  expect(() => subpageParentRoute(path)).toThrow(`subpageParentRoute: 未登记的二级页路由 ${path}`);
  expect(backTarget(path)).toBe(target);
});
