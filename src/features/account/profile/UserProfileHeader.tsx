import { useNavigation } from '@react-navigation/native';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';

export function UserProfileHeader({ navigateBack }: { navigateBack?: () => void }) {
  const navigation = useNavigation();
  return (
    <CustomHeader
      title="Profile"
      onBackButtonPress={navigateBack}
      rightComponent={<HeaderButton label="Cancel" onPress={() => navigation.goBack()} />}
    />
  );
}
