// The recordings and pictures that the app asks for by names of its own, where no reply of the server names them. None is
// stored under such a name: whoever asks is sent on to the spoken text or to the word's picture.
import { Hono } from 'hono';

import { GRAMMAR_AUDIO_MANIFEST } from '../../src/features/course/assets/grammarClips';
import { grammarVowelAudioAsset } from '../../src/features/courseContent/assets/audioPaths';
import { VOWEL_GROUPS } from '../../src/ui/thai/script/vowelGroups';
import { pictureOf } from '../content/pictures';
import { imageAssetId, mediaKey } from '../content/scriptDrills/composeDrills';
import { words } from '../content/wordBank';
import { problem } from '../problem';
import { spokenAddress } from '../speech/spokenAddress';

const COURSE = '/thai/prod/v3';

interface ScriptMedia {
  /** What is said, by path. */
  sounds: ReadonlyMap<string, string>;
  /** Paths of this server, by path. */
  pictures: ReadonlyMap<string, string>;
}

function collectMedia(): ScriptMedia {
  const sounds = new Map<string, string>();
  const pictures = new Map<string, string>();
  for (const { id, thai } of words) {
    sounds.set(`${COURSE}/audio/vocab/${mediaKey(id)}.mp3`, thai);
    const picture = pictureOf(id);
    if (picture) pictures.set(`${COURSE}/image/vocab/${imageAssetId(id)}.webp`, picture);
  }
  const { consonants, vowels } = GRAMMAR_AUDIO_MANIFEST;
  for (const { cdnKey, text } of consonants.values()) sounds.set(`/${cdnKey}`, text);
  for (const vowel of VOWEL_GROUPS.flatMap((group) => group.vowels)) {
    const { relativePath, sourceText } = grammarVowelAudioAsset(vowel);
    sounds.set(`${COURSE}/${relativePath}`, sourceText);
    // อื can only be said as อือ.
    sounds.set(`/${vowels.get(vowel.example)!.cdnKey}`, vowel.speakExample ?? vowel.example);
  }
  return { sounds, pictures };
}

let media: ScriptMedia | null = null;

export function scriptMediaRoutes(): Hono {
  const routes = new Hono();
  routes.get('/thai/*', (c) => {
    media ??= collectMedia();
    const { path, url } = c.req;
    const text = media.sounds.get(path);
    const picture = media.pictures.get(path);
    c.header('Access-Control-Allow-Origin', '*');
    if (text !== undefined) return c.redirect(spokenAddress(text, url));
    if (picture !== undefined) return c.redirect(new URL(picture, url).href);
    return problem(c, 404, { title: 'No such file' });
  });
  return routes;
}
