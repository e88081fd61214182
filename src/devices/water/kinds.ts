/*
 * Ties the key of each water product to its page and traits; `satisfies` checks the table against
 * `Kinds` yet keeps the exact keys in its type.
 */
import { cellular, info, type Kind, type Kinds, plain, withCard } from '../kinds/kind'

/**
 * One object under two keys below, so a change here reaches both meters.
 */
const meter: Kind = { ...plain, page: `${info}/waterMeter/waterMeter` }

export const waterKinds = {
  waterPurifier: { ...plain, page: `${info}/waterPurifier/waterPurifier` },
  NBYuXiangWaterMeter: meter,
  NBYuXiangSwitchWaterMeter: meter,
  nbTwoWater: { page: `${info}/doubleWaterMist/doubleWaterMist`, product: withCard, branches: true },
  fourpulseSpray: { ...plain, page: `${info}/waterMist/pulseWaterMistList`, branches: true },
  WaterImmersionSensor4G: {
    page: `${info}/waterImmersionSensor/waterImmersionSensorV`,
    product: cellular,
    mainSwitch: 'PowerSwitch',
  },
} satisfies Kinds
