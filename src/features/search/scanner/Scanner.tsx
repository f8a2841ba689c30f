import { useState } from 'react';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { redactUrl } from '@/core/texts/redactUrl';
import { useAppActions } from '@/ui/base/useAppActions';
import { CodeScannerLayout } from '@/ui/screen/CodeScannerLayout';
import { useCodeScanner } from '@/ui/screen/useCodeScanner';
import { ScannerErrorModal } from './ScannerErrorModal';

const timeoutError = {
  title: 'QR Code Not Scanned',
  message: 'Line up the QR code inside the white box and keep the phone steady',
};
const notFoundError = {
  title: 'No Result',
  message: 'Sorry, we are unable to find what you are looking for!',
};

const track = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Scan, action, label });

/** Reads a QR code, and follows its link if the app has a screen for it. */
export function Scanner() {
  const { createAndExecuteAppAction } = useAppActions();
  // The texts stay while the modal fades out.
  const [error, setError] = useState({ ...timeoutError, isVisible: false });
  const scanner = useCodeScanner({
    isDisabled: error.isVisible,
    onTimeout: () => setError({ ...timeoutError, isVisible: true }),
    onCode: (code) => {
      if (code && AppActionService.match(code)) {
        track('qr code scan', redactUrl(code));
        createAndExecuteAppAction(code);
      } else {
        track('qr code scan', 'no result');
        setError({ ...notFoundError, isVisible: true });
      }
    },
  });
  const dismissError = (label: string) => {
    track('no result pop up', label);
    setError({ ...error, isVisible: false });
  };
  return (
    <CodeScannerLayout
      title="Scanner"
      scanner={scanner}
      popup={
        <ScannerErrorModal
          {...error}
          onSearchProducts={() => dismissError('search for products')}
          onClose={() => {
            dismissError('scan again');
            scanner.scanAgain();
          }}
        />
      }
    />
  );
}
