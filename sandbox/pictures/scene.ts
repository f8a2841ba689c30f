import { pick } from '../seed/vary';
import { circle, mix, moved, picture, rect, shadowColour } from './draw';
import { type Drawn, partDrawings } from './partDrawings';
import { subjectOf } from './subjects';

const walls = ['#ffd54a', '#bcdcec', '#e6ddcf', '#cfe0d3', '#f3cdb7'];

/** A wide picture with a part in front and two more behind it. It can be cropped to a square. */
export function drawScene(name: string) {
  const { things, colour = '#c8102e', name: look = '' } = subjectOf(name);
  const [middle, left, right] = things.map((thing) =>
    partDrawings[thing]({ brand: 'Kelmont', colour, name: look }),
  ) as [string, string, string];
  const fittingWalls = walls.filter((_, index) => index > 0 || colour !== '#ffcc00');
  // Numbered pictures are shown side by side, so their walls take turns.
  const number = Number.parseInt(name, 10);
  const wall = fittingWalls[number % fittingWalls.length] ?? pick(name, fittingWalls);
  return picture(
    1200,
    675,
    room(1200, 675, wall) +
      placeOnFloor(left, 130, 548, 0.84) +
      placeOnFloor(right, 734, 548, 0.84) +
      placeOnFloor(middle, 340, 580, 1.3),
  );
}

/** A wall with a floor in front of it. */
export const room = (width: number, height: number, wall: string) =>
  rect(0, 0, width, height, wall) +
  circle(width / 2, height * 0.49, height * 0.43, mix(wall, '#ffffff', 0.45)) +
  rect(0, height * 0.77, width, height * 0.23, mix(wall, '#1e1e1e', 0.14));

/**
 * Places an object on the floor, aligned by its shadow. An object without a shadow floats above the floor.
 */
export function placeOnFloor(thing: string, x: number, floor: number, scale: number) {
  const [, ground = 380] = new RegExp(`cy="([\\d.]+)"[^>]*${shadowColour}`).exec(thing) ?? [];
  return moved(x, floor - Number(ground) * scale, thing, scale);
}

/** The part alone, with nothing behind it. */
export const drawThing = (name: string) => picture(400, 400, thingOf(name));

/** The part on the floor of a square room, for cards of any colour. */
export const drawSquare = (name: string) =>
  picture(400, 400, room(400, 400, pick(name, walls)) + placeOnFloor(thingOf(name), 40, 350, 0.8));

function thingOf(name: string) {
  const { things, colour = '#c8102e', name: look = '' } = subjectOf(name);
  const thing = name in partDrawings ? (name as Drawn) : things[0];
  return partDrawings[thing]({ brand: 'Kelmont', colour, name: look });
}
