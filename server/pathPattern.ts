/** In the pattern "*" stands for anything: "/api/lists/*" fits all paths below it. */
export function fitsPath(pattern: string, path: string): boolean {
  if (!pattern.includes('*')) return pattern === path;
  return new RegExp(`^${pattern.replaceAll('.', '\\.').replaceAll('*', '.*')}$`).test(path);
}
