import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { RefreshControl, ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useApi } from '@/services/useApi';
import { useNavigationStore } from '@/stores/navigationStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { useFailureText } from '@/ui/states/useFailureText';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { fetchCourseV3Bootstrap } from './api';

/** Leads addresses of the course without a page of their own to its tab. */
export function CourseV3IndexScreen() {
  const { t } = useTranslation(['course', 'common']);
  const { surface } = useAppTheme();
  const router = useRouter();
  const { data, isLoading, errorInstance, refetch } = useApi(fetchCourseV3Bootstrap);
  const error = useFailureText(errorInstance);
  const isEnabled = data?.courseV3Enabled === true;

  useEffect(() => {
    if (!isEnabled) return;
    useNavigationStore.getState().requestCourseTab('v3', { trackImpression: true });
    router.replace('/(tabs)/course');
  }, [isEnabled, router]);

  if (isLoading || isEnabled) {
    return (
      <ScrollView
        testID="course-v3-index"
        style={{ flex: 1, backgroundColor: surface.appBackground }}
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={() => void refetch()} />}
      />
    );
  }
  return (
    <View
      testID="course-v3-disabled"
      accessibilityRole="alert"
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 }}
    >
      <Text style={{ fontSize: 18, fontWeight: '600', textAlign: 'center', color: surface.text }}>
        {t('course:v3.unavailable.title')}
      </Text>
      {error && <Text style={{ textAlign: 'center', color: surface.mutedText }}>{error}</Text>}
      <BareButton
        onPress={() => void refetch()}
        style={{ paddingHorizontal: 16, paddingVertical: 10, borderRadius: 12 }}
      >
        <Text style={{ fontWeight: '600', color: surface.primaryAccent }}>{t('common:retry')}</Text>
      </BareButton>
    </View>
  );
}
