import { createContext, useContext } from 'react';

export const FontSizeContext = createContext(1);

/** What the user's font size setting multiplies text by: 1 by default, 1.5 at 150 %. */
export const useFontSizeScaleFactor = () => useContext(FontSizeContext);
