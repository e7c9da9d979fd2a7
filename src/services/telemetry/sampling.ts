/** For frequent records, of which only a share from 0 to 1 is taken. */
export function isSampledOut(rate = 1): boolean {
  return Math.random() >= rate;
}
