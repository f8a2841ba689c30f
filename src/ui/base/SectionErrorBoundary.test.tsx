import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { ScaledText } from './ScaledText';
import { SectionErrorBoundary } from './SectionErrorBoundary';

const Title = ({ text }: { text: unknown }) => <ScaledText>{(text as string).trim()}</ScaledText>;

const page = (text: unknown) => (
  <>
    <SectionErrorBoundary name="Title" resetKey={text}>
      <Title text={text} />
    </SectionErrorBoundary>
    <ScaledText>The rest</ScaledText>
  </>
);

test('logs and leaves out a section that throws, until its data change', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(page(7));
  expect(screen.getByText('The rest')).toBeVisible();
  expectLogged('error', 'Error rendering a section', {
    error: { name: 'TypeError' },
    info: { section: 'Title' },
  });

  screen.rerender(page('Mended'));
  expect(screen.getByText('Mended')).toBeVisible();
});
