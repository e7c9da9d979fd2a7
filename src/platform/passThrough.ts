import { StyleSheet } from 'react-native';

/**
 * For a layer that lets touches through beside what it holds. Browsers know "box-none" only from `StyleSheet.create`:
 * written into a component's style it does nothing.
 */
export const PASS_THROUGH = StyleSheet.create({ layer: { pointerEvents: 'box-none' } }).layer;
