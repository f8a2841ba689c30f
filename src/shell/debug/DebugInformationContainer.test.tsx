import { UserType } from '@client/contract/customer/userEnums';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Subject } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { copyText } from '@/platform/system/copyText';
import { DebugInformationContainer } from './DebugInformationContainer';
import { getDebugInformation } from './getDebugInformation';

jest.mock('@/platform/system/copyText', () => ({ copyText: jest.fn(async () => {}) }));

const config = { version: '33.0.0', build: 'sandbox', publicURLs: { base: 'https://shop.example' } };

it('shows what the backend says of itself, and copies it', async () => {
  const response = new Subject<typeof config>();
  jest.spyOn(APIClient.config, 'getApiConfig').mockReturnValue(response as never);
  render(<DebugInformationContainer />);
  const copy = screen.getByRole('button', { name: 'Copy Backend Configuration' });
  expect(copy).toBeDisabled();
  act(() => response.next(config));
  fireEvent.press(screen.getByText('▸ publicURLs'));
  expect(screen.getByText('base: "https://shop.example"')).toBeTruthy();
  await act(async () => fireEvent.press(copy));
  expect(copyText).toHaveBeenCalledWith(JSON.stringify(config));
  expect(screen.getByText('Successfully copied to clipboard')).toBeTruthy();
});

it('leaves out unset values, and rejects those that are not strings', () => {
  const valuesOf = (title: string, profile: object) =>
    getDebugInformation(profile as never, false).find((section) => section.title === title)?.data;
  const guest = { userId: '7', type: UserType.GUEST };
  expect(valuesOf('User ID', guest)).toEqual(['7']);
  expect(valuesOf('VL Loyalty Number', guest)).toEqual([]);
  expect(() => valuesOf('User ID', { userId: 7 })).toThrow(
    'Section with name User ID has a non-string value.',
  );
});
