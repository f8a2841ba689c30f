import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useNavigationHistory } from '@/core/navigation/NavigationHistoryProvider';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { ScaledTextInput } from '@/ui/forms/ScaledTextInput';
import { useTextInputFocus } from '@/ui/forms/useTextInputFocus';
import { CircleErrorFilledIcon, SearchDarkIcon } from '@/ui/icons/commonIcons';
import { BarcodeScanButton } from './BarcodeScanButton';
import { trackSearchFrom } from './trackSearchFrom';

interface Props {
  searchPhrase: string;
  onUpdate: (phrase: string) => void;
  /** Not called for a blank phrase. */
  onSubmit: () => void;
  onClear: () => void;
}

/** The input row of the search screen. */
export function SearchField({ searchPhrase, onUpdate, onSubmit, onClear }: Props) {
  const { previousRouteName } = useNavigationHistory();
  const input = useTextInputFocus(true);
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  // A screen that is still opening may be refused the keyboard.
  useEffect(
    () =>
      navigation.addListener('transitionEnd', ({ data }) => {
        if (!data.closing && navigation.isFocused()) input.current?.focus();
      }),
    [navigation, input],
  );

  const submit = () => {
    if (!searchPhrase.trim()) return;
    trackSearchFrom(previousRouteName, 'search', searchPhrase);
    onSubmit();
  };
  const openScanner = () => {
    AnalyticsService.trackGAEvent(
      { category: EventCategory.Search, action: 'scan a product', label: 'open camera' },
      previousRouteName,
    );
    NavigationService.navigate(Routes.ProductBarcodeScanner());
  };

  return (
    <View style={styles.row}>
      <Icon Image={SearchDarkIcon} imageSize={iconSize} />
      <View style={styles.inputBox}>
        <ScaledTextInput
          ref={input}
          autoFocus
          autoCorrect={false}
          accessibilityLabel="Search for Parts"
          placeholder="Search..."
          returnKeyType="search"
          value={searchPhrase}
          onChangeText={onUpdate}
          onSubmitEditing={submit}
          style={styles.input}
        />
      </View>
      {searchPhrase !== '' && (
        <IconButton
          accessibilityLabel="Clear search"
          onPress={onClear}
          Icon={<Icon Image={CircleErrorFilledIcon} imageSize={iconSize} />}
          style={styles.clear}
        />
      )}
      <BarcodeScanButton onPress={openScanner} />
    </View>
  );
}

const iconSize = scale(20);
const height = scale(48);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height,
    paddingLeft: scale(16),
    paddingRight: scale(4),
    borderBottomWidth: scale(1),
    borderBottomColor: palette.gray,
  },
  inputBox: { flex: 1 },
  input: {
    ...typography.label,
    height: height - scale(1),
    paddingHorizontal: scale(12),
    // The caret shows the focus; a browser would add a frame.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  clear: { alignSelf: 'stretch', paddingHorizontal: scale(8) },
});
