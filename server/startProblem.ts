/** Why the server can't start, in a sentence for whoever started it. */
export class StartProblem extends Error {}

const DISK_FULL = ['ENOSPC', 'EDQUOT', 'SQLITE_FULL'];

export function isDiskFull(error: unknown): boolean {
  return error instanceof Error && 'code' in error && DISK_FULL.includes(String(error.code));
}
