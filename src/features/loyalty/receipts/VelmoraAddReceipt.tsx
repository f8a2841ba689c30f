import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Picker } from '@/ui/controls/Picker';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { AddReceiptOnlineForm, AddReceiptStoreForm } from './AddReceiptForms';
import { ExampleReceipt } from './ExampleReceipt';
import { ReceiptType } from './ReceiptType';

const question = 'Where did you purchase?';
const locations = [
  { label: 'Select Purchase Location', value: ReceiptType.None },
  { label: 'Store', value: ReceiptType.Store },
  { label: 'Online', value: ReceiptType.Online },
];

/** Lets a member claim the points of a recent purchase that earned none. */
export function VelmoraAddReceipt() {
  const [location, setLocation] = useState(ReceiptType.None);
  const startOver = () => setLocation(ReceiptType.None);
  return (
    <ScreenLayout
      withScrollView
      header={<CustomHeader title="Claim Missing Points" centerTitle titleStyle={typography.bodyBold} />}
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
    >
      <ScaledText style={typography.bodyDemi}>{question}</ScaledText>
      <Picker
        items={locations}
        selected={location}
        onSelect={setLocation}
        accessibilityLabel={question}
        style={styles.picker}
      />
      {location !== ReceiptType.None && <View style={styles.divider} />}
      {location === ReceiptType.Online && <AddReceiptOnlineForm startOver={startOver} />}
      {location === ReceiptType.Store && <AddReceiptStoreForm startOver={startOver} />}
      <ExampleReceipt receiptType={location} />
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  content: { gap: scale(8), padding: scale(16) },
  picker: outlinedBox,
  divider: { height: 1, marginVertical: scale(12), backgroundColor: palette.gray },
});
