import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { TextButton } from '@/ui/controls/TextButton';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { styles as rowStyles } from '@/ui/modals/TrayMenuItem.styles';

interface Props {
  children: React.ReactNode;
  onSignIn: () => void;
  onSignUp: () => void;
}

/** A menu row that a guest needs an account for. */
export function AuthRequiredMenuItem({ children, onSignIn, onSignUp }: Props) {
  const [isAsking, setIsAsking] = useState(false);
  const hide = () => setIsAsking(false);
  return (
    <>
      <TextButton style={styles.row} textStyle={rowStyles.text} onPress={() => setIsAsking(true)}>
        {children}
      </TextButton>
      <InformativeModal
        isVisible={isAsking}
        title="Account Needed"
        message="Please sign up or sign in to use this feature."
        centerText
        primaryButton={{ text: 'Sign In', onPress: hide, onModalHide: onSignIn }}
        secondaryButton={{ text: 'Sign Up', color: 'diminished', onPress: hide, onModalHide: onSignUp }}
        onClose={hide}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // As tall as the row, and covering its icon, so that the whole row is pressable.
  row: {
    flex: 1,
    flexDirection: 'row',
    marginVertical: -scale(12),
    marginLeft: -scale(24),
    paddingVertical: scale(12),
    paddingLeft: scale(24),
  },
});
