import { ReviewValidationError } from '@client/contract/errors/typedErrors';
import { getSupportedFields } from './reviewFields';
import { mediaFieldInitialValue, transformFormValues, validate } from './reviewValues';
import { mediaField, tagsField, textField } from './templateFixture';
import { transformError } from './transformError';

const required = { required: true };
const radio = { inputType: 'RadioVertical', answerType: 'single' } as const;
const numeric = textField('a', { answerType: 'numeric' });
const email = textField('a', { answerType: 'email' });
const image = mediaField('a', 'Image');
const fileData = { url: 'u', publicId: 'p', size: 1, width: 2, height: 3 };

test('only fields that can be shown and answered enter the form', () => {
  const fields = [
    textField('hidden', { hidden: true }),
    tagsField('dropdown', { inputType: 'Dropdown' }),
    tagsField('radio', radio),
    tagsField('emptyRadio', { ...radio, ...required, choices: [] }),
    tagsField('emptyTags', { choices: undefined }),
    mediaField('link', 'Video'),
    mediaField('media_image', 'Image'),
  ];
  expect(getSupportedFields({ fields })).toMatchObject([
    { key: 'hidden' },
    { key: 'radio' },
    { key: 'emptyTags' },
    { key: 'media_image_0', id: 'media_image_0' },
  ]);
});

test.each([
  ['a missing text', textField('a', required), '', 'Required!'],
  ['no stars', { ...numeric, ...required }, 0, 'Required!'],
  ['an emptied tag list', tagsField('a', required), [], undefined],
  ['no optional address', email, '', undefined],
  ['a wrong address', email, 'ann@', 'Invalid email address'],
  ['a required slot without a value', { ...image, ...required }, undefined, undefined],
  ['a running upload', image, { ...mediaFieldInitialValue, uploadInProgress: true }, 'Upload in progress'],
])('validating %s', (_, field, a, message) => {
  expect(validate({ a, agreed: false }, [field])).toEqual({ a: message, agreed: 'Field must be checked' });
});

test.each([
  ['a number', numeric, '12', { value: 12 }],
  ['no number', numeric, 'twelve', undefined],
  ['a blank for a number', numeric, ' ', undefined],
  ['no stars', numeric, 0, undefined],
  ['a radio choice', tagsField('a', radio), '2', { values: [{ id: '2', value: 'Solid' }] }],
  ['an emptied tag list', tagsField('a'), [], { values: [] }],
  ['tags', tagsField('a'), ['Quiet', '2', '1'], { values: [{ id: '1' }, { id: '2' }, { value: 'Quiet' }] }],
  ['an empty slot', image, mediaFieldInitialValue, undefined],
  ['a file without a caption', image, { ...mediaFieldInitialValue, fileData }, { fileData, fields: [] }],
  ['a text whose key begins with "media"', textField('media_link'), 'x', undefined],
])('sending %s', (_, field, value, sent) => {
  expect(transformFormValues({ [field.key]: value, agreed: true }, [field])).toMatchObject(
    sent ? [sent] : [],
  );
});

test('fields are sent in the order of the form, even with keys of digits', () => {
  const sent = transformFormValues({ b: 'x', 1: 'y' }, [textField('b'), textField('1')]);
  expect(sent.map(({ key }) => key)).toEqual(['b', '1']);
});

const refusal = (...fields: object[]) => new ReviewValidationError({ data: { fields } });

test.each([
  [new Error('Offline'), 'There was an error with your review submission'],
  [refusal({ error: {} }), 'There was an error during validation'],
  [refusal({ key: 'stars', error: {} }), 'There was an error with your review submission'],
  [
    refusal(
      { key: 'a', error: {} },
      { key: 'b' },
      { key: 'a', error: { detail: { profanity: ['x', 'y'] } } },
    ),
    {
      a: 'One or more words were flagged by our profanity/restricted word filter: x, y',
      b: 'Validation error',
    },
  ],
])('the messages of failure %#', (error, messages) => {
  expect(transformError(error, (key) => key !== 'stars')).toEqual(messages);
});
