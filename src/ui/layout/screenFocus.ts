import { NavigationContext } from 'expo-router/react-navigation';
import { use, useSyncExternalStore } from 'react';

const neverChanges = () => () => {};
const focused = () => true;

/** Whether the enclosing screen is the one in front. Outside screens nothing can cover the caller. */
export function useScreenFocused(): boolean {
  const navigation = use(NavigationContext);
  const subscribe = navigation
    ? (listener: () => void) => {
        const removers = [
          navigation.addListener('focus', listener),
          navigation.addListener('blur', listener),
        ];
        return () => removers.forEach((remove) => remove());
      }
    : neverChanges;
  return useSyncExternalStore(subscribe, navigation?.isFocused ?? focused, focused);
}
