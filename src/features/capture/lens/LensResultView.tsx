import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { currentProps } from '@/platform/chosen/chosenProps';
import { PanZoomArea } from '@/platform/gestures/PanZoomArea';
import { Picture } from '@/platform/picture/Picture';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { BareButton } from '@/ui/buttons/BareButton';
import { TabGlassHeader, tabGlassHeaderContentInsetTop } from '@/ui/header/glassHeader';
import { TikoDot } from '@/ui/mascot/TikoDot';
import { Text } from '@/ui/text/Text';
import { CAMERA_COLORS } from '@/ui/theme/palette';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { HeaderIconButton } from '../components/HeaderIconButton';
import type { LensLine, LensOcrPayload } from '../types';
import { fitLensImage, projectLensBox, type Size } from './imageFit';
import { trackLensLineTap } from './lensEvents';
import { type LensErrorKind, type LensPipelineStatus, useLensPipeline } from './useLensPipeline';

export const MAX_SCALE = 5;
const SCRIM_FADE_MS = 220;
/** Lines of small print are hard to hit; sideways there is more room. */
const BOX_TOUCH_MARGIN = { top: 2, bottom: 2, left: 6, right: 6 };
/** The same for browsers, which know no `hitSlop`. */
const BOX_TOUCH_AREA = { top: -2, bottom: -2, left: -6, right: -6 };

export interface LensResultViewProps {
  uri: string;
  imageWidth: number;
  imageHeight: number;
  /** Fills the view as the camera's preview did, instead of showing the whole photo. */
  matchCameraPreview: boolean;
  onLineTap: (line: LensLine) => void;
  /** The block index of the line whose sheet is open. */
  selectedLineIndex: number | null;
  /** Of a saved scan: nothing is read anew. */
  savedPayload?: LensOcrPayload;
  /** Once a photo, when its lines are known. */
  onReady?: (payload: LensOcrPayload) => void;
  onClose?: () => void;
  onPickAnother?: () => void;
  onSave?: () => void;
  saveState?: 'idle' | 'saving' | 'saved';
  onDelete?: () => void;
  deleting?: boolean;
  testID?: string;
}

/** A photo of Thai text with its lines to tap. */
export function LensResultView(props: LensResultViewProps) {
  const { uri, savedPayload, onReady, testID = 'lens-result-view' } = props;
  const { surface } = useAppTheme();
  const pipeline = useLensPipeline(uri, !savedPayload);
  const status = savedPayload ? 'ready' : pipeline.status;
  const lines = savedPayload?.lines ?? pipeline.lines;

  const reportedUri = useRef<string | null>(null);
  const reportReady = useEffectEvent(() => {
    if (savedPayload || status !== 'ready' || reportedUri.current === uri) return;
    reportedUri.current = uri;
    const { tokens, alignQuality } = pipeline;
    onReady?.({ lines, tokens, alignQuality });
  });
  useEffect(() => reportReady(), [status, uri]);

  return (
    <View testID={testID} style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <ResultHeader {...props} isReady={status === 'ready'} />
      {status === 'processing' || status === 'ready' ? (
        <Stage {...props} status={status} lines={lines} />
      ) : (
        <View testID="lens-body" style={{ flex: 1 }}>
          {status !== 'idle' && (
            <ReadingProblem status={status} errorKind={pipeline.errorKind} onRetry={pipeline.retry} />
          )}
        </View>
      )}
    </View>
  );
}

