import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { TextButton } from '@/ui/controls/TextButton';
import type { FormField } from '@/ui/forms/FormField';
import { TextField } from '@/ui/forms/TextField';
import { useFollowed } from '@/ui/forms/useFollowed';
import { SearchDarkIcon } from '@/ui/icons/commonIcons';

interface Props {
  searchField: FormField<string>;
  onSubmit: (searchTerm: string) => void;
  onClearSearch: () => void;
}

export function QnASearchField({ searchField, onSubmit, onClearSearch }: Props) {
  const { value } = useFollowed(searchField);
  const besideClearButton = { paddingRight: scale(20) + scale(72) * useFontSizeScaleFactor() };
  return (
    <TextField
      field={searchField}
      accessibilityLabel="Search Q&A"
      placeholder="Search for ..."
      icon={<SearchDarkIcon width={scale(15)} height={scale(15)} />}
      returnKeyType="search"
      onSubmitEditing={() => onSubmit(value)}
      noMarginBottom
      containerStyle={styles.field}
      inputStyles={!!value && besideClearButton}
      rightActionComponentStyle={styles.clearPlace}
      rightActionComponent={
        value ? (
          <TextButton onPress={onClearSearch} hitSlop={scale(12)} textStyle={styles.clear}>
            Clear Search
          </TextButton>
        ) : undefined
      }
    />
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: scale(16) },
  clearPlace: { right: scale(16) },
  clear: { ...typography.captionDemi, color: palette.lightBlue },
});
