import type { PermissionStatus } from './permissions';

/** The browser's own camera stays out of the preview: the view that plays one decides whether it may be used. */
export const previewCamera: { permission: PermissionStatus } = { permission: 'granted' };
