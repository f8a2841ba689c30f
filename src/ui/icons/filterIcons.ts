/*
 * Line icons for filtering a list, made by `line` with its default box. The plus and minus
 * therefore take up equal space, and a section's heading can swap them as it opens and closes
 * without moving.
 */
import Check from 'lucide-react-native/icons/check';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Store from 'lucide-react-native/icons/store';
import Truck from 'lucide-react-native/icons/truck';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const RefineIcon = line(SlidersHorizontal, palette.orvaneVoid);
export const ExpandIcon = line(Plus, palette.orvaneVoid);
export const CollapseIcon = line(Minus, palette.orvaneVoid);
export const ExactFitFilterIcon = line(Check, palette.orvaneGreen);
export const PickupFilterIcon = line(Store, palette.orvaneVoid);
export const ShippingFilterIcon = line(Truck, palette.orvaneVoid);
