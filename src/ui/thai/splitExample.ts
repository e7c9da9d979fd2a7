/** Cuts a sentence around the first place where the word stands: before, word, after. Null when it doesn't. */
export function splitExample(sentence: string, target: string): [string, string, string] | null {
  const start = target ? sentence.indexOf(target) : -1;
  if (start < 0) return null;
  return [sentence.slice(0, start), target, sentence.slice(start + target.length)];
}
