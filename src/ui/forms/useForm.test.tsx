import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useMemo } from 'react';
import { Keyboard, TextInput } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { CustomModal } from '../modals/CustomModal';
import { Loading } from '../screen/Loading';
import type { FieldFormatter } from '../validation/FieldFormatter';
import { emailValidator, isEqualValidator, isRequired, minimumLengthOf } from '../validation/formValidators';
import { TextField } from './TextField';
import { type Form, useForm } from './useForm';

const nameChecks = [isRequired('Name'), minimumLengthOf(2)];
const emailChecks = [emailValidator];

type Values = { name: string; email: string; note?: string };
type Options = Parameters<typeof useForm<Values>>[1];

// What each render got.
let forms: Form<Values>[] = [];
let validity: boolean[] = [];
let renders: string[] = [];
beforeEach(() => {
  forms = [];
  validity = [];
  renders = [];
});

function TwoFields({ values, options }: { values: Values; options?: Options }) {
  const form = useForm(values, options);
  forms.push(form);
  validity.push(form.form.isValid);
  return (
    <>
      <TextField label="Name" field={form.useField('name', nameChecks)} />
      <TextField label="Email" field={form.useField('email', emailChecks)} />
      <ScaledText>{form.wasChanged ? 'changed' : 'as it was'}</ScaledText>
    </>
  );
}

const form = () => forms.at(-1) as Form<Values>;
const errorsOf = (name: keyof Values) => form().form.fields[name]?.errors;
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

const names = Array.from({ length: 15 }, (_, index) => `field ${index + 1}`);
// A field calls its formatter once per render.
const formatters = names.map(
  (name): FieldFormatter => ({
    internalToVisual: (value) => {
      renders.push(name);
      return value;
    },
    visualToInternal: (text) => text,
  }),
);

test('an e-mail address is handed out without the blank that phone keyboards add', () => {
  render(<TwoFields values={{ name: 'Ann ', email: '' }} />);
  type('Email', 'ann@example.com ');
  const submit = jest.fn();
  act(() => form().onSubmit(submit));
  const values = { name: 'Ann ', email: 'ann@example.com' };
  expect(submit).toHaveBeenCalledWith(values);
  expect(form().value()).toEqual(values);
});

function FifteenFields() {
  renders.push('screen');
  const { form, useField } = useForm(Object.fromEntries(names.map((name) => [name, 'abc'])));
  return (
    <>
      {names.map((name, index) => (
        <TextField
          key={name}
          label={name}
          // biome-ignore lint/correctness/useHookAtTopLevel: always the same fields in the same order
          field={useField(name, nameChecks)}
          formatter={formatters[index]}
        />
      ))}
      <ScaledText>{form.isValid ? 'valid' : 'invalid'}</ScaledText>
    </>
  );
}

function Passwords() {
  const { useField } = useForm({ password: 'abc', again: 'abc' });
  const password = useField('password');
  const checks = useMemo(
    () => [isEqualValidator(password.value, 'Passwords do not match')],
    [password.value],
  );
  return (
    <>
      <TextField label="Password" field={password} />
      <TextField label="Again" field={useField('again', checks)} />
    </>
  );
}

it('renders only the field whose value changes', () => {
  render(<FifteenFields />);
  renders = [];
  type('field 7', 'ab');
  expect(renders).toEqual(['field 7']);

  // The screen shows whether the form is valid, the other fields don't.
  renders = [];
  type('field 7', 'a');
  expect(renders).toEqual(['screen', 'field 7']);
  expect(screen.getByText('invalid')).toBeVisible();
});

it('checks its fields after the first render and whenever a value changes', () => {
  render(<TwoFields values={{ name: '', email: 'robin@example.com' }} />);
  expect(validity).toEqual([true, false]);
  expect(errorsOf('name')).toEqual(['Name is required', 'Needs to be at least 2 characters.']);

  type('Name', 'Robin');
  expect(errorsOf('name')).toEqual([]);
  expect(form().form.isValid).toBe(true);
  expect(screen.getByText('changed')).toBeVisible();
});

it('submits its values only when they are valid', () => {
  render(<TwoFields values={{ name: '', email: 'robin@example.com' }} />);
  const send = jest.fn();
  expect(form().wasSubmitted).toBe(false);
  act(() => form().onSubmit(send));
  expect(send).not.toHaveBeenCalled();
  expect(form().wasSubmitted).toBe(true);

  act(() => form().updateForm({ name: 'Robin', note: 'hello' }));
  act(() => form().onSubmit(send));
  expect(send).toHaveBeenCalledWith({ name: 'Robin', email: 'robin@example.com', note: 'hello' });
});

