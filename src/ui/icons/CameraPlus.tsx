import type { LucideProps } from 'lucide-react-native';
import Camera from 'lucide-react-native/icons/camera';
import { Path } from 'react-native-svg';

/** The icon set has no camera with a plus: this one puts it over the lens. */
export function CameraPlus(props: LucideProps) {
  return (
    <Camera {...props}>
      <Path d="M12 11.5v3M10.5 13h3" />
    </Camera>
  );
}
