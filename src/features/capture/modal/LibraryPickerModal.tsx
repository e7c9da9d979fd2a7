import { useEffect, useState } from 'react';
import { Animated, FlatList, Pressable, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { useLatest } from '@/platform/latest';
import { PASS_THROUGH } from '@/platform/passThrough';
import { type PhotoAsset, photoLibrary } from '@/platform/photoLibrary/photoLibrary';
import { Picture } from '@/platform/picture/Picture';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { userChangeSlot } from '@/stores/userChange';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { useSheetPanelStyle, useSheetSafeAreaSides } from '@/ui/sheet/sheetLayout';
import { Spinner } from '@/ui/states/Spinner';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { standardSpring } from '@/ui/text/springs';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { openSettingsOrTell } from '@/ui/toast/openSettingsOrTell';

import { HeaderIconButton } from '../components/HeaderIconButton';
import { type LibraryPermissionState, usePhotoPages } from './usePhotoPages';

const COLUMNS = 3;
const GAP = 2;
const PAGE_SIZE = 60;

userChangeSlot.add(photoLibrary.forgetChosen);

interface LibraryPickerModalProps {
  visible: boolean;
  onClose: () => void;
  /** With a file of the device. The owner hides the picker. */
  onSelect: (uri: string) => void;
}

/** The device's photos over its owner's view. */
export function LibraryPickerModal({ visible, ...picker }: LibraryPickerModalProps) {
  return visible ? <OpenPicker {...picker} /> : null;
}

/** Browsers have no way to share all photos. */
function useOpenPhotoSettings(): () => void {
  const { t } = useTranslation('cap');
  return () => openSettingsOrTell(t('picker.onlyChosenWeb'));
}

async function fileOf(photo: PhotoAsset): Promise<string> {
  try {
    return (await photoLibrary.readLocalUri(photo)) ?? photo.uri;
  } catch (error) {
    console.warn('[library-picker] getAssetInfoAsync failed', error);
    return photo.uri;
  }
}

function OpenPicker({ onClose, onSelect }: Omit<LibraryPickerModalProps, 'visible'>) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const { permission, photos, running, loadMore, requestAccess } = usePhotoPages();
  const [isManaging, setIsManaging] = useState(false);
  const latest = useLatest();

  /** A photo that has to be fetched first takes a while: by then another may be chosen, or none any more. */
  async function choose(photo: PhotoAsset) {
    const signal = latest.begin();
    const uri = await fileOf(photo);
    if (!signal.aborted) onSelect(uri);
  }
  useBackHandler(true, () => (isManaging ? setIsManaging(false) : onClose()));
  return (
    <View
      testID="library-picker-overlay"
      style={[
        StyleSheet.absoluteFill,
        {
          zIndex: 70,
          paddingTop: insets.top,
          paddingLeft: insets.left,
          paddingRight: insets.right,
          backgroundColor: surface.appBackground,
        },
      ]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', height: 52, paddingHorizontal: 8 }}>
        <HeaderIconButton
          testID="library-picker-close"
          icon="close"
          label={t('picker.cancel')}
          onPress={onClose}
        />
        <Text
          accessibilityRole="header"
          style={{ flex: 1, fontSize: 17, fontWeight: '600', textAlign: 'center', color: surface.text }}
        >
          {t('picker.title')}
        </Text>
        <View style={{ width: 44 }} />
      </View>
      {permission === 'limited' && <LimitedBanner onManage={() => setIsManaging(true)} />}
      <FlatList
        data={photos}
        keyExtractor={({ id }) => id}
        numColumns={COLUMNS}
        initialNumToRender={PAGE_SIZE}
        maxToRenderPerBatch={PAGE_SIZE}
        windowSize={5}
        removeClippedSubviews
        onEndReached={loadMore}
        onEndReachedThreshold={0.5}
        contentContainerStyle={{ flexGrow: 1, padding: GAP, paddingBottom: insets.bottom + GAP }}
        renderItem={({ item }) => <PhotoCell photo={item} onPress={() => void choose(item)} />}
        ListEmptyComponent={
          <NoPhotos permission={permission} isLoading={running === 'first'} onRetry={() => requestAccess()} />
        }
        ListFooterComponent={running === 'more' ? <Spinner style={{ margin: 16 }} /> : null}
      />
      {isManaging && (
        <ManageSheet onClose={() => setIsManaging(false)} onAddMore={() => requestAccess({ more: true })} />
      )}
    </View>
  );
}

function PhotoCell({ photo, onPress }: { photo: PhotoAsset; onPress: () => void }) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={`library-picker-cell-${photo.id}`}
      onPress={onPress}
      style={{ width: `${100 / COLUMNS}%`, aspectRatio: 1, padding: GAP / 2 }}
    >
      <Picture uri={photo.uri} style={{ flex: 1, backgroundColor: surface.muted }} />
    </BareButton>
  );
}

