import { useState } from 'react';
import { View } from 'react-native';

import { useSession } from '@/auth/SessionProvider';
import { setDisplayLocale, useTranslation } from '@/locales/i18n';
import { type DisplayLocale, useDisplayLocale } from '@/locales/localeStore';
import { isCnRegion } from '@/platform/appRegion';
import { getAccountDisplayName, getAccountInitial, getPublicAccountEmail } from '@/stores/accountDisplay';
import { useAuthStore } from '@/stores/authStore';
import { useToast } from '@/stores/toastStore';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { appAlert } from '@/ui/dialog/appAlert';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useThemeStore } from '@/ui/theme/themeStore';
import { type ThemeMode, useAppTheme } from '@/ui/theme/useAppTheme';

import { ContactAuthorSheet } from '../ContactAuthorSheet';
import { profileRowSlot } from '../slots';
import { FeedbackRow } from './FeedbackRow';
import { TabPage } from './TabPage';

export function ProfileTab() {
  const { t } = useTranslation('nav');
  const featureRows = profileRowSlot.useEntries();
  return (
    <TabPage routeName="profile" title={t('pageTitles.settings')} intro={<Account />}>
      <SheetSection>
        <LanguageRow />
        <ThemeRow />
        {featureRows.map(({ name, Component }) => (
          <Component key={name} />
        ))}
      </SheetSection>
      <SheetSection>
        <FeedbackRow />
        <ContactRow />
        <SignOutRow />
      </SheetSection>
    </TabPage>
  );
}

const AVATAR_SIZE = 52;

/** What sticks out of a single line is cut off, and names may be Thai. */
const ROOM_FOR_THAI_MARKS = { paddingVertical: 8, marginVertical: -8 };

function Account() {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const user = useAuthStore((state) => state.user);
  // It may come late: its room is kept, so that the rows below stay where they are.
  if (!user) return <View style={{ height: AVATAR_SIZE }} />;
  const name = getAccountDisplayName(user, {
    user: t('account.userFallback'),
    appleUser: t('account.appleUserFallback'),
  });
  const email = getPublicAccountEmail(user.email);
  return (
    <View
      testID="profile-account"
      style={{ flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 24 }}
    >
      <View
        style={{
          width: AVATAR_SIZE,
          height: AVATAR_SIZE,
          borderRadius: AVATAR_SIZE / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.muted,
        }}
      >
        <Text style={{ fontSize: 20, fontWeight: '600', color: surface.text }}>
          {getAccountInitial(user)}
        </Text>
      </View>
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text
          numberOfLines={1}
          style={[displayTypography.titleCompact, ROOM_FOR_THAI_MARKS, { color: surface.text }]}
        >
          {name}
        </Text>
        {email && email !== name && (
          <Text numberOfLines={1} style={{ fontSize: 14, color: surface.mutedText }}>
            {email}
          </Text>
        )}
      </View>
    </View>
  );
}

const LANGUAGES: { value: DisplayLocale; label: string }[] = [
  { value: 'en', label: 'English' },
  { value: 'zh', label: '简体' },
  { value: 'zh-Hant', label: '繁體' },
];

function LanguageRow() {
  const { t } = useTranslation(['settings', 'common']);
  const displayLocale = useDisplayLocale();
  const toast = useToast();
  // The China edition is read in Simplified script or English.
  const offered = LANGUAGES.filter(({ value }) => value !== 'zh-Hant' || !isCnRegion());
  const choose = (chosen: DisplayLocale) => {
    setDisplayLocale(chosen).catch(() => toast.show(t('common:networkError'), 'error'));
  };
  return (
    <SettingsRow
      icon="language"
      testID="profile-language"
      title={t('settings:language.title')}
      segmented={{
        width: 240,
        node: (
          <M3SegmentedControl
            value={displayLocale}
            onChange={choose}
            options={offered.map((language) => ({
              ...language,
              testID: `profile-language-${language.value}`,
            }))}
          />
        ),
      }}
    />
  );
}

const THEME_MODES: ThemeMode[] = ['system', 'light', 'dark'];

function ThemeRow() {
  const { t } = useTranslation('settings');
  const { mode } = useAppTheme();
  const setMode = useThemeStore((state) => state.setMode);
  return (
    <SettingsRow
      icon="brightness_auto"
      testID="profile-theme"
      title={t('theme.title')}
      segmented={{
        width: 240,
        node: (
          <M3SegmentedControl
            value={mode}
            onChange={setMode}
            options={THEME_MODES.map((value) => ({
              value,
              label: t(`theme.short.${value}`),
              testID: `profile-theme-${value}`,
            }))}
          />
        ),
      }}
    />
  );
}

function ContactRow() {
  const { t } = useTranslation('settings');
  const [open, setOpen] = useState(false);
  return (
    <>
      <SettingsRow
        icon="chat"
        testID="profile-contact"
        title={t('contactAuthor')}
        subtitle={t('contactAuthorDesc')}
        trailing="chevron"
        onPress={() => setOpen(true)}
      />
      <ContactAuthorSheet visible={open} onRequestClose={() => setOpen(false)} source="profile" />
    </>
  );
}

function SignOutRow() {
  const { t } = useTranslation(['settings', 'common']);
  const { signOut } = useSession();
  const [leaving, setLeaving] = useState(false);
  const leave = () => {
    setLeaving(true);
    void signOut().finally(() => setLeaving(false));
  };
  const ask = () =>
    appAlert(
      t('settings:account.logout'),
      t('settings:account.logoutConfirm'),
      [
        { text: t('common:cancel'), style: 'cancel' },
        { text: t('settings:account.logout'), style: 'destructive', onPress: leave },
      ],
      { cancelable: true },
    );
  return (
    <SettingsRow
      icon="logout"
      testID="profile-sign-out"
      title={t('settings:account.logout')}
      disabled={leaving}
      onPress={ask}
    />
  );
}
