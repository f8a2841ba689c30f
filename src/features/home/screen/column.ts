import { createContext } from 'react';
import { BehaviorSubject } from 'rxjs';

/** The length of the home screen's column, and how far it is scrolled, in points. */
export const createColumn = () => new BehaviorSubject({ length: 0, offset: 0 });

/** A stream, so that scrolling renders nothing. */
export const ColumnContext = createContext(createColumn());
