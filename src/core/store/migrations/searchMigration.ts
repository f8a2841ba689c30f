import { createMigration, type StoredState, unchanged } from './createMigration';

export const currentSearchVersion = 4;

/** Transforms the category entries of the search history. */
const changeCategories =
  (change: (item: StoredState) => StoredState) =>
  async (state: StoredState): Promise<StoredState> => ({
    ...state,
    searchHistory: state.searchHistory.map((item: StoredState) =>
      item.type === 'category' ? change(item) : item,
    ),
  });

export const searchMigration = createMigration(
  {
    1: unchanged,
    2: changeCategories((item) => {
      // Some builds stored the category within the item, others as the item.
      const { label, action, image } = item.category ?? item;
      return { type: 'category', category: { name: label, url: action, image } };
    }),
    3: changeCategories(({ category: { name, url, image } }) => ({
      type: 'categorySuggestion',
      categorySuggestion: { name, url, image },
    })),
    4: async (state) => ({ ...state, filterByVehicle: { enabled: true, timestamp: Date.now() } }),
  },
  'search',
);
