import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Picture } from '@/platform/picture/Picture';
import { BareButton } from '@/ui/buttons/BareButton';
import { GlassSurface } from '@/ui/header/GlassSurface';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const THUMBNAIL_SIZE = 72;
const REMOVE_SIZE = 22;

export interface AttachmentRowsProps {
  /** The preview of a picture that is ready to be sent. */
  pendingImageUri?: string;
  isUploadingImage: boolean;
  onClearImage: () => void;
  /** A document that is ready to be sent. */
  pendingFileName?: string;
  pendingFileMediaType?: string;
  isUploadingFile: boolean;
  onClearFile: () => void;
}

/** What goes out with the next message, or is on its way to the server for it. */
export function AttachmentRows(props: AttachmentRowsProps) {
  const { pendingImageUri, isUploadingImage, onClearImage } = props;
  const { pendingFileName, pendingFileMediaType, isUploadingFile, onClearFile } = props;
  const { t } = useTranslation('conversation');
  const documentIcon = pendingFileMediaType === 'application/pdf' ? 'picture_as_pdf' : 'description';
  return (
    <>
      {pendingImageUri && <PendingPicture uri={pendingImageUri} onRemove={onClearImage} />}
      {!pendingImageUri && isUploadingImage && (
        <AttachmentRow
          testID="conversation-uploading-image"
          icon="hourglass_empty"
          text={t('chat.imageUploading')}
        />
      )}
      {(pendingFileName || isUploadingFile) && (
        <AttachmentRow
          testID="conversation-pending-file"
          icon={isUploadingFile ? 'hourglass_empty' : documentIcon}
          text={isUploadingFile ? t('chat.fileUploading') : (pendingFileName ?? '')}
          onRemove={isUploadingFile ? undefined : onClearFile}
        />
      )}
    </>
  );
}

function PendingPicture({ uri, onRemove }: { uri: string; onRemove: () => void }) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View>
        <Picture
          testID="conversation-pending-image"
          uri={uri}
          style={{ width: THUMBNAIL_SIZE, height: THUMBNAIL_SIZE, borderRadius: 12 }}
        />
        <View style={{ position: 'absolute', top: -6, right: -6 }}>
          <RemoveButton testID="conversation-clear-image" label={t('chat.removeImage')} onPress={onRemove} />
        </View>
      </View>
      <Text style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>{t('chat.imageSelected')}</Text>
    </View>
  );
}

interface AttachmentRowProps {
  testID: string;
  icon: VelmarionIconName;
  text: string;
  onRemove?: () => void;
}

function AttachmentRow({ testID, icon, text, onRemove }: AttachmentRowProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  return (
    <GlassSurface rounded={16}>
      <View
        testID={testID}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          minHeight: 44,
          paddingHorizontal: 14,
          paddingVertical: 8,
        }}
      >
        <VelmarionIcon name={icon} size={20} color={surface.mutedText} accessibilityLabel="" />
        <Text numberOfLines={1} style={{ flex: 1, fontSize: 14, color: surface.text }}>
          {text}
        </Text>
        {onRemove && (
          <RemoveButton testID="conversation-clear-file" label={t('chat.removeFile')} onPress={onRemove} />
        )}
      </View>
    </GlassSurface>
  );
}

function RemoveButton({ testID, label, onPress }: { testID: string; label: string; onPress: () => void }) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      hitSlop={8}
      onPress={onPress}
      style={{
        width: REMOVE_SIZE,
        height: REMOVE_SIZE,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: REMOVE_SIZE / 2,
        backgroundColor: surface.text,
      }}
    >
      <VelmarionIcon name="close" size={14} color={surface.appBackground} accessibilityLabel="" />
    </BareButton>
  );
}
