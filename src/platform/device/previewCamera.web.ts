import type { PermissionStatus } from './permissions';

/** The preview never uses the browser's camera: the simulated camera view sets this permission. */
export const previewCamera: { permission: PermissionStatus } = { permission: 'granted' };
