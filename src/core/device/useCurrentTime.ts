import { useContext } from 'react';
import { CurrentTimeContext } from './CurrentTimeProvider';

/** The time to the minute; the component renders again with each. */
export const useCurrentTime = () => useContext(CurrentTimeContext);
