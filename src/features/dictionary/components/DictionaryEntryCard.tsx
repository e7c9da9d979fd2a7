import { View } from 'react-native';

import { DictionaryEntryBody } from './DictionaryEntryBody';
import { DictionaryEntryHeader, type DictionaryEntryProps } from './DictionaryEntryHeader';
import { Hairline } from './Hairline';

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
