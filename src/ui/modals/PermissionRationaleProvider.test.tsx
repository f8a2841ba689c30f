import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type PermissionKind, PermissionService } from '@/core/device/PermissionService';
import { ScaledText } from '../base/ScaledText';
import { EyeIcon } from '../icons/commonIcons';
import { PermissionRationaleProvider } from './PermissionRationaleProvider';

const ask = (kind: PermissionKind, title: string) =>
  PermissionService.showPermissionRationale(
    kind,
    {
      SvgImage: EyeIcon,
      description: { title, text: 'So that it works.' },
      requestButton: { SvgImage: EyeIcon, androidText: 'Turn on' },
    },
    false,
  );

it('explains one permission at a time; an answer counts for all who wait for it', async () => {
  render(
    <PermissionRationaleProvider>
      <ScaledText>The app</ScaledText>
    </PermissionRationaleProvider>,
  );
  const answers: Promise<boolean>[] = [];
  act(() => {
    answers.push(ask('location', 'Find a store'), ask('camera', 'Scan a code'), ask('location', 'Again'));
  });
  expect(screen.getByRole('header')).toHaveTextContent('Find a store');
  // Screen readers find nothing behind the explanation.
  expect(screen.queryByText('The app')).toBeNull();

  fireEvent.press(screen.getByLabelText('Enable Location'));
  expect(screen.getByRole('header')).toHaveTextContent('Scan a code');
  await expect(Promise.all([answers[0], answers[2]])).resolves.toEqual([true, true]);

  fireEvent.press(screen.getByLabelText('Enable Location'));
  expect(screen.queryByRole('header')).toBeNull();
  expect(screen.getByText('The app')).toBeVisible();
});
