import { View } from 'react-native';
import { resolveUrl } from '@/core/texts/urlUtils';
import { palette } from '../base/palette';
import { Icon } from '../controls/Icon';
import { RemoteImage } from '../display/RemoteImage';
import { OrdersIcon } from '../icons/shopIcons';
import { Shelf } from './Shelf';

const scene = resolveUrl('/sandbox-images/scenes/brake-pad.svg');
const unreadable = 'data:image/png;base64,AAAA';
const row = { flexDirection: 'row', gap: 16 } as const;
const box = { width: 112, height: 112, borderRadius: 10, backgroundColor: palette.lightGray };
const placeholder = <Icon Image={OrdersIcon} imageSize={48} color={palette.lighterVoid} />;

export function Pictures() {
  return (
    <>
      <Shelf title="RemoteImage: whole, covering">
        <View style={row}>
          <RemoteImage uri={scene} accessibilityLabel="Brake pads" style={box} />
          <RemoteImage uri={scene} contentFit="cover" style={box} />
        </View>
      </Shelf>
      <Shelf title="RemoteImage: no address, failed">
        <View style={row}>
          <RemoteImage uri={undefined} placeholder={placeholder} style={box} />
          <RemoteImage uri={unreadable} placeholder={placeholder} style={box} />
        </View>
      </Shelf>
    </>
  );
}
