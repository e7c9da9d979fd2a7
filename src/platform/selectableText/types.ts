import type { ComponentType } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import type { TextRange, TextSpan } from './textRanges';

export interface SelectableTextMenuEvent {
  action: 'copy' | 'dictionary' | 'ask-tiko';
  /** Empty when the menu came up without a selection. */
  selectedText: string;
  /** Only with "copy": the text did not get to the clipboard. */
  copyFailed?: boolean;
}

/** An entry without a label isn't offered. */
export interface TextMenuLabels {
  copy?: string;
  dictionary?: string;
  askTiko?: string;
  cancel?: string;
}

export interface SelectableTextViewProps {
  text: string;
  testID?: string;
  style?: StyleProp<TextStyle>;
  fontFamily?: string;
  fontSize?: number;
  lineHeight?: number;
  fontStyle?: 'normal' | 'italic';
  fontWeight?: TextStyle['fontWeight'];
  color?: TextStyle['color'];
  textAlign?: 'left' | 'center' | 'right';
  /** 0 for no limit */
  numberOfLines?: number;
  /** Colours as `processColor` writes them. `match` is used when there are no ranges; empty matches nothing. */
  highlight?: { match: string; fg?: number | null; bg?: number | null };
  highlightRanges?: TextRange[];
  spans?: TextSpan[];
  /** Without labels the view has no menu of its own, and the system's is left alone. */
  menuLabels?: TextMenuLabels;
  /** Copying is the view's own work. */
  onMenuAction?: (event: SelectableTextMenuEvent) => void;
}

/** Null where the device has none. */
export type SelectableTextView = ComponentType<SelectableTextViewProps> | null;
