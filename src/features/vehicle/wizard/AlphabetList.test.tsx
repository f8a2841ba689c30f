import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Alphabet } from './Alphabet';
import { AlphabetList } from './AlphabetList';
import { addHeaders, getHeaderOffsets, headerHeight, itemHeight } from './alphabetRows';

it('puts the names under their letters, whatever order they come in', () => {
  const rows = addHeaders(['Cadillac', 'BMW', 'Audi', 'Buick', 'Acura', 'élan', '1st'], [...'CBAÉ1']);
  const names = rows.map(({ name, isHeader }) => (isHeader ? `[${name}]` : name)).join(' ');
  expect(names).toBe('[1] 1st [A] Acura Audi [B] BMW Buick [C] Cadillac [É] élan');
  expect(getHeaderOffsets(rows).get('C')).toBe(3 * headerHeight + 5 * itemHeight);
  expect(getHeaderOffsets(rows).get('Q')).toBeUndefined();
});

it('puts them there on a phone in Czech, too, which has "ch" after "h"', () => {
  const { Collator } = Intl;
  jest.spyOn(Intl, 'Collator').mockImplementation((language = 'cs') => new Collator(language));
  jest.isolateModules(() => {
    const isolated: typeof import('./alphabetRows') = require('./alphabetRows');
    const rows = isolated.addHeaders(['Chevrolet', 'Honda'], [...'CH']);
    expect(rows.map(({ name }) => name)).toEqual(['C', 'Chevrolet', 'H', 'Honda']);
  });
});

it('reports the pressed name, unless it is disabled, and shows nothing without names', () => {
  const onSelect = jest.fn();
  const { rerender } = render(<AlphabetList items={['Audi', 'BMW']} onSelect={onSelect} />);
  fireEvent.press(screen.getByRole('button', { name: 'BMW' }));
  expect(onSelect.mock.calls).toEqual([['BMW']]);

  rerender(<AlphabetList items={['Audi', 'BMW']} onSelect={onSelect} disabled />);
  fireEvent.press(screen.getByRole('button', { name: 'BMW' }));
  expect(onSelect).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('button', { name: 'Letter B' })).toBeEnabled();

  rerender(<AlphabetList items={[]} onSelect={onSelect} />);
  expect(screen.queryByRole('button')).toBeNull();
});

describe('the index', () => {
  const top = 200;
  const letterHeight = 20;
  const padding = scale(8);
  const scrollToHeader = jest.fn();
  const touchAt = (y: number) => ({ nativeEvent: { pageY: top + y } });
  const getBubble = () => screen.queryAllByText(/^.$/, { includeHiddenElements: true }).length - 26;

  function openIndex() {
    const measure = View.prototype.measure as jest.MockedFunction<View['measure']>;
    measure.mockImplementation((callback) => callback(0, 0, 25, 26 * letterHeight + 2 * padding, 365, top));
    scrollToHeader.mockClear();
    render(<Alphabet scrollToHeader={scrollToHeader} />);
    const index = screen.getByLabelText('Letters List');
    fireEvent(index, 'layout');
    return index;
  }

  it('follows the finger, letter by letter', () => {
    const index = openIndex();
    for (const y of [1, 5, 19, 21, 59, 61]) fireEvent(index, 'responderMove', touchAt(padding + y));
    expect(scrollToHeader.mock.calls.flat()).toEqual(['A', 'B', 'C', 'D']);
    expect(getBubble()).toBe(1);
    fireEvent(index, 'responderRelease');
    expect(getBubble()).toBe(0);
  });

  it('keeps up with a finger whose first letter is released late', () => {
    const index = openIndex();
    const first = screen.getByRole('button', { name: 'Letter A' });
    fireEvent(first, 'pressIn');
    fireEvent(index, 'responderMove', touchAt(padding + 21));
    fireEvent(first, 'pressOut');
    expect(getBubble()).toBe(1);
  });

  it.each([-1, padding - 1, padding + 26 * letterHeight])('has no letter at %d', (y) => {
    fireEvent(openIndex(), 'responderMove', touchAt(y));
    expect(scrollToHeader).not.toHaveBeenCalled();
    expect(getBubble()).toBe(0);
  });

  it('takes taps, and the presses of a screen reader', () => {
    openIndex();
    const letter = screen.getByRole('button', { name: 'Letter Q' });
    fireEvent(letter, 'pressIn');
    expect(getBubble()).toBe(1);
    fireEvent(letter, 'pressOut');
    expect(getBubble()).toBe(0);
    // So quick that it takes a single render.
    act(() => {
      fireEvent(letter, 'pressIn');
      fireEvent(letter, 'pressOut');
    });
    fireEvent(letter, 'accessibilityAction', { nativeEvent: { actionName: 'activate' } });
    expect(scrollToHeader.mock.calls.flat()).toEqual(['Q', 'Q', 'Q']);
  });
});
