import { uuid } from '@client/core/util/uuid';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard, Platform, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { catchError, debounceTime, finalize, of, Subject, type Subscription, switchMap, timeout } from 'rxjs';
import { logger } from '@/core/api/logger';
import {
  type DetailedSuggestion,
  GooglePlacesService,
  type PlacePrediction,
} from '@/core/device/GooglePlacesService';
import { TouchableList } from '../controls/TouchableList';
import { styles } from './PlacesSuggestionStyles';
import { TextField, type TextFieldProps } from './TextField';
import { useFollowed } from './useFollowed';

const TYPING_PAUSE = 400;
/** Without its details by then, a picked place counts as one that has none. */
const DETAILS_LIMIT = 10_000;

interface Props extends Omit<TextFieldProps, 'onChangeValue' | 'onFocus' | 'onBlur'> {
  /** Called with a picked suggestion and where it is, or with the text alone when the return key is pressed. */
  onSubmit: (text: string, geocodeLocation?: DetailedSuggestion['geocodeLocation']) => void;
  /** Receives a picked suggestion's address; without it, the field is set to the suggestion's text. */
  onDetailedSuggestion?: (details: DetailedSuggestion) => void;
  /** Only places of these types are suggested. Keep the list in a constant: a new one restarts the search. */
  placesTypes?: string[] | 'all';
  useVirtualizedList?: boolean;
  suggestionsStyle?: StyleProp<ViewStyle>;
  suggestionsContainerStyle?: StyleProp<ViewStyle>;
  onSuggestionsLayout?: ViewProps['onLayout'];
}

/** A text field that suggests real places. */
export function PlacesAutocompleteField({
  field,
  onSubmit,
  onDetailedSuggestion,
  placesTypes = 'all',
  useVirtualizedList,
  suggestionsStyle,
  suggestionsContainerStyle,
  onSuggestionsLayout,
  noMarginBottom = true,
  ...rest
}: Props) {
  const { value = '', setValue, setWaiting } = useFollowed(field);
  const [isFocused, setIsFocused] = useState(false);
  const [suggestions, setSuggestions] = useState<PlacePrediction[]>([]);
  // The service counts a search and its final details request as one session.
  const [sessionToken, setSessionToken] = useState(uuid);
  const [typedTexts] = useState(() => new Subject<string>());
  const detailsRequest = useRef<Subscription | undefined>(undefined);
  // The details of a picked place must not replace what the user has entered since.
  // biome-ignore lint/correctness/useExhaustiveDependencies: ends with the value
  useEffect(() => () => detailsRequest.current?.unsubscribe(), [value]);

  useEffect(() => {
    const lookUp = (searchPhrase: string) =>
      GooglePlacesService.getPlacesSuggestions({
        searchPhrase,
        sessionToken,
        placeTypeFilter: placesTypes,
      }).pipe(
        catchError((error) => {
          logger.warn('No place suggestions', error);
          return of([]);
        }),
      );
    const subscription = typedTexts
      .pipe(
        debounceTime(TYPING_PAUSE),
        switchMap((text) => (text ? lookUp(text) : of([]))),
      )
      .subscribe(setSuggestions);
    return () => subscription.unsubscribe();
  }, [typedTexts, sessionToken, placesTypes]);

  const pick = (text: string) => {
    setIsFocused(false);
    Keyboard.dismiss();
    detailsRequest.current?.unsubscribe();
    const suggestion = suggestions.find(({ description }) => description === text);
    if (!suggestion) {
      setSessionToken(uuid);
      onSubmit(text);
      return;
    }
    const details$ = GooglePlacesService.getDetailedSuggestion(suggestion, sessionToken).pipe(
      timeout(DETAILS_LIMIT),
      catchError((error) => {
        logger.warn('No place details', error);
        return of(undefined);
      }),
      finalize(() => setWaiting(false)),
    );
    setWaiting(true);
    detailsRequest.current = details$.subscribe((details) => {
      // A place without details still has the name that the user chose.
      if (onDetailedSuggestion && details?.addressLine1) onDetailedSuggestion(details);
      else setValue(text);
      setSessionToken(uuid);
      onSubmit(text, details?.geocodeLocation);
    });
  };

  // The list scrolls back to the top whenever it gets new items.
  const descriptions = useMemo(() => suggestions.map(({ description }) => description), [suggestions]);
  const isListShown = isFocused && suggestions.length > 0 && value !== '';
  return (
    <View>
      <TextField
        privacy="mask"
        {...rest}
        field={field}
        returnKeyType="search"
        noMarginBottom={isListShown && noMarginBottom}
        onChangeValue={(text) => typedTexts.next(text)}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        onSubmitEditing={() => pick(value)}
      />
      {isListShown && (
        <View style={suggestionsContainerStyle} onLayout={onSuggestionsLayout} {...keepFocus}>
          <TouchableList
            items={descriptions}
            keyExtractor={(description) => description}
            onSelect={pick}
            virtualized={useVirtualizedList}
            accessibilityLabel="Suggestions List"
            itemAccessibilityLabelPrefix="Choose "
            privacy="mask"
            textStyle={styles.suggestion}
            style={suggestionsStyle}
          />
        </View>
      )}
    </View>
  );
}

// A browser takes the focus from the field as soon as the mouse goes down, and the list would be gone before the click.
const keepFocus: object =
  Platform.OS === 'web' ? { onMouseDown: (event: Event) => event.preventDefault() } : {};
