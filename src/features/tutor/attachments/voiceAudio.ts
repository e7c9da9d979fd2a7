import { encodeBase64 } from '@/platform/fileStore/base64';

export type VoiceAudioFormat = 'wav' | 'mp3' | 'mp4' | 'webm';
export interface VoiceAudio {
  base64: string;
  format: VoiceAudioFormat;
}

const DATA_AUDIO = 'data:audio/';

const FORMATS: Partial<Record<string, VoiceAudioFormat>> = {
  'audio/wav': 'wav',
  'audio/x-wav': 'wav',
  'audio/mpeg': 'mp3',
  'audio/mp3': 'mp3',
  'audio/mp4': 'mp4',
  'audio/webm': 'webm',
};

const formatOf = (mediaType: string | null | undefined): VoiceAudioFormat =>
  mediaType ? (FORMATS[mediaType] ?? 'mp3') : 'wav';

const bareType = (mediaType: string | null | undefined) => mediaType?.split(';', 1)[0].trim();

export function parseDataAudioUrl(url: string, fallbackType?: string): VoiceAudio {
  if (!url.startsWith(DATA_AUDIO)) throw new Error('Not a data:audio URL');
  const comma = url.indexOf(',');
  if (comma < 0 || comma === url.length - 1) throw new Error('Malformed audio data URL');
  const named = bareType(url.slice('data:'.length, comma));
  const mediaType = named === 'audio/' ? fallbackType : named;
  return { base64: url.slice(comma + 1), format: formatOf(mediaType) };
}

/** The sound of a voice message, from its own address or from the web. */
export async function resolveVoiceAudioPayload(url: string, fallbackType?: string): Promise<VoiceAudio> {
  if (url.startsWith(DATA_AUDIO)) return parseDataAudioUrl(url, fallbackType);
  const response = await fetch(url, { credentials: 'omit' });
  if (!response.ok) throw new Error(`Failed to fetch audio: ${response.status}`);
  const mediaType = bareType(response.headers.get('content-type')) || fallbackType;
  return { base64: encodeBase64(new Uint8Array(await response.arrayBuffer())), format: formatOf(mediaType) };
}
