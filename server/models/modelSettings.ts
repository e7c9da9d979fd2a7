import type { Speaker } from '../speech/voices';
import { StartProblem } from '../startProblem';

export interface NamedModel {
  /** Of its server, up to and with "/v1". */
  url: string;
  key: string;
  name: string;
}

/** The models that somebody has of their own; null where the rules answer. */
export interface ModelSettings {
  text: NamedModel | null;
  pictures: NamedModel | null;
  hearing: NamedModel | null;
  voice: (NamedModel & { speakers: Record<Speaker, string> }) | null;
}

export function readModelSettings(env: Record<string, string | undefined>): ModelSettings {
  const serverAt = (url: string | undefined, key: string | undefined) => {
    // "localhost:1234/v1" can be parsed too, as something else.
    if (url && !(URL.canParse(url) && /^https?:/i.test(url))) {
      throw new StartProblem(
        `"${url}" is no address of a model server: it has to begin with http:// or https://.`,
      );
    }
    return url ? { url: url.replace(/\/$/, ''), key: key ?? '' } : null;
  };
  const server = serverAt(env.MODEL_URL, env.MODEL_KEY);
  const speechServer = serverAt(env.SPEECH_URL, env.SPEECH_KEY) ?? server;
  const voice = speechServer && env.VOICE_MODEL;
  const [woman, man = woman] = (env.VOICE_NAME || 'alloy').split(',').map((name) => name.trim());
  return {
    text: server && env.TEXT_MODEL ? { ...server, name: env.TEXT_MODEL } : null,
    pictures: server && env.PICTURE_MODEL ? { ...server, name: env.PICTURE_MODEL } : null,
    hearing: speechServer && env.HEARING_MODEL ? { ...speechServer, name: env.HEARING_MODEL } : null,
    voice: voice ? { ...speechServer, name: voice, speakers: { woman, man } } : null,
  };
}