function ResultHeader({
  isReady,
  onClose,
  onSave,
  saveState = 'idle',
  onPickAnother,
  onDelete,
  deleting = false,
}: LensResultViewProps & { isReady: boolean }) {
  const { t } = useTranslation('cap');
  const { t: common } = useTranslation('common');
  const { surface } = useAppTheme();
  const saveLabels = {
    idle: common('save'),
    saving: t('lens.history.saving'),
    saved: t('lens.history.saved'),
  };
  const actions = [
    onSave && isReady && (
      <HeaderIconButton
        key="save"
        testID="lens-save"
        icon={saveState === 'saved' ? 'bookmark' : 'bookmark_add'}
        solid={saveState === 'saved'}
        color={saveState === 'saved' ? surface.primary : undefined}
        label={saveLabels[saveState]}
        disabled={saveState !== 'idle'}
        busy={saveState === 'saving'}
        onPress={onSave}
      />
    ),
    onPickAnother && (
      <HeaderIconButton
        key="another"
        testID="lens-pick-another"
        icon="photo_camera"
        label={t('lens.pickAnother')}
        onPress={onPickAnother}
      />
    ),
    onDelete && (
      <HeaderIconButton
        key="delete"
        testID="lens-delete"
        icon="delete_outline"
        label={common('delete')}
        busy={deleting}
        onPress={onDelete}
      />
    ),
  ].filter(Boolean);
  return (
    <TabGlassHeader
      floating
      left={
        onClose && (
          <HeaderIconButton
            testID="lens-close"
            icon="chevron_left"
            size={26}
            label={t('lens.close')}
            onPress={onClose}
          />
        )
      }
      rightItems={actions}
    />
  );
}

interface StageProps extends LensResultViewProps {
  status: 'processing' | 'ready';
  lines: LensLine[];
}

function Stage({
  uri,
  imageWidth,
  imageHeight,
  matchCameraPreview,
  status,
  lines,
  selectedLineIndex,
  onLineTap,
}: StageProps) {
  const [body, setBody] = useState<Size>({ width: 0, height: 0 });
  const isMeasured = body.width > 0 && body.height > 0;
  const image = { width: imageWidth, height: imageHeight };
  const fit = isMeasured ? fitLensImage(image, body, matchCameraPreview ? 'cover' : 'contain') : null;
  const visible = {
    width: Math.min(fit?.width ?? 0, body.width),
    height: Math.min(fit?.height ?? 0, body.height),
  };

  function tap(line: LensLine) {
    const { blockIndex, text, tokens, confidence } = line;
    trackLensLineTap({ blockIndex, charCount: text.length, tokenCount: tokens.length, confidence });
    onLineTap(line);
  }

  return (
    <View
      testID="lens-body"
      style={{ flex: 1, overflow: 'hidden' }}
      onLayout={({ nativeEvent: { layout } }) => setBody({ width: layout.width, height: layout.height })}
    >
      <PanZoomArea
        testID="lens-image-stage"
        subject={uri}
        maxScale={MAX_SCALE}
        content={visible}
        frame={body}
        style={{ flex: 1, backgroundColor: CAMERA_COLORS.black }}
        contentStyle={{ flex: 1 }}
      >
        {fit && (
          <>
            <Picture testID="lens-image" uri={uri} fit="stretch" style={[{ position: 'absolute' }, fit]} />
            <Scrim isShown={status === 'ready'} />
            {status === 'ready' &&
              lines.map((line) => (
                <LineBox
                  key={line.blockIndex}
                  line={line}
                  place={projectLensBox(line.box, fit, body)}
                  isSelected={line.blockIndex === selectedLineIndex}
                  onPress={() => tap(line)}
                />
              ))}
          </>
        )}
      </PanZoomArea>
      {status === 'processing' && <ReadingOverlay />}
      {status === 'ready' && selectedLineIndex === null && <TapHint />}
    </View>
  );
}

/** Darkens the photo under its lines. */
function Scrim({ isShown }: { isShown: boolean }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: SCRIM_FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, isShown]);
  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        { backgroundColor: CAMERA_COLORS.photoScrim, opacity, pointerEvents: 'none' },
      ]}
    />
  );
}

interface LineBoxProps {
  line: LensLine;
  place: ReturnType<typeof projectLensBox>;
  isSelected: boolean;
  onPress: () => void;
}

