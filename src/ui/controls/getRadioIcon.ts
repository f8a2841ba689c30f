import {
  EllipseEmptyDisabledIcon,
  EllipseEmptyIcon,
  EllipseFullDisabledIcon,
  EllipseFullIcon,
} from '../icons/choiceIcons';

/** The mark of rows to choose from, in place of a radio button's own: `getIcon` of `RadioButton` takes it. */
export const getRadioIcon = (selected: boolean, disabled: boolean) => {
  if (selected) return disabled ? EllipseFullDisabledIcon : EllipseFullIcon;
  return disabled ? EllipseEmptyDisabledIcon : EllipseEmptyIcon;
};
