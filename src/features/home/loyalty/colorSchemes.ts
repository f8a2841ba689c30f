import { palette } from '@/ui/base/palette';

const scheme = (backgroundColor: string, color: string) => ({ card: { backgroundColor }, text: { color } });

const schemes = {
  White_Yellow: scheme(palette.pure, palette.neutralGray),
  White_Dark_Gray: scheme(palette.pure, palette.neutralGray),
  Yellow_Dark_Gray: scheme(palette.orvaneYellow, palette.neutralGray),
  Light_Gray_Dark_Gray: scheme(palette.gray, palette.neutralGray),
  Dark_Gray_Yellow: scheme(palette.orvaneVoid, palette.pure),
  Black_Yellow: scheme(palette.black, palette.pure),
};

export type CardColorScheme = keyof typeof schemes;

/** Scheme names come from flags, so a missing or unknown one counts as "Black_Yellow". */
const getScheme = (name: CardColorScheme = 'Black_Yellow') => schemes[name] ?? schemes.Black_Yellow;

export const getCardStyle = (colorScheme?: CardColorScheme) => getScheme(colorScheme).card;
export const getTextStyle = (colorScheme?: CardColorScheme) => getScheme(colorScheme).text;
