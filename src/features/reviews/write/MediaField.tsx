import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { countOf } from '@/core/texts/countOf';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { BoundTextField } from '@/ui/forms/BoundTextField';
import { CloseWhiteIcon } from '@/ui/icons/commonIcons';
import { UploadIcon } from '@/ui/icons/reviewIcons';
import { PlayMark } from '@/ui/media/PlayMark';
import { FieldFrame } from './FieldFrame';
import { type MediaType, mediaKinds } from './mediaKinds';
import type { MediaSlot } from './reviewFields';
import { findCaptionField } from './reviewValues';
import { useAttachment } from './useAttachment';

export interface SlotActions {
  /** Called after an upload, so that an empty slot follows. */
  addMediaField: (mediaType: MediaType) => void;
  removeMediaField: (key: string) => void;
}

/** The slots of one media type under their title. Only the first few offer an upload, which sets the limit. */
export function MediaFields({ slots, ...actions }: SlotActions & { slots: MediaSlot[] }) {
  const [first] = slots;
  if (!first) return null;
  const { noun, maxAttachmentsCount } = mediaKinds[first.compositeType];
  return (
    <FieldFrame
      label={first.label || first.prompt}
      optionalMarker={first.required ? '' : undefined}
      helperText={`Max ${countOf(maxAttachmentsCount, noun)}`}
    >
      {slots.map((slot, index) => (
        <MediaField key={slot.key} field={slot} allowUpload={index < maxAttachmentsCount} {...actions} />
      ))}
    </FieldFrame>
  );
}

type Props = SlotActions & { field: MediaSlot; allowUpload: boolean };

/** One attachment: the upload button, then its preview with the progress, then with a caption. */
function MediaField({ field, allowUpload, addMediaField, removeMediaField }: Props) {
  const { key, compositeType: mediaType } = field;
  const { noun, uploadLabel } = mediaKinds[mediaType];
  const { preview, isBusy, attach } = useAttachment(field, () => addMediaField(mediaType));

  if (!preview) {
    if (!allowUpload) return null;
    return (
      <TouchableBlock
        label={uploadLabel}
        Icon={UploadIcon}
        disabled={isBusy}
        onPress={attach}
        style={styles.upload}
        textStyle={typography.smallLabelDemi}
      />
    );
  }

  const caption = findCaptionField(field.fields);
  return (
    <View style={styles.row}>
      <View>
        <RemoteImage
          uri={preview.uri}
          contentFit="cover"
          accessibilityLabel={`Attached ${noun}`}
          style={styles.preview}
        />
        {mediaType === 'NativeVideo' && <PlayMark size={scale(20)} />}
      </View>
      {preview.isUploaded ? (
        <>
          <View style={styles.caption}>
            {caption && (
              <BoundTextField
                name={`${key}.${caption.key}`}
                accessibilityLabel={`${noun} Caption`}
                placeholder={caption.helperText}
                maxLength={caption.maxLength}
                noMarginBottom
              />
            )}
          </View>
          <Touchable
            accessibilityLabel={`Remove ${noun}`}
            hitSlop={scale(10)}
            onPress={() => removeMediaField(key)}
            style={styles.remove}
          >
            <CloseWhiteIcon width={scale(8)} height={scale(8)} />
          </Touchable>
        </>
      ) : (
        <>
          <ActivityIndicator aria-hidden size="small" color={palette.darkGray} />
          <ScaledText accessibilityLiveRegion="polite" style={typography.small}>
            Uploading...
          </ScaledText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  upload: { ...ownSize, borderRadius: scale(8), backgroundColor: palette.lightGray },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(12) },
  preview: {
    width: scale(56),
    height: scale(56),
    borderRadius: scale(8),
    backgroundColor: palette.lightGray,
  },
  // Balances the margin that the field keeps for a label.
  caption: { flex: 1, paddingBottom: scale(8) },
  remove: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(24),
    height: scale(24),
    borderRadius: scale(12),
    backgroundColor: palette.orvaneRed,
  },
});
