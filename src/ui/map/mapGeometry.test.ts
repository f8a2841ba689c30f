import { fitRegion, offsetOf, pan, regionOf, unproject, zoomAround } from './mapGeometry';

const size = { width: 400, height: 800 };
const region = { latitude: 40, longitude: -83, latitudeDelta: 0.1, longitudeDelta: 0.1 };
const view = fitRegion(region, size);

it('fits a region by its tighter side, and reports what is then in view', () => {
  expect(view.zoom).toBeCloseTo(12.46);
  expect(regionOf(view, size)).toEqual({
    latitude: expect.closeTo(40, 6),
    longitude: expect.closeTo(-83, 6),
    latitudeDelta: expect.closeTo(0.153, 3),
    longitudeDelta: expect.closeTo(0.1, 6),
  });
  const wide = { width: 800, height: 200 };
  expect(regionOf(fitRegion(region, wide), wide).latitudeDelta).toBeCloseTo(0.1, 4);
});

it('keeps the place under the pointer while zooming', () => {
  const pointer = { x: 120, y: -250 };
  const place = unproject(pan(view, pointer));
  expect(place.latitude).toBeGreaterThan(40);
  expect(offsetOf(place, zoomAround(view, 15, pointer))).toEqual({
    x: expect.closeTo(120),
    y: expect.closeTo(-250),
  });
});
