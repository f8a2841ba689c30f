import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { Touchable } from '@/ui/controls/Touchable';
import { InfoBox, InfoBoxType } from './InfoBox';

export interface UserMessage {
  title?: string;
  message: string;
  type: InfoBoxType;
}

interface Props {
  showMessage: boolean;
  userMessage: UserMessage;
  /** By default all but errors can be closed. */
  closeable?: boolean;
  /** Makes the whole box pressable. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  rightComponent?: ReactNode;
}

/** A message that shows while its condition holds. Once closed, it returns only when the condition does. */
export function ErrorBox({
  showMessage,
  userMessage: { title, message, type },
  closeable,
  onPress,
  ...rest
}: Props) {
  const [isClosed, setIsClosed] = useState(false);
  const isShown = showMessage && !isClosed;
  useAnnouncement(isShown && type !== InfoBoxType.Info ? `${type}. ${message}` : undefined);
  if (isClosed && !showMessage) setIsClosed(false);
  if (!isShown) return null;

  const box = (
    <InfoBox
      {...rest}
      title={title || 'Attention Required'}
      message={message}
      type={type}
      closable={closeable ?? type !== InfoBoxType.Error}
      onClose={() => setIsClosed(true)}
      onActivate={onPress}
    />
  );
  if (!onPress) return box;
  return (
    // Not an element of its own, so that a screen reader reaches the close button.
    <Touchable accessible={false} focusable={false} onPress={onPress}>
      {box}
    </Touchable>
  );
}
