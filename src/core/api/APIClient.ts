import { PrimaryHttpClient } from '@client/core/http/PrimaryHttpClient';
import { ServerStatusService } from '@client/services/customer/ServerStatusService';
import { RIRI_URL } from '../config/RIRI_URL';

const api = new PrimaryHttpClient({ baseURL: `${RIRI_URL}/v33` });

/** The app's one way to its backend. */
export const APIClient = { serverStatus: new ServerStatusService(api) };
