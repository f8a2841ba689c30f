import { useEffect } from 'react';
import type { EventEmitter } from './EventEmitter';

/** Listens while the component is mounted. A new handler replaces the previous one, so keep it stable. */
export function useEventListener<
  Events extends { [Name in keyof Events]: unknown[] },
  Name extends keyof Events,
>(emitter: EventEmitter<Events>, name: Name, handler: (...values: Events[Name]) => void): void {
  useEffect(() => emitter.addListener(name, handler), [emitter, name, handler]);
}
