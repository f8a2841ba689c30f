import { useContext } from 'react';
import { CurrentTimeContext } from './CurrentTimeProvider';

/** Returns the current time; the component re-renders every minute. */
export const useCurrentTime = () => useContext(CurrentTimeContext);
