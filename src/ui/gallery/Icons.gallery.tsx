import { View } from 'react-native';
import * as icons from '../base/icons';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { Icon } from '../controls/Icon';

// The others make icons.
const { line: _, drawing: __, ...drawn } = icons;

// Shows the white ones, too.
const ground = { padding: 8, borderRadius: 8, backgroundColor: palette.lighterBlue };

export function Icons() {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 24 }}>
      {Object.entries(drawn).map(([name, Image]) => (
        <View key={name} style={{ width: '50%', alignItems: 'center', gap: 8 }}>
          <View style={ground}>
            <Icon Image={Image} imageSize={32} />
          </View>
          <ScaledText style={{ fontSize: 10, textAlign: 'center' }}>{name}</ScaledText>
        </View>
      ))}
    </View>
  );
}
