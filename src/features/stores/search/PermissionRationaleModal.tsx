import { useEffect, useState } from 'react';
import {
  type PermissionRationale,
  PermissionService,
  type RationaleRequest,
} from '@/core/device/PermissionService';
import { PermissionRationaleComponent } from '@/ui/modals/PermissionRationaleComponent';

interface Props {
  permissionRationale: PermissionRationale;
  /** Called once the shopper has answered. */
  close?: () => void;
}

/**
 * Answers a permission request made with `useLocalRationale`, for callers inside a modal, which would cover the app's
 * own rationale. Mount it before asking; it is invisible until the request comes.
 */
export function PermissionRationaleModal({ permissionRationale, close }: Props) {
  const [request, setRequest] = useState<RationaleRequest>();
  useEffect(() => {
    let latest: RationaleRequest | undefined;
    // A request that is replaced or left behind is declined, or its caller would wait forever. An answered one
    // ignores that.
    const stopListening = PermissionService.events.addListener(
      'local-permission-rationale-requested',
      (next) => {
        latest?.resolve(false);
        latest = next;
        setRequest(next);
      },
    );
    return () => {
      stopListening();
      latest?.resolve(false);
    };
  }, []);

  const answer = (isAccepted: boolean) => {
    request?.resolve(isAccepted);
    setRequest(undefined);
    close?.();
  };
  return (
    <PermissionRationaleComponent
      isModal
      isVisible={!!request}
      rationale={permissionRationale}
      onAccept={() => answer(true)}
      onDismiss={() => answer(false)}
    />
  );
}
