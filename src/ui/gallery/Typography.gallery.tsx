import { ScaledText } from '../base/ScaledText';
import { typography } from '../base/typography';
import { Shelf } from './Shelf';

export function Typography() {
  return Object.entries(typography).map(([name, style]) => (
    <Shelf key={name} title={name}>
      <ScaledText style={style}>Ceramic brake pads that fit your 2018 Toyota Camry, ready today</ScaledText>
    </Shelf>
  ));
}
