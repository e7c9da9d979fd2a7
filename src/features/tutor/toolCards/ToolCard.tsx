import type { ReactNode } from 'react';

import { useTranslation } from '@/locales/i18n';
import { ToolCardFrame } from '@/ui/chat/ToolCardFrame';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ToolCardFace } from './toolStates';

interface ToolCardProps {
  face: ToolCardFace;
  icon: VelmarionIconName;
  label: string;
  testID: string;
  pending: { meta: string; content: ReactNode };
  failedText: string;
  /** Beside the label once there is a result. */
  meta?: string;
  /** The result. */
  children: ReactNode;
}

/** One card from its tool's start to its end, so that it stays closed for whoever has closed it. */
export function ToolCard({ face, icon, label, testID, pending, failedText, meta, children }: ToolCardProps) {
  const { t } = useTranslation('conversation');
  const faces = {
    pending: { meta: pending.meta, content: pending.content },
    failed: {
      meta: t('toolCards.failed'),
      content: <ToolCardStatus status="error">{failedText}</ToolCardStatus>,
    },
    done: { meta, content: children },
  };
  return (
    <ToolCardFrame
      icon={icon}
      label={label}
      testID={testID}
      pending={face === 'pending'}
      error={face === 'failed'}
      meta={faces[face].meta}
    >
      {faces[face].content}
    </ToolCardFrame>
  );
}

export function ToolCardStatus({ status, children }: { status: 'pending' | 'error'; children: ReactNode }) {
  const { surface } = useAppTheme();
  const color = status === 'pending' ? surface.mutedForeground : surface.dangerText;
  return <Text style={{ fontSize: 13, lineHeight: 20, color }}>{children}</Text>;
}

/** Above a note on a word. */
export function ToolCaption({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>{children}</Text>;
}
