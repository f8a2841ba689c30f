/*
 * Package and alert icons for the state of an order. The colour carries part of the meaning: green
 * for the checked package, red for warnings, and dark for the cancelled one.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import PackageCheck from 'lucide-react-native/icons/package-check';
import PackageOpen from 'lucide-react-native/icons/package-open';
import PackageX from 'lucide-react-native/icons/package-x';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const PackageCancelIcon = line(PackageX, palette.orvaneVoid);
export const PackageCheckedIcon = line(PackageCheck, palette.orvaneGreen);
export const PackageWarningIcon = line(PackageOpen, palette.orvaneRed);
export const RedExclamationMark = line(CircleAlert, palette.orvaneRed);
