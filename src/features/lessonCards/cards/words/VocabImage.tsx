/** Pictures of words. A word without one, or whose picture can't be loaded, shows its first letter. */
import { useState } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';

import { Picture } from '@/platform/picture/Picture';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface WordPictureProps {
  src?: string;
  alt: string;
  thai: string;
  style: StyleProp<ViewStyle>;
  letterStyle: TextStyle;
  priority?: 'normal' | 'high';
}

function WordPicture({ src, alt, thai, style, letterStyle, priority }: WordPictureProps) {
  const { surface } = useAppTheme();
  const [failedSrc, setFailedSrc] = useState<string>();
  if (src && src !== failedSrc) {
    return (
      <Picture
        uri={src}
        accessibilityLabel={alt}
        priority={priority}
        onError={() => setFailedSrc(src)}
        style={[{ backgroundColor: surface.muted }, style]}
      />
    );
  }
  return (
    <View
      testID="vocab-image-fallback"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[style, { alignItems: 'center', justifyContent: 'center', backgroundColor: surface.muted }]}
    >
      <ThaiRNText style={[letterStyle, { color: surface.mutedForeground }]}>{thai.charAt(0)}</ThaiRNText>
    </View>
  );
}

interface VocabImageV3Props {
  src?: string;
  alt: string;
  thai: string;
  /** Of each side. */
  size: number;
  borderRadius?: number;
  fallbackFontSize?: number;
  priority?: 'normal' | 'high';
}

export function VocabImageV3({
  size,
  borderRadius = 12,
  fallbackFontSize = 32,
  priority = 'normal',
  ...word
}: VocabImageV3Props) {
  const { surface, isDark } = useAppTheme();
  return (
    <WordPicture
      {...word}
      priority={priority}
      letterStyle={{ fontSize: fallbackFontSize, fontWeight: '600' }}
      style={[
        { width: size, height: size, borderRadius },
        isDark && { borderWidth: 1, borderColor: surface.border },
      ]}
    />
  );
}

/** At the head of a word's cell. */
export function VocabImage(word: { src?: string; alt: string; thai: string }) {
  return <WordPicture {...word} letterStyle={{ fontSize: 40 }} style={{ width: '100%', height: 92 }} />;
}
