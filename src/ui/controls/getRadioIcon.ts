import {
  EllipseEmptyDisabledIcon,
  EllipseEmptyIcon,
  EllipseFullDisabledIcon,
  EllipseFullIcon,
} from '../icons/choiceIcons';

/**
 * Returns the icon for selectable rows, in place of the default one. Pass it as `RadioButton`'s `getIcon`.
 */
export const getRadioIcon = (selected: boolean, disabled: boolean) => {
  if (selected) return disabled ? EllipseFullDisabledIcon : EllipseFullIcon;
  return disabled ? EllipseEmptyDisabledIcon : EllipseEmptyIcon;
};
