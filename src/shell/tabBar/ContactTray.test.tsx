import { render } from '@test/render';
import { signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { getPhoneURI } from '@/core/texts/phoneUtils';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { ContactTray } from './ContactTray';

const hideTray = jest.fn();
/** Renders the tray and waits for its flags. */
async function open(defaultStorePhone?: string) {
  const rendered = render(
    <ContactTray isVisible hideTray={hideTray} defaultStorePhone={defaultStorePhone} />,
  );
  await act(async () => {});
  return rendered;
}
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const getRow = (name: string) => screen.queryByRole('button', { name });

it('offers what the retailer has switched on and what there is an address for', async () => {
  await open();
  expect(getRow('Text Customer Support')).toBeVisible();
  expect(getRow('Call Customer Support')).toBeVisible();
  expect(getRow('Call Your Selected Store')).toBeNull();
  expect(getRow('Help Us Improve the App')).toBeNull();
  expect(getRow('Live Chat')).toBeNull();
  await act(async () => setFlag(LaunchDarklyFlags.EnableContactMenuCallCustomerSupport, false));
  expect(getRow('Call Customer Support')).toBeNull();
});

it('calls the store after it has closed the tray', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await open('(919) 555-0142');
  press('Call Your Selected Store');
  expect(hideTray).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(openURL).toHaveBeenCalledWith(getPhoneURI('(919) 555-0142')));
});

it('opens a survey that knows the user and the app', async () => {
  await signIn({ loyaltyNumber: '77' });
  setFlag(LaunchDarklyFlags.ConfigureBugReportCustomerSurveyUrl, 'https://survey.example/bugs');
  const { navigation } = await open();
  press('Report a Bug');
  const { name, params } = navigation.getCurrentRoute() as { name: string; params: { url: string } };
  expect(name).toBe('CustomerSurvey');
  expect(params.url).toMatch(
    /^https:\/\/survey.example\/bugs\?userType=registered&userId=ann&loyaltyId=77&email=ann%40example.com&appVersion=/,
  );
});

it('starts a chat while support is there', async () => {
  const allDay = { open: '00:00', close: '24:00' };
  setFlag(LaunchDarklyFlags.EnableContactMenuLiveChat, true);
  setFlag(LaunchDarklyFlags.ConfigureLiveChatOperationHours, {
    timezone: 'America/New_York',
    operationHours: [0, 1, 2, 3, 4, 5, 6].map((weekDayIndex) => ({ weekDayIndex, ...allDay })),
  });
  await signIn({ firstName: 'Ann' });
  await open();
  press('Live Chat');
  expect(recordedCalls.at(-1)).toMatchObject({
    call: 'startChat',
    values: ['Ann', null, 'ann@example.com'],
  });
});
