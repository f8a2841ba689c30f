import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { palette } from '../base/palette';
import { TouchableList } from './TouchableList';

const onSelect = jest.fn();

it.each([true, false])(
  'reports the pressed item and shows the selected one (virtualized: %s)',
  (virtualized) => {
    render(
      <TouchableList
        items={['2.5L', '3.5L']}
        selectedItem="3.5L"
        itemAccessibilityLabelPrefix="Choose "
        virtualized={virtualized}
        onSelect={onSelect}
      />,
    );
    expect(screen.getByLabelText('Choose 3.5L')).toHaveStyle({ backgroundColor: palette.orvaneYellow });
    fireEvent.press(screen.getByLabelText('Choose 2.5L'));
    expect(onSelect).toHaveBeenLastCalledWith('2.5L', 0);
  },
);

it("doesn't catch an iPhone's scrolling of the page when all its rows are in view", () => {
  render(
    <TouchableList items={['2.5L']} virtualized={false} onSelect={onSelect} accessibilityLabel="Engines" />,
  );
  expect(screen.getByLabelText('Engines')).toHaveProp('alwaysBounceVertical', false);
});
