import type { LucideIcon } from 'lucide-react-native';
import { type ComponentType, memo, type ReactNode } from 'react';
import Svg from 'react-native-svg';

export type IconProps = { width?: number; height?: number; color?: string };

/** An icon component. It fills the box it is given; `Icon` and other components take one as a prop. Screen readers skip it. */
export type IconImage = ComponentType<IconProps>;

/** Makes an icon of a glyph of the line set; `box` is the part of its 24 by 24 grid that the drawing fills. */
export const line = (Glyph: LucideIcon, color: string, box = '1 1 22 22'): IconImage =>
  // Memoised, like all icons: list rows show the same ones repeatedly.
  memo((props) => <Glyph aria-hidden color={color} viewBox={box} {...props} />);

/** Makes an icon that the line set lacks, on the same grid. */
export const drawing = (draw: (color: string) => ReactNode, color: string, box = '1 1 22 22'): IconImage =>
  memo(({ color: wanted = color, width = 24, height = 24 }) => (
    <Svg aria-hidden width={width} height={height} viewBox={box} fill="none">
      {draw(wanted)}
    </Svg>
  ));

/** The stroke of the line set, for the paths of a `drawing`. */
export const stroke = { strokeWidth: 2, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
