import { ReduceMotion } from 'react-native-reanimated';

/** For every spring and timed animation of the games: they follow the system's setting by themselves. */
export const gameAnimationConfig = (_reducedMotion: boolean) => ({ reduceMotion: ReduceMotion.System });
