import { type Measure, numberOf } from '@/api/loose'
import { tell } from '@/platform/dialogs'

function delayInWords(delay: Measure) {
  const seconds = numberOf(delay)
  if (seconds === undefined) return '未知'
  const minutes = Math.floor(seconds / 60)
  if (!minutes) return `为${seconds}秒`
  return minutes === 5 ? '默认为5分钟' : `为${minutes}分钟`
}

/** Says that the sensor is on now, and with which delay. */
export const tellInfraredOn = (delay: Measure) =>
  tell(`感应延迟时间${delayInWords(delay)}，如需调整，请到\n【设置】-【参数设置】-【感应器延迟时间】中修改`, {
    title: '已打开人体红外感应器！',
    confirmText: '好的',
  })
