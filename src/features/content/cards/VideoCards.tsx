/*
 * Renders each video record as a large CardContent card, with no view around the list.
 */
import type { VideoPanelComponent } from '@client/contract/content/component';
import { CardContent } from '../blocks/CardContent';
import { renderInOrder } from '../common/renderInOrder';

/**
 * Taken from the video panel's contract, so other blocks must supply videos of that same shape.
 */
type Props = VideoPanelComponent['parameters']['content'] & { baseUrl?: string };

export const VideoCards = ({ baseUrl, videos }: Props) =>
  renderInOrder(videos, ({ url, heading, text }) => (
    <CardContent baseUrl={baseUrl} size="large" videoUrl={url} headingText={heading} bodyText={text} />
  ));
