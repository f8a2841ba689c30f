import { useState } from 'react';
import { View } from 'react-native';
import { ErrorPlaceholder } from '../base/ErrorPlaceholder';
import { tesla } from '../base/imageAssets';
import { Link } from '../base/Link';
import { ScaledText } from '../base/ScaledText';
import { DeleteButton } from '../controls/DeleteButton';
import { InfoButton } from '../controls/InfoButton';
import { LinkButton } from '../controls/LinkButton';
import { AppWebView } from '../display/AppWebView';
import { Breadcrumb } from '../display/Breadcrumb';
import { BulletRow } from '../display/BulletRow';
import { CustomCollapsible } from '../display/CustomCollapsible';
import { Divider } from '../display/Divider';
import { OrderTotal } from '../display/OrderTotal';
import { Price } from '../display/Price';
import { ProgressBar } from '../display/ProgressBar';
import { Rating } from '../display/Rating';
import { Stars } from '../display/Stars';
import { Status } from '../display/Status';
import { TileCard } from '../display/TileCard';
import { Shelf } from './Shelf';

const row = { flexDirection: 'row', alignItems: 'center', gap: 16 } as const;
const page = `<style>body{font-family:sans-serif;background:#fff7d6}</style>A page.
<a href="/next">A link</a><button onclick="ReactNativeWebView.postMessage('pressed')">Tell the app</button>`;

export function Display() {
  const [rating, setRating] = useState(3);
  const [message, setMessage] = useState('nothing yet');
  return (
    <>
      <Shelf title="CustomCollapsible: open, collapsed">
        <CustomCollapsible title="fits your vehicle" description="2018 Toyota Camry LE, 2.5L 4 cyl. and more">
          <ScaledText>
            Every part below was checked against the engine and the trim of your vehicle.
          </ScaledText>
        </CustomCollapsible>
        <CustomCollapsible title="brand" initiallyCollapsed>
          <ScaledText>Was closed at first.</ScaledText>
        </CustomCollapsible>
      </Shelf>
      <Shelf title="Breadcrumb">
        <Breadcrumb items={['2018', 'Toyota', 'Camry with a very long name'].map((label) => ({ label }))} />
      </Shelf>
      <Shelf title="ProgressBar: 0, 2 and 3 of 3">
        {[0, 2, 3].map((completed) => (
          <View key={completed} style={row}>
            <ProgressBar steps={3} completedSteps={completed} />
          </View>
        ))}
      </Shelf>
      <Shelf title="Stars: 3.25, large, pressable">
        <View style={row}>
          <Stars rating={3.25} />
          <Stars rating={4.5} starSize={20} />
          <Stars rating={rating} starSize={28} onPress={setRating} />
        </View>
      </Shelf>
      <Shelf title="Divider, BulletRow, bulleted text">
        <View style={row}>
          <Divider />
        </View>
        <Divider label="OR" />
        <BulletRow delimiter=" ">
          <ScaledText>Free next-day delivery</ScaledText>
        </BulletRow>
        <ScaledText bulleted style={{ fontSize: 16 }}>
          A bulleted text that is long enough to need a second line on most phones
        </ScaledText>
      </Shelf>
      <Shelf title="Price, OrderTotal, Status, Rating">
        <View style={row}>
          <Price price={42.99} />
          <Price price={59.99} previous />
          <Price price={0} withZeroLabel />
          <Rating rating={4.5} reviewsCount={128} withReviewsLabel />
        </View>
        <OrderTotal total={1042.5} />
        <OrderTotal total={0} isLoadingPrice />
        <Status status="Ready for Pickup" />
        <Status status="Cancelled" />
      </Shelf>
      <Shelf title="Link, LinkButton, DeleteButton, InfoButton">
        <View style={row}>
          <Link href="/web/StoreLocatorView" underlined>
            Find a store
          </Link>
          <LinkButton>Edit</LinkButton>
          <DeleteButton handleDelete={() => {}} />
          <InfoButton accessibilityLabel="Gift card details" />
        </View>
      </Shelf>
      <Shelf title="TileCard">
        <View style={row}>
          <TileCard label="Floor mats and cargo liners for all seasons" image={tesla as string} />
          <TileCard image={tesla as string} />
        </View>
      </Shelf>
      <Shelf title="ErrorPlaceholder">
        <ErrorPlaceholder errorMessage="Oops, something went wrong! We could not save your address. Please try again." />
      </Shelf>
      <Shelf title={`AppWebView: ${message}`}>
        <View style={{ height: 80 }}>
          <AppWebView
            source={{ html: page }}
            onMessage={({ nativeEvent }) => setMessage(nativeEvent.data)}
            onShouldStartLoadWithRequest={({ url }) => {
              setMessage(`asked for ${url}`);
              return false;
            }}
          />
        </View>
      </Shelf>
    </>
  );
}
