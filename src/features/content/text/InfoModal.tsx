import { StyleSheet, type TextStyle, useWindowDimensions, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { backdropOpacity, generateHitSlop, scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { CloseIcon } from '@/ui/icons/commonIcons';
import { CustomModal } from '@/ui/modals/CustomModal';
import { HtmlContent } from './HtmlContent';

const closeIconSize = scale(12);
const closeIconHitSlop = generateHitSlop(scale(10));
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
    <CustomModal
      isVisible={isVisible}
      accessibilityLabel="Learn More"
      animationIn="zoomIn"
      animationOut="zoomOut"
      backdropColor={palette.backdropGray}
      backdropOpacity={backdropOpacity.full}
      onBackdropPress={onClose}
      onBackButtonPress={onClose}
      onModalHide={onModalHide}
    >
      <View style={[styles.box, { width, maxHeight: width }]}>
        <HtmlContent
          scrollable
          htmlText={htmlText}
          baseUrl={baseUrl}
          contentWidth={width - 2 * sidePadding}
          fontStyle={fontStyle}
          onLinkPress={onLinkPress}
          style={styles.text}
        />
        <IconButton
          accessibilityLabel="Close"
          Icon={<Icon Image={CloseIcon} imageSize={closeIconSize} />}
          hitSlop={closeIconHitSlop}
          onPress={onClose}
          style={styles.close}
        />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    paddingTop: scale(20),
    paddingHorizontal: sidePadding,
    paddingBottom: scale(8),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  text: { flexGrow: 0, maxHeight: scale(320) },
  close: { position: 'absolute', top: 0, right: 0, padding: scale(8) },
});
