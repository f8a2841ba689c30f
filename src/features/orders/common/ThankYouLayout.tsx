import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { Icon } from '@/ui/controls/Icon';
import { commonStyles } from '@/ui/display/commonStyles';
import { CheckmarkCircleOutlined } from '@/ui/icons/commonIcons';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';

interface Props {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Screen readers read it in one go with the title. */
  message: ReactNode;
  children?: ReactNode;
  showReturnHome?: boolean;
  onLeave: () => void;
}

/** The page that closes a checkout or a survey. */
export function ThankYouLayout({
  title,
  titleStyle,
  message,
  children,
  showReturnHome = true,
  onLeave,
}: Props) {
  useAnnouncement(title);
  const leaveButton = (label: string) => (
    <CenteredButton onPress={onLeave} style={styles.button} textStyle={typography.labelDemi}>
      {label}
    </CenteredButton>
  );
  return (
    <ScreenLayout
      withScrollView
      header={<View style={styles.header}>{leaveButton('Done')}</View>}
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.body }}
    >
      <View accessible style={[styles.message, !children && styles.centered]}>
        <Icon Image={CheckmarkCircleOutlined} imageSize={scale(40)} />
        <ScaledText accessibilityRole="header" aria-level={1} style={[styles.title, titleStyle]}>
          {title}
        </ScaledText>
        {message}
      </View>
      {children}
      {showReturnHome && leaveButton('Return to Home')}
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'flex-end', paddingHorizontal: scale(16) },
  button: { minHeight: scale(48), minWidth: scale(48) },
  body: { flexGrow: 1, paddingHorizontal: scale(16), paddingBottom: scale(16) },
  message: { alignItems: 'center', paddingBottom: scale(24) },
  centered: { flexGrow: 1, justifyContent: 'center' },
  title: { ...typography.headline, marginVertical: scale(16), textAlign: 'center' },
});
