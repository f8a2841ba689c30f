import type { AddReviewRequest, ReviewField } from '@client/contract/catalog/review';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { of, Subject } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { Routes } from '@/core/navigation/Routes';
import { readFileSize, toFormPart } from '@/platform/device/mediaFiles';
import { pickMedia } from '@/platform/device/pickMedia';
import { postForm } from '@/platform/device/postForm';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { agreementLabel } from '../common/SubmitTerms';
import { mediaField, tagsField, textField } from './templateFixture';
import { WriteProductReview } from './WriteProductReview';

jest.mock('@/platform/device/mediaFiles');
jest.mock('@/platform/device/pickMedia');
jest.mock('@/platform/device/postForm');

const route = Routes.WriteProductReview({ productId: '1', productName: 'Acme Brake Pad' });
const stars = textField('rating', { inputType: 'Stars', answerType: 'numeric', required: true });
const images = mediaField('media_image', 'Image');

const submit = () => screen.getByRole('button', { name: 'Submit' });
const press = (element: Parameters<typeof fireEvent.press>[0]) => act(async () => fireEvent.press(element));
const type = (element: Parameters<typeof fireEvent.press>[0], text: string) =>
  act(async () => fireEvent.changeText(element, text));
const agree = () => press(screen.getByRole('checkbox', { name: agreementLabel }));

async function open(fields: ReviewField[], response: object = { data: '' }) {
  const requests = serveApi({
    'GET /products/1/reviews/template': { data: { fields, context: { page: 1 } } },
    'POST /products/1/reviews': response,
  });
  const view = render(<WriteProductReview />, { route, openedFrom: ['Home'] });
  await screen.findByRole('checkbox', { name: agreementLabel });
  return { ...view, sent: () => requests[1]?.data as AddReviewRequest };
}

beforeEach(() => {
  jest.mocked(toFormPart).mockResolvedValue(new Blob());
  jest.mocked(pickMedia).mockResolvedValue({ uri: 'file:///a.jpg', name: 'a.jpg' });
  jest.mocked(readFileSize).mockResolvedValue(1);
});

test('"Submit" waits for the required fields and the terms; tags are chosen and added', async () => {
  const { sent } = await open([stars, tagsField('pros')]);
  await press(screen.getByLabelText('Set 5 stars rating'));
  expect(submit()).toBeDisabled();
  await agree();
  expect(submit()).toBeEnabled();
  await press(screen.getByLabelText('Set 0 stars and up rating'));
  expect(submit()).toBeDisabled();
  await press(screen.getByLabelText('Set 3 stars and up rating'));

  for (const tag of ['Cheap', 'Solid', 'Cheap', 'Add your own']) await press(screen.getByText(tag));
  expect(screen.getByRole('button', { name: 'Add' })).toBeDisabled();
  await type(screen.getByPlaceholderText('Enter Tag'), 'Quiet');
  await press(screen.getByText('Add'));
  expect(screen.getByRole('checkbox', { name: 'Quiet' })).toBeSelected();

  await press(submit());
  await screen.findByText('Review Added');
  expect(screen.getByRole('button', { name: 'Submit', hidden: true })).toBeDisabled();
  expect(sent()).toMatchObject({
    context: { page: 1 },
    fields: [{ value: 3 }, { values: [{ id: '2', value: 'Solid' }, { value: 'Quiet' }] }],
  });
});

test.each([
  ['pros', 'Validation error'],
  ['rating', 'There was an error with your review submission'],
  ['unvisited', 'There was an error with your review submission'],
])('a refusal of "%s" shows "%s"', async (key, message) => {
  const data = {
    name: ErrorNames.REVIEW_VALIDATION_ERROR,
    message: 'No',
    data: { fields: [{ key, error: {} }] },
  };
  await open([stars, tagsField('pros'), textField('unvisited')], { status: 400, data });
  await press(screen.getByLabelText('Set 5 stars rating'));
  await agree();
  await press(submit());
  await screen.findByText(message);
  expect(submit()).toBeEnabled();
});

test('three images are the limit, and removing one frees a slot and leaves the others as they are', async () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  let uploads = 0;
  jest.mocked(postForm).mockImplementation(() => of({ status: 200, body: `{"public_id":"p${uploads++}"}` }));
  const { sent } = await open([images]);
  expect(screen.getByText('Max 3 Images')).toBeOnTheScreen();
  for (let time = 0; time < 3; time++) await press(await screen.findByText('Upload Image'));
  expect(screen.queryByText('Upload Image')).toBeNull();
  expect(announce.mock.calls.flat()).toEqual(Array(3).fill('Image uploaded'));

  await type(screen.getAllByPlaceholderText('Enter a caption')[1] as never, 'Kept');
  await press(screen.getAllByLabelText('Remove Image')[0] as never);
  await press(screen.getByText('Upload Image'));
  await agree();
  await press(submit());
  await screen.findByText('Review Added');
  expect(sent().fields).toMatchObject([
    { key: 'media_image_1', id: 'media_image_1', fileData: { publicId: 'p1' }, fields: [{ value: 'Kept' }] },
    { key: 'media_image_2', fileData: { publicId: 'p2' }, fields: [] },
    { key: 'media_image_3', fileData: { publicId: 'p3' }, fields: [] },
  ]);
});

test('an upload holds "Submit" back; its failure empties only its slot, and leaving ends it', async () => {
  const response$ = new Subject<{ status: number; body: string }>();
  jest.mocked(postForm).mockReturnValue(response$);
  const { unmount } = await open([textField('title'), images]);
  await type(screen.getByLabelText('title'), 'Good');
  await agree();
  await press(screen.getByText('Upload Image'));
  expect(screen.getByText('Uploading...')).toBeOnTheScreen();
  expect(submit()).toBeDisabled();

  await act(async () => response$.next({ status: 400, body: '{}' }));
  await screen.findByText(/Unable to upload attachment/);
  expectLogged('error', 'Error while trying to add review attachment', { error: new Error('Custom error') });
  await waitFor(() => expect(submit()).toBeEnabled());
  expect(screen.getByLabelText('title')).toHaveDisplayValue('Good');

  await press(screen.getByText('Upload Image'));
  expect(response$.observed).toBe(true);
  unmount();
  expect(response$.observed).toBe(false);
});

test('a submitted review is sent to its end, even if the shopper leaves', async () => {
  const { navigation } = await open([textField('title')]);
  const response$ = new Subject<void>();
  jest.spyOn(APIClient.product.reviews, 'addReview').mockReturnValue(response$);
  await agree();
  await press(submit());
  act(() => navigation.goBack());
  expect(response$.observed).toBe(true);
  act(() => response$.error(new Error('offline')));
  expectLogged('warn', 'A change failed after its screen had closed');
  expect(screen.queryByText(/Oops/)).toBeNull();
});

test('without a template there is only the product and a disabled "Submit"', async () => {
  serveApi({ 'GET /products/1/reviews/template': { status: 500 } });
  render(<WriteProductReview />, { route });
  await screen.findByText('Acme Brake Pad');
  expect(submit()).toBeDisabled();
  expect(screen.queryByText(/Oops/)).toBeNull();
});

test('the back key leaves while the template is still to come', async () => {
  serveApi({ 'GET /products/1/reviews/template': () => new Promise<never>(() => {}) });
  const { navigation } = render(<WriteProductReview />, { route, openedFrom: ['Home'] });
  await screen.findByText('Loading...');
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});