it("keeps the server's message until the value changes", () => {
  render(<TwoFields values={{ name: 'Robin', email: 'robin@example.com' }} />);
  act(() => form().applyExternalErrors(undefined));
  act(() => form().applyExternalErrors({ email: { message: 'Already taken' } }));
  expect(screen.getByText('Already taken')).toBeVisible();
  expect(form().form.isValid).toBe(false);
  act(() => form().updateForm({ email: 'robin@example.com' }));
  expect(errorsOf('email')).toEqual(['Already taken']);
  type('Email', 'robin@example');
  expect(errorsOf('email')).toEqual(['Not a valid email format']);
});

it('goes back to the initial values of the latest render', () => {
  const { rerender } = render(<TwoFields values={{ name: 'Robin', email: '' }} />);
  fireEvent(screen.getByLabelText('Name'), 'focus');
  type('Name', 'R');
  fireEvent(screen.getByLabelText('Name'), 'blur');
  expect(screen.getByText('changed')).toBeVisible();

  rerender(<TwoFields values={{ name: 'R', email: '' }} />);
  expect(screen.getByText('as it was')).toBeVisible();
  rerender(<TwoFields values={{ name: '', email: '' }} />);
  act(() => form().resetForm());
  expect(form().value()).toEqual({ name: '', email: '' });
  // An empty field shows its errors once visited; now it counts as unvisited again.
  expect(errorsOf('name')).toHaveLength(2);
  expect(screen.queryByText('Name is required')).toBeNull();
});

it('checks a field again when its checks change', () => {
  render(<Passwords />);
  type('Password', 'abcd');
  expect(screen.getByText('Passwords do not match')).toBeVisible();
  type('Again', 'abcd');
  expect(screen.queryByText('Passwords do not match')).toBeNull();
});

function InlineChecks() {
  const form = useForm<Values>({ name: '', email: '' });
  forms.push(form);
  return (
    <>
      <TextField label="Name" field={form.useField('name', [isRequired('Name')])} />
      <TextField label="Email" field={form.useField('email')} />
      <ScaledText>{JSON.stringify(form.value())}</ScaledText>
    </>
  );
}

it("takes an inline validator list, whose renders don't erase the server's message", () => {
  render(<InlineChecks />);
  expect(errorsOf('name')).toEqual(['Name is required']);
  type('Name', 'Robin');
  act(() => form().applyExternalErrors({ name: { message: 'Already taken' } }));
  expect(screen.getByText('Already taken')).toBeVisible();
  type('Name', 'Robyn');
  expect(errorsOf('name')).toEqual([]);
});

describe('the keyboard', () => {
  const values = { name: 'Robin', email: 'robin@example.com' };
  let holder: string | undefined;
  beforeEach(() => {
    jest.useFakeTimers();
    holder = undefined;
    // As on a phone: the input that gains the focus reports it after the one that loses it.
    jest.spyOn(TextInput.prototype, 'focus').mockImplementation(function (this: TextInput) {
      const label = this.props.accessibilityLabel ?? '';
      if (holder) fireEvent(screen.getByLabelText(holder), 'blur');
      holder = label;
      fireEvent(screen.getByLabelText(label), 'focus');
    });
    jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => {
      if (holder) fireEvent(screen.getByLabelText(holder), 'blur');
      holder = undefined;
    });
  });
  const settle = () => act(() => jest.advanceTimersByTime(100));
  const pressReturn = () => {
    fireEvent(screen.getByLabelText(holder ?? ''), 'submitEditing');
    settle();
  };

  it('comes up when the screen has opened, moves on with the return key and leaves after the last field', () => {
    render(<TwoFields values={values} options={{ order: ['name', 'email'], focusFirst: true }} />);
    settle();
    expect(holder).toBe('Name');
    expect(screen.getByLabelText('Name').props.returnKeyType).toBe('next');
    expect(screen.getByLabelText('Email').props.returnKeyType).toBeUndefined();
    pressReturn();
    expect(holder).toBe('Email');
    pressReturn();
    expect(holder).toBeUndefined();
  });

  const fields = <TwoFields values={values} options={{ order: ['name', 'email'], focusFirst: true }} />;
  it.each([
    ['inside Loading', (isThere: boolean) => <Loading isLoading={!isThere}>{fields}</Loading>],
    ['in a modal', (isThere: boolean) => <CustomModal isVisible={isThere}>{fields}</CustomModal>],
  ])('serves a form that appears late %s, once the animation has ended', (_, element) => {
    render(element(false));
    settle();
    screen.rerender(element(true));
    act(() => jest.advanceTimersByTime(10));
    expect(holder).toBeUndefined();
    settle();
    settle();
    expect(holder).toBe('Name');
    pressReturn();
    expect(holder).toBe('Email');
  });

  it('goes where the screen sends it, as often as it does', () => {
    render(<TwoFields values={values} options={{ order: ['name'] }} />);
    settle();
    expect(holder).toBeUndefined();
    for (let round = 0; round < 2; round += 1) {
      act(() => form().focusField('email'));
      settle();
      expect(holder).toBe('Email');
      // Focus is requested again while the field already has it.
      act(() => form().focusField('email'));
      pressReturn();
      expect(holder).toBeUndefined();
    }
  });
});
