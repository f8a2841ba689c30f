import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, ScrollView } from 'react-native';
import { scale } from '../base/scale';
import { Carousel } from '../display/Carousel';
import { extractAssetsLabels } from './extractAssetsLabels';
import { Gallery } from './Gallery';
import type { MediaAsset } from './isVideo';
import { Video } from './Video';

// The players have tests of their own.
jest.mock('./Video', () => ({ Video: jest.fn(() => null) }));

const image = {
  largeImageUrl: 'https://pictures.example/large',
  thumbnailUrl: 'https://pictures.example/small',
};
const video: MediaAsset = {
  type: 'youtube',
  videoUri: 'abc',
  thumbnailUrl: 'https://pictures.example/still',
};
const assets = [image, video, image];
const pageWidth = Dimensions.get('window').width - scale(32);

function Host({
  start = 2,
  ...props
}: {
  assets: MediaAsset[];
  start?: number;
  trackSelectedItem?: (index: number) => void;
}) {
  const [index, setIndex] = useState(start);
  return <Gallery {...props} selectedAssetIndex={index} onSelect={setIndex} />;
}

const selectedLabel = () => screen.getByRole('button', { selected: true }).props.accessibilityLabel;
const playerProps = () => jest.mocked(Video).mock.lastCall?.[0];

it('numbers pictures and videos separately', () => {
  expect(extractAssetsLabels([...assets, video])).toEqual(['Image 1', 'Video 1', 'Image 2', 'Video 2']);
});

it('reports a pressed thumbnail at once, and selects it when the swiper has arrived', () => {
  const trackSelectedItem = jest.fn();
  render(<Host assets={assets} trackSelectedItem={trackSelectedItem} />);
  expect(selectedLabel()).toBe('Image 2');
  expect(playerProps()).toMatchObject({
    video: { source: 'youtube', data: 'abc' },
    paused: true,
    selected: false,
  });

  fireEvent.press(screen.getByRole('button', { name: 'Video 1' }));
  expect(trackSelectedItem).toHaveBeenCalledWith(1);
  expect(ScrollView.prototype.scrollTo).toHaveBeenLastCalledWith({ x: pageWidth, animated: true });
  expect(selectedLabel()).toBe('Image 2');

  fireEvent.scroll(screen.getByTestId('Gallery Swiper'), {
    nativeEvent: { contentOffset: { x: pageWidth } },
  });
  expect(selectedLabel()).toBe('Video 1');
  expect(playerProps()).toMatchObject({ selected: true });
});

it('opens at the selected asset when the assets arrive late', () => {
  const { rerender } = render(<Host assets={[]} />);
  expect(screen.queryByTestId('Gallery Swiper')).toBeNull();
  rerender(<Host assets={assets} />);
  expect(screen.getByTestId('Gallery Swiper').props.contentOffset.x).toBe(2 * pageWidth);
});

it('mounts only the thumbnails around the selected one', () => {
  render(<Host assets={Array(200).fill(image)} start={150} />);
  expect(selectedLabel()).toBe('Image 151');
  expect(screen.getAllByRole('button').length).toBeLessThan(20);
});

it("leaves a tap on an iPhone's status bar to the page around it, as other rows do", () => {
  render(
    <>
      <Host assets={assets} />
      <Carousel data={assets} renderItem={() => null} />
    </>,
  );
  const rows = screen.UNSAFE_getAllByType(ScrollView);
  expect(rows.map(({ props }) => props.scrollsToTop)).toEqual([false, false, false]);
});
