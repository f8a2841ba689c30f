/*
 * Circled alert and clear signs for payment, made from glyphs of the line set.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleX from 'lucide-react-native/icons/circle-x';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const AttentionCircleIcon = line(CircleAlert, palette.orvaneVoid);
export const WarningCircleRedIcon = line(CircleAlert, palette.orvaneRed);
/**
 * The box adds a margin of 2 around the grid, so the sign looks smaller than the others.
 */
export const DarkClearIcon = line(CircleX, palette.orvaneVoid, '-2 -2 28 28');
