import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { ActionButton } from '../controls/ActionButton';
import { FooterButton } from '../controls/FooterButton';
import { HeaderButton } from '../controls/HeaderButton';
import { CustomHeader } from '../screen/CustomHeader';
import { HeaderEyebrow } from '../screen/HeaderEyebrow';
import { LoadingIndicator } from '../screen/LoadingIndicator';
import { ScreenLayout } from '../screen/ScreenLayout';
import { SkeletonAnimation } from '../screen/SkeletonAnimation';
import { SkeletonLoading } from '../screen/SkeletonLoading';
import { useScrollableEyebrow } from '../screen/useScrollableEyebrow';
import { Shelf } from './Shelf';

const frame = {
  height: 480,
  marginHorizontal: -16,
  backgroundColor: palette.lightGray,
  overflow: 'hidden',
} as const;
const lines = Array.from({ length: 40 }, (_, index) => `Line ${index + 1}`);

export function Screens() {
  const [isLoading, setIsLoading] = useState(true);
  return (
    <>
      <Shelf title="CustomHeader: plain, centred, without back button, with a button, long title">
        <CustomHeader title="Order History" />
        <CustomHeader title="Gift Cards" centerTitle />
        <CustomHeader title="Sort & Filter" withBackButton={false} />
        <CustomHeader
          title="Edit the Vehicle in Your Garage and Much More"
          rightComponent={<HeaderButton label="Cancel" />}
        />
        <CustomHeader title="Without borders" hideBorders />
      </Shelf>
      <Shelf title="ScreenLayout, scrolling, with footer">
        <View style={frame}>
          <ScreenLayout
            withScrollView
            header={<CustomHeader title="Checkout" centerTitle />}
            footer={<FooterButton label="Save" onPress={() => {}} />}
            style={{ scrollViewContent: { paddingHorizontal: scale(16), paddingTop: scale(16) } }}
          >
            {lines.map((line) => (
              <ScaledText key={line} style={{ fontSize: 16, lineHeight: 32 }}>
                {line}
              </ScaledText>
            ))}
          </ScreenLayout>
        </View>
      </Shelf>
      <Shelf title="HeaderEyebrow: goes and comes with the list">
        <Eyebrow />
      </Shelf>
      <Shelf title="SkeletonLoading (press to switch), LoadingIndicator">
        <SkeletonLoading
          isLoading={isLoading}
          skeleton={
            <SkeletonAnimation
              layout={[
                { width: '60%', height: 20, marginBottom: 8 },
                { width: '100%', height: 80, marginBottom: 8 },
                { width: '30%', height: 20 },
              ]}
            />
          }
        >
          <ScaledText style={{ fontSize: 16, height: 136 }}>What was loading</ScaledText>
        </SkeletonLoading>
        <ActionButton color="diminished" onPress={() => setIsLoading(!isLoading)}>
          Switch
        </ActionButton>
        <LoadingIndicator visible />
      </Shelf>
    </>
  );
}

function Eyebrow() {
  const { translateY, isVisible, onScroll } = useScrollableEyebrow({ eyebrowHeight: 44 });
  return (
    <View style={frame}>
      <ScreenLayout
        header={
          <>
            <CustomHeader title="Brake Pads" />
            <HeaderEyebrow
              translateY={translateY}
              isVisible={isVisible}
              style={{
                paddingTop: 20,
                paddingBottom: 8,
                paddingHorizontal: 16,
                backgroundColor: palette.orvaneYellowLight,
              }}
            >
              <ScaledText style={{ fontSize: 14 }}>Fits your 2018 Toyota Camry</ScaledText>
            </HeaderEyebrow>
          </>
        }
      >
        <ScrollView onScroll={onScroll} scrollEventThrottle={16}>
          {lines.map((line) => (
            <ScaledText key={line} style={{ padding: 16, fontSize: 16 }}>
              {line}
            </ScaledText>
          ))}
        </ScrollView>
      </ScreenLayout>
    </View>
  );
}
