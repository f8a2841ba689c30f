import { palette } from '../base/palette';
import { type Point, type Size, type Viewpoint, worldSize } from './mapGeometry';

/** The scenery is laid out in blocks of about a third of a mile. */
const BLOCKS_AROUND_THE_WORLD = 52_000;
/** Lines closer than this many points would only be noise. */
const MIN_SPACING = 13;

/** From the smallest to the largest: blocks between two roads, their width in blocks, and the share that is built. */
const roads = [
  { every: 0.25, width: 0.022, minWidth: 1, built: 0.66 },
  { every: 1, width: 0.04, minWidth: 1.5, built: 0.8 },
  { every: 4, width: 0.07, minWidth: 3.5, built: 1 },
];

/** A number from 0 to 1 that is always the same for one place. */
function noise(x: number, y: number, salt: number) {
  const value = Math.sin(x * 12.9898 + y * 78.233 + salt * 37.719) * 43_758.5453;
  return value - Math.floor(value);
}

/** Bends the grid a little, as a town's is. */
const bend = (x: number, y: number): Point => ({
  x: x + 0.6 * Math.sin(y / 4.3 + Math.sin(x / 7.1)),
  y: y + 0.5 * Math.sin(x / 3.7 + Math.sin(y / 8.9)),
});

/** The multiples of `step` that cover a range. */
function steps(from: number, to: number, step: number) {
  const first = Math.floor(from / step);
  return Array.from({ length: Math.ceil(to / step) - first + 1 }, (_, index) => (first + index) * step);
}

/** Paints a made-up town of streets, parks, rivers and highways. Each place looks the same whenever it is in view. */
export function paintScenery(context: CanvasRenderingContext2D, view: Viewpoint, { width, height }: Size) {
  const block = worldSize(view.zoom) / BLOCKS_AROUND_THE_WORLD;
  const left = view.x * BLOCKS_AROUND_THE_WORLD - width / 2 / block;
  const top = view.y * BLOCKS_AROUND_THE_WORLD - height / 2 / block;
  const columns = (step: number, margin = 1) => steps(left - margin, left + width / block + margin, step);
  const rows = (step: number, margin = 1) => steps(top - margin, top + height / block + margin, step);

  const trace = (points: Point[]) => {
    points.forEach(({ x, y }, index) => {
      context[index === 0 ? 'moveTo' : 'lineTo']((x - left) * block, (y - top) * block);
    });
  };
  /** One side of a cell, in quarter blocks, so that large and small roads meet. */
  const side = (x: number, y: number, dx: number, dy: number) => {
    const count = 4 * Math.abs(dx + dy);
    return steps(0, count, 1).map((index) => bend(x + (dx * index) / count, y + (dy * index) / count));
  };
  const stroke = (color: string, lineWidth: number) => {
    Object.assign(context, { strokeStyle: color, lineWidth, lineCap: 'round', lineJoin: 'round' });
    context.stroke();
  };

  function paintParks() {
    context.beginPath();
    for (const x of columns(1)) {
      for (const y of rows(1)) {
        const isPark =
          noise(x, y, 1) < (noise(Math.floor(x / 2), Math.floor(y / 2), 2) < 0.07 ? 0.85 : 0.025);
        if (isPark)
          trace(
            [side(x, y, 1, 0), side(x + 1, y, 0, 1), side(x + 1, y + 1, -1, 0), side(x, y + 1, 0, -1)].flat(),
          );
      }
    }
    context.fillStyle = palette.mapPark;
    context.fill();
  }

  function paintRivers() {
    context.beginPath();
    for (const x of columns(27, 6)) {
      const course = (y: number) => x + 3.5 * Math.sin(y / 7 + x) + 0.9 * Math.sin(y / 1.6 + Math.sin(y / 3));
      trace(rows(0.1).map((y) => ({ x: course(y), y })));
    }
    stroke(palette.mapWater, Math.max(4, 0.34 * block));
  }

  function paintRoads({ every, width: inBlocks, minWidth, built }: (typeof roads)[number]) {
    context.beginPath();
    for (const x of columns(every)) {
      for (const y of rows(every)) {
        if (noise(x, y, 3) < built) trace(side(x, y, every, 0));
        if (noise(x, y, 4) < built) trace(side(x, y, 0, every));
      }
    }
    const lineWidth = Math.max(minWidth, inBlocks * block);
    if (lineWidth > 3) stroke(palette.grayer, lineWidth + 1.5);
    stroke(palette.pure, lineWidth);
  }

  function paintHighways() {
    const sway = (along: number, line: number) => line + 4 * Math.sin(along / 9 + line) + Math.sin(along / 4);
    context.beginPath();
    for (const x of columns(23, 6)) trace(rows(0.25).map((y) => ({ x: sway(y, x), y })));
    for (const y of rows(21, 6)) trace(columns(0.25).map((x) => ({ x, y: sway(x, y) })));
    const lineWidth = Math.max(4, 0.1 * block);
    stroke(palette.mapHighwayEdge, lineWidth + 2);
    stroke(palette.lightYellow, lineWidth);
  }

  context.fillStyle = palette.mapLand;
  context.fillRect(0, 0, width, height);
  const visibleRoads = roads.filter(({ every }) => every * block >= MIN_SPACING);
  if (visibleRoads.length === 0) return;
  paintParks();
  // Only the largest roads have bridges.
  visibleRoads.slice(0, -1).forEach(paintRoads);
  paintRivers();
  visibleRoads.slice(-1).forEach(paintRoads);
  paintHighways();
}
