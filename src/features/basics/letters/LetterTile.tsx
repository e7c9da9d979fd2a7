import { letterColor } from '@/features/words/scriptColors';
import { BareButton } from '@/ui/buttons/BareButton';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { getLetterInfo } from '../letterInfo';

interface LetterTileProps {
  letter: string;
  onPress: () => void;
}

/** A letter that leads to its own detail. */
export function LetterTile({ letter, onPress }: LetterTileProps) {
  const { surface, isDark } = useAppTheme();
  const { class: consonantClass, name, obsolete } = getLetterInfo(letter);
  return (
    <BareButton
      testID={`basics-detail-letter-${letter}`}
      accessibilityLabel={`${letter} ${name}`}
      onPress={onPress}
      style={[
        { width: 44, height: 44, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
        obsolete
          ? { borderWidth: 1.5, borderStyle: 'dashed', borderColor: surface.border }
          : { backgroundColor: surface.muted },
      ]}
    >
      <ThaiRNText
        style={{ fontSize: 22, fontWeight: '600', color: letterColor(consonantClass, isDark, obsolete) }}
      >
        {letter}
      </ThaiRNText>
    </BareButton>
  );
}
