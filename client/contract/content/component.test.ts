/*
 * Checks what ComponentSchema accepts and refuses, going through the complete union so that the
 * choice by type is tested along with the parameters of the chosen kind.
 */
import { ComponentSchema } from './component';

const source = 'https://www.example.com';
/**
 * safeParse reports a failure as success: false instead of throwing, so a refusal can be asserted
 * like an acceptance.
 */
const accepts = (type: string, parameters: unknown) =>
  ComponentSchema.safeParse({ source, type, parameters }).success;

test('"image" and "Image" are two kinds', () => {
  const plain = { image: '/battery.jpg' };
  const described = { image: { description: 'A battery', imageUrl: '/battery.jpg', link: '/batteries' } };
  expect(accepts('image', plain)).toBe(true);
  expect(accepts('Image', described)).toBe(true);
  // The type picks the schema before the parameters are read: "image" wants a string and "Image"
  // an object, so swapped parameters fail.
  expect(accepts('image', described)).toBe(false);
  expect(accepts('Image', plain)).toBe(false);
  expect(accepts('IMAGE', plain)).toBe(false);
});

test('a combination holds basic components without a source of their own', () => {
  const image = { type: 'image', parameters: { image: '/battery.jpg' } };
  const combination = { source, type: 'Combination', parameters: { espots: [image], margin: 8 } };
  // Equality with the input shows that the part passes without a source and that parsing neither
  // adds nor drops a field.
  expect(ComponentSchema.parse(combination)).toEqual(combination);
  expect(accepts('Combination', { espots: [{ type: 'Combination', parameters: { espots: [image] } }] })).toBe(
    false,
  );
  expect(accepts('Combination', { espots: [{ type: 'image', parameters: {} }] })).toBe(false);
});

const cards = (noOfCardsPerRow: number) => ({
  content: { titleBold: 'Shop', titleThin: 'brakes', noOfCardsPerRow, data: [] },
});
/**
 * The later data key replaces the empty array copied from cards, because this kind wants an object
 * with two lists.
 */
const cardsWithVideos = (noOfCardsPerRow: number, size: string) => ({
  content: {
    ...cards(noOfCardsPerRow).content,
    size,
    buttonText: 'More',
    buttonLink: '/projects/brakes',
    data: { cards: [], videos: [] },
  },
});

// Rows hold type, parameters and expected result. Five cards per row fails since just 3, 4 and 6
// are listed; an empty tiles list passes, but an empty videos list does not.
test.each([
  ['VideoPanel', { content: { videos: [{ url: '/v', heading: 'Brakes', text: 'How to' }] } }, true],
  ['VideoPanel', { content: { videos: [] } }, false],
  ['tiles', { tiles: [] }, true],
  ['CardsWithTextAndImage', cards(3), true],
  ['CardsWithTextAndImage', cards(4), true],
  ['CardsWithTextAndImage', cards(5), false],
  ['CardsWithTextAndImage', cards(6), true],
  ['ThreeCardsWithVideos', cardsWithVideos(3, 'large'), true],
  ['ThreeCardsWithVideos', cardsWithVideos(4, 'large'), false],
  ['ThreeCardsWithVideos', cardsWithVideos(3, 'normal'), false],
  ['CustomerHelp', [{ icon: 'phone', title: 'Call us', text: 'Any time', link: '/help' }], true],
])('%s with %j: %p', (type, parameters, valid) => {
  expect(accepts(type, parameters)).toBe(valid);
});
