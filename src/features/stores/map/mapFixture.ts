import { fireEvent, screen } from '@testing-library/react-native';

/** The map is 360 points wide, so at zoom level 0 it would show 506.25 degrees. A phone's regions aren't exact. */
export function moveMap(zoom: number) {
  const region = { latitude: 3, longitude: 4, latitudeDelta: 1, longitudeDelta: 506.26 / 2 ** zoom };
  const map = screen.getByLabelText('Map');
  fireEvent(map, 'layout', { nativeEvent: { layout: { width: 360 } } });
  fireEvent(map, 'regionChangeComplete', region);
  return region;
}
