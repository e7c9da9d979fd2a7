const UNITS = [
  { least: 1e9, sign: 'B' },
  { least: 1e6, sign: 'M' },
  { least: 1e3, sign: 'K' },
];

/** Short, such as "1.2K": a digit after the point below ten, none above. */
export function formatXP(xp: number): string {
  const unit = UNITS.find(({ least }) => xp >= least);
  if (!unit) return String(xp);
  const count = xp / unit.least;
  return (count < 10 ? (Math.round(count * 10) / 10).toFixed(1) : String(Math.floor(count))) + unit.sign;
}
