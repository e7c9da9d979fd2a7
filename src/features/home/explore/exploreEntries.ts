/** What the explore tab leads to, in the order in which it stands there. */
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

interface ExploreEntry {
  icon: VelmarionIconName;
  /** In the table of texts. */
  name: string;
  route: string;
  badge?: string;
}

export const AI_TOOLS = [
  { icon: 'smart_toy', name: 'tutor', route: '/tutor' },
  { icon: 'auto_stories', name: 'reading', route: '/reading' },
] as const satisfies ExploreEntry[];

const NEW = 'NEW';

export const GAMES = [
  { icon: 'extension', name: 'syllableMatch', route: '/games/syllable-match' },
  { icon: 'style', name: 'memoryMatch', route: '/games/memory-match' },
  { icon: 'swap_horiz', name: 'wordPairMatch', route: '/games/word-pair-match' },
  { icon: 'apps', name: 'wordTripleMatch', route: '/games/word-triple-match' },
  { icon: 'short_text', name: 'thaiWordle', route: '/games/wordle', badge: NEW },
  { icon: 'text_fields', name: 'thaiCrossword', route: '/games/crossword', badge: NEW },
  { icon: 'open_with', name: 'consonant2048', route: '/games/consonant-2048' },
] as const satisfies ExploreEntry[];

export const MORE_LINKS = [
  { icon: 'bar_chart', name: 'statistics', route: '/statistics' },
  { icon: 'menu_book', name: 'grammar', route: '/grammar' },
  { icon: 'emoji_events', name: 'leaderboard', route: '/leaderboard' },
] as const satisfies ExploreEntry[];
