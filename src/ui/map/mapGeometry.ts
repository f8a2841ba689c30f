import type { Coordinates } from '@client/contract/vehicles/vehicle';

/** An area of the map: its centre, and its height and width in degrees. */
export interface MapRegion extends Coordinates {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

/** What the preview's map looks at: a point of the Mercator square, whose sides run from 0 to 1, and a zoom level. */
export interface Viewpoint extends Point {
  zoom: number;
}

/** In points. Each zoom level doubles it. */
export const worldSize = (zoom: number) => 256 * 2 ** zoom;

/**
 * The zoom level of a map that shows the region over its whole width, which is in points. It is rounded to a tenth: a phone's
 * regions aren't exact, and a map at level 10 must not pass for one at 9.99.
 */
export const zoomOf = ({ longitudeDelta }: MapRegion, width: number) =>
  Math.round(10 * Math.log2((width * 360) / longitudeDelta / worldSize(0))) / 10;

export const project = ({ latitude, longitude }: Coordinates): Point => ({
  x: longitude / 360 + 0.5,
  y: 0.5 - Math.asinh(Math.tan((latitude * Math.PI) / 180)) / (2 * Math.PI),
});

export const unproject = ({ x, y }: Point): Coordinates => ({
  latitude: (Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI)) * 180) / Math.PI,
  longitude: (x - 0.5) * 360,
});

/** How far a place is from the middle of the view, in points. */
export function offsetOf(place: Coordinates, view: Viewpoint): Point {
  const { x, y } = project(place);
  return { x: (x - view.x) * worldSize(view.zoom), y: (y - view.y) * worldSize(view.zoom) };
}

/** Moves the view by a distance in points, without leaving the world. */
export function pan({ x, y, zoom }: Viewpoint, by: Point): Viewpoint {
  const move = (from: number, points: number) => Math.min(1, Math.max(0, from + points / worldSize(zoom)));
  return { x: move(x, by.x), y: move(y, by.y), zoom };
}

/** Changes the zoom level so that the place at `offset` from the middle stays where it is. */
export const zoomAround = (view: Viewpoint, zoom: number, offset: Point): Viewpoint =>
  pan({ ...pan(view, offset), zoom }, { x: -offset.x, y: -offset.y });

export function regionOf(view: Viewpoint, { width, height }: Size): MapRegion {
  const latitudeAt = (y: number) => unproject(pan(view, { x: 0, y })).latitude;
  return {
    ...unproject(view),
    latitudeDelta: latitudeAt(-height / 2) - latitudeAt(height / 2),
    longitudeDelta: (360 * width) / worldSize(view.zoom),
  };
}

/** The closest view that shows the whole region. */
export function fitRegion(region: MapRegion, { width, height }: Size): Viewpoint {
  const edge = (side: number) =>
    project({ ...region, latitude: region.latitude + side * region.latitudeDelta }).y;
  const size = Math.min(width / (region.longitudeDelta / 360), height / (edge(-0.5) - edge(0.5)));
  return { ...project(region), zoom: Math.log2(size / worldSize(0)) };
}
