/** The bundler turns an imported picture into what `Image` takes as its source. */
declare module '*.png' {
  import type { ImageSourcePropType } from 'react-native';

  const source: ImageSourcePropType;
  export default source;
}
