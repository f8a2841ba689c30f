import { Subject } from 'rxjs';
import type { AlertButton } from './alert';

export interface AlertRequest {
  title: string;
  message?: string;
  buttons: AlertButton[];
}

/** A browser has no native alerts: a host component renders these requests. */
export const alertRequests$ = new Subject<AlertRequest>();

export const showAlert = (title: string, message?: string, buttons: AlertButton[] = [{ text: 'OK' }]): void =>
  alertRequests$.next({ title, message, buttons });
