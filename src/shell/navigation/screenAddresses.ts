import type { LinkingOptions } from '@react-navigation/native';
import type { RouteParams } from '@/core/navigation/routeParams';

/** Only a browser shows URLs; on a phone, incoming links go through `LinkingService`. */
export const screenAddresses: LinkingOptions<RouteParams> | undefined = undefined;
