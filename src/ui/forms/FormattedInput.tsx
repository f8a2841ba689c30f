import { useLayoutEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { SimpleInput, type SimpleInputProps } from './SimpleInput';
import { setCaret } from './setCaret';

/** The text as the user left it, on both sides of the caret. */
type Edit = { before: string; after: string };

const countSigns = (text: string) => text.replace(/[^a-z\d]/gi, '').length;

/** Returns the caret's place in the rewritten text: where it was, or with as many letters and digits after it. */
function findPlace(text: string, { before, after }: Edit) {
  if (text.startsWith(before)) return before.length;
  const signs = countSigns(after);
  let place = text.length;
  while (place > 0 && countSigns(text.slice(place - 1)) <= signs) place -= 1;
  return place;
}

/**
 * An input whose text a formatter rewrites. It keeps the caret where the user types. By itself an iPhone keeps its distance
 * from the end, Android its proportion and a browser neither, so that whoever corrects a digit in "(614) 555-0142" would
 * type the new one in another place.
 */
export function FormattedInput({ value, onChangeText, onSelectionChange, ...rest }: SimpleInputProps) {
  const input = useRef<TextInput>(null);
  const selectionEnd = useRef<number | undefined>(undefined);
  const [edit, setEdit] = useState<Edit>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each edit, with the text that it led to
  useLayoutEffect(() => {
    // The phone also fills in fields without the focus.
    if (!edit || value === undefined || !input.current?.isFocused()) return;
    if (value.length === edit.before.length + edit.after.length && value.endsWith(edit.after)) return;
    const place = findPlace(value, edit);
    selectionEnd.current = place;
    setCaret(input.current, place);
  }, [edit]);
  return (
    <SimpleInput
      {...rest}
      ref={input}
      value={value}
      onChangeText={(text) => {
        // The selection is reported after the text, so this is still the one before the edit.
        const after = value?.slice(selectionEnd.current ?? value.length) ?? '';
        if (text.endsWith(after)) setEdit({ before: text.slice(0, text.length - after.length), after });
        onChangeText?.(text);
      }}
      onSelectionChange={(event) => {
        selectionEnd.current = event.nativeEvent.selection.end;
        onSelectionChange?.(event);
      }}
    />
  );
}
