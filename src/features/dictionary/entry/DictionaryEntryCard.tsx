import { View } from 'react-native';

import { Hairline } from '@/ui/surfaces/Hairline';

import { ENTRY_MARGIN } from '../components/entryMargin';
import { DictionaryEntryBody } from './DictionaryEntryBody';
import { DictionaryEntryHeader, type DictionaryEntryProps } from './DictionaryEntryHeader';

/** A whole entry in one piece. */
export function DictionaryEntryCard(props: DictionaryEntryProps) {
  return (
    <View style={{ gap: 16 }}>
      <DictionaryEntryHeader {...props} />
      <Hairline inset={ENTRY_MARGIN} />
      <DictionaryEntryBody result={props.result} />
    </View>
  );
}
