import type { ViewStyle } from 'react-native';

interface Look {
  className?: string;
  style?: ViewStyle;
}

/** How the parts of a box are arranged that is so wide. */
export type ContainerLayout = (width: number) => {
  container: Pick<Look, 'className'>;
  row: Look;
  footnote: Pick<Look, 'className'>;
};
