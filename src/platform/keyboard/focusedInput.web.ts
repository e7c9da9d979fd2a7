import { TextInput, type View } from 'react-native';

/** The browser's text input names its state's only function differently. */
const state = TextInput.State as unknown as { currentlyFocusedField: () => View | null };

/** The text field that has the keyboard. */
export function focusedTextInput(): View | null {
  return state.currentlyFocusedField();
}
