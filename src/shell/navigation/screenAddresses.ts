import type { LinkingOptions } from '@react-navigation/native';
import type { RouteParams } from '@/core/navigation/routeParams';

/** Only a browser shows addresses; the links that a phone hands to the app go through `LinkingService`. */
export const screenAddresses: LinkingOptions<RouteParams> | undefined = undefined;
