import type { RootState } from '@/core/store/RootState';

export const getSavedForLaterItems = ({ savedForLater }: RootState) => savedForLater.items;
