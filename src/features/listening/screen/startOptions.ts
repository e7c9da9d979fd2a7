import type { ListenStartOptions } from '../player/listenPlayer';
import { LISTEN_SOURCES } from '../start/startRules';

export interface ListenQuery {
  source?: string;
  list?: string;
  shuffle?: string;
  fromStart?: string;
}

/** Fails for an address that no part of the app makes. */
export function parseOptions({ source, list, shuffle, fromStart }: ListenQuery): ListenStartOptions {
  const known = LISTEN_SOURCES.find((candidate) => candidate === source);
  if (!known) throw new Error(`/listen: 无效的 source 参数 ${String(source)}`);
  if (!list) throw new Error('/listen: 缺少 list 参数');
  return {
    source: known,
    currentWordListId: list === 'all' ? null : list,
    shuffle: shuffle === '1',
    fromStart: fromStart === '1',
  };
}
