import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import {
  exampleReceiptBrindlexStore,
  exampleReceiptOnline,
  exampleReceiptOrvaneStore,
} from '@/ui/base/imageAssets';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { ExampleReceiptModal } from './ExampleReceiptModal';
import { ReceiptType } from './ReceiptType';

type ExampleProps = { isVisible: boolean; onClose: () => void };

const ExampleOnlineReceipt = (props: ExampleProps) => (
  <ExampleReceiptModal
    {...props}
    hintLabels={['Date of Purchase', 'Confirmation Number', 'Order Sub-Total']}
    imageSources={[exampleReceiptOnline]}
    imageStyle={styles.online}
  />
);

const ExampleStoreReceipt = (props: ExampleProps) => (
  <ExampleReceiptModal
    {...props}
    hintLabels={['Store Number', 'Date of Purchase', 'Transaction Number', 'Order Sub-Total']}
    imageSources={[exampleReceiptOrvaneStore, exampleReceiptBrindlexStore]}
    imageStyle={styles.store}
  />
);

/** The link under a claim form that shows a receipt of the same kind. */
export function ExampleReceipt({ receiptType }: { receiptType: ReceiptType }) {
  const [isVisible, setIsVisible] = useState(false);
  if (receiptType === ReceiptType.None) return null;
  const isOnline = receiptType === ReceiptType.Online;
  const Example = isOnline ? ExampleOnlineReceipt : ExampleStoreReceipt;
  const show = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.VelmoraDashboard,
      action: 'see example receipt',
      label: isOnline ? 'online' : 'store',
    });
    setIsVisible(true);
  };
  return (
    <>
      <TextButton onPress={show} style={styles.link} textStyle={styles.text}>
        See Example Receipt
      </TextButton>
      <Example isVisible={isVisible} onClose={() => setIsVisible(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  online: { width: scale(320), height: scale(302) },
  store: { width: scale(260), height: scale(393) },
  link: { alignSelf: 'center', padding: scale(12) },
  text: { ...typography.labelDemi, textDecorationLine: 'underline', color: palette.lightBlue },
});
