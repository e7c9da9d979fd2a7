import type { ReactNode } from 'react';
import { View } from 'react-native';

import { PageTitle } from '../text/PageTitle';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface StateHeadProps {
  /** A picture over the title. */
  mark: ReactNode;
  title: string;
  description?: string;
  paddingTop: number;
  children?: ReactNode;
}

/** What status pages begin with. */
export function StateHead({ mark, title, description, paddingTop, children }: StateHeadProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ paddingTop, paddingHorizontal: 24 }}>
      {mark}
      <PageTitle style={{ marginTop: 20 }}>{title}</PageTitle>
      {!!description && (
        <Text style={{ marginTop: 12, fontSize: 15, lineHeight: 24, color: surface.mutedText }}>
          {description}
        </Text>
      )}
      {children}
    </View>
  );
}
