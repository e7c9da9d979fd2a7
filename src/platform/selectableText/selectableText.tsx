// Must end in .tsx as its web twin does: of two endings the bundler takes this one, whatever the platform.
import type { SelectableTextView } from './types';

function findNativeView(): SelectableTextView {
  try {
    // A phone build may leave the package out.
    return require('@corvane/native-selectable-text').NativeSelectableTextView ?? null;
  } catch {
    return null;
  }
}

export const NativeSelectableTextView = findNativeView();
