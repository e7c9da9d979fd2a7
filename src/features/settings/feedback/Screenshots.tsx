import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Picture } from '@/platform/picture/Picture';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIZE = 64;
const BADGE_SIZE = 22;

interface ScreenshotsProps {
  urls: string[];
  onRemove: (index: number) => void;
}

export function Screenshots({ urls, onRemove }: ScreenshotsProps) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 16 }}>
      {urls.map((url, index) => (
        <Screenshot key={url} url={url} index={index} onRemove={() => onRemove(index)} />
      ))}
    </View>
  );
}

function Screenshot({ url, index, onRemove }: { url: string; index: number; onRemove: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View>
      <Picture
        uri={url}
        testID={`feedback-screenshot-${index}`}
        style={{ width: SIZE, height: SIZE, borderRadius: 12, backgroundColor: surface.muted }}
      />
      <BareButton
        testID={`feedback-screenshot-remove-${index}`}
        accessibilityLabel={t('delete')}
        hitSlop={12}
        onPress={onRemove}
        style={{
          position: 'absolute',
          top: -BADGE_SIZE / 3,
          right: -BADGE_SIZE / 3,
          width: BADGE_SIZE,
          height: BADGE_SIZE,
          borderRadius: BADGE_SIZE / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.destructive,
        }}
      >
        <VelmarionIcon name="close" size={14} color={surface.destructiveForeground} accessibilityLabel="" />
      </BareButton>
    </View>
  );
}
