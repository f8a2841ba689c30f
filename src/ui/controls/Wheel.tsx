import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import { choicesRole } from './choicesRole';
import type { PickerItem } from './Picker';
import type { PickerChoicesProps } from './PickerDialog';
import { Touchable } from './Touchable';

const ROW = scale(40);
const HEIGHT = 5 * ROW;
/**
 * The wheel counts as stopped after this many milliseconds without a scroll event: browsers don't report it.
 */
const STANDSTILL = 120;

export type WheelHandle<Value> = {
  /** Ends the wait for the wheel to rest. Returns the item in its middle if it was still turning. */
  stop(): PickerItem<Value> | undefined;
};

interface Props<Value>
  extends Pick<PickerChoicesProps<Value>, 'items' | 'highlighted' | 'onHighlight' | 'accessibilityLabel'> {
  ref: Ref<WheelHandle<Value>>;
  /** Fills the available height. */
  fill: boolean;
}

/** A picker wheel: scroll an item to the middle, or press it, to select it. */
export function Wheel<Value>({
  ref,
  items,
  highlighted,
  onHighlight,
  accessibilityLabel,
  fill,
}: Props<Value>) {
  const wheel = useRef<ScrollView>(null);
  const [height, setHeight] = useState(HEIGHT);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const passing = useRef<PickerItem<Value>>(undefined);
  const isTurningToPress = useRef<boolean>(false);
  const isHeld = useRef<boolean>(false);
  const position = Math.max(
    0,
    items.findIndex(({ value }) => value === highlighted),
  );

  const chosen = highlighted === undefined ? -1 : position;

  const turnTo = (index: number, animated: boolean) => wheel.current?.scrollTo({ y: index * ROW, animated });
  useEffect(() => () => clearTimeout(timer.current), []);
  useImperativeHandle(ref, () => ({
    stop() {
      clearTimeout(timer.current);
      const item = passing.current;
      passing.current = undefined;
      return item;
    },
  }));

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    const index = Math.min(Math.max(0, Math.round(y / ROW)), items.length - 1);
    const item = items[index];
    // On the way to a pressed item, which is highlighted already, the others don't count.
    passing.current = isTurningToPress.current ? undefined : item;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      passing.current = undefined;
      isTurningToPress.current = false;
      if (!isHeld.current && Math.abs(y - index * ROW) > 1) turnTo(index, true);
      if (item) onHighlight(item.value);
    }, STANDSTILL);
  };
  const above = (height - ROW) / 2;
  return (
    <View
      style={fill ? styles.filling : styles.wheel}
      onLayout={({ nativeEvent: { layout } }) => setHeight(layout.height)}
    >
      <View style={[styles.middle, { top: above }]} />
      <ScrollView
        ref={wheel}
        accessibilityRole={choicesRole}
        accessibilityLabel={accessibilityLabel}
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScrollBeginDrag={() => {
          isTurningToPress.current = false;
          isHeld.current = true;
        }}
        onScrollEndDrag={() => {
          isHeld.current = false;
        }}
        onScroll={follow}
        onContentSizeChange={() => turnTo(position, false)}
        contentContainerStyle={{ paddingVertical: above }}
      >
        {items.map(({ label, value }, index) => (
          <Touchable
            key={`${value} ${label}`}
            accessibilityRole="radio"
            aria-checked={index === chosen}
            onPress={() => {
              isTurningToPress.current = true;
              passing.current = undefined;
              turnTo(index, true);
              onHighlight(value);
            }}
            style={styles.item}
          >
            <ScaledText
              numberOfLines={1}
              maxFontSizeScaleFactor={1.25}
              style={[styles.text, index === chosen && styles.highlighted]}
            >
              {label}
            </ScaledText>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { height: HEIGHT },
  filling: { flex: 1 },
  middle: {
    position: 'absolute',
    left: scale(8),
    right: scale(8),
    height: ROW,
    borderRadius: scale(8),
    backgroundColor: palette.lightGray,
  },
  item: { alignItems: 'center', justifyContent: 'center', height: ROW, paddingHorizontal: scale(24) },
  text: { fontSize: scaleFont(18), color: palette.mediumVoid },
  highlighted: { fontWeight: FontWeight.Demi, color: palette.orvaneVoid },
});
