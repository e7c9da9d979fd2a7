import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { ListDetailSplitContext } from '@/ui/layout/listDetail';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { useCardSplitWindow } from '@/ui/states/questionColumn';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SkeletonDots } from '../chrome/CoverFrame';
import { useLyingPhone } from '../chrome/GameScreen';
import { GameStateHeader } from '../chrome/GameStateHeader';

const TILES = 12;

const SCORE_HEIGHT = 139;
const RECENT_ROW_HEIGHT = 86;

interface GameStartingSkeletonProps {
  title: string;
  onClose: () => void;
  /** Between the score and a board below it. */
  hasRecentRow: boolean;
}

/** In the game screen's shape, while a game is being dealt. */
export function GameStartingSkeleton({ title, onClose, hasRecentRow }: GameStartingSkeletonProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const label = t('native.intro.starting');
  const wide = useCardSplitWindow();
  const lying = useLyingPhone();
  const split = wide ?? lying;
  return (
    <View style={{ flex: 1 }}>
      <ListDetailSplitContext value={wide !== null}>
        <GameStateHeader title={title} onClose={onClose} />
      </ListDetailSplitContext>
      <View
        testID="game-starting"
        accessible
        role="progressbar"
        aria-label={label}
        style={[{ flex: 1 }, split && { flexDirection: 'row', alignSelf: 'center', width: split.frameWidth }]}
      >
        <View
          aria-hidden
          style={{
            flexDirection: 'row',
            alignItems: 'flex-end',
            justifyContent: 'space-between',
            flex: split ? 1 : undefined,
            height: SCORE_HEIGHT,
            marginBottom: hasRecentRow ? RECENT_ROW_HEIGHT : 0,
            padding: 16,
          }}
        >
          <View style={{ gap: 8 }}>
            <SkeletonBlock width={96} height={14} />
            <SkeletonBlock width={120} height={64} radius={12} />
          </View>
          <View style={{ gap: 12 }}>
            <SkeletonBlock width={88} height={20} />
            <SkeletonBlock width={88} height={20} />
          </View>
        </View>
        <PageSheet style={{ flex: 1 }}>
          <View aria-hidden style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 }}>
            <View style={{ width: 280, flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
              {Array.from({ length: TILES }, (_, index) => (
                <SkeletonBlock key={index} width={64} height={64} radius={12} />
              ))}
            </View>
          </View>
          <View
            aria-hidden
            style={{
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'center',
              gap: 10,
              paddingVertical: 24,
            }}
          >
            <SkeletonDots />
            <Text style={{ fontSize: 14, color: surface.mutedText }}>{label}</Text>
          </View>
        </PageSheet>
      </View>
    </View>
  );
}
