import type { CourseTexts } from '@/features/courseContent/texts/chromeV3';
import { useTranslation } from '@/locales/i18n';
import type { useRecorder } from '@/services/audio/useRecorder';
import { appAlert } from '@/ui/dialog/appAlert';
import { openSettingsOrTell } from '@/ui/toast/openSettingsOrTell';

type Recorder = Pick<
  ReturnType<typeof useRecorder>,
  'permissionGranted' | 'canAskAgain' | 'requestPermission'
>;

/** Asks for the microphone, or says where to allow it once the system no longer asks. */
export function useMicrophonePermission(recorder: Recorder, { micBlockedWeb }: CourseTexts) {
  const { t } = useTranslation(['study', 'course', 'cap']);

  function offerSettings(): void {
    appAlert(
      t('course:speakingPractice.permissionRequiredTitle'),
      t('course:speakingPractice.permissionRequiredMessage'),
      [
        { text: t('study:learn.cancel'), style: 'cancel' },
        { text: t('cap:camera.openSettings'), onPress: () => openSettingsOrTell(micBlockedWeb) },
      ],
    );
  }

  return async function requestPermission(): Promise<boolean> {
    if (recorder.canAskAgain) return recorder.requestPermission();
    offerSettings();
    return false;
  };
}
