import { expectLogged } from '@test/log';
import { render, screen } from '@testing-library/react-native';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { AppErrorBoundary } from './AppErrorBoundary';
import { DiagnosticService } from './DiagnosticService';

const App = ({ failure }: { failure?: unknown }) => {
  if (failure) throw failure;
  return null;
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockReturnValue();
  recordedCalls.length = 0;
});

it.each([
  [new TypeError('no such field'), 'TypeError: no such field'],
  ['a thrown text', 'Error: a thrown text'],
])('shows developers what failed, for good: %s', (failure, text) => {
  const { rerender } = render(<App failure={failure} />, { wrapper: AppErrorBoundary });
  expect(screen.getByText(text)).toBeVisible();
  rerender(<App />);
  expect(screen.getByText(text)).toBeVisible();
});

it('reports the component that failed', () => {
  render(<App failure={new TypeError('no such field')} />, { wrapper: AppErrorBoundary });
  expect(recordedCalls).toEqual([
    {
      sdk: 'New Relic',
      call: 'recordError',
      values: [
        'TypeError',
        'no such field',
        expect.stringMatching(/\S/),
        { componentStack: expect.stringContaining('App'), stack: expect.stringContaining('no such field') },
      ],
    },
  ]);
  expectLogged('error', expect.any(String), { error: { name: 'TypeError' } });
});

it.each([
  ['\n    in HomeScreen', 'HomeScreen'],
  ['Error: no\n    at draw (app.js:1:2)\n    at App (app.js:3:4)', 'draw (app.js:1:2)'],
  ['Error: no', undefined],
  ['  \n ', undefined],
  [undefined, undefined],
])('finds the place in the stack %j', (stack, place) => {
  expect(DiagnosticService.exceptionLocation(stack)).toBe(place);
});
