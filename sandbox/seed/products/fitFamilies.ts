/** The variants that parts come in, grouped by what determines a vehicle's variant. */
export const fitFamilies = {
  /** Vehicles that share parts have the same platform number, which appears in the part numbers. */
  platform: ['1084', '1210', '1290', '1362', '1414', '1550', '1612', '1706'],
  /** Group sizes. */
  battery: ['24F', '34', '35', '47', '48', '49', '51R', '65', '94R', '96R'],
  motorcycleBattery: ['YTX9', 'YTX12', 'YTX14'],
  /** Viscosity grades. */
  oil: ['0W20', '5W20', '5W30', '10W30', '5W40'],
  /** Inches. */
  wiper: ['16', '17', '18', '19', '20', '21', '22', '24', '26', '28'],
  bulb: ['9005', '9006', 'H4', 'H7', 'H11', 'H13'],
} as const;

export type FitFamily = keyof typeof fitFamilies;
