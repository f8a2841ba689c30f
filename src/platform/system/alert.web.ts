import { Subject } from 'rxjs';
import type { AlertButton } from './alert';

export interface AlertRequest {
  title: string;
  message?: string;
  buttons: AlertButton[];
}

/** A browser has no such alerts: these are for a host that draws them. */
export const alertRequests$ = new Subject<AlertRequest>();

export const showAlert = (title: string, message?: string, buttons: AlertButton[] = [{ text: 'OK' }]): void =>
  alertRequests$.next({ title, message, buttons });
