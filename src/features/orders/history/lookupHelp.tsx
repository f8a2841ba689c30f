import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { lastNameLocation, orderNumberLocation } from '@/ui/base/imageAssets';
import { scale } from '@/ui/base/scale';
import { LookupPage } from './LookupPage';

interface Props {
  title: string;
  lead: string;
  picture: ImageSourcePropType;
}

const HelpPage = ({ picture, ...texts }: Props) => (
  <LookupPage
    {...texts}
    emphasis="Order Confirmation Email"
    tail="you received after completing your online purchase."
    contactLabel="Can't find your email?"
  >
    <Image aria-hidden source={picture} resizeMode="contain" style={styles.picture} />
  </LookupPage>
);

export const OrderNumberLocation = () => (
  <HelpPage
    title="Order Number Location"
    lead="You can find your order number at the top of the"
    picture={orderNumberLocation}
  />
);

export const LastNameLocation = () => (
  <HelpPage
    title="Last Name Location"
    lead="You can find the last name used on the order in the billing information section of the"
    picture={lastNameLocation}
  />
);

const styles = StyleSheet.create({ picture: { width: '100%', height: scale(174) } });
