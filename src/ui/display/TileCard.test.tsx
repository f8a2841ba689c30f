import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { TileCard } from './TileCard';

it.each([
  ['Floor Mats', '/shop/mats', 'Floor Mats'],
  [undefined, 'https://shop.example/brands/kestrel-grip/12?from=home', 'kestrel grip'],
  [undefined, 'https://shop.example', 'Open link'],
])('with the label %j and the link %s is named %j', (label, action, name) => {
  render(<TileCard label={label} action={action} image="https://shop.example/tile.png" />);
  screen.getByRole('button', { name });
});
