import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { RecordButton } from '@/features/exercises/speaking/RecordButton';
import { speechFeedbackText } from '@/features/lessonKit/questions/thaiAnswers';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { LearnChip } from '../word/LearnChip';
import { isShadowingScore, type LearnShadowingState } from './useLearnShadowing';

interface LearnShadowCardProps {
  shadowing: LearnShadowingState;
  locale: LocaleV3;
}

/** What became of the last recording, and another try. */
export function LearnShadowCard({ shadowing, locale }: LearnShadowCardProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const { evaluating, canEvaluate, hasRecording } = shadowing;
  return (
    <View testID="study-shadow-card" style={{ gap: 16, paddingBottom: 8 }}>
      <Text style={{ fontSize: 14, lineHeight: 20, textAlign: 'center', color: surface.mutedText }}>
        {t('learn.shadowingHint')}
      </Text>
      <ToastAnchorView>
        <RecordButton
          compact
          permissionGranted={shadowing.permissionGranted}
          canAskAgain={shadowing.canAskAgain}
          recordingUnavailable={shadowing.recordingUnavailable}
          onRequestPermission={() => void shadowing.requestPermission()}
          disabled={evaluating || !canEvaluate}
          busy={evaluating}
          locale={locale}
          onRecordStart={shadowing.handleRecordStart}
          onRecordEnd={shadowing.handleRecordEnd}
        />
      </ToastAnchorView>
      <Verdict shadowing={shadowing} locale={locale} />
      {hasRecording && <RecordingActions shadowing={shadowing} />}
      <ConsentDialog shadowing={shadowing} />
    </View>
  );
}

function Verdict({ shadowing, locale }: LearnShadowCardProps) {
  const { surface } = useAppTheme();
  const { evaluating, result, passed } = shadowing;
  const texts = chromeV3(locale);
  const line = { fontSize: 15, lineHeight: 22, textAlign: 'center', color: surface.mutedText } as const;
  if (evaluating) return <Text style={line}>{texts.evaluating}</Text>;
  if (!result) return null;
  if (!isShadowingScore(result)) {
    return (
      <Text accessibilityRole="alert" style={line}>
        {result.error}
      </Text>
    );
  }
  return (
    <View testID="study-shadow-score" aria-live="polite" style={{ alignItems: 'center', gap: 4 }}>
      <DisplayNumber
        value={result.score}
        size="title"
        color={passed ? surface.primaryAccent : surface.destructive}
      />
      <Text style={line}>{speechFeedbackText(texts, { ...result, passed })}</Text>
    </View>
  );
}

function RecordingActions({ shadowing }: Pick<LearnShadowCardProps, 'shadowing'>) {
  const { t } = useTranslation('study');
  const { playingMine, canUpload, evaluating, uploadState } = shadowing;
  const isUploading = uploadState === 'uploading';
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 }}>
      <LearnChip
        testID="study-play-mine"
        icon="play_arrow"
        disabled={playingMine}
        onPress={() => void shadowing.handlePlayMine()}
      >
        {t('learn.playMine')}
      </LearnChip>
      {canUpload && !evaluating && (
        <LearnChip
          testID="study-upload-recording"
          icon="cloud_upload"
          disabled={isUploading}
          onPress={() => void shadowing.upload(false)}
        >
          {isUploading ? t('learn.uploading') : t('learn.upload')}
        </LearnChip>
      )}
    </View>
  );
}

function ConsentDialog({ shadowing }: Pick<LearnShadowCardProps, 'shadowing'>) {
  const { t } = useTranslation('study');
  const { askConsent, setAskConsent, upload } = shadowing;
  const close = () => setAskConsent(false);
  return (
    <DialogShell
      visible={askConsent}
      onRequestClose={close}
      testID="study-share-consent"
      footer={
        <>
          <PrimaryButton
            tone="primary"
            testID="study-share-consent-ok"
            onPress={() => {
              close();
              void upload(true);
            }}
          >
            {t('learn.consentConfirm')}
          </PrimaryButton>
          <DialogSecondaryButton testID="study-share-consent-cancel" onPress={close}>
            {t('learn.cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="cloud_upload"
          title={t('learn.consentTitle')}
          description={t('learn.consentBody')}
        />
      </DialogScroll>
    </DialogShell>
  );
}
