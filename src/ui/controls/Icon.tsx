import type { ComponentProps, ComponentType } from 'react';
import { scale } from '../base/scale';

type Size = { width?: number; height?: number };

type IconProps<Drawing extends ComponentType<Size>> = {
  Image: Drawing;
  /** For both sides of the box, where no width or height is given. */
  imageSize?: number;
  imageWidth?: number;
  imageHeight?: number;
} & Omit<ComponentProps<Drawing>, 'width' | 'height'>;

/** Draws an icon in a box of the wanted size. What else it is given, a colour for example, reaches the drawing. */
export function Icon<Drawing extends ComponentType<Size>>({
  Image,
  imageSize = scale(24),
  imageWidth = imageSize,
  imageHeight = imageSize,
  ...rest
}: IconProps<Drawing>) {
  const Drawn: ComponentType<Size> = Image;
  return <Drawn {...rest} width={imageWidth} height={imageHeight} />;
}
