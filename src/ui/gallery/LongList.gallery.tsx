import { View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { ActionButton } from '../controls/ActionButton';
import { CardLayout } from '../controls/CardLayout';
import { CardLayoutStyles } from '../controls/CardLayout.styles';
import { Icon } from '../controls/Icon';
import { List } from '../display/List';
import { Price } from '../display/Price';
import { Rating } from '../display/Rating';
import { StarIcon } from '../icons/shopIcons';

const cards = Array.from({ length: 1000 }, (_, index) => ({
  name: `Brake pads ${index + 1}${index % 3 ? '' : ', front, ceramic, for vehicles with the towing package'}`,
  price: 20 + (index % 80),
  rating: (index % 50) / 10,
}));

export function LongList() {
  return (
    <View style={{ height: 640 }}>
      <List
        testID="long-list"
        data={cards}
        renderItem={({ item }) => (
          <CardLayout>
            <View style={[CardLayoutStyles.content, { gap: 8 }]}>
              <View style={CardLayoutStyles.header}>
                <ScaledText style={{ flex: 1, fontSize: 16 }}>{item.name}</ScaledText>
                <Icon Image={StarIcon} imageSize={20} color={palette.mildGray} />
              </View>
              <Rating rating={item.rating} reviewsCount={12} inBrackets />
              <Price price={item.price} />
              <ActionButton>Add to cart</ActionButton>
            </View>
          </CardLayout>
        )}
      />
    </View>
  );
}
