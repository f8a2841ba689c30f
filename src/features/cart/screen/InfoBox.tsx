import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { RedWarningIcon, WarningCircleIcon } from '@/ui/icons/commonIcons';
import type { IconImage } from '@/ui/icons/drawIcon';
import { InfoCircleFilledIcon } from '@/ui/icons/productCardIcons';
import { CardCloseButton } from '../items/CardCloseButton';
import { cartCardFrame } from '../items/cartCardFrame';

export enum InfoBoxType {
  Warning = 'warning',
  Info = 'info',
  Error = 'error',
}

const icons: Record<InfoBoxType, IconImage> = {
  [InfoBoxType.Warning]: WarningCircleIcon,
  [InfoBoxType.Info]: InfoCircleFilledIcon,
  [InfoBoxType.Error]: RedWarningIcon,
};

interface FrameProps {
  type: InfoBoxType;
  /** Adds the close button. */
  onClose?: () => void;
  closeReach?: number;
  style?: StyleProp<ViewStyle>;
  rightComponent?: ReactNode;
  children: ReactNode;
}

/** The card of a cart message: the type's icon, the content, and buttons at the right. */
export const InfoBoxFrame = ({
  type,
  onClose,
  closeReach = 16,
  style,
  rightComponent,
  children,
}: FrameProps) => (
  <View style={[styles.box, style]}>
    <Icon Image={icons[type]} imageSize={scale(20)} />
    <View style={styles.content}>{children}</View>
    {rightComponent && <View style={styles.right}>{rightComponent}</View>}
    {onClose && <CardCloseButton accessibilityLabel="Dismiss alert" onPress={onClose} reach={closeReach} />}
  </View>
);

interface Props extends Pick<FrameProps, 'onClose' | 'style' | 'rightComponent'> {
  title: string;
  message: string;
  type?: InfoBoxType;
  closable?: boolean;
  /** Makes the texts a button. */
  onActivate?: () => void;
}

/** A message with a title. Its owner hides it in `onClose`. */
export const InfoBox = ({
  title,
  message,
  type = InfoBoxType.Info,
  closable = false,
  onClose,
  onActivate,
  ...frame
}: Props) => {
  const accessibilityLabel = `${type}. ${message}`;
  const texts = (
    <>
      <ScaledText style={typography.smallDemi}>{title}</ScaledText>
      <ScaledText style={typography.small}>{message}</ScaledText>
    </>
  );
  return (
    <InfoBoxFrame {...frame} type={type} onClose={closable ? onClose : undefined}>
      {onActivate ? (
        <Touchable accessibilityLabel={accessibilityLabel} onPress={onActivate}>
          {texts}
        </Touchable>
      ) : (
        <View accessible accessibilityRole="alert" accessibilityLabel={accessibilityLabel}>
          {texts}
        </View>
      )}
    </InfoBoxFrame>
  );
};

const styles = StyleSheet.create({
  box: { ...cartCardFrame, flexDirection: 'row', gap: scale(12), marginTop: scale(12), padding: scale(12) },
  content: { flex: 1 },
  right: { alignSelf: 'center' },
});
