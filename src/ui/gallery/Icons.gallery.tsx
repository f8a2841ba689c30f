import { View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { Icon } from '../controls/Icon';
import type { IconImage } from '../icons/drawIcon';
import { Shelf } from './Shelf';

// Found by file name, so that a new set appears by itself and the dead code check still sees unused icons.
declare const require: { context(folder: string, deep: boolean, names: RegExp): Sets };
type Sets = { (path: string): Record<string, IconImage>; keys(): string[] };
const sets = require.context('../icons', false, /(Icons|Marks)\.tsx?$/);

// Shows the white ones, too.
const ground = { padding: 8, borderRadius: 8, backgroundColor: palette.lighterBlue };

export function Icons() {
  return sets.keys().map((path) => (
    <Shelf key={path} title={path.replace(/^\.\/|\.tsx?$/g, '')}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 }}>
        {Object.entries(sets(path)).map(([name, Image]) => (
          <View key={name} style={{ width: '33%', alignItems: 'center', gap: 4 }}>
            <View style={ground}>
              <Icon Image={Image} imageSize={32} />
            </View>
            <ScaledText style={{ fontSize: 10, textAlign: 'center' }}>{name}</ScaledText>
          </View>
        ))}
      </View>
    </Shelf>
  ));
}
