import { map, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { DeviceInfoService } from '../api/DeviceInfoService';
import { logger } from '../api/logger';
import { actions } from '../store/config';
import { createCancellableThunk } from './createCancellableThunk';

export const { setRemoteMaintenance, setServiceMaintenance, setIsVersionSupported, setReferences } = actions;

/** The website that the references' addresses are relative to. */
export const getSourceUrl = createCancellableThunk(actions.getSourceUrl, () =>
  APIClient.config.getClientSourceUrl(DeviceInfoService.clientInfo.client).pipe(map(({ source }) => source)),
);

/** Its result starts or ends service maintenance. */
export const getServerStatus = createCancellableThunk(actions.getServerStatus, () =>
  APIClient.serverStatus.getServerStatus().pipe(
    map(({ status }) => status),
    tap({
      error: (error) =>
        logger.error('Could not retrieve server status. RIRI services may not be operational', error),
    }),
  ),
);
