import { AnalyticsService } from '@/core/analytics/AnalyticsService';

/** Records that "Filter by Vehicle" was switched. `details` says where. */
export const trackVehicleFilter = (
  isOn: boolean,
  details: { site_module?: string; page_detail?: string; click_text?: string } = {},
) =>
  AnalyticsService.trackCustomEvent({
    eventName: 'toggle_click',
    eventParams: {
      site_module: 'filter by vehicle module',
      event_action: `toggle vehicle filter ${isOn ? 'on' : 'off'}`,
      ...details,
    },
  });
