import { loadPage } from '@/platform/pageStack'

/** Uses a wait for what comes next. What fails here is told when it is needed. */
export async function loadAhead() {
  await Promise.allSettled([loadPage('pages/home/home'), document.fonts.load('1em vant-icon')])
  await Promise.allSettled([
    loadPage('pages/deviceList/deviceList'),
    import('@/components/charts/echarts').then(({ warmUp }) => warmUp()),
  ])
}
