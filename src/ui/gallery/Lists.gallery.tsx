import { useState } from 'react';
import { View } from 'react-native';
import { TouchableList } from '../controls/TouchableList';
import { Shelf } from './Shelf';

const engines = Array.from({ length: 300 }, (_, index) => `${(1 + index / 100).toFixed(2)}L 4 cyl.`);
const places = ['1401 E Independence Blvd, Charlotte, NC', '1401 East Boulevard, Charlotte, NC'];

export function Lists() {
  const [selected, setSelected] = useState(engines[2]);
  return (
    <>
      <Shelf title="TouchableList: 300 rows">
        <View style={{ height: 320 }}>
          <TouchableList items={engines} selectedItem={selected} onSelect={setSelected} />
        </View>
      </Shelf>
      <Shelf title="TouchableList: not virtualized">
        <TouchableList items={places} virtualized={false} onSelect={() => {}} />
      </Shelf>
      <Shelf title="TouchableList: virtualized in a place without height of its own">
        <TouchableList items={places} onSelect={() => {}} />
      </Shelf>
    </>
  );
}
