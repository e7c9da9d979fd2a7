import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { CapCameraViewNative, type CameraHandle, type PreviewRect } from '@/platform/camera/CameraPreview';
import { imageEditor } from '@/platform/imageEditor/imageEditor';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { NoticeLine } from '@/ui/states/NoticeLine';
import { borderRadius } from '@/ui/surfaces/appCardStyle';

import { closeCameraDialog, useCameraDialogStore } from './cameraDialogStore';

const FRAME_SIZE = { alignSelf: 'center', width: '100%', aspectRatio: 4 / 3 } as const;
/** Which part the camera cuts out for a preview: nobody looks at that one. */
const ANY_PART: PreviewRect = { x: 0, y: 0, width: 100, height: 100 };

/** A camera for `takePhotoInDialog`. Whoever offers that shows this. */
export function CameraDialog() {
  const isOpen = useCameraDialogStore(({ answer }) => answer !== null);
  useEffect(() => () => closeCameraDialog(null), []);
  return isOpen && <OpenCamera />;
}

function OpenCamera() {
  const { t } = useTranslation(['conversation', 'common']);
  const camera = useRef<CameraHandle>(null);
  const [state, setState] = useState<'starting' | 'ready' | 'busy' | 'failed'>('starting');

  async function takePhoto() {
    setState('busy');
    try {
      const { uri } = await camera.current!.takePicture(ANY_PART);
      closeCameraDialog(uri ? { uri, width: (await imageEditor.readSize(uri)).width } : null);
    } catch (error) {
      console.warn('[ConversationChat] photo failed', error);
      setState('failed');
    }
  }

  const cancel = () => closeCameraDialog(null);
  return (
    <DialogShell
      visible
      testID="conversation-camera"
      onRequestClose={cancel}
      footer={
        <>
          <PrimaryButton
            testID="conversation-camera-shutter"
            tone="primary"
            icon="photo_camera"
            disabled={state !== 'ready'}
            onPress={() => void takePhoto()}
          >
            {t('chat.attachCamera')}
          </PrimaryButton>
          <DialogSecondaryButton testID="conversation-camera-cancel" onPress={cancel}>
            {t('common:cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      {state === 'failed' ? (
        <NoticeLine icon="error_outline">{t('chat.imagePickFailed')}</NoticeLine>
      ) : (
        <View style={[FRAME_SIZE, { borderRadius: borderRadius.card, overflow: 'hidden' }]}>
          <CapCameraViewNative
            ref={camera}
            zoom={0}
            onCameraReady={() => setState('ready')}
            onMountError={() => setState('failed')}
          />
        </View>
      )}
    </DialogShell>
  );
}
