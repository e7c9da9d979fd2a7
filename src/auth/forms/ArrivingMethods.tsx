import { View } from 'react-native';

import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';

/** Stands for the China edition's ways to sign in while they download. */
export function ArrivingMethods() {
  return (
    <Skeleton style={{ gap: 16 }}>
      <SkeletonBlock height={44} />
      <View style={{ gap: 12 }}>
        {[0, 1, 2].map((row) => (
          <SkeletonBlock key={row} height={52} radius={16} />
        ))}
      </View>
    </Skeleton>
  );
}
