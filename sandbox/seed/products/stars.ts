import { pick, vary } from '../vary';

/** Of a hundred reviews, how many give 1, 2, 3, 4 and 5 stars. */
const opinions = [
  [2, 2, 3, 8, 85],
  [4, 3, 6, 17, 70],
  [4, 3, 6, 17, 70],
  [10, 8, 14, 28, 40],
  [18, 15, 22, 25, 20],
  [35, 20, 20, 15, 10],
];

/** How many reviews of a part gave 1, 2, 3, 4 and 5 stars. Some parts have none, some three, and a few have hundreds. */
export function starsOf(partNumber: string): number[] {
  const random = (about: string, size: number) => vary(`${partNumber} ${about}`, size);
  const crowd = random('crowd', 10);
  if (crowd === 0) return [0, 0, 0, 0, 0];
  if (crowd === 1) return [0, 1, 0, 0, 2];
  const reviews = crowd < 8 ? 4 + random('reviews', 40) : 80 + random('reviews', 900);
  return pick(`${partNumber} opinion`, opinions).map((share) => Math.round((share * reviews) / 100));
}
