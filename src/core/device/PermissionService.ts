import type { ComponentType } from 'react';
import { type NativePermission, type PermissionStatus, permissions } from '@/platform/device/permissions';
import { androidLevel, phoneOS } from '@/platform/device/phone';
import { plainStorage } from '@/platform/storage/plainStorage';
import { logger } from '../api/logger';
import { EventEmitter } from './EventEmitter';

const HOUR = 3_600_000;

/** Allows something once per given number of hours, across app restarts. */
class PersistedThrottle {
  constructor(
    private readonly key: string,
    private readonly hours: number,
  ) {}

  async isAllowed(): Promise<boolean> {
    const last = Number(await plainStorage.getItem(this.key));
    // The phone's clock may have been ahead at the time, and must not forbid it until then. Nor must a time that an older
    // version has stored in another form forbid it for good.
    return Number.isNaN(last) || Math.abs(Date.now() - last) >= this.hours * HOUR;
  }

  recordAction(): Promise<void> {
    return plainStorage.setItem(this.key, String(Date.now()));
  }
}

const NOT_APPLICABLE = 'NOT_APPLICABLE';

const nativePermissions = {
  location: {
    ios: 'LOCATION_WHEN_IN_USE',
    android: 'ACCESS_FINE_LOCATION',
    android13: 'ACCESS_FINE_LOCATION',
  },
  camera: { ios: 'CAMERA', android: 'CAMERA', android13: 'CAMERA' },
  tracking: { ios: 'APP_TRACKING_TRANSPARENCY', android: NOT_APPLICABLE, android13: NOT_APPLICABLE },
  // iOS and Android 13 let the user pick files for an app that may see no others.
  storage: { ios: NOT_APPLICABLE, android: 'WRITE_EXTERNAL_STORAGE', android13: NOT_APPLICABLE },
  images: { ios: NOT_APPLICABLE, android: NOT_APPLICABLE, android13: NOT_APPLICABLE },
  videos: { ios: NOT_APPLICABLE, android: NOT_APPLICABLE, android13: NOT_APPLICABLE },
} satisfies Record<string, Record<string, NativePermission | typeof NOT_APPLICABLE>>;

export type PermissionKind = keyof typeof nativePermissions;
type MediaKind = 'images' | 'videos';

/** The explanation shown before the system's permission prompt. */
export interface PermissionRationale {
  SvgImage: ComponentType<{ width?: number; height?: number }>;
  description: { title: string; text: string };
  requestButton: {
    SvgImage: ComponentType<{ width?: number; height?: number }>;
    /** Android only: iOS requires all such buttons to say "Continue". */
    androidText: string;
  };
}

/** A rationale waiting for the user's answer. */
export interface RationaleRequest {
  permission: PermissionKind;
  rationale: PermissionRationale;
  /** Called with true if the user agrees to the system prompt. */
  resolve: (isAccepted: boolean) => void;
  reject: (failure: unknown) => void;
}

export interface PermissionRequestOptions {
  /** Asks even if the user was asked within the last 24 hours. */
  forceAskForPermission?: boolean;
  rationale?: PermissionRationale;
  /** The calling screen shows the rationale itself; it must already be listening. */
  useLocalRationale?: boolean;
}

const createThrottle = (kind: PermissionKind) =>
  new PersistedThrottle(`LastPermissionRequestTimestamp-${kind}`, 24);

/**
 * Checks and requests permissions. It prompts at most once a day, and only while the system still allows it.
 */
class PermissionServiceImpl {
  readonly events = new EventEmitter<{
    'permission-change': [kind: PermissionKind, status: PermissionStatus];
    'permission-rationale-requested': [request: RationaleRequest];
    'local-permission-rationale-requested': [request: RationaleRequest];
  }>();

  /** Whether the user's photos and videos may be read; "unavailable" where picking one needs no permission. */
  async checkStorageAccess(): Promise<Record<MediaKind, PermissionStatus>> {
    const videos = await this.check(storageKind('videos'));
    const images = await this.check(storageKind('images'));
    return { videos, images };
  }

  async check(kind: PermissionKind): Promise<PermissionStatus> {
    const permission = this.nativePermissionType(kind);
    if (permission === NOT_APPLICABLE) return 'unavailable';
    return this.report(kind, await permissions.check(permission));
  }

  canAskForStorageAccess(kind: MediaKind): Promise<boolean> {
    return this.canAskForPermission(storageKind(kind));
  }

  requestStorageAccess(kind: MediaKind, options?: PermissionRequestOptions): Promise<PermissionStatus> {
    return this.request(storageKind(kind), options);
  }

  async canAskForPermission(kind: PermissionKind): Promise<boolean> {
    const status = await this.check(kind);
    return status === 'granted' || status === 'denied';
  }

  /** Resolves with the status, after prompting the user if that can still change it. */
  async request(kind: PermissionKind, options: PermissionRequestOptions = {}): Promise<PermissionStatus> {
    const status = await this.check(kind);
    if (status === 'denied') return this.requestPermissionIfPossible(kind, options);
    // Android also reports "blocked" after a tap beside its prompt. Only another request can tell, and it shows nothing if
    // the system no longer prompts.
    const { forceAskForPermission } = options;
    const mayStillPrompt = status === 'blocked' && phoneOS === 'android' && forceAskForPermission;
    return mayStillPrompt ? this.requestPermissionIfPossible(kind, { forceAskForPermission }) : status;
  }

  async requestPermissionIfPossible(
    kind: PermissionKind,
    { forceAskForPermission, rationale, useLocalRationale = false }: PermissionRequestOptions,
  ): Promise<PermissionStatus> {
    const throttle = createThrottle(kind);
    if (!forceAskForPermission && !(await throttle.isAllowed())) return 'denied';
    // A declined rationale also counts as the day's prompt.
    throttle
      .recordAction()
      .catch((error) => logger.warn('Could not store the time of a permission request', error));
    if (rationale && !(await this.showPermissionRationale(kind, rationale, useLocalRationale)))
      return 'denied';
    return this.requestPermission(kind);
  }

  /** Resolves with the user's answer, once a listener has shown the rationale. */
  showPermissionRationale(
    permission: PermissionKind,
    rationale: PermissionRationale,
    isLocal: boolean,
  ): Promise<boolean> {
    const event = isLocal ? 'local-permission-rationale-requested' : 'permission-rationale-requested';
    return new Promise((resolve, reject) =>
      this.events.emit(event, { permission, rationale, resolve, reject }),
    );
  }

  /** Shows the system's prompt. */
  async requestPermission(kind: PermissionKind): Promise<PermissionStatus> {
    const permission = this.nativePermissionType(kind);
    if (permission === NOT_APPLICABLE) return 'unavailable';
    return this.report(kind, await permissions.request(permission));
  }

  nativePermissionType(kind: PermissionKind): NativePermission | typeof NOT_APPLICABLE {
    if (!(kind in nativePermissions)) throw new Error(`Unsupported permission ${kind}`);
    return nativePermissions[kind][isAndroid13() ? 'android13' : phoneOS];
  }

  releaseResources(): void {
    this.events.removeAllListeners();
  }

  private report(kind: PermissionKind, status: PermissionStatus): PermissionStatus {
    this.events.emit('permission-change', kind, status);
    return status;
  }
}

const isAndroid13 = () => androidLevel >= 33;

/** Before Android 13 one permission covers all files. */
const storageKind = (kind: MediaKind): PermissionKind => (isAndroid13() ? kind : 'storage');

export const PermissionService = new PermissionServiceImpl();
