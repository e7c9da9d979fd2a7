import type { Speaker } from './voices';

/** In texts for anybody, "ครับ/ค่ะ" and "ผม/ฉัน" stand for what men and women say. Each voice says its own. */
export function ownWords(text: string, speaker: Speaker): string {
  const isMan = speaker === 'man';
  return text
    .replace(/ครับ\/(ค่ะ|คะ)/g, (_, woman: string) => (isMan ? 'ครับ' : woman))
    .replaceAll('ผม/ฉัน', isMan ? 'ผม' : 'ฉัน');
}
