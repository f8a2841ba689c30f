import { useState } from 'react';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { Picker } from '../controls/Picker';
import { Shelf } from './Shelf';

const sorting = ['Relevance', 'Price: low to high', 'Price: high to low', 'Best rated', 'Newest'].map(
  (label) => ({
    label,
    value: label.toLowerCase(),
  }),
);
const years = Array.from({ length: 60 }, (_, index) => ({ label: `${2026 - index}`, value: 2026 - index }));
const field = {
  borderWidth: 1,
  borderColor: palette.mildGray,
  borderRadius: scale(4),
  backgroundColor: palette.pure,
};

export function Pickers() {
  const [sort, setSort] = useState<string>();
  const [year, setYear] = useState(1998);
  return (
    <>
      <Shelf title="Picker: with placeholder">
        <Picker
          items={sorting}
          selected={sort}
          onSelect={setSort}
          placeholder={{ label: 'Sort by', value: '' }}
          placeholderStyle={{ color: palette.lightVoid }}
          accessibilityLabel="Sort"
          style={field}
        />
      </Shelf>
      <Shelf title="Picker: many items; on an iPhone large, and applied by its button">
        <Picker
          items={years}
          selected={year}
          onSelect={setYear}
          selectOnFocus={false}
          large
          accessibilityLabel="Year"
          style={field}
        />
      </Shelf>
      <Shelf title="Picker: disabled, without arrow">
        <Picker
          accessibilityLabel="Disabled"
          items={sorting}
          selected="newest"
          onSelect={setSort}
          disabled
          style={field}
        />
        <Picker
          accessibilityLabel="Without arrow"
          items={sorting}
          selected="newest"
          onSelect={setSort}
          showArrow={false}
          style={field}
        />
      </Shelf>
    </>
  );
}
