import { View } from 'react-native';

import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';

/** The podium's steps with the people on them. */
const COLUMNS = [100, 84, 72];
const ROWS = 5;

export function BoardSkeleton({ testID }: { testID: string }) {
  return (
    <Skeleton testID={testID} style={{ gap: 16 }}>
      <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 8 }}>
        {COLUMNS.map((height) => (
          <View key={height} style={{ flex: 1 }}>
            <SkeletonBlock height={height} radius={12} />
          </View>
        ))}
      </View>
      {Array.from({ length: ROWS }, (_, index) => (
        <View
          key={index}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 }}
        >
          <SkeletonBlock width={24} height={16} />
          <SkeletonBlock width={36} height={36} />
          <View style={{ flex: 1 }}>
            <SkeletonBlock width="50%" height={14} />
          </View>
          <SkeletonBlock width={48} height={14} />
        </View>
      ))}
    </Skeleton>
  );
}

export function HeroSkeleton({ testID }: { testID: string }) {
  return (
    <Skeleton testID={testID} style={{ gap: 8 }}>
      <SkeletonBlock width={96} height={14} />
      <SkeletonBlock width={160} height={56} radius={12} />
    </Skeleton>
  );
}
