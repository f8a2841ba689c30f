import { StyleSheet, View } from 'react-native';
import { AppActionService } from '@/core/actions/AppActionService';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { backdropOpacity, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { ORVIconGray } from '@/ui/icons/brandMarks';
import { Dialog } from '@/ui/modals/Dialog';

interface Props {
  /** Undefined once the dialog is closing, which keeps its text until it has gone. */
  url?: string;
  isVisible: boolean;
  onAccept: () => void;
  onCancel: () => void;
  onModalHide: () => void;
}

/** The view of `RedirectModal`. */
export function RedirectDialog({ url, isVisible, onAccept, onCancel, onModalHide }: Props) {
  const isWebsite = AppActionService.matchDomain(useLastKnown(url) ?? '');
  const title = isWebsite ? 'Go to Website?' : 'Open Link?';
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel={title}
      backdropColor={palette.black}
      backdropOpacity={backdropOpacity.semiFull}
      onClose={onCancel}
      onModalHide={onModalHide}
      cardStyle={styles.card}
    >
      <View style={styles.icon}>
        <ORVIconGray width={iconSize} height={iconSize} />
      </View>
      <ScaledText accessibilityRole="header" style={styles.title}>
        {title}
      </ScaledText>
      <ScaledText style={styles.text}>
        {isWebsite
          ? 'This information will take you to the Orvane Auto Parts website.'
          : 'This link will take you to an external website.'}
      </ScaledText>
      <ActionButton onPress={onAccept}>Okay</ActionButton>
      <ActionButton color="secondary" onPress={onCancel}>
        Cancel
      </ActionButton>
    </Dialog>
  );
}

const iconSize = scale(90);

const styles = StyleSheet.create({
  card: { gap: scale(8), padding: scale(16), paddingTop: iconSize / 2 + scale(16) },
  icon: { position: 'absolute', top: -iconSize / 2, alignSelf: 'center' },
  title: { ...typography.title, textAlign: 'center' },
  text: { ...typography.bodyDemi, marginBottom: scale(16), textAlign: 'center' },
});
