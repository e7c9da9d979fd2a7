import { getOverride } from '@/platform/serverAddress';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { useServerSwitch } from './switchServer';

/** The way back from a server that a developer chose: who can't sign in there doesn't reach the developers' pages. */
export function DefaultServerButton() {
  const { switching, switchTo } = useServerSwitch();
  if (getOverride() === null) return null;
  return (
    <PrimaryButton
      variant="ghost"
      testID="use-default-server"
      loading={switching}
      disabled={switching}
      onPress={() => void switchTo(null)}
    >
      Use the default server
    </PrimaryButton>
  );
}
