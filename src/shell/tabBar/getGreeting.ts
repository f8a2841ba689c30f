import type { UserProfile } from '@client/contract/customer/user';
import { UserService } from '@/core/thunks/UserService';

export const getGreeting = (profile: UserProfile | undefined) =>
  `Hi, ${(UserService.isRegistered(profile) && profile?.firstName) || 'Guest'}`;
