import { View } from 'react-native';

import { Hairline } from '../components/Hairline';
import { DictionaryEntryBody } from './DictionaryEntryBody';
import { DictionaryEntryHeader, type DictionaryEntryProps } from './DictionaryEntryHeader';

/** A whole entry in one piece. */
export function DictionaryEntryCard(props: DictionaryEntryProps) {
  return (
    <View style={{ gap: 16 }}>
      <DictionaryEntryHeader {...props} />
      <Hairline />
      <DictionaryEntryBody result={props.result} />
    </View>
  );
}
