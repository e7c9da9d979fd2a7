/** Reads the emphasis in texts that AI writes. */

export interface RichSpan {
  text: string;
  /** A quoted text, a word that the analysis is about, or any other Thai. */
  kind: 'plain' | 'quote' | 'word' | 'thai';
}

function escapeForPattern(text: string): string {
  return text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
}

/** The longest of the words counts where several begin. */
export function splitRichText(text: string, words: readonly string[] = []): RichSpan[] {
  const ordered = words.filter(Boolean).sort((a, b) => b.length - a.length);
  const wordPattern = ordered.length > 0 ? ordered.map(escapeForPattern).join('|') : '(?!)';
  const pattern = new RegExp(`("[^"]+")|'([^']+)'|(${wordPattern})|([\\u0e00-\\u0e7f]+)`, 'g');

  const spans: RichSpan[] = [];
  let end = 0;
  for (const match of text.matchAll(pattern)) {
    const [whole, doubleQuoted, singleQuoted, word] = match;
    if (match.index > end) spans.push({ text: text.slice(end, match.index), kind: 'plain' });
    const quote = doubleQuoted ?? singleQuoted;
    if (quote) spans.push({ text: quote, kind: 'quote' });
    else spans.push({ text: whole, kind: word ? 'word' : 'thai' });
    end = match.index + whole.length;
  }
  if (end < text.length) spans.push({ text: text.slice(end), kind: 'plain' });
  return spans;
}

export type MarkdownRow =
  | { kind: 'numbered'; number: string; text: string }
  | { kind: 'bullet'; text: string }
  | { kind: 'gap' }
  | { kind: 'paragraph'; text: string };

/** Line by line: the only Markdown that is asked for are lists and bold text. */
export function readMarkdownRows(text: string): MarkdownRow[] {
  return text.split('\n').map((line) => {
    const numbered = /^(\d+)\.\s+(.+)$/.exec(line);
    if (numbered) return { kind: 'numbered', number: numbered[1], text: numbered[2] };
    const bullet = /^-\s+(.+)$/.exec(line);
    if (bullet) return { kind: 'bullet', text: bullet[1] };
    return line.trim() ? { kind: 'paragraph', text: line } : { kind: 'gap' };
  });
}

interface BoldRun {
  text: string;
  isBold: boolean;
}

export function splitBold(text: string): BoldRun[] {
  // A pattern with one group gives the bold texts at the odd places.
  return text
    .split(/\*\*([^*]+)\*\*/)
    .map((run, index) => ({ text: run, isBold: index % 2 === 1 }))
    .filter((run) => run.text !== '');
}
