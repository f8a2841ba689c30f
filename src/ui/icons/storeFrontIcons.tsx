import type { ReactNode } from 'react';
import { Circle, G, Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, stroke } from './drawIcon';

/** A store under its awning, with a round badge at the lower right corner. */
const storeFront = (badgeColor: string, badge: ReactNode) =>
  drawing(
    (color) => (
      <G {...stroke} strokeWidth={1.25}>
        <Path
          d="M6.5 5.5h10l2 4a2.33 2 0 0 1-4.67 0 2.33 2 0 0 1-4.66 0 2.33 2 0 0 1-4.67 0zM6 11.5v6.5h7M17 11.5v1M9 18v-3.5h2.5V18"
          stroke={color}
        />
        <Circle cx={16.75} cy={16.5} r={4} fill={badgeColor} stroke={palette.pure} strokeWidth={1} />
        {badge}
      </G>
    ),
    palette.orvaneVoid,
  );

export const StorePlusIcon = storeFront(
  palette.orvaneYellow,
  <Path d="M16.75 14.9v3.2M15.15 16.5h3.2" stroke={palette.orvaneVoid} />,
);
export const StoreOrvIcon = storeFront(
  palette.orvaneYellow,
  <Path d="M16.75 14.7l1.56.9v1.8l-1.56.9-1.56-.9v-1.8z" stroke={palette.orvaneVoid} />,
);
export const StoreBrindlexIcon = storeFront(
  palette.darkBlue,
  <Path
    d="M15.6 14.7h1.3a.9.9 0 0 1 0 1.8h-1.3zM15.6 16.5h1.6a.9.9 0 0 1 0 1.8h-1.6z"
    stroke={palette.pure}
    strokeWidth={0.8}
  />,
);
