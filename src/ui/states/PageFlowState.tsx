import type { ReactNode } from 'react';
import { type AccessibilityRole, ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { PrimaryButton } from '../buttons/PrimaryButton';
import { SecondaryPressable } from '../buttons/SecondaryPressable';
import { hasNode } from '../hasNode';
import type { VelmarionIconName } from '../icons/VelmarionIcon';
import { partTestID } from '../layout/testIds';
import { useLayoutSize } from '../layout/windowTiers';
import { TikoDot } from '../mascot/TikoDot';
import { PageSheet } from '../sheet/PageSheet';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { WIDE_QUESTION_COLUMN_STYLE } from './questionColumn';
import { StateHead } from './StateHead';
import { StateMark } from './StateMark';

export { InlineErrorBanner } from './InlineErrorBanner';

interface StateTexts {
  title: string;
  description?: string;
  icon: VelmarionIconName;
}

interface PlacedState extends StateTexts {
  action?: ReactNode;
  /** "center" fills the screen; "sheet" is a block inside a sheet, a list or a pane. */
  placement?: 'center' | 'sheet';
  testID?: string;
}

interface PageFlowStateProps extends StateTexts {
  actions?: ReactNode;
  role?: AccessibilityRole;
  testID?: string;
}

/** A small status page whose actions stand in a sheet at the bottom. */
export function PageFlowState({ icon, title, description, actions, testID, role }: PageFlowStateProps) {
  const insets = useSafeAreaInsets();
  const compact = useLayoutSize().tier === 'compact';
  return (
    <View
      accessibilityRole={role}
      testID={testID}
      style={[{ flex: 1 }, !compact && WIDE_QUESTION_COLUMN_STYLE]}
    >
      <ScrollView
        testID={partTestID(testID, '-scroll')}
        style={{ flex: 1 }}
        contentContainerStyle={{ flexGrow: 1 }}
        showsVerticalScrollIndicator={false}
      >
        <StateHead
          mark={<StateMark icon={icon} radius={16} />}
          title={title}
          description={description}
          paddingTop={40}
        />
        {hasNode(actions) && (
          <>
            <View style={compact ? { flexGrow: 1, minHeight: 28 } : { height: 28 }} />
            <PageSheet testID={partTestID(testID, '-sheet')}>
              <View
                style={{
                  gap: 12,
                  paddingHorizontal: 12,
                  paddingTop: 16,
                  paddingBottom: compact ? Math.max(24, insets.bottom + 16) : 16,
                }}
              >
                {actions}
              </View>
            </PageSheet>
          </>
        )}
      </ScrollView>
    </View>
  );
}

export function SheetStateIconBlock({ icon, title, description }: StateTexts) {
  const { surface } = useAppTheme();
  return (
    <>
      <StateMark icon={icon} radius={999} />
      <Text style={{ marginTop: 16, fontSize: 18, fontWeight: '600', color: surface.text }}>{title}</Text>
      {!!description && (
        <Text style={{ marginTop: 8, fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
          {description}
        </Text>
      )}
    </>
  );
}

interface SheetStateProps extends StateTexts {
  role?: AccessibilityRole;
  testID?: string;
  children?: ReactNode;
}

/** The compact block for sheets, lists and panes. */
function SheetState({ role, testID, children, ...texts }: SheetStateProps) {
  return (
    <View
      accessibilityRole={role}
      testID={testID}
      style={{ alignItems: 'flex-start', paddingHorizontal: 12, paddingVertical: 16 }}
    >
      <SheetStateIconBlock {...texts} />
      {children}
    </View>
  );
}

export function EmptyState({ action, placement = 'center', ...state }: PlacedState) {
  if (placement === 'center') return <PageFlowState {...state} actions={action} />;
  return (
    <SheetState {...state}>{hasNode(action) && <View style={{ marginTop: 24 }}>{action}</View>}</SheetState>
  );
}

interface ErrorStateProps extends Omit<PlacedState, 'icon'> {
  icon?: VelmarionIconName;
  onRetry?: () => void;
  retryLabel?: string | null;
}

export function ErrorState({
  icon = 'cloud_off',
  action,
  placement = 'center',
  onRetry,
  retryLabel,
  ...state
}: ErrorStateProps) {
  const { t } = useTranslation('common');
  const label = retryLabel ?? t('retry');
  const retryTestID = partTestID(state.testID, '-retry') ?? 'page-error-retry';
  if (placement === 'center') {
    const actions = (
      <>
        {onRetry && (
          <PrimaryButton tone="primary" icon="replay" testID={retryTestID} onPress={() => onRetry()}>
            {label}
          </PrimaryButton>
        )}
        {action}
      </>
    );
    return (
      <PageFlowState
        {...state}
        icon={icon}
        role="alert"
        actions={onRetry || hasNode(action) ? actions : null}
      />
    );
  }
  return (
    <SheetState {...state} icon={icon} role="alert">
      <View style={{ marginTop: 24, flexDirection: 'row', gap: 12 }}>
        {onRetry && (
          <SecondaryPressable testID={retryTestID} onPress={() => onRetry()}>
            {label}
          </SecondaryPressable>
        )}
        {action}
      </View>
    </SheetState>
  );
}

export function LoadingState({ label, testID }: { label?: string; testID?: string }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label ?? t('loading')}
      testID={testID}
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 }}
    >
      <TikoDot state="thinking" color={surface.mutedText} size={48} />
      {!!label && (
        <Text style={{ marginTop: 12, fontSize: 14, textAlign: 'center', color: surface.mutedText }}>
          {label}
        </Text>
      )}
    </View>
  );
}
