import { useState } from 'react';
import { actions as appLifecycle } from '@/core/store/appLifecycle';
import { actions as identity } from '@/core/store/identity';
import type { AppAction } from '@/core/store/RootState';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { ActionButton } from '@/ui/controls/ActionButton';
import { AccountLocked } from './AccountLocked';
import { ExpiredPassword } from './ExpiredPassword';
import { RedirectModal } from './RedirectModal';
import { ReleaseNotesModal } from './ReleaseNotesModal';

const notices: Record<string, AppAction> = {
  'Link to the website': appLifecycle.updateRedirectUrl('/o/help'),
  'Link to elsewhere': appLifecycle.updateRedirectUrl('https://parts.example/'),
  'Account locked': identity.setLockedOutUserEmail('ann@example.com'),
  'Expired password': identity.setIsUserPasswordExpired(true),
};

const notes = {
  headline: '',
  description: 'Here is what this version brings.',
  list: [
    {
      iconUrl: '/sandbox-images/parts/battery.svg',
      text: 'Find the battery that suits your vehicle in three steps.',
    },
    { iconUrl: '/sandbox-images/parts/gas-pump.svg', text: 'Gas rewards at a glance.' },
    { text: 'Many small things work better.' },
    { text: 'Your cart, your garage and what you have saved for later now load faster than before.' },
  ],
};

export function Notices() {
  const [hasNews, setHasNews] = useState(false);
  const show = (action: AppAction) => {
    StateStoreHolder.store?.dispatch(appLifecycle.hideSplash());
    StateStoreHolder.store?.dispatch(action);
  };
  return (
    <>
      {Object.entries(notices).map(([label, action]) => (
        <ActionButton
          key={label}
          color="diminished"
          containerStyle={{ marginBottom: 8 }}
          onPress={() => show(action)}
        >
          {label}
        </ActionButton>
      ))}
      <RedirectModal />
      <AccountLocked />
      <ExpiredPassword />
      <ActionButton color="diminished" onPress={() => setHasNews(true)}>
        Release notes
      </ActionButton>
      <ReleaseNotesModal notes={notes} isVisible={hasNews} onDismiss={() => setHasNews(false)} />
    </>
  );
}
