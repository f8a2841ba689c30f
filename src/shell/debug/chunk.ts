export { DebugDashboard } from './DebugDashboard';
export { DebugInformationContainer } from './DebugInformationContainer';
