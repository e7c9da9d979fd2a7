// The words that a session takes from, and where each of them stands.
import type { Context } from 'hono';

import type { ServerContext } from '../context';
import { courseLevels } from '../course/catalogue';
import { unitContentInTurn } from '../course/unitContent';
import { refusal } from '../refusal';
import { findList, studiedLists, type VisibleList } from '../wordLists/library';
import { TEXTS } from '../wordLists/texts';
import type { Learner } from './learner';

export type WordSource = { kind: 'wordList'; name: string } | { kind: 'course'; level: number; unit: number };

export interface WordSources {
  /** The ids of the lists' words, in their order. */
  listed: string[];
  /** Of all words that reviews may ask, by id. */
  places: Map<string, WordSource>;
  /** Names the one list, if the learner chose one. */
  isOneList: boolean;
}

/** What a request says about where its words come from. */
export interface ChosenSources {
  /** This list alone. */
  listId?: string;
  /** One of those that the learner studies. */
  currentListId?: string;
  /** For the names of lists. */
  language?: string;
}

async function chosenLists(
  c: Context,
  context: ServerContext,
  learner: Learner,
  { listId, currentListId }: ChosenSources,
): Promise<VisibleList[]> {
  if (listId) {
    const found = await findList(context, learner.id, listId);
    if (!found) throw refusal(c, 403, TEXTS.notFound, 'ACCESS_DENIED');
    return [found];
  }
  const studied = await studiedLists(context, learner.id);
  if (!currentListId) return studied;
  const current = studied.find(({ list }) => list.id === currentListId);
  if (!current) throw refusal(c, 403, TEXTS.notSubscribed, 'CURRENT_WORD_LIST_NOT_SUBSCRIBED');
  return [current];
}

/** The words of all units that the learner has begun. */
export async function coursePlaces({ progress }: Learner): Promise<Map<string, WordSource>> {
  const places = new Map<string, WordSource>();
  for (const [level, { units }] of courseLevels.entries()) {
    for (const unit of units.filter(({ id }) => progress[id])) {
      const { content } = await unitContentInTurn(unit);
      for (const { slug } of content.vocabulary) {
        if (!places.has(slug)) places.set(slug, { kind: 'course', level, unit: unit.order });
      }
    }
  }
  return places;
}

/** One list alone, the current list, or all; the last two with the course's words. */
export async function readSources(
  c: Context,
  context: ServerContext,
  learner: Learner,
  chosen: ChosenSources,
): Promise<WordSources> {
  const lists = await chosenLists(c, context, learner, chosen);
  const places = chosen.listId ? new Map<string, WordSource>() : await coursePlaces(learner);
  const isEnglish = chosen.language === 'en';
  const listed = new Set<string>();
  for (const { list, words } of lists) {
    const name = (isEnglish ? list.nameEn : list.nameZh) ?? list.name;
    for (const { globalWordId } of words) {
      if (!listed.has(globalWordId)) places.set(globalWordId, { kind: 'wordList', name });
      listed.add(globalWordId);
    }
  }
  const isOneList = Boolean(chosen.listId || chosen.currentListId);
  return { listed: [...listed], places, isOneList };
}
