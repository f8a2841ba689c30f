import { useSelector } from 'react-redux';
import { getFontSizePercentage } from '@/core/store/appLifecycle';

/** What the user's font size setting multiplies text by: 1 by default, 1.5 at 150 %. */
export const useFontSizeScaleFactor = () => useSelector(getFontSizePercentage) / 100;
