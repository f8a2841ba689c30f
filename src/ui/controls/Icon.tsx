import type { ComponentProps, ComponentType } from 'react';
import { scale } from '../base/scale';

type Size = { width?: number; height?: number };

type Props<Drawing extends ComponentType<Size>> = {
  Image: Drawing;
  /** The default for both width and height. */
  imageSize?: number;
  imageWidth?: number;
  imageHeight?: number;
} & Omit<ComponentProps<Drawing>, 'width' | 'height'>;

/** Renders an icon at the given size. Other props, such as a colour, are passed to the drawing. */
export function Icon<Drawing extends ComponentType<Size>>({
  Image,
  imageSize = scale(24),
  imageWidth = imageSize,
  imageHeight = imageSize,
  ...rest
}: Props<Drawing>) {
  const Drawn: ComponentType<Size> = Image;
  return <Drawn {...rest} width={imageWidth} height={imageHeight} />;
}
