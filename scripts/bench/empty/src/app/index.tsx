import { Text } from 'react-native';

export default function Index() {
  return <Text testID="empty-page">Ready</Text>;
}
