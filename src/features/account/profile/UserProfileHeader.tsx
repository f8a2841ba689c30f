import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { CustomHeader } from '@/ui/screen/CustomHeader';

export function UserProfileHeader({ navigateBack }: { navigateBack?: () => void }) {
  const navigation = useNavigation();
  return (
    <CustomHeader
      title="Profile"
      onBackButtonPress={navigateBack}
      rightComponent={
        <TouchableBlock
          label="Cancel"
          accessibilityLabel="Cancel"
          onPress={() => navigation.goBack()}
          style={styles.cancel}
          textStyle={styles.cancelText}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  cancel: { ...ownSize, paddingHorizontal: scale(8), backgroundColor: palette.transparent },
  cancelText: { color: palette.orvaneRed },
});
