import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { getDefaultVehicle } from '@/core/store/garage';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { SearchIcon } from '@/ui/icons/commonIcons';
import type { IconImage } from '@/ui/icons/drawIcon';
import { ScanIcon } from '@/ui/icons/scanIcons';
import { CategoriesIcon, DealsIcon, OrdersIcon } from '@/ui/icons/shopIcons';
import { DarkPinIcon } from '@/ui/icons/storeIcons';
import { CarFrontIcon } from '@/ui/icons/vehicleIcons';
import { ShopState } from './ShopState';
import { useMemberLists } from './useMemberLists';

/** The first screen: the ways into the shop. */
export function HomeContainer() {
  const vehicle = useSelector(getDefaultVehicle);
  useMemberLists();
  return (
    <ScrollView testID="home" style={styles.screen}>
      <View style={styles.header}>
        <ScaledText style={styles.brand} accessibilityRole="header" aria-level={1}>
          Orvane Auto Parts
        </ScaledText>
        <ScaledText style={styles.claim}>Parts that fit, at your store or at your door.</ScaledText>
        <TextButton style={styles.search} onPress={() => NavigationService.navigate(Routes.Search({}))}>
          <Icon Image={SearchIcon} imageSize={scale(20)} />
          <ScaledText numberOfLines={1} style={styles.searchText}>
            Search Orvane Auto Parts
          </ScaledText>
        </TextButton>
      </View>
      <View style={styles.tiles}>
        {vehicle ? (
          <Tile
            icon={CarFrontIcon}
            title="Your Garage"
            text={`${vehicle.year} ${vehicle.make} ${vehicle.model}`}
            target={Routes.VehicleGarage()}
          />
        ) : (
          <Tile
            icon={CarFrontIcon}
            title="Add a Vehicle"
            text="See the parts that fit"
            target={Routes.VehicleWizard({})}
          />
        )}
        <Tile icon={DarkPinIcon} title="Find a Store" text="Pick up today" target={Routes.StoreLocator({})} />
        <Tile
          icon={CategoriesIcon}
          title="Shop All"
          text="Every category"
          target={Routes.ProductCategories()}
        />
        <Tile
          icon={ScanIcon}
          title="Scan a Part"
          text="Find it by its barcode"
          target={Routes.ProductBarcodeScanner()}
        />
        <Tile
          icon={DealsIcon}
          title="Coupons & Deals"
          text="What you can save"
          target={Routes.CouponsAndDeals()}
        />
        <Tile icon={OrdersIcon} title="Order Look Up" text="Where it is now" target={Routes.OrderLookup()} />
      </View>
      <ShopState />
    </ScrollView>
  );
}

type TileProps = { icon: IconImage; title: string; text: string; target: RouteTarget };

const Tile = ({ icon, title, text, target }: TileProps) => (
  <TextButton style={styles.tile} onPress={() => NavigationService.navigate(target)}>
    <View style={styles.tileIcon}>
      <Icon Image={icon} imageSize={scale(22)} />
    </View>
    <ScaledText style={styles.tileTitle}>{title}</ScaledText>
    <ScaledText style={styles.tileText}>{text}</ScaledText>
  </TextButton>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.slightGray },
  header: {
    padding: scale(16),
    paddingTop: scale(24),
    paddingBottom: scale(40),
    backgroundColor: palette.orvaneYellow,
  },
  brand: {
    fontSize: scaleFont(32),
    fontWeight: FontWeight.Bold,
    fontFamily: Font.FuturaPTCond,
    color: palette.orvaneBlack,
  },
  claim: { ...typography.label, marginTop: scale(2) },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    minHeight: scale(48),
    marginTop: scale(16),
    paddingHorizontal: scale(16),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  searchText: { ...typography.label, flex: 1, color: palette.mediumVoid },
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: scale(12),
    // The first row lies half on the yellow.
    marginTop: -scale(24),
    paddingHorizontal: scale(16),
  },
  tile: {
    flexBasis: '40%',
    flexGrow: 1,
    padding: scale(12),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...shadow,
  },
  tileIcon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(40),
    height: scale(40),
    marginBottom: scale(8),
    borderRadius: scale(20),
    backgroundColor: palette.orvaneYellowLight,
  },
  tileTitle: { ...typography.bodyDemi, color: palette.orvaneBlack },
  tileText: { ...typography.small, color: palette.mediumVoid },
});
