import { StyleSheet, type TextStyle, useWindowDimensions } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { CloseButton } from '@/ui/controls/CloseButton';
import { Dialog } from '@/ui/modals/Dialog';
import { HtmlContent } from './HtmlContent';

const sidePadding = scale(8);
const fontStyle: TextStyle = { fontSize: scaleFont(16), color: palette.mediumVoid };

interface Props {
  baseUrl?: string;
  htmlText: string;
  isVisible: boolean;
  onClose: () => void;
  onLinkPress: (url: string) => void;
  onModalHide: () => void;
}

/** The whole text behind "Learn More". */
export function InfoModal({ baseUrl, htmlText, isVisible, onClose, onLinkPress, onModalHide }: Props) {
  const width = useWindowDimensions().width - scale(32);
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel="Learn More"
      onClose={onClose}
      onModalHide={onModalHide}
      cardStyle={[styles.box, { maxWidth: width, maxHeight: width }]}
    >
      <HtmlContent
        scrollable
        htmlText={htmlText}
        baseUrl={baseUrl}
        contentWidth={width - 2 * sidePadding}
        fontStyle={fontStyle}
        onLinkPress={onLinkPress}
        style={styles.text}
      />
      <CloseButton closePage={onClose} style={styles.close} />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  box: { paddingTop: scale(20), paddingHorizontal: sidePadding, paddingBottom: scale(8) },
  text: { flexGrow: 0, maxHeight: scale(320) },
  close: { position: 'absolute', top: -scale(6), right: -scale(6) },
});