function LineBox({ line, place, isSelected, onPress }: LineBoxProps) {
  const { surface } = useAppTheme();
  if (!place) return null;
  return (
    <Pressable
      testID={`lens-line-${line.blockIndex}`}
      accessibilityRole="button"
      accessibilityLabel={line.text}
      {...currentProps(isSelected)}
      hitSlop={BOX_TOUCH_MARGIN}
      onPress={onPress}
      style={({ pressed }) => [
        {
          position: 'absolute',
          borderRadius: 4,
          backgroundColor: isSelected ? hexToRgba(surface.primary, 0.45) : CAMERA_COLORS.whiteFaint,
          borderWidth: isSelected ? 1.5 : 0,
          borderColor: surface.primary,
          opacity: pressed ? 0.6 : 1,
        },
        place,
      ]}
    >
      <View style={[{ position: 'absolute' }, BOX_TOUCH_AREA]} />
    </Pressable>
  );
}

function ReadingOverlay() {
  const { t } = useTranslation('cap');
  return (
    <View
      testID="lens-processing"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('lens.processing')}
      style={[
        StyleSheet.absoluteFill,
        {
          alignItems: 'center',
          justifyContent: 'center',
          gap: 12,
          backgroundColor: CAMERA_COLORS.photoScrim,
          pointerEvents: 'none',
        },
      ]}
    >
      <TikoDot state="thinking" color={CAMERA_COLORS.white} size={48} />
      {/* White on a photographed page would hardly be seen. */}
      <View
        style={{
          paddingHorizontal: 16,
          paddingVertical: 8,
          borderRadius: 999,
          backgroundColor: CAMERA_COLORS.hintBg,
        }}
      >
        <Text style={{ fontSize: 15, color: CAMERA_COLORS.white }}>{t('lens.processing')}</Text>
      </View>
    </View>
  );
}

function TapHint() {
  const { t } = useTranslation('cap');
  const insets = useSafeAreaInsets();
  return (
    <ToastAnchorView
      testID="lens-tap-hint"
      style={{
        position: 'absolute',
        bottom: insets.bottom + 28,
        alignSelf: 'center',
        paddingHorizontal: 16,
        paddingVertical: 10,
        borderRadius: 999,
        backgroundColor: CAMERA_COLORS.hintBg,
        pointerEvents: 'none',
      }}
    >
      <Text style={{ fontSize: 14, fontWeight: '500', color: CAMERA_COLORS.white }}>
        {t('lens.tapLineHint')}
      </Text>
    </ToastAnchorView>
  );
}

interface ReadingProblemProps {
  status: Extract<LensPipelineStatus, 'empty' | 'error'>;
  errorKind: LensErrorKind;
  onRetry: () => void;
}

function ReadingProblem({ status, errorKind, onRetry }: ReadingProblemProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();

  const hints = {
    network: t('lens.error.offline'),
    server: t('lens.error.server'),
    engine: t('lens.error.engine'),
  };
  const isEmpty = status === 'empty';
  return (
    <View
      testID={isEmpty ? 'lens-empty' : 'lens-error'}
      accessibilityRole={isEmpty ? undefined : 'alert'}
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        gap: 12,
        paddingTop: tabGlassHeaderContentInsetTop(insets.top),
        paddingHorizontal: 32,
      }}
    >
      <Text style={{ fontSize: 18, fontWeight: '600', textAlign: 'center', color: surface.text }}>
        {isEmpty ? t('lens.empty.title') : t('lens.error.title')}
      </Text>
      <Text style={{ fontSize: 14, lineHeight: 20, textAlign: 'center', color: surface.mutedText }}>
        {isEmpty ? t('lens.empty.hint') : errorKind ? hints[errorKind] : t('lens.error.hint')}
      </Text>
      <RetryButton onPress={onRetry} />
    </View>
  );
}

export function RetryButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID="lens-retry"
      onPress={onPress}
      style={({ pressed }) => ({
        minHeight: 44,
        marginTop: 8,
        paddingHorizontal: 24,
        justifyContent: 'center',
        borderRadius: 999,
        backgroundColor: surface.primary,
        opacity: pressed ? 0.88 : 1,
      })}
    >
      <Text style={{ fontSize: 16, fontWeight: '600', color: surface.primaryForeground }}>
        {t('lens.retry')}
      </Text>
    </BareButton>
  );
}
