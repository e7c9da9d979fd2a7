import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SettingsRowInlineButton } from '@/ui/rows/PointerRowPressable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface MessagesButtonProps {
  label: string;
  hasUnread: boolean;
}

/** Leads to the inbox. Stands in the header, so the screen hands in what it says. */
export function MessagesButton({ label, hasUnread }: MessagesButtonProps) {
  const { surface } = useAppTheme();
  const router = useRouter();
  return (
    <SettingsRowInlineButton
      testID="dashboard-messages-btn"
      accessibilityLabel={label}
      onPress={() => router.push('/messages')}
      style={{ width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' }}
    >
      <VelmarionIcon name="notifications" size={24} color={surface.icon} accessibilityLabel="" />
      {hasUnread && (
        <View
          testID="dashboard-messages-unread-dot"
          style={{
            position: 'absolute',
            top: 8,
            right: 8,
            width: 8,
            height: 8,
            borderRadius: 4,
            backgroundColor: surface.destructive,
          }}
        />
      )}
    </SettingsRowInlineButton>
  );
}
