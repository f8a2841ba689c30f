/**
 * Supplies the wording for generated reviews and the labels for their tags. reviews.ts takes the
 * first table for installed parts and the second for other products, looks up the star rating as
 * the key, and picks one title and body pair from that list. It then fills in the placeholder, but
 * only in the body and only at its first occurrence, so a title or a second placeholder would show
 * the raw text. Each rating from 1 to 5 needs at least one pair in both tables. The label lists
 * further down feed the tags of the review summary, and two of them also feed the review form.
 */
type ReviewTexts = Record<number, [title: string, body: string][]>;

/** Review texts for installed parts, by star rating. `{part}` is replaced with the kind of part. */
export const partReviewTexts: ReviewTexts = {
  5: [
    [
      'Just what I needed',
      'On in twenty minutes with hand tools. The {part} looks better made than the old one.',
    ],
    ['Second time I buy it', 'The first one lasted me six years, so I did not have to think long.'],
    ['Perfect fit', 'No trimming, no swearing. It went on exactly like the one that came off.'],
    ['Great price', 'The dealer wanted twice as much for the same {part}.'],
    ['Ready when I got there', 'Ordered at lunch, picked it up after work, and was done before dinner.'],
    ['My mechanic approves', 'He had never heard of the brand. Now he asks me where I got it.'],
  ],
  4: [
    ['Good, but check the box', 'The {part} is fine. One clip was missing, and the store gave me a new one.'],
    ['Does the job', 'Nothing fancy, works as it should. We will see how long.'],
    ['Happy so far', 'Three months and two long trips, and no trouble.'],
    ['Solid', 'A star less because the instructions are printed so small.'],
  ],
  3: [
    ['It is all right', 'Works, but I had expected more for the money.'],
    ['Average', 'Needed some persuasion to fit. Once it was on, it was fine.'],
    ['Mixed feelings', 'The first {part} was damaged on the way. The second one is good.'],
  ],
  2: [
    ['Did not last', 'Fine for the first half year, and then not any more.'],
    ['Hard to fit', 'It took me the whole afternoon, and I have done this before.'],
  ],
  1: [
    [
      'Wrong part in the box',
      'The label was right, the {part} was for another car. Check before you take yours apart.',
    ],
    ['Had to send it back', 'It never worked. At least I got my money back at the counter.'],
  ],
};

/** Review texts for fluids, accessories and tools. */
export const otherReviewTexts: ReviewTexts = {
  5: [
    ['Just what I needed', 'Does what it says, and does it well.'],
    ['Second time I buy it', 'I gave the first one to my son, and missed it the same week.'],
    ['Great price', 'I have paid twice as much for worse.'],
    ['Ready when I got there', 'Ordered at lunch, picked it up after work.'],
    ['My neighbor wants one too', 'He came over to ask what I was using. Now he knows.'],
    ['Better than I thought', 'I only wanted to try it. It stays.'],
  ],
  4: [
    ['Does the job', 'Nothing fancy, works as it should.'],
    ['Happy so far', 'I have used it every other week since spring.'],
    ['Good', 'A star less because the instructions are printed so small.'],
  ],
  3: [
    ['It is all right', 'Works, but I had expected more for the money.'],
    ['Average', 'Takes more patience than the pictures promise.'],
  ],
  2: [
    ['Did not last', 'Fine at first, and then not any more.'],
    ['Smaller than it looks', 'Read the size before you order. I did not.'],
  ],
  1: [
    ['Arrived damaged', 'The box was open and half of it was missing. The store took it back.'],
    ['Not for me', 'I tried it twice and went back to what I had before.'],
  ],
};

/**
 * Used for the "Pros" tags in reviews.ts and for the choices of the same name in reviewForm.ts.
 * The form numbers its choices by position, so 'Good value' has the id '1' and 'Lasts long' the id
 * '5'. Append new labels, because an insertion shifts the ids after it.
 */
export const praise = ['Good value', 'Easy to work with', 'Well made', 'Just as described', 'Lasts long'];
/**
 * The form offers these for every product, but the summary shows them as tags only above 20
 * reviews. Positions matter here as well.
 */
export const complaints = ['Poor instructions', 'Hard to work with', 'Damaged box', 'Wears quickly'];
/**
 * Only the summary uses these. The form has no field for them, so their order has no effect on
 * ids.
 */
export const uses = ['Daily driving', 'Long trips', 'Weekend projects', 'Winter'];
