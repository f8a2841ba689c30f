import { useState } from 'react';
import { useSurveyUrlWithQueryParams } from '@/core/actions/useSurveyUrlWithQueryParams';
import { DeviceInfoService } from '@/core/api/DeviceInfoService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { buildConfig } from '@/platform/runtime/buildConfig';

/** Starts the deletion of the account: by a survey where one is configured, or else by a call to Customer Care. */
export function useDeleteProfileSurvey() {
  const surveyUrl = useFlag(LaunchDarklyFlags.ConfigureDeleteProfileCustomerSurveyUrl, 'none');
  const [device] = useState(() => ({
    appVersion: buildConfig('VERSION'),
    systemInfo: DeviceInfoService.systemInfo,
    deviceName: DeviceInfoService.deviceName,
  }));
  const url = useSurveyUrlWithQueryParams(surveyUrl, device);
  const navigateToDeleteProfileSurvey = () =>
    NavigationService.navigate(
      url
        ? Routes.CustomerSurvey({ surveyType: 'Delete Profile', url, additionalInformation: {} })
        : Routes.CloseAccount(),
    );
  return { navigateToDeleteProfileSurvey };
}
