import { BarChart, LineChart } from 'echarts/charts'
import { DataZoomInsideComponent, GridComponent, TooltipComponent } from 'echarts/components'
import { init, use } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'
import { chartOption } from './option'

use([BarChart, LineChart, DataZoomInsideComponent, GridComponent, TooltipComponent, CanvasRenderer])

export { init }

/** The first drawing costs several times a later one, so it is made where nobody waits for it. */
export function warmUp() {
  const chart = init(document.createElement('div'), null, { width: 300, height: 200 })
  chart.setOption(chartOption({ kind: 'columns', labels: ['1'], series: [{ name: '', values: [1] }] }))
  chart.dispose()
}
