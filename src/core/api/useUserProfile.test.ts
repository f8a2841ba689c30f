import type { UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { act, renderHook } from '@testing-library/react-native';
import { firstValueFrom } from 'rxjs';
import { UserStateRepositoryImpl } from './UserStateRepositoryImpl';
import { useIsRegistered, useUserProfile } from './useUserProfile';

const write = (userId: string, type: UserType) =>
  act(() => firstValueFrom(UserStateRepositoryImpl.writeUserProfile({ userId, type } as UserProfile)));

it('follows the profile, and renders for `useIsRegistered` only when its answer changes', async () => {
  const results: boolean[] = [];
  renderHook(() => results.push(useIsRegistered()));
  const { result } = renderHook(useUserProfile);
  await write('guest-1', UserType.GUEST);
  expect(result.current?.userId).toBe('guest-1');
  await write('member-1', UserType.REGISTERED);
  expect(result.current?.userId).toBe('member-1');
  expect(results).toEqual([false, true]);
});
