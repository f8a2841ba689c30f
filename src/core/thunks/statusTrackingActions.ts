import { actions } from '../store/statusTracking';

export const { dismissOrderFromTracking, cleanupPastOrderDismissals } = actions;
