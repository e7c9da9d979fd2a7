/** Tidies what Tiko writes: models put Thai in quotation marks, and polite endings behind English and Chinese. */

const QUOTED_THAI = /["“”'‘’]([\u0E00-\u0E7F](?:[\u0E00-\u0E7F\s]*[\u0E00-\u0E7F])?)["“”'‘’]/g;
const CLAUSE_ENDS = /([,，。.!?！？;；\n]+)/;
const PARTICLE = /\s*(นะคะ|นะครับ|ค่ะ|คะ|ครับ|จ้า)(?=\s|$)/g;
const PARTICLE_ONLY = /^(?:นะคะ|นะครับ|ค่ะ|คะ|ครับ|จ้า)$/;
const THAI = /[\u0E00-\u0E7F]/;
const IDEOGRAPH_OR_LATIN = /[\u3400-\u9FFFA-Za-z]/;
/** "Put ครับ at the end" and "ครับ (kráp)" speak of the word. */
const PARTICLE_WITHIN_LATIN = /(?:นะคะ|นะครับ|ค่ะ|คะ|ครับ|จ้า)\s+[A-Za-z(]/;

export function removeThaiQuotationMarks(text: string): string {
  return text.replace(QUOTED_THAI, '$1');
}

function withoutParticles(clause: string): string {
  const particles = new Set(Array.from(clause.matchAll(PARTICLE), ([, particle]) => particle));
  // Nobody ends politely as a man and as a woman: such a clause explains the words.
  if (particles.size !== 1 || PARTICLE_WITHIN_LATIN.test(clause)) return clause;
  const rest = clause.replace(PARTICLE, '');
  return !THAI.test(rest) && IDEOGRAPH_OR_LATIN.test(rest) ? rest : clause;
}

export function removeThaiParticlesFromNonThaiText(text: string): string {
  return text.split(CLAUSE_ENDS).map(withoutParticles).join('');
}

export function normalizeAssistantThaiText(text: string): string {
  return removeThaiParticlesFromNonThaiText(removeThaiQuotationMarks(text));
}

export function isThaiPoliteParticleOnly(text: string): boolean {
  return PARTICLE_ONLY.test(text);
}
