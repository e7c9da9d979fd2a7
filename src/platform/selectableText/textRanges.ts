/** Offsets in UTF-16 units, `end` exclusive. */
export interface TextRange {
  start: number;
  end: number;
}

export interface TextSpan extends TextRange {
  fontFamily?: string;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
}

/** In order, inside the text, without overlaps; ranges that touch become one. */
export function normalizeRanges(text: string, ranges: readonly TextRange[] | undefined): TextRange[] {
  const clamp = (offset: number) => Math.min(Math.max(offset, 0), text.length);
  const sorted = (ranges ?? [])
    .map(({ start, end }) => ({ start: clamp(start), end: clamp(end) }))
    .filter(({ start, end }) => start < end)
    .sort((a, b) => a.start - b.start);
  const merged: TextRange[] = [];
  for (const range of sorted) {
    const last = merged.at(-1);
    if (last && range.start <= last.end) last.end = Math.max(last.end, range.end);
    else merged.push(range);
  }
  return merged;
}

export function occurrencesOf(target: string, text: string): TextRange[] {
  const found: TextRange[] = [];
  if (target === '') return found;
  for (let at = text.indexOf(target); at >= 0; at = text.indexOf(target, at + target.length)) {
    found.push({ start: at, end: at + target.length });
  }
  return found;
}

/** The text cut wherever one of the ranges begins or ends; at least one piece. */
export function cutText(text: string, ranges: readonly TextRange[]): TextRange[] {
  const cuts = new Set([0, text.length]);
  for (const { start, end } of ranges) {
    for (const offset of [start, end]) {
      if (offset > 0 && offset < text.length) cuts.add(offset);
    }
  }
  const ordered = [...cuts].sort((a, b) => a - b);
  if (ordered.length === 1) return [{ start: 0, end: 0 }];
  return ordered.slice(1).map((end, index) => ({ start: ordered[index], end }));
}

export function isInside(piece: TextRange, range: TextRange): boolean {
  return range.start <= piece.start && piece.end <= range.end;
}
