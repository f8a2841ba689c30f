import { type ReactNode, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PermissionService, type RationaleRequest } from '@/core/device/PermissionService';
import { useEventListener } from '@/core/device/useEventListener';
import { inert } from '../controls/viewUtils';
import { PermissionRationaleComponent } from './PermissionRationaleComponent';

/** Shows a permission's rationale over the app. One answer resolves all waiting requests. */
export function PermissionRationaleProvider({ children }: { children: ReactNode }) {
  const [requests, setRequests] = useState<readonly RationaleRequest[]>([]);
  const append = useCallback((request: RationaleRequest) => setRequests((all) => [...all, request]), []);
  useEventListener(PermissionService.events, 'permission-rationale-requested', append);

  const [first] = requests;
  const answer = (isAccepted: boolean) => {
    const isAnswered = ({ permission }: RationaleRequest) => permission === first?.permission;
    for (const { resolve } of requests.filter(isAnswered)) resolve(isAccepted);
    setRequests((all) => all.filter((request) => !isAnswered(request)));
  };
  return (
    <>
      <View {...inert(!!first)} style={styles.app}>
        {children}
      </View>
      {first && (
        <PermissionRationaleComponent
          rationale={first.rationale}
          onAccept={() => answer(true)}
          onDismiss={() => answer(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
