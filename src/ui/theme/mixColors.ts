type Rgb = readonly [red: number, green: number, blue: number];

/** Reads hex colours of three, six or eight digits (their alpha is ignored), with or without "#"; else null. */
export function parseRgb(color: string): Rgb | null {
  const digits = color.trim().replace('#', '');
  if (!/^(?:[0-9a-f]{3}|[0-9a-f]{6}|[0-9a-f]{8})$/i.test(digits)) return null;
  const pairs = digits.length === 3 ? [...digits].map((digit) => digit + digit) : digits.match(/../g)!;
  return [parseInt(pairs[0], 16), parseInt(pairs[1], 16), parseInt(pairs[2], 16)];
}

export function clampChannel(value: number): number {
  return Math.min(255, Math.max(0, Math.round(value)));
}

/** The colour `amount` of the way between two; an unreadable colour on either side gives `to` as it is. */
export function mixHex(from: string, to: string, amount: number): string {
  const start = parseRgb(from);
  const end = parseRgb(to);
  if (!start || !end) return to;
  const channels = start.map((channel, i) => clampChannel(channel + (end[i] - channel) * amount));
  return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

/** Never fails: a colour that can't be read counts as white. */
export function lenientHexToRgba(color: string, alpha: number): string {
  const [red, green, blue] = parseRgb(color) ?? [255, 255, 255];
  return `rgba(${red},${green},${blue},${alpha})`;
}
