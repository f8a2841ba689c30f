import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { Touchable } from '@/ui/controls/Touchable';
import { ChevronRight } from '../help/ChevronRight';
import { rowStyles } from './profileStyles';

export function VelmoraNotificationPreference() {
  return (
    <Touchable
      onPress={() => NavigationService.navigate(Routes.VelmoraNotifications())}
      style={rowStyles.row}
    >
      <View style={rowStyles.narrowTexts}>
        <ScaledText style={rowStyles.title}>Velmora Notifications</ScaledText>
        <ScaledText style={rowStyles.text}>
          Send me Velmora notifications with news, special offers, exclusives & promotions.
        </ScaledText>
      </View>
      <View style={styles.chevron}>
        <ChevronRight />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({ chevron: { alignSelf: 'flex-start', marginTop: scale(8) } });
