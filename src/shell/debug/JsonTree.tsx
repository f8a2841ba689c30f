import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';

const jsonTreeTheme = { background: palette.pure, text: palette.orvaneBlack };

/** Lists an object's properties, one per line; nested objects expand when pressed. */
export const JsonTree = ({ value }: { value: object }) => (
  <View style={styles.tree}>
    {Object.entries(value).map(([name, member]) => (
      <Member key={name} name={name} value={member} />
    ))}
  </View>
);

function Member({ name, value }: { name: string; value: unknown }) {
  const [isOpen, setIsOpen] = useState(false);
  if (typeof value !== 'object' || value === null) {
    return (
      <ScaledText selectable style={styles.line}>
        {`${name}: `}
        <ScaledText style={styles.value}>{JSON.stringify(value)}</ScaledText>
      </ScaledText>
    );
  }
  return (
    <>
      <Touchable aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)}>
        <ScaledText style={styles.line}>{`${isOpen ? '▾' : '▸'} ${name}`}</ScaledText>
      </Touchable>
      {isOpen && (
        <View style={styles.members}>
          <JsonTree value={value} />
        </View>
      )}
    </>
  );
}

const line = { ...typography.small, lineHeight: scale(22), color: jsonTreeTheme.text };

const styles = StyleSheet.create({
  tree: { backgroundColor: jsonTreeTheme.background },
  line: { ...line, fontWeight: FontWeight.Demi },
  value: { ...line, fontWeight: FontWeight.Book },
  members: { marginLeft: scale(16) },
});
