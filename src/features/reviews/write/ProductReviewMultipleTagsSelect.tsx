import { useState } from 'react';
import { useController } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { SimpleInput } from '@/ui/forms/SimpleInput';
import { styles as textFieldStyles } from '@/ui/forms/TextFieldStyles';
import { ChoiceButton, choiceListStyles } from '../common/ChoiceButton';
import type { SelectProps } from './BoundRadioSelect';
import { FieldFrame } from './FieldFrame';

/** Tags to choose from and to add to. The form value lists the ids of chosen ones and the texts of the user's own. */
export function ProductReviewMultipleTagsSelect({ id, choices, ...frame }: SelectProps) {
  const { field } = useController({ name: id });
  const [customTags, setCustomTags] = useState<string[]>([]);
  const chosen: string[] = field.value || [];
  const tags = [...choices, ...customTags.map((text) => ({ id: text, value: text }))];

  const toggle = (tagId: string) =>
    field.onChange(chosen.includes(tagId) ? chosen.filter((other) => other !== tagId) : [...chosen, tagId]);
  const addTag = (text: string) => {
    setCustomTags([...customTags, text]);
    field.onChange([...chosen, text]);
  };

  return (
    <FieldFrame {...frame} footer={<AddTag setAdditionalTags={addTag} />}>
      <View style={choiceListStyles.tag}>
        {tags.map((tag, index) => (
          <ChoiceButton
            // biome-ignore lint/suspicious/noArrayIndexKey: tags may repeat, and are only ever appended
            key={index}
            shape="tag"
            accessibilityRole="checkbox"
            label={tag.value}
            checked={chosen.includes(tag.id)}
            onPress={() => toggle(tag.id)}
          />
        ))}
      </View>
    </FieldFrame>
  );
}

/** A button that turns into the input for one tag. */
function AddTag({ setAdditionalTags }: { setAdditionalTags: (text: string) => void }) {
  const [draft, setDraft] = useState<string | undefined>();
  if (draft === undefined) {
    return (
      <ActionButton
        onPress={() => setDraft('')}
        containerStyle={styles.addOwn}
        labelStyle={styles.addOwnLabel}
      >
        Add your own
      </ActionButton>
    );
  }

  const add = () => {
    if (!draft) return;
    setAdditionalTags(draft);
    setDraft(undefined);
  };
  return (
    <View style={styles.row}>
      <SimpleInput
        autoFocus
        placeholder="Enter Tag"
        accessibilityLabel="Enter Tag"
        value={draft}
        onChangeText={setDraft}
        returnKeyType="done"
        onSubmitEditing={add}
        inputStyles={[textFieldStyles.input, styles.input]}
      />
      <ActionButton color="secondary" disabled={!draft} onPress={add} containerStyle={styles.add}>
        Add
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  addOwn: {
    minHeight: scale(48),
    borderWidth: scale(1),
    borderColor: palette.orvaneVoid,
    backgroundColor: palette.pure,
  },
  addOwnLabel: { ...typography.smallLabel, fontWeight: FontWeight.Bold },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  input: { flex: 1, minWidth: 0 },
  // As tall as the input, whatever the text size.
  add: { paddingVertical: 0 },
});
