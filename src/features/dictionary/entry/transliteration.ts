import { containsThaiScript } from '@/ui/thai/glyphRules';

export interface TransliteratedText {
  thai: string;
  roman?: string;
}

/** Reads "tua (ตัว)", the form in which classifiers and synonyms come. Other texts are all Thai. */
export function parseTransliterated(text: string): TransliteratedText {
  const match = /^(.*)\(([^()]*)\)\s*$/s.exec(text);
  if (!match || !containsThaiScript(match[2])) return { thai: text };
  return { thai: match[2].trim(), roman: match[1].trim() || undefined };
}

export function parseClassifiers(text: string): TransliteratedText[] {
  return text.split(';').flatMap((item) => (item.trim() ? parseTransliterated(item.trim()) : []));
}
