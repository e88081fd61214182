/** The models of refrigeration thermostats on a bus, by the code that they report. */
export const thermostatModels: Readonly<Record<number, string>> = {
  1: 'ECS-2280neo',
  2: 'ECS-2280neo-01',
  4: 'EK-3030E',
  5: 'GX-01',
  6: 'GX-02',
  7: 'ECS-16',
  8: 'HK-183',
  9: 'HK-90',
  10: 'ECS-180Pro',
  11: 'GX13',
}
