import { useMemo } from 'react';
import { useUserProfile } from '../api/useUserProfile';

type QueryParams = Record<string, string | number | undefined>;

/**
 * Returns the survey's URL with the user's details as parameters, or undefined if no survey is configured.
 * `extraParams` override values from the profile; keep that object stable between renders.
 */
export function useSurveyUrlWithQueryParams(url: string, extraParams?: QueryParams): string | undefined {
  const profile = useUserProfile();
  return useMemo(() => {
    if (!url || url === 'none') return undefined;
    const params: QueryParams = {
      userType: profile?.type,
      userId: profile?.userId,
      loyaltyId: profile?.loyaltyNumber,
      email: profile?.email,
      phoneNumber: profile?.phone,
      ...extraParams,
    };
    const query = Object.entries(params)
      .filter(([, value]) => value !== undefined)
      .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value as string)}`);
    return query.length > 0 ? `${url.replace(/[?#]/g, encodeURIComponent)}?${query.join('&')}` : url;
  }, [url, profile, extraParams]);
}
