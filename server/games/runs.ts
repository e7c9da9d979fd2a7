/** A run as it is kept from its start to its end, so that a restart of the server loses none. */
import type {
  GameDeal,
  SessionInfo,
  SessionSource,
  SettleResponse,
} from '../../src/features/gameKit/wireSchemas';
import type { GlossLanguage } from '../dictionary/glosses';

export interface StoredRun {
  session: SessionInfo;
  source: SessionSource;
  /** Of the translations on its cards. */
  language: GlossLanguage;
  /** Batch 1 first. */
  deals: GameDeal[];
  /** How many of them came before infinite mode was granted. Absent unless that happened in the run. */
  dealsBeforeInfinite?: number;
  /** The ids of the requests that items were spent with. */
  paidRequests: string[];
  /** Words whose sound or reading was paid for, as "audio w-nam-1". */
  paidCards: string[];
  /** Once it is settled. Its deals are dropped then. */
  result?: SettleResponse;
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** A run lapses a day after its last call. */
export const lapseFrom = (today: Date): string => new Date(today.getTime() + DAY_MS).toISOString();

export const hasLapsed = ({ session }: StoredRun, today: Date): boolean =>
  Date.parse(session.expiresAt) <= today.getTime();
