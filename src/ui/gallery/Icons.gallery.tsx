import type { ComponentType } from 'react';
import { View } from 'react-native';
import * as icons from '../base/icons';
import { ScaledText } from '../base/ScaledText';
import { Icon } from '../controls/Icon';

export function Icons() {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 24 }}>
      {Object.entries(icons).map(([name, Image]) => (
        <View key={name} style={{ width: '33%', alignItems: 'center', gap: 8 }}>
          <Icon Image={Image as ComponentType<icons.IconProps>} imageSize={32} />
          <ScaledText style={{ fontSize: 10, textAlign: 'center' }}>{name}</ScaledText>
        </View>
      ))}
    </View>
  );
}
