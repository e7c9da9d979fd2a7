import { router } from 'expo-router';
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { Pressable, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { captureReactError } from '@/services/telemetry/errorCapture';

import { TextLink } from '../buttons/TextLink';
import { PageTitle } from '../text/PageTitle';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface ErrorBoundaryProps {
  children?: ReactNode;
  /** Names a failed overlay; its fallback is one row in place of a page. */
  overlay?: string;
  /** Stands around a screen, which can be left. */
  isScreen?: boolean;
  /** In place of the usual page, where the learner needs a way on. */
  renderFailure?: (onRetry: () => void) => ReactNode;
}

interface ErrorBoundaryState {
  hasError: boolean;
  error: Error | null;
}

/** Keeps a failure while drawing from taking the whole app down. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = { hasError: false, error: null };

  static getDerivedStateFromError(error: Error): ErrorBoundaryState {
    return { hasError: true, error };
  }

  componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    console.error('ErrorBoundary caught:', error, componentStack);
    captureReactError(error, componentStack ?? undefined);
  }

  handleRetry = () => this.setState({ hasError: false, error: null });

  handleLeave = () => {
    if (router.canGoBack()) router.back();
    else {
      router.replace('/');
      this.handleRetry();
    }
  };

  render() {
    const { children, overlay, isScreen = false, renderFailure } = this.props;
    const { hasError, error } = this.state;
    if (!hasError) return children;
    if (renderFailure) return renderFailure(this.handleRetry);
    return overlay === undefined ? (
      <FailedPage
        error={error}
        onRetry={this.handleRetry}
        onLeave={isScreen ? this.handleLeave : undefined}
      />
    ) : (
      <FailedOverlay name={overlay} error={error} onRetry={this.handleRetry} />
    );
  }
}

/** Around every screen. */
export const ScreenErrorBoundary = ({ children }: { children?: ReactNode }) => (
  <ErrorBoundary isScreen>{children}</ErrorBoundary>
);

/** Around every overlay that lies above all screens. */
export const OverlayErrorBoundary = ({ name, children }: { name: string; children?: ReactNode }) => (
  <ErrorBoundary overlay={name}>{children}</ErrorBoundary>
);

interface FallbackProps {
  error: Error | null;
  onRetry: () => void;
}

export function FailedPage({ error, onRetry, onLeave }: FallbackProps & { onLeave?: () => void }) {
  const { t } = useTranslation(['errors', 'common']);
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flex: 1,
        justifyContent: 'center',
        alignItems: 'flex-start',
        gap: 12,
        padding: 24,
        backgroundColor: surface.appBackground,
      }}
    >
      <PageTitle>{t('boundary.title')}</PageTitle>
      <Text size="sm" style={{ color: surface.mutedText }}>
        {error?.message ?? t('boundary.unknownError')}
      </Text>
      <RetryButton stretched onPress={onRetry} />
      {onLeave && (
        <TextLink testID="error-boundary-back" onPress={() => onLeave()}>
          {t('common:back')}
        </TextLink>
      )}
    </View>
  );
}

function FailedOverlay({ name, error, onRetry }: FallbackProps & { name: string }) {
  const { t } = useTranslation('errors');
  const { surface, isDark } = useAppTheme();
  return (
    <View
      style={{
        width: '100%',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 16,
        paddingVertical: 8,
        borderTopWidth: 1,
        borderTopColor: isDark ? surface.muted : surface.border,
        backgroundColor: surface.appBackground,
      }}
    >
      <View style={{ flex: 1 }}>
        <Text style={{ fontWeight: '600', color: surface.text }}>{`${t('boundary.title')} · ${name}`}</Text>
        <Text size="sm" numberOfLines={2} style={{ color: surface.mutedText }}>
          {error?.message ?? t('boundary.unknownError')}
        </Text>
      </View>
      <RetryButton onPress={onRetry} />
    </View>
  );
}

function RetryButton({ stretched = false, onPress }: { stretched?: boolean; onPress: () => void }) {
  const { t } = useTranslation('errors');
  const { surface, isDark } = useAppTheme();
  return (
    <Pressable
      accessibilityRole="button"
      testID="error-boundary-retry"
      onPress={onPress}
      style={{
        minHeight: stretched ? 52 : 44,
        alignSelf: stretched ? 'stretch' : 'auto',
        alignItems: 'center',
        justifyContent: 'center',
        paddingHorizontal: 16,
        borderRadius: 16,
        backgroundColor: isDark ? surface.cardBackground : surface.muted,
      }}
    >
      <Text style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>{t('boundary.retry')}</Text>
    </Pressable>
  );
}
