import type { AsrTestModel, AsrTestPrompt } from './types';

/** Whole sentences, then phrases, then single words that are easily taken for one another. */
export const ASR_TEST_PROMPTS: AsrTestPrompt[] = [
  { thai: 'ขอตั๋วไปเชียงใหม่หนึ่งใบ', hint: 'kɔ̌ɔ dtǔa bpai chiang-mài nʉ̀ng bai' },
  { thai: 'วันนี้อากาศร้อนมาก', hint: 'wan-níi aa-gàat rɔ́ɔn mâak' },
  { thai: 'ผมชอบกินส้มตำ', hint: 'pǒm chɔ̂ɔp gin sôm-dtam' },
  { thai: 'อันนี้ราคาเท่าไหร่', hint: 'an níi raa-kaa tâo-rài' },
  { thai: 'ไปกลับ วันศุกร์', hint: 'bpai-glàp wan-sùk' },
  { thai: 'อยากไปเที่ยวทะเล', hint: 'yàak bpai tîao tá-lee' },
  { thai: 'สวัสดีครับ', hint: 'sà-wàt-dii kráp' },
  { thai: 'ขอบคุณครับ', hint: 'kɔ̀ɔp-kun kráp' },
  { thai: 'ไม่เป็นไร', hint: 'mâi bpen rai' },
  { thai: 'อร่อยมาก', hint: 'à-rɔ̀i mâak' },
  { thai: 'ไปไหน', hint: 'bpai nǎi' },
  { thai: 'เท่าไหร่', hint: 'tâo-rài' },
  { thai: 'ช่วยด้วย', hint: 'chûai dûai' },
  { thai: 'ไม่ชอบ', hint: 'mâi chɔ̂ɔp' },
  { thai: 'กินข้าว', hint: 'gin kâao' },
  { thai: 'น้ำเปล่า', hint: 'náam bplàao' },
  { thai: 'ม้า', hint: 'máa — horse' },
  { thai: 'หมา', hint: 'mǎa — dog' },
  { thai: 'มา', hint: 'maa — come' },
  { thai: 'ไป', hint: 'bpai — go' },
  { thai: 'กิน', hint: 'gin — eat' },
  { thai: 'น้ำ', hint: 'náam — water' },
  { thai: 'ร้อน', hint: 'rɔ́ɔn — hot' },
  { thai: 'เย็น', hint: 'yen — cold, cool' },
  { thai: 'ใช่', hint: 'châi — yes' },
  { thai: 'ไม่', hint: 'mâi — no, not' },
];

export const ASR_TEST_MODELS: AsrTestModel[] = [
  { id: 'dashscope/qwen-audio-3.0-asr-flash', label: 'DashScope (context)', defaultOn: true },
  { id: 'openai/gpt-transcribe', label: 'GPT Transcribe', defaultOn: false },
  { id: 'openai/whisper-large-v3', label: 'Whisper v3', defaultOn: false },
  { id: 'x-ai/grok-stt-1.0', label: 'Grok STT', defaultOn: false },
  { id: 'qwen/qwen3-asr-flash-2026-02-10', label: 'Qwen (OpenRouter)', defaultOn: false },
  { id: 'fish-audio/transcribe-1', label: 'Fish Audio', defaultOn: false },
  { id: 'microsoft/mai-transcribe-1.5', label: 'MAI Transcribe', defaultOn: false },
];
