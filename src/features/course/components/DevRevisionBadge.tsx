import { View } from 'react-native';

import type { CourseV3DevRevision, LocaleV3 } from '@/features/courseContent/types';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SHORT_LENGTH = 8;

interface DevRevisionBadgeProps {
  revision: CourseV3DevRevision | null | undefined;
  locale: LocaleV3;
}

/** For authors: which revision of the content is on screen, and whether the course's list knows it. */
export function DevRevisionBadge({ revision, locale }: DevRevisionBadgeProps) {
  const { surface } = useAppTheme();
  if (!revision) return null;
  const actual = revision.actual.slice(0, SHORT_LENGTH);
  if (!revision.stale) return <Text style={{ fontSize: 10, color: surface.mutedText }}>{actual}</Text>;

  const warning = { fontSize: 10, color: surface.warningText };
  return (
    <View
      style={{
        paddingHorizontal: 6,
        paddingVertical: 2,
        borderWidth: 1,
        borderRadius: 6,
        borderColor: surface.warningText,
        backgroundColor: surface.cardBackground,
      }}
    >
      <Text style={warning}>{`${actual} ≠ ${revision.manifest.slice(0, SHORT_LENGTH)}`}</Text>
      <Text style={warning}>{locale === 'en' ? 'manifest not regenerated' : 'manifest 未重跑'}</Text>
    </View>
  );
}
