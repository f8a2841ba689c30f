import { Platform } from 'react-native';
import { DeviceInfoService } from '@/core/api/DeviceInfoService';

let headers: Record<string, string> | undefined;

/**
 * The headers for requests of managed content's pictures. Always the same object, because image views reload when it
 * changes; undefined in a browser, which sends its own user agent.
 */
export function getImageHeaders() {
  if (Platform.OS !== 'web') headers ??= { 'User-Agent': DeviceInfoService.userAgent };
  return headers;
}
