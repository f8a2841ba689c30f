import { type ComponentType, useState } from 'react';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CustomModal } from '@/ui/modals/CustomModal';
import { ForcedUpdate } from './ForcedUpdate';
import { RemoteMaintenancePage } from './RemoteMaintenancePage';
import { ServiceMaintenancePage } from './ServiceMaintenancePage';

const pages = {
  'Remote maintenance': RemoteMaintenancePage,
  'Service maintenance': ServiceMaintenancePage,
  'Forced update': ForcedUpdate,
};

/** What stands in place of the app. Escape closes it here. */
export function Pages() {
  return Object.entries(pages).map(([label, Page]) => <Opener key={label} label={label} Page={Page} />);
}

function Opener({ Page, label }: { Page: ComponentType; label: string }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ActionButton color="diminished" containerStyle={{ marginBottom: 8 }} onPress={() => setIsOpen(true)}>
        {label}
      </ActionButton>
      <CustomModal isVisible={isOpen} onBackButtonPress={() => setIsOpen(false)} style={{ margin: 0 }}>
        <Page />
      </CustomModal>
    </>
  );
}
