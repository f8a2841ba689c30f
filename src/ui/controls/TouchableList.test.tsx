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
