import { useEffect } from 'react';
import type { EventEmitter } from './EventEmitter';

/** Listens for as long as the component lives. A new handler replaces the one before, so keep it between renders. */
export function useEventListener<
  Events extends { [Name in keyof Events]: unknown[] },
  Name extends keyof Events,
>(emitter: EventEmitter<Events>, name: Name, handler: (...values: Events[Name]) => void): void {
  useEffect(() => emitter.addListener(name, handler), [emitter, name, handler]);
}