function LimitedBanner({ onManage }: { onManage: () => void }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        marginHorizontal: 12,
        marginBottom: 8,
        padding: 12,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name="info" size={18} color={surface.mutedText} accessibilityLabel="" />
      <Text style={{ flex: 1, fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
        {t('picker.limitedAccessHint')}
      </Text>
      <TextLink testID="library-picker-manage" onPress={onManage}>
        {t('picker.manage')}
      </TextLink>
    </View>
  );
}

interface NoPhotosProps {
  permission: LibraryPermissionState;
  isLoading: boolean;
  onRetry: () => void;
}

function NoPhotos({ permission, isLoading, onRetry }: NoPhotosProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const openSettings = useOpenPhotoSettings();
  if (isLoading) return <Spinner style={{ flex: 1 }} />;
  const isRefused = permission === 'denied' || permission === 'blocked';
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 32 }}>
      <VelmarionIcon
        name={isRefused ? 'lock' : 'photo_library'}
        size={36}
        color={surface.mutedText}
        accessibilityLabel=""
      />
      <Text style={{ fontSize: 17, fontWeight: '600', textAlign: 'center', color: surface.text }}>
        {isRefused ? t('picker.permissionTitle') : t('picker.empty')}
      </Text>
      <Text style={{ fontSize: 14, lineHeight: 20, textAlign: 'center', color: surface.mutedText }}>
        {isRefused ? t('picker.permissionHint') : t('picker.emptyReloadHint')}
      </Text>
      {permission === 'denied' && (
        <PrimaryButton tone="primary" fit testID="library-picker-retry" onPress={onRetry}>
          {t('picker.retry')}
        </PrimaryButton>
      )}
      {permission === 'blocked' && (
        <PrimaryButton tone="primary" fit testID="library-picker-open-settings" onPress={openSettings}>
          {t('camera.openSettings')}
        </PrimaryButton>
      )}
    </View>
  );
}

function ManageSheet({ onClose, onAddMore }: { onClose: () => void; onAddMore: () => void }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const sides = useSheetSafeAreaSides();
  const panelStyle = useSheetPanelStyle();
  const openSettings = useOpenPhotoSettings();
  const [scale] = useState(() => new Animated.Value(0.9));
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const to = { toValue: 1, useNativeDriver: USE_NATIVE_DRIVER };
    Animated.parallel([
      Animated.spring(scale, { ...standardSpring.defaultSpatial, ...to }),
      Animated.spring(opacity, { ...standardSpring.defaultEffects, ...to }),
    ]).start();
  }, [scale, opacity]);
  const closeAnd = (action: () => void) => () => {
    onClose();
    action();
  };
  return (
    <View style={[StyleSheet.absoluteFill, { justifyContent: 'flex-end' }]}>
      <Animated.View
        style={[StyleSheet.absoluteFill, { opacity, backgroundColor: surface.overlayBackground }]}
      >
        <Pressable
          testID="library-picker-manage-scrim"
          accessibilityLabel={t('picker.manageCancel')}
          onPress={onClose}
          style={{ flex: 1, cursor: 'auto' }}
        />
      </Animated.View>
      <View style={[PASS_THROUGH, { marginLeft: sides.frame.left, marginRight: sides.frame.right }]}>
        <Animated.View
          testID="library-picker-manage-card"
          style={[
            {
              paddingTop: 20,
              paddingLeft: 8 + sides.content.left,
              paddingRight: 8 + sides.content.right,
              paddingBottom: 12 + insets.bottom,
              borderTopLeftRadius: borderRadius.sheet,
              borderTopRightRadius: borderRadius.sheet,
              backgroundColor: surface.cardBackground,
              transform: [{ scale }],
            },
            panelStyle,
          ]}
        >
          <Text
            accessibilityRole="header"
            style={{
              marginHorizontal: 16,
              marginBottom: 8,
              fontSize: 18,
              fontWeight: '600',
              color: surface.text,
            }}
          >
            {t('picker.manageSheetTitle')}
          </Text>
          <ManageRow
            testID="library-picker-manage-add-more"
            icon="add_photo_alternate"
            label={t('picker.manageAddMore')}
            onPress={closeAnd(onAddMore)}
          />
          <GroupedRowDivider />
          <ManageRow
            testID="library-picker-manage-open-settings"
            icon="settings"
            label={t('picker.manageOpenSettings')}
            onPress={closeAnd(openSettings)}
          />
          <GroupedRowDivider />
          <ManageRow
            testID="library-picker-manage-cancel"
            icon="close"
            label={t('picker.manageCancel')}
            onPress={onClose}
          />
        </Animated.View>
      </View>
    </View>
  );
}

interface ManageRowProps {
  icon: VelmarionIconName;
  label: string;
  onPress: () => void;
  testID: string;
}

function ManageRow({ icon, label, onPress, testID }: ManageRowProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 52, paddingHorizontal: 16 }}
    >
      <VelmarionIcon name={icon} size={22} color={surface.text} accessibilityLabel="" />
      <Text style={{ flexShrink: 1, fontSize: 16, color: surface.text }}>{label}</Text>
    </BareButton>
  );
}
