export const loadFlagSdk = () => import('@launchdarkly/react-native-client-sdk');
