import { scale } from '@/ui/base/scale';
import type { TextFieldLook } from '@/ui/forms/TextFieldLayout';

/** The props that make a text field one of several lines, whose text starts at the top. */
export const textArea = (height: number): TextFieldLook => ({
  multiline: true,
  // The return key starts a new line here.
  returnKeyType: 'default',
  inputStyles: {
    height: scale(height),
    paddingTop: scale(12),
    paddingBottom: scale(12),
    textAlignVertical: 'top',
  },
});
