import { View } from 'react-native';

import { TextLink } from '@/ui/buttons/TextLink';

interface CenteredLinkProps {
  testID?: string;
  disabled?: boolean;
  onPress: () => void;
  children: string;
}

export function CenteredLink(props: CenteredLinkProps) {
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center' }}>
      <TextLink {...props} />
    </View>
  );
}
