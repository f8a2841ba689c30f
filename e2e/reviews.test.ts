import assert from 'node:assert/strict';
import { statSync } from 'node:fs';
import type { AddReviewField, AddReviewFileData, AddReviewRequest } from '@client/contract/catalog/review';
import type { Locator, Page } from 'playwright-core';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import type { Shopper } from './shopper';

const productId = productNumbered('PTC1').id;
const reviewsPath = `/products/${productId}/reviews` as const;
const questionsPath = `/products/${productId}/questions` as const;
const agreement = 'I agree with the terms and privacy policy';
const picture = 'assets/icon.png';

const summarize = (field: AddReviewField): unknown => [
  field.key,
  field.fieldType === 'composite' ? field.fields.map(summarize) : (field.value ?? field.values),
];

async function attach(
  shopper: Shopper,
  page: Page,
  button: string,
  file: Parameters<Page['setInputFiles']>[1],
) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), shopper.tap(button)]);
  await chooser.setFiles(file);
}

const scrollsTo = async (page: Page, message: Locator) =>
  page.waitForFunction(
    (element) => {
      const { top, bottom } = element.getBoundingClientRect();
      return top > 0 && bottom < innerHeight;
    },
    await message.elementHandle(),
  );

/** Records a few frames in the browser, in a format that it can also play. */
async function recordClip(page: Page) {
  const bytes = await page.evaluate(async () => {
    const canvas = document.createElement('canvas');
    const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: 'video/webm' });
    const chunks: Blob[] = [];
    recorder.ondataavailable = ({ data }) => data.size > 0 && chunks.push(data);
    recorder.start(50);
    while (chunks.length < 3) {
      canvas.getContext('2d')?.fillRect(0, 0, canvas.width, canvas.height);
      await new Promise(requestAnimationFrame);
    }
    recorder.stop();
    await new Promise((resolve) => recorder.addEventListener('stop', resolve));
    return [...new Uint8Array(await new Blob(chunks).arrayBuffer())];
  });
  return { name: 'clip.webm', mimeType: 'video/webm', buffer: Buffer.from(bytes) };
}

journey(
  '1,088 reviews are read, sorted and paged, and their pictures open',
  async ({ shopper, sandbox, analytics, page }) => {
    const lastQuery = async () =>
      new URL((await sandbox.journal(reviewsPath)).at(-1)?.url ?? '').searchParams;
    await shopper.open('ProductDetails', { productId });
    await shopper.see('Reviewed by 1088 customers');
    await shopper.see('Most liked negative review');
    await shopper.tap('Read All 1088 Reviews');
    await analytics.sent('GA Event', { event_label: 'read all reviews' });
    await shopper.see('All 1088 Reviews');

    const cards = shopper.inFront(page.getByText(/Submitted .* ago$/));
    await cards.nth(9).waitFor();
    const list = page.getByTestId('Review List');
    await list.evaluate((element) => element.scrollBy(0, element.scrollHeight));
    // A finger scrolls more than once, and the list may not know yet that it shows its last row.
    while (!(await cards.nth(19).isVisible())) await list.dispatchEvent('scroll');
    assert.equal((await lastQuery()).get('offset'), '10');

    await shopper.choose('Review Sort', 'Lowest Rated');
    await shopper.see(shopper.inFront(page.getByRole('img', { name: '1 star', exact: true })).nth(10));
    assert.deepEqual(Object.fromEntries(await lastQuery()), {
      sortBy: 'LowestRating',
      offset: '0',
      pageSize: '10',
    });

    await shopper.tap(shopper.inFront(page.getByRole('button', { name: 'Show More' })).first());
    await shopper.reach('ReviewGallery');
    await shopper.see(shopper.inFront(page.getByRole('group', { name: /Image 4\b/ })));
  },
);

