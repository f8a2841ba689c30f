import { type ComponentType, useState } from 'react';
import { palette } from '../base/palette';
import { ActionButton } from '../controls/ActionButton';
import { CustomModal } from '../modals/CustomModal';

/** A button that shows a whole screen. Escape closes it. */
export function FullPage({ title, Page }: { title: string; Page: ComponentType }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ActionButton color="diminished" containerStyle={{ marginBottom: 8 }} onPress={() => setIsOpen(true)}>
        {title}
      </ActionButton>
      <CustomModal
        isVisible={isOpen}
        accessibilityLabel={title}
        onBackButtonPress={() => setIsOpen(false)}
        style={{ margin: 0, backgroundColor: palette.pure }}
      >
        <Page />
      </CustomModal>
    </>
  );
}
