import { StyleSheet, View } from 'react-native';
import { callCustomerService, customerServiceNumber } from '@/core/actions/contactUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { BulletRow } from '@/ui/display/BulletRow';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';

/** The page that explains the core charge. Shown in a modal, it is given the modal's way back. */
export function CoreChargeInfo({ onBackButtonPress }: { onBackButtonPress?: () => void }) {
  return (
    <ScreenLayout
      withScrollView
      header={
        <CustomHeader title="Refundable Core Charge" centerTitle onBackButtonPress={onBackButtonPress} />
      }
      style={{ container: styles.screen, scrollViewContent: styles.content }}
    >
      <Title text="What is a Core Charge?" />
      <ScaledText style={styles.text}>
        {
          'A "Core Charge" is similar to the deposit you might pay for a can or bottle of soda. In many states, to promote recycling, you are charged a deposit when you purchase a can of soda and you receive your deposit back when you return the empty can. Many automotive parts have a Core Charge, or Core Price, that works the same way as a soda can deposit.'
        }
      </ScaledText>
      <Title text="Here's how the Core Charge works:" />
      <Bullets
        items={[
          'The part you are purchasing contains a component that is recyclable',
          'The Core Charge deposit is charged at the time of purchase',
          'When the recyclable component from your old part is returned to us, the charge is refunded to you',
        ]}
      />
      <Title text="To receive your Core Charge refund, you can do either of the following:" />
      <Bullets
        items={[
          'Bring the part to any Orvane Auto Parts store along with your receipt or packing slip',
          'Mail the part back to Orvane Auto Parts following the directions including on your packing slip',
        ]}
      />
      <ScaledText style={styles.text}>
        Core Charges are often mandated by state legislature, and, as such, the actual core charge and taxes
        on the charge may vary depending on the state in which you buy your part. The Orvane Auto Parts core
        charge presented to you online today with your item is representative of the most common core charge.
      </ScaledText>
      <CenteredButton onPress={callCustomerService} style={styles.contact}>
        <ScaledText style={styles.text}>
          If you have any questions, please call{' '}
          <ScaledText style={styles.number}>{customerServiceNumber}</ScaledText> or visit any Orvane Auto
          Parts store.
        </ScaledText>
      </CenteredButton>
    </ScreenLayout>
  );
}

const Title = ({ text }: { text: string }) => (
  <ScaledText accessibilityRole="header" style={styles.title}>
    {text}
  </ScaledText>
);

const Bullets = ({ items }: { items: string[] }) => (
  <View style={styles.bullets}>
    {items.map((item) => (
      <BulletRow key={item} delimiter=" " bulletStyle={typography.bodyBold}>
        <ScaledText style={[styles.text, styles.bulletText]}>{item}</ScaledText>
      </BulletRow>
    ))}
  </View>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.pure },
  content: { gap: scale(12), padding: scale(16), paddingBottom: scale(32) },
  title: { ...typography.title, marginTop: scale(8), fontWeight: FontWeight.Demi },
  text: { ...typography.body, fontWeight: FontWeight.Book },
  bullets: { gap: scale(6) },
  bulletText: { flex: 1, marginLeft: scale(4) },
  contact: { padding: scale(16), borderRadius: scale(8), backgroundColor: palette.lightGray },
  number: { fontWeight: FontWeight.Bold },
});
