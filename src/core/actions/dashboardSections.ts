/** The sections of the loyalty dashboard that a link can open. */
export const dashboardSections = ['offers', 'velmo-bucks', 'add-receipt', 'gas-rewards'] as const;

export type DashboardSection = (typeof dashboardSections)[number];
