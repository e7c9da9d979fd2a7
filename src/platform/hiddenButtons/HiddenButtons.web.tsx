import { Pressable, StyleSheet, View } from 'react-native';

import type { HiddenButtonsProps } from './types';

/** For screen readers, which get no `accessibilityActions` in browsers. The Tab key passes them by. */
export function HiddenButtons<Name extends string>({ actions, onAction }: HiddenButtonsProps<Name>) {
  return (
    <View style={styles.hidden}>
      {actions.map(({ name, label }) => (
        <Pressable key={name} role="button" tabIndex={-1} aria-label={label} onPress={() => onAction(name)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' },
});
