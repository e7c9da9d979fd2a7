/** Whether the server still allows this version of the app, and whether there is a newer one. */

/** Versions are dotted texts such as "1.4.2". */
export interface AppVersionInfo {
  /** Absent: nothing is set up for this channel. */
  latestVersion?: string;
  minimumVersion: string;
  /** Among builds of the minimum version. */
  minimumBuildNumber?: number;
  latestBuildNumber?: number;
  /** The app's page in the store. */
  updateUrl?: string;
  changelog?: Changelog;
}

/** By UI language. */
export type Changelog = Partial<Record<'zh' | 'en', string[]>>;

/** "soft" may wait, "force" may not. */
export type UpdateLevel = 'idle' | 'soft' | 'force';

/** Compares the first three numbers; one that is missing or no number counts as 0. */
export function compareSemver(a: string, b: string): -1 | 0 | 1 {
  const numbersOf = (version: string) => version.split('.').map((part) => Number(part));
  const [left, right] = [numbersOf(a), numbersOf(b)];
  for (const position of [0, 1, 2]) {
    const [mine, other] = [left[position], right[position]].map((part) => (Number.isFinite(part) ? part : 0));
    if (mine !== other) return mine > other ? 1 : -1;
  }
  return 0;
}

function isBelow(version: string, build: number, bound: string, boundBuild?: number | null): boolean {
  const order = compareSemver(version, bound);
  return order === -1 || (order === 0 && typeof boundBuild === 'number' && build < boundBuild);
}

export function getUpdateLevel(
  version: string,
  build: number,
  { latestVersion, minimumVersion, minimumBuildNumber, latestBuildNumber }: AppVersionInfo,
): UpdateLevel {
  if (isBelow(version, build, minimumVersion, minimumBuildNumber)) return 'force';
  return latestVersion && isBelow(version, build, latestVersion, latestBuildNumber) ? 'soft' : 'idle';
}