journey('a review with a picture and a video survives every failure', async ({ shopper, sandbox, page }) => {
  await shopper.open('ProductDetails', { productId });
  await shopper.tap('Write a Review');
  await shopper.tap('Set 4 stars and up rating');
  await shopper.type('Review Headline', 'Not junk');
  await shopper.type('Your Review', 'It shines.');
  await shopper.tap('Yes');
  await shopper.tap('Add your own');
  await shopper.type('Enter Tag', 'Dusty');
  await shopper.tap('Add');
  await shopper.type('Nickname', 'Dana');
  await shopper.tap(agreement);

  await sandbox.cut('POST /v1/upload');
  await attach(shopper, page, 'Upload Image', picture);
  await shopper.see(/Unable to upload attachment/);
  await attach(shopper, page, 'Upload Image', picture);
  await shopper.type('Image Caption', 'Applied');
  const clip = await recordClip(page);
  await attach(shopper, page, 'Upload Video', clip);
  await shopper.see(shopper.control('Remove Video'));

  await shopper.tap('Submit');
  await scrollsTo(page, shopper.text(/flagged by our profanity\/restricted word filter: junk$/));
  // Each failure scrolls its message into view, even a repeated one.
  for (const headline of ['Fine spray', 'Good spray']) {
    await shopper.type('Review Headline', headline);
    await shopper.field('Review Headline').scrollIntoViewIfNeeded();
    await sandbox.cut(`POST ${reviewsPath}`);
    await shopper.tap('Submit');
    await scrollsTo(page, shopper.text('There was an error with your review submission'));
  }
  await shopper.tap('Submit');
  await shopper.see('Review Added');
  await shopper.tap('Continue');
  await shopper.reach('ProductDetails');

  const posted = (await sandbox.journal(reviewsPath)).findLast(({ method }) => method === 'POST');
  assert(posted);
  const { context, fields } = posted.body as AddReviewRequest;
  assert.deepEqual(context, { page: productId });
  assert.deepEqual(fields.map(summarize), [
    ['rating', 4],
    ['headline', 'Good spray'],
    ['comments', 'It shines.'],
    ['bottomline', [{ id: '1', value: 'Yes' }]],
    ['cons', [{ value: 'Dusty' }]],
    ['name', 'Dana'],
    ['media_image_0', [['caption', 'Applied']]],
    ['media_videourl_0', []],
  ]);
  const bytes = statSync(picture).size;
  assert.equal((fields[6]?.fileData as AddReviewFileData | undefined)?.size, bytes);
  assert.deepEqual(
    (await sandbox.journal('/v1/upload')).slice(-2).map(({ body }) => body),
    [
      { upload_preset: 'review-image', file: 'icon.png', type: 'photo/png', bytes },
      { upload_preset: 'review-video', file: 'clip.webm', type: 'video/webm', bytes: clip.buffer.length },
    ],
  );
});

journey(
  'questions are searched, asked and answered',
  { flags: { 'enable-ask-a-question-and-answer-buttons': true } },
  async ({ shopper, sandbox }) => {
    await shopper.isSignedIn('club');
    await shopper.open('ProductDetails', { productId });
    await shopper.type('Search for ...', 'today');
    await shopper.field('Search for ...').press('Enter');
    await shopper.reach('QnA');
    await shopper.see('Do I get it today if I order now?');
    await shopper.seeNo('How long does it last?');
    await shopper.tap('Clear Search');
    await shopper.see('How long does it last?');

    await shopper.tap('Ask a Question');
    await shopper.tap('The Product');
    await shopper.tap('Materials');
    await shopper.type('Question:', 'Is it junk?');
    await shopper.type('Your Location:', ' Denver, CO ');
    await shopper.tap(agreement);
    await shopper.tap('Submit Question');
    await shopper.see(/^One or more words were flagged/);
    await shopper.type('Question:', 'Is it ceramic?');
    await shopper.tap('Submit Question');
    await shopper.see('Question Submitted');
    await shopper.tap('Continue');
    await shopper.reach('QnA');

    await shopper.tap('Add your answer');
    await shopper.type('Answer:', 'I had mine in an hour.');
    await shopper.type('Your Location:', 'Boise, ID');
    await shopper.tap(agreement);
    await sandbox.cut(`POST ${questionsPath}/*`);
    await shopper.tap('Submit Answer');
    await shopper.see(/There was an error adding your answer/);
    await shopper.tap('Submit Answer');
    await shopper.see('Answer Submitted');
    await shopper.tap('Continue');
    await shopper.reach('QnA');

    const accepted = (await sandbox.journal(`${questionsPath}*`)).filter(({ status }) => status === 204);
    const author = { email: 'club@example.com', firstName: 'Theo' };
    assert.deepEqual(
      accepted.map(({ body }) => body),
      [
        {
          type: 'product',
          category: 'Materials',
          question: 'Is it ceramic?',
          location: 'Denver, CO',
          ...author,
        },
        { answer: 'I had mine in an hour.', location: 'Boise, ID', ...author },
      ],
    );
  },
);

journey(
  'questions that leave room on the screen are followed by the next page',
  { screen: 'tablet' },
  async ({ shopper, page }) => {
    await page.context().route(/\/questions\?/, (route) => {
      const offset = Number(new URL(route.request().url()).searchParams.get('offset'));
      const ids = Array.from({ length: 14 }, (_, index) => String(index + 1)).slice(offset, offset + 10);
      const questions = ids.map((id) => ({ id, text: `Question ${id}`, author: 'Dana', answers: [] }));
      return route.fulfill({ json: { questions, paging: { totalResults: 14 } } });
    });
    await shopper.open('QnA', { productId });
    await shopper.see('Question 14');
  },
);
