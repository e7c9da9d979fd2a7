import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { copyText } from '@/platform/clipboard/clipboard';
import { getDefaultBaseUrl, getOverride } from '@/platform/serverAddress';
import { getApiBase } from '@/services/apiClient';
import { useAnnouncementStore } from '@/shell/announcements/announcementStore';
import { goBackOr } from '@/shell/routing/goBackOr';
import { useDevStore } from '@/stores/devStore';
import { useToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { TextField } from '@/ui/controls/TextField';
import { AppSwitch } from '@/ui/rows/AppSwitch';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DevPage } from '../DevPage';
import { buildReport, readBuildInfo } from './buildInfo';
import { listBackends } from './serverChoice';
import { ActionRow, Row, Section } from './ToolRows';
import { useBackendSwitch } from './useBackendSwitch';

const SETTINGS = '/settings/help';

export function DevToolsScreen() {
  return (
    <DevPage testID="dev-tools" title="Developer Tools" parent={SETTINGS}>
      <Section title="Current Backend">
        <Row mono label="API Base" value={getApiBase()} />
        <Row label="Source" value={getOverride() === null ? 'build-time default' : 'override (persisted)'} />
        <Row mono label="Default" value={getDefaultBaseUrl()} />
      </Section>
      <Section title="WebView Debugging">
        <ConsoleSwitch />
      </Section>
      <BackendSection />
      <AnnouncementSection />
      <LinkSection />
      <BuildSection />
      <View style={{ flexDirection: 'row', justifyContent: 'center' }}>
        <TextLink testID="dev-back-to-settings" onPress={() => goBackOr(SETTINGS)}>
          ← Back to Settings
        </TextLink>
      </View>
    </DevPage>
  );
}

function ConsoleSwitch() {
  const { surface } = useAppTheme();
  const isOn = useDevStore((state) => state.showWebViewConsole);
  const setOn = useDevStore((state) => state.setShowWebViewConsole);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 }}>
      <View style={{ flex: 1, gap: 2 }}>
        <Text style={{ fontSize: 15, fontWeight: '500', color: surface.text }}>In-app Console</Text>
        <Text style={{ fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
          Floating overlay showing console.* + page errors
        </Text>
      </View>
      <AppSwitch
        testID="dev-webview-console"
        accessibilityLabel="Show WebView console overlay"
        value={isOn}
        onValueChange={setOn}
      />
    </View>
  );
}

function BackendSection() {
  const [customUrl, setCustomUrl] = useState('');
  const { switching, askToSwitch } = useBackendSwitch();
  const override = getOverride();
  return (
    <Section title="Switch Backend">
      {listBackends().map(({ label, url, isBuildDefault }, index) => {
        const isCurrent = isBuildDefault ? override === null : override === url;
        return (
          <ActionRow
            key={label}
            testID={`dev-backend-${index}`}
            title={label}
            description={url}
            monoDescription
            icon={isCurrent ? 'check_circle' : 'chevron_right'}
            current={isCurrent}
            disabled={switching}
            onPress={() => askToSwitch(isBuildDefault ? undefined : url)}
          />
        );
      })}
      <View style={{ gap: 12, padding: 16 }}>
        <TextField
          label="Custom"
          testID="dev-custom-url"
          placeholder="https://test.example.com"
          value={customUrl}
          onChangeText={setCustomUrl}
          autoCapitalize="none"
          autoCorrect={false}
          spellCheck={false}
          keyboardType="url"
          fontFamily="monospace"
        />
        <PrimaryButton
          tone="primary"
          testID="dev-apply-url"
          disabled={switching || customUrl.trim() === ''}
          loading={switching}
          onPress={() => askToSwitch(customUrl)}
        >
          Apply Custom URL
        </PrimaryButton>
      </View>
    </Section>
  );
}

function AnnouncementSection() {
  const toast = useToast();
  const viewedIds = useAnnouncementStore((state) => state.viewedIds);
  const clearAll = useAnnouncementStore((state) => state.clearAll);
  const count = viewedIds.length;
  const reset = () => {
    clearAll();
    toast.show(`Cleared ${count} viewed announcement ids`, 'success');
  };
  return (
    <Section title="Announcements">
      <Row mono label="Viewed IDs" value={count === 0 ? '(none)' : `${count}: ${viewedIds.join(', ')}`} />
      <PrimaryButton
        variant="ghost"
        icon="refresh"
        testID="dev-reset-announcements"
        disabled={count === 0}
        onPress={reset}
      >
        Reset Viewed (re-show modals on next launch)
      </PrimaryButton>
    </Section>
  );
}

function LinkSection() {
  const router = useRouter();
  return (
    <Section title="Dev Tools">
      <ActionRow
        testID="dev-v3-showcase"
        title="v3 Showcase"
        description="Restyled shared components, new parts, 12 tonal pairs (light / dark)"
        icon="chevron_right"
        onPress={() => router.push('/dev/v3-showcase')}
      />
      <ActionRow
        testID="dev-asr-test"
        title="ASR Model Test"
        icon="chevron_right"
        onPress={() => router.push('/dev/asr-test')}
      />
      <ActionRow
        testID="dev-recorder-test"
        title="Recorder Test"
        description="Hold to record, inspect signal quality profile"
        icon="chevron_right"
        onPress={() => router.push('/dev/recorder-test')}
      />
    </Section>
  );
}

function BuildSection() {
  const toast = useToast();
  const [rows] = useState(readBuildInfo);
  const copyAll = () =>
    copyText(buildReport(rows)).then(
      () => toast.show('Copied to clipboard', 'success'),
      () => {},
    );
  return (
    <Section title="Build Info">
      {rows.map(({ label, value }) => (
        <Row mono key={label} label={label} value={value} />
      ))}
      <PrimaryButton
        variant="ghost"
        icon="content_copy"
        testID="dev-copy-build"
        onPress={() => void copyAll()}
      >
        Copy All
      </PrimaryButton>
    </Section>
  );
}
