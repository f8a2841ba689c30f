/*
 * Icons for a bundle of oil and filter; the line set supplies all but the filter.
 */
import Droplet from 'lucide-react-native/icons/droplet';
import Tags from 'lucide-react-native/icons/tags';
import X from 'lucide-react-native/icons/x';
import { Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const OilIcon = line(Droplet, palette.orvaneVoid);
export const LabelsIcon = line(Tags, palette.orvaneVoid);
export const RemoveAddonIcon = line(X, palette.mediumVoid);
/**
 * A single path: the ellipse of the lid, then down the left side, round the bottom and up the
 * right, and last two short ribs.
 */
export const OilFilterIcon = drawing(
  (color) => (
    <Path
      d="M4 5.5a8 3 0 0 0 16 0a8 3 0 0 0-16 0v13a8 3 0 0 0 16 0v-13M9.5 13v4M14.5 13v4"
      stroke={color}
      {...stroke}
    />
  ),
  palette.orvaneVoid,
);
