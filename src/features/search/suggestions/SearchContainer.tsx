import { useNavigation } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getSearchHistory, type SearchHistoryItem } from '@/core/store/search';
import { useActions } from '@/core/store/useActions';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { addToSearchHistory, clearSearchHistory, removeFromSearchHistory } from '@/core/thunks/searchActions';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { useAppActions } from '@/ui/base/useAppActions';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { fetchSuggestions } from './fetchSuggestions';
import { Search, type SuggestedCategory } from './Search';
import { SearchField } from './SearchField';
import { useMostUsedCategorySuggestions } from './useMostUsedCategorySuggestions';

const actions = { addToSearchHistory, removeFromSearchHistory, clearSearchHistory };

const trackScreenView = () => wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.homeUrl, 'SEARCH');

/** The screen on which the shopper types a search. */
export function SearchContainer() {
  const { initialPhrase = '' } = useRouteParams('Search');
  const { goBack } = useNavigation();
  const store = useActions(actions);
  const { createAndExecuteAppAction } = useAppActions();
  useScreenFocusEffect(trackScreenView);

  const [phrase, setPhrase] = useState(initialPhrase);
  const suggestions = useValueObservable(fetchSuggestions, [phrase], undefined);
  const categories = useMostUsedCategorySuggestions();
  const storedHistory = useSelector(getSearchHistory);
  const history = useMemo(() => [...storedHistory].reverse(), [storedHistory]);

  const search = useCallback(
    (searchPhrase: string) => {
      Keyboard.dismiss();
      setPhrase(searchPhrase);
      store.addToSearchHistory({ searchItem: { type: 'suggestion', suggestion: searchPhrase } });
      NavigationService.navigate(
        Routes.Products({
          searchPreferences: { searchPhrase },
          refinementPreferences: new RefinementPreferencesBuilder().build(),
        }),
      );
    },
    [store],
  );
  const followCategory = useCallback(
    (categorySuggestion: SuggestedCategory) => {
      Keyboard.dismiss();
      setPhrase('');
      store.addToSearchHistory({ searchItem: { type: 'categorySuggestion', categorySuggestion } });
      createAndExecuteAppAction(categorySuggestion.url);
    },
    [store, createAndExecuteAppAction],
  );
  const removeFromHistory = useCallback(
    (searchItem: SearchHistoryItem) => {
      Keyboard.dismiss();
      setPhrase('');
      store.removeFromSearchHistory({ searchItem });
    },
    [store],
  );
  const leave = () => {
    Keyboard.dismiss();
    goBack();
  };

  return (
    <ScreenLayout
      style={{ container: commonStyles.pureBackground }}
      header={
        <>
          <CustomHeader hideBorders onBackButtonPress={leave} />
          <SearchField
            searchPhrase={phrase}
            onUpdate={setPhrase}
            onSubmit={() => search(phrase.trim())}
            onClear={() => setPhrase('')}
          />
        </>
      }
    >
      <Search
        searchPhrase={phrase}
        suggestions={suggestions}
        searchHistory={history}
        mostUsedCategorySuggestions={categories.data?.mostUsedCategorySuggestions}
        isLoadingMostUsedCategorySuggestions={categories.loading}
        onSuggestionSelect={search}
        onCategorySuggestionSelect={followCategory}
        onRemoveFromSearchHistory={removeFromHistory}
        onClearSearchHistory={() => store.clearSearchHistory()}
        setLocalPhrase={setPhrase}
      />
    </ScreenLayout>
  );
}
