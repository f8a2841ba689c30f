import { useSelector } from 'react-redux';
import type { ReferenceKey } from '@/core/config/ReferenceKey';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget } from '@/core/navigation/Routes';
import { getAppConfigUrls } from '@/core/store/config';
import { useAppActions } from '@/ui/base/useAppActions';
import { ChevronRight } from './ChevronRight';
import { MenuListItem } from './MenuListItem';

/** A menu row that opens a screen. */
export const RouteRow = ({ label, to }: { label: string; to: RouteTarget }) => (
  <MenuListItem label={label} right={<ChevronRight />} onPress={() => NavigationService.navigate(to)} />
);

type ReferenceRowProps = { label: string; reference: ReferenceKey; beforeOpen?: () => void };

/** A menu row that follows a link of the app's configuration, if that has one. */
export function ReferenceRow({ label, reference, beforeOpen }: ReferenceRowProps) {
  const url = useSelector(getAppConfigUrls())[reference];
  const { createAndExecuteAppAction } = useAppActions();
  const open = () => {
    beforeOpen?.();
    createAndExecuteAppAction(url);
  };
  return <MenuListItem label={label} right={<ChevronRight />} onPress={open} />;
}
