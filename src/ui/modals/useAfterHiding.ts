import { useRef } from 'react';

/**
 * For what must wait until a modal has gone, such as opening a screen. Call `afterHiding` along with hiding the modal, and
 * pass `onHidden` to it.
 *
 *     const [afterHiding, onHidden] = useAfterHiding();
 *     const openGarage = () => {
 *       afterHiding(() => NavigationService.navigate(Routes.VehicleGarage()));
 *       hideTray();
 *     };
 */
export function useAfterHiding() {
  const next = useRef<(() => void) | undefined>(undefined);
  const afterHiding = (run: () => void) => {
    next.current = run;
  };
  const onHidden = () => {
    const run = next.current;
    next.current = undefined;
    run?.();
  };
  return [afterHiding, onHidden] as const;
}
