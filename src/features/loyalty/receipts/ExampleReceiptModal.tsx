import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
} from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { Dialog } from '@/ui/modals/Dialog';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  hintLabels: string[];
  imageSources: ImageSourcePropType[];
  imageStyle: StyleProp<ImageStyle>;
}

/** Shows where the details of a claim are printed on a receipt. */
export function ExampleReceiptModal({ isVisible, onClose, hintLabels, imageSources, imageStyle }: Props) {
  return (
    <Dialog isVisible={isVisible} accessibilityLabel="Email Receipt" onClose={onClose}>
      <View style={styles.header}>
        <ScaledText accessibilityRole="header" style={typography.bodyDemi}>
          Email Receipt
        </ScaledText>
        <TextButton
          accessibilityLabel="Cancel"
          onPress={onClose}
          style={styles.cancel}
          textStyle={styles.cancelText}
        >
          Cancel
        </TextButton>
      </View>
      <ScrollView tabIndex={0} contentContainerStyle={styles.body}>
        {hintLabels.map((hint, index) => (
          <ScaledText key={hint} style={typography.body}>
            <ScaledText style={typography.bodyDemi}>{`${index + 1}. `}</ScaledText>
            {hint}
          </ScaledText>
        ))}
        {imageSources.map((source, index) => (
          <Image
            // biome-ignore lint/suspicious/noArrayIndexKey: a fixed list of bundled pictures
            key={index}
            aria-hidden
            source={source}
            resizeMode="contain"
            style={[styles.image, imageStyle]}
          />
        ))}
      </ScrollView>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: scale(40),
    borderBottomWidth: 1,
    borderColor: palette.gray,
  },
  // Out of the flow, so that the title stays centred and large text cannot break the word.
  cancel: { position: 'absolute', right: 0, padding: scale(8) },
  cancelText: { ...typography.label, color: palette.orvaneRed },
  body: { padding: scale(14) },
  image: { alignSelf: 'center', maxWidth: '100%', marginTop: scale(12) },
});
