import CircleCheck from 'lucide-react-native/icons/circle-check';
import ExternalLink from 'lucide-react-native/icons/external-link';
import Fuel from 'lucide-react-native/icons/fuel';
import Tag from 'lucide-react-native/icons/tag';
import { Circle, Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line } from './drawIcon';

export const TierReachedIcon = line(CircleCheck, palette.orvaneYellow);
export const ExternalLinkIcon = line(ExternalLink, palette.orvaneVoid);
export const GasStationIcon = line(Fuel, palette.orvaneVoid);
export const BlackLabelTagIcon = line(Tag, palette.black);

export const NextStepIcon = drawing(
  (color) => <Path d="M12 2 23 20H1z" fill={color} />,
  palette.orvaneYellow,
);

/** A drop of fuel, in place of the fuel partner's logo. */
export const FuelPartnerIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={11} fill={color} />
      <Path
        d="M12 5c2.5 3.2 4.5 5.6 4.5 8.5a4.5 4.5 0 0 1-9 0C7.5 10.6 9.5 8.2 12 5z"
        fill={palette.orvaneRed}
      />
    </>
  ),
  palette.orvaneYellow,
);
