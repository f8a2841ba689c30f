import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { phoneOS } from '@/platform/device/phone';
import { scale, zIndex } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ShareIcon } from '@/ui/controls/ShareIcon';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { CameraScanTray } from '../scanner/CameraScanTray';
import { defaultSearchTitle, SearchBox } from './SearchBox';

interface Props {
  /** What was searched for. The search screen opens with it. */
  title?: string;
  isWithinInterchangeScreen?: boolean;
  centered?: boolean;
  /** Replaces going back one screen. */
  navigateBack?: () => void;
  /** Adds a share button. */
  onSharePress?: () => void;
  /** Rendered under the header row. */
  children?: ReactNode;
}

/** The header of the product list and the product details. */
export function ProductHeader({
  title = defaultSearchTitle,
  isWithinInterchangeScreen,
  centered = false,
  navigateBack,
  onSharePress,
  children,
}: Props) {
  const [isScanTrayVisible, setIsScanTrayVisible] = useState(false);
  const initialPhrase = title === defaultSearchTitle ? undefined : title;
  return (
    <View style={[styles.frame, phoneOS === 'ios' && styles.raised]}>
      <BaseHeaderLayout>
        <BackButton onPress={navigateBack} />
        <SearchBox
          title={title}
          accessibilityLabel={title}
          withSearchIcon={false}
          onPress={() => NavigationService.navigate(Routes.Search({ initialPhrase }))}
          onBarcodeButtonPress={() => setIsScanTrayVisible(true)}
          buttonStyle={styles.searchBox}
          textStyle={[centered && styles.centered, !!initialPhrase && typography.labelDemi]}
        />
        {onSharePress && (
          <ShareIcon blackIcon iconSize={scale(20)} onPress={onSharePress} containerStyle={styles.share} />
        )}
      </BaseHeaderLayout>
      {children}
      <CameraScanTray
        isVisible={isScanTrayVisible}
        hideTray={() => setIsScanTrayVisible(false)}
        isWithinInterchangeScreen={isWithinInterchangeScreen}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Children that slide away leave their place to the list beneath.
  frame: { pointerEvents: 'box-none' },
  raised: { zIndex: zIndex.screenHeader },
  searchBox: { flex: 1, marginRight: scale(8) },
  centered: { textAlign: 'center' },
  // The margin keeps the button's touch area on the screen.
  share: { width: scale(28), height: scale(28), marginRight: scale(8) },
});
