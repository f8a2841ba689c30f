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

const examples = {
  online: {
    hintLabels: ['Date of Purchase', 'Confirmation Number', 'Order Sub-Total'],
    imageSources: [exampleReceiptOnline],
    imageStyle: { width: scale(320), height: scale(302) },
  },
  store: {
    hintLabels: ['Store Number', 'Date of Purchase', 'Transaction Number', 'Order Sub-Total'],
    imageSources: [exampleReceiptOrvaneStore, exampleReceiptBrindlexStore],
    imageStyle: { width: scale(260), height: scale(393) },
  },
};

/** The link under a claim form that shows a receipt of the same kind. */
export function ExampleReceipt({ receiptType }: { receiptType: ReceiptType }) {
  const [isVisible, setIsVisible] = useState(false);
  if (receiptType === ReceiptType.None) return null;
  const kind = receiptType === ReceiptType.Online ? 'online' : 'store';
  const show = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.VelmoraDashboard,
      action: 'see example receipt',
      label: kind,
    });
    setIsVisible(true);
  };
  return (
    <>
      <TextButton onPress={show} style={styles.link} textStyle={styles.text}>
        See Example Receipt
      </TextButton>
      <ExampleReceiptModal {...examples[kind]} isVisible={isVisible} onClose={() => setIsVisible(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: 'center', padding: scale(12) },
  text: { ...typography.labelDemi, textDecorationLine: 'underline', color: palette.lightBlue },
});
