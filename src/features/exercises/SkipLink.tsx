import { Pressable } from 'react-native';

import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooterLeading } from '@/features/lessonKit/frame/sessionFooter';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SkipLinkProps {
  onPress: () => void;
  children: string;
  testID: string;
  fontSize?: number;
  /** Where there is room, it stands in the session's footer. */
  inFooter?: boolean;
}

/** The way on for whoever can't do an exercise just now. */
export function SkipLink({ onPress, children, testID, fontSize = 12, inFooter = false }: SkipLinkProps) {
  const { surface } = useAppTheme();
  const isWide = useWideQuestion();
  const isBesideSubmit = inFooter && isWide;
  const link = (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      // The next question has its own link at the same place.
      onPress={(event) => !isSecondTap(event) && onPress()}
      style={{
        // A long one takes a second line there.
        flexShrink: isBesideSubmit ? 1 : 0,
        minHeight: 44,
        alignSelf: 'center',
        justifyContent: 'center',
      }}
    >
      <Text
        style={{ fontSize, textAlign: 'center', textDecorationLine: 'underline', color: surface.mutedText }}
      >
        {children}
      </Text>
    </Pressable>
  );
  return isBesideSubmit ? <SessionFooterLeading>{link}</SessionFooterLeading> : link;
}
