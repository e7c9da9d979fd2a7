import { Switch, type SwitchProps } from 'react-native';

import { useAppTheme } from '../theme/useAppTheme';

export function AppSwitch(props: SwitchProps) {
  const { surface, isDark } = useAppTheme();
  const thumb = isDark ? surface.text : surface.cardBackground;
  // Browsers have a thumb colour of its own for "on".
  const webColors = { activeThumbColor: thumb };
  return (
    <Switch
      {...props}
      {...webColors}
      trackColor={{ false: surface.muted, true: surface.primary }}
      thumbColor={thumb}
    />
  );
}
