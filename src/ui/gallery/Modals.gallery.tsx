import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { PermissionService } from '@/core/device/PermissionService';
import { ToastService } from '@/core/toasts/ToastService';
import { showAlert } from '@/platform/system/alert';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { ActionButton } from '../controls/ActionButton';
import { SimpleInput } from '../forms/SimpleInput';
import { EyeIcon } from '../icons/commonIcons';
import { StarIcon } from '../icons/shopIcons';
import { BottomRegularTray } from '../modals/BottomRegularTray';
import { CustomAlertDialog } from '../modals/CustomAlertDialog';
import { Dialog } from '../modals/Dialog';
import { FullScreenModal } from '../modals/FullScreenModal';
import { InformativeModal } from '../modals/InformativeModal';
import { TrayMenuItem } from '../modals/TrayMenuItem';
import { CustomHeader } from '../screen/CustomHeader';
import { LoadingScreen } from '../screen/LoadingScreen';
import { Shelf } from './Shelf';

type ModalState = { isVisible: boolean; hide: () => void };

/** A button that opens what `children` renders. */
function Opener({ label, children }: { label: string; children: (state: ModalState) => ReactNode }) {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <>
      <ActionButton color="diminished" onPress={() => setIsVisible(true)}>
        {label}
      </ActionButton>
      {children({ isVisible, hide: () => setIsVisible(false) })}
    </>
  );
}

const long =
  'We could not find this address. Please check the street, the city and the ZIP code, or choose one of the addresses below. ';

export function Modals() {
  return (
    <>
      <Shelf title="Dialog">
        <Opener label="Any content">
          {({ isVisible, hide }) => (
            <Dialog
              isVisible={isVisible}
              accessibilityLabel="Dialog"
              onClose={hide}
              cardStyle={{ padding: 16 }}
            >
              <ScaledText>A press beside the card closes it.</ScaledText>
            </Dialog>
          )}
        </Opener>
      </Shelf>
      <Shelf title="InformativeModal">
        <Opener label="Two buttons">
          {({ isVisible, hide }) => (
            <InformativeModal
              isVisible={isVisible}
              title="Remove this vehicle?"
              message="Your garage keeps the other vehicles."
              centerText
              primaryButton={{ text: 'Remove', color: 'danger', onPress: hide }}
              secondaryButton={{ onPress: hide, color: 'diminished' }}
              onClose={hide}
            />
          )}
        </Opener>
        <Opener label="Buttons on one row, long text">
          {({ isVisible, hide }) => (
            <InformativeModal
              isVisible={isVisible}
              title="Verify your address"
              message={long.repeat(8)}
              primaryButton={{ onPress: hide }}
              secondaryButton={{ onPress: hide }}
              shouldShowButtonsOnSameRow
              onClose={hide}
            />
          )}
        </Opener>
        <Opener label="Without cross, one more inside">
          {({ isVisible, hide }) => (
            <InformativeModal
              isVisible={isVisible}
              hideCloseIcon
              title="No Network"
              message={
                <View>
                  <ScaledText>An element as the message</ScaledText>
                  <Opener label="One more">
                    {(inner) => (
                      <InformativeModal isVisible={inner.isVisible} title="Inner" onClose={inner.hide} />
                    )}
                  </Opener>
                </View>
              }
              onBackdropPress={hide}
              onBackButtonPress={hide}
            />
          )}
        </Opener>
      </Shelf>
      <Shelf title="CustomAlertDialog">
        <Opener label="With icon and checkbox">
          {({ isVisible, hide }) => (
            <CustomAlertDialog
              isVisible={isVisible}
              Icon={EyeIcon}
              title="Make this your default vehicle?"
              subtitle="2018 Toyota Camry"
              withCheckbox
              checkboxLabel="Don't ask me again"
              onDismiss={hide}
              onAccept={hide}
            />
          )}
        </Opener>
      </Shelf>
      <Shelf title="BottomRegularTray, TrayMenuItem">
        <Opener label="Menu">
          {({ isVisible, hide }) => (
            <BottomRegularTray isVisible={isVisible} hideTray={hide} title="Scan">
              <TrayMenuItem icon={EyeIcon} element="Product barcode" onPress={hide} />
              <TrayMenuItem icon={StarIcon} element="VIN barcode" onPress={hide} withDivider />
              <TrayMenuItem icon={StarIcon} element="Not available" onPress={hide} disabled withDivider />
            </BottomRegularTray>
          )}
        </Opener>
        <Opener label="Tall, with a field">
          {({ isVisible, hide }) => (
            <BottomRegularTray
              isVisible={isVisible}
              hideTray={hide}
              title="Choose the store where you want to pick up your order"
              withKeyboardAvoidingView
            >
              <SimpleInput placeholder="ZIP code" />
              <ScaledText style={{ fontSize: 16 }}>{long.repeat(20)}</ScaledText>
            </BottomRegularTray>
          )}
        </Opener>
      </Shelf>
      <Shelf title="FullScreenModal, with a toast inside">
        <Opener label="Open">
          {({ isVisible, hide }) => (
            <FullScreenModal accessibilityLabel="Full screen" isVisible={isVisible} onBackButtonPress={hide}>
              <CustomHeader title="Saved card" centerTitle onBackButtonPress={hide} />
              <View style={{ flex: 1, padding: 16 }}>
                <ActionButton onPress={() => ToastService.showInformativeToast('Card updated.')}>
                  Show a toast
                </ActionButton>
              </View>
            </FullScreenModal>
          )}
        </Opener>
      </Shelf>
      <Shelf title="LoadingScreen">
        <Opener label="For two seconds">
          {({ isVisible, hide }) => (
            <>
              <LoadingScreen
                isLoading={isVisible}
                message="Signing up..."
                backdropColor={palette.semiTransparent}
              />
              {isVisible && <Timer onEnd={hide} />}
            </>
          )}
        </Opener>
      </Shelf>
      <Shelf title="Toasts">
        <ActionButton
          color="diminished"
          onPress={() => ToastService.showInformativeToast('Default vehicle updated.')}
        >
          Information
        </ActionButton>
        <ActionButton
          color="diminished"
          onPress={() => ToastService.showWarningToast('Your cart has changed while you were away.')}
        >
          Warning
        </ActionButton>
        <ActionButton color="diminished" onPress={() => ToastService.showErrorToast(long)}>
          Error, long
        </ActionButton>
      </Shelf>
      <Shelf title="System alert, permission rationale">
        <ActionButton
          color="diminished"
          onPress={() =>
            showAlert('Camera use restricted', 'You can change this in Settings.', [
              { text: 'Close' },
              { text: 'Change' },
            ])
          }
        >
          Alert
        </ActionButton>
        <ActionButton
          color="diminished"
          onPress={() =>
            PermissionService.showPermissionRationale(
              'location',
              {
                SvgImage: EyeIcon,
                description: {
                  title: 'Need to find a Store?',
                  text: 'Turn on location to see the stores near you.',
                },
                requestButton: { SvgImage: EyeIcon, androidText: 'Turn on Location' },
              },
              false,
            )
          }
        >
          Rationale
        </ActionButton>
      </Shelf>
    </>
  );
}

function Timer({ onEnd }: { onEnd: () => void }) {
  useState(() => setTimeout(onEnd, 2000));
  return null;
}
