import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PanZoomArea } from '@/platform/gestures/PanZoomArea';
import { UNMOVED } from '@/platform/gestures/panZoomRules';
import { imageEditor, type ImageSize } from '@/platform/imageEditor/imageEditor';
import { useLatest } from '@/platform/latest';
import { PASS_THROUGH } from '@/platform/passThrough';
import { Picture } from '@/platform/picture/Picture';
import { useSafeAreaFrame, useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { CAMERA_COLORS } from '@/ui/theme/palette';

import type { StampAspect } from '../types';
import { coverSize, croppedPixels } from './cropRules';
import { HintChip } from './HintChip';
import { ScanningFrame } from './ScanningFrame';
import { ShapeSelector } from './ShapeSelector';
import { viewfinderRect } from './stampGeometry';

export const MAX_SCALE = 4;

interface LibraryCropStageProps {
  imageUri: string;
  aspect: StampAspect;
  verticalOffset: number;
  /** With the cut picture, or the whole one when it couldn't be cut. */
  onConfirm: (uri: string) => void | Promise<void>;
  onCancel: () => void;
  onReselect: () => void;
  onAspectChange: (aspect: StampAspect) => void;
}

/** The last known size stays until the next photo's is read. */
function usePhotoSize(uri: string): ImageSize | null {
  const [size, setSize] = useState<ImageSize | null>(null);
  useEffect(() => {
    let isCurrent = true;
    imageEditor.readSize(uri).then(
      (read) => {
        if (isCurrent) setSize(read);
      },
      () => {}, // without a size the photo isn't drawn, and another can be chosen
    );
    return () => {
      isCurrent = false;
    };
  }, [uri]);
  return size;
}

/** Lets somebody place a photo of theirs in the stamp. */
export function LibraryCropStage({
  imageUri,
  aspect,
  verticalOffset,
  onConfirm,
  onCancel,
  onReselect,
  onAspectChange,
}: LibraryCropStageProps) {
  const { t } = useTranslation('cap');
  const frame = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  const photo = usePhotoSize(imageUri);
  const [isBusy, setIsBusy] = useState(false);
  const latest = useLatest();
  const view = useRef(UNMOVED);
  const stamp = viewfinderRect(frame, aspect);
  const shown = photo && coverSize(photo, stamp);
  // In another window the photo is placed anew.
  const subject = `${imageUri} ${aspect} ${stamp.width}`;
  useEffect(() => {
    view.current = UNMOVED;
  }, [subject]);

  async function cut(size: ImageSize): Promise<string> {
    try {
      const crop = croppedPixels(size, stamp, view.current);
      const { uri } = await imageEditor.edit(imageUri, { crop, format: 'jpeg', quality: 0.95 });
      return uri;
    } catch (error) {
      console.warn('[cap-camera] library crop failed, using full image', error);
      return imageUri;
    }
  }

  async function confirm() {
    if (!photo) return;
    const signal = latest.begin();
    setIsBusy(true);
    const uri = await cut(photo);
    if (signal.aborted) return; // closed, or another photo was chosen
    await onConfirm(uri);
    setIsBusy(false);
  }

  const bottom = insets.bottom + 44;
  // On a phone lying on its side the shapes stand beside the stamp, else they would cover it.
  const isLow = frame.height < LOWEST_UPRIGHT_WINDOW;
  return (
    <View testID="cap-library-crop-stage" style={{ flex: 1, backgroundColor: CAMERA_COLORS.black }}>
      {shown && (
        <PanZoomArea
          subject={subject}
          maxScale={MAX_SCALE}
          content={shown}
          frame={stamp}
          onMove={(moved) => {
            view.current = moved;
          }}
          style={{ position: 'absolute', inset: 0, overflow: 'hidden' }}
          contentStyle={{
            position: 'absolute',
            left: (frame.width - shown.width) / 2,
            top: (frame.height - shown.height) / 2 + verticalOffset,
            ...shown,
          }}
        >
          <Picture testID="cap-library-crop-image" uri={imageUri} fit="stretch" style={shown} />
        </PanZoomArea>
      )}
      <ScanningFrame aspect={aspect} verticalOffset={verticalOffset} />
      <HintChip icon="open_with" top={insets.top + 48}>
        {t('camera.cropHint')}
      </HintChip>
      <View
        style={[
          PASS_THROUGH,
          { position: 'absolute' },
          isLow
            ? { top: 0, left: 24, height: frame.height + 2 * verticalOffset, justifyContent: 'center' }
            : { bottom: bottom + 72 + 24, alignSelf: 'center' },
        ]}
      >
        <ShapeSelector
          testIDPrefix="cap-library-shape"
          value={aspect}
          onChange={onAspectChange}
          isColumn={isLow}
        />
      </View>
      <View
        style={[
          PASS_THROUGH,
          {
            position: 'absolute',
            left: 40,
            right: 40,
            bottom,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
          },
        ]}
      >
        <SideButton
          testID="cap-library-crop-cancel"
          icon="close"
          label={t('camera.cancel')}
          onPress={onCancel}
        />
        <BareButton
          testID="cap-library-crop-confirm"
          accessibilityLabel={t('camera.confirm')}
          disabled={isBusy || !photo}
          onPress={() => void confirm()}
          style={{
            width: 72,
            height: 72,
            borderRadius: 36,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: CAMERA_COLORS.white,
            opacity: isBusy || !photo ? 0.55 : 1,
          }}
        >
          <VelmarionIcon name="check" size={32} color={CAMERA_COLORS.black} accessibilityLabel="" />
        </BareButton>
        <SideButton
          testID="cap-library-crop-reselect"
          icon="photo_library"
          label={t('camera.reselect')}
          onPress={onReselect}
        />
      </View>
    </View>
  );
}

interface SideButtonProps {
  icon: VelmarionIconName;
  label: string;
  onPress: () => void;
  testID: string;
}

function SideButton({ icon, label, onPress, testID }: SideButtonProps) {
  return (
    <RoundButton testID={testID} accessibilityLabel={label} color={CAMERA_COLORS.glassBg} onPress={onPress}>
      <VelmarionIcon name={icon} size={22} color={CAMERA_COLORS.white} accessibilityLabel="" />
    </RoundButton>
  );
}
