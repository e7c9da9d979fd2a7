/** What is written in place of what. */
export type Rewriting = [from: RegExp, to: string];

/** By all rules in their order: each reads what those before it have written. */
export const rewrite = (text: string, rules: Rewriting[]): string =>
  rules.reduce((written, [from, to]) => written.replace(from, to), text);
