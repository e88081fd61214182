// Taps, types, drags and goes back at random on every page of the built app, while a third of the replies
// fail, come late or come sparse. Words choose pages by their names. The seed decides the moves and what is
// spoiled; the timing is the machine's, so a run is much like the last, not the same.
import { parseArgs } from 'node:util'
import { buildWith, openBench, openPhone } from '../bench/phone.js'

/** @import { CDPSession, Page } from 'playwright' */

const { values, positionals } = parseArgs({
  options: {
    seed: { type: 'string', default: `${Date.now() % 10_000}` },
    moves: { type: 'string', default: '30' },
    phones: { type: 'string', default: '4' },
  },
  allowPositionals: true,
})

/** Milliseconds between two moves. */
const PAUSE = 110
const outDir = 'node_modules/.rough'

const total = { moves: 0, calls: 0, spoiled: 0 }
const faults = new Set()

/** @param {Page} page @param {CDPSession} devtools @param {import('./hand.ts').Move} move */
async function make(page, devtools, move) {
  if (move === 'back') return page.evaluate(() => window.hand.back())
  if ('key' in move) return page.keyboard.press(move.key)
  if ('tap' in move) {
    await page.touchscreen.tap(...move.tap)
    return move.twice ? page.touchscreen.tap(...move.tap) : undefined
  }
  /** @param {'touchStart' | 'touchMove' | 'touchEnd'} type @param {number[][]} points */
  const touch = (type, ...points) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: points.map(([x, y]) => ({ x, y })) })
  await touch('touchStart', move.drag)
  await touch(
    'touchMove',
    move.to.map((end, i) => (move.drag[i] + end) / 2),
  )
  await touch('touchMove', move.to)
  await touch('touchEnd')
}

/** Whether the back key closes all that is open. @param {Page} page */
async function leave(page) {
  for (let tries = 0; tries < 50; tries++) {
    if (!(await page.evaluate(() => window.hand.back()))) return true
    await page.waitForTimeout(PAUSE)
  }
  return false
}

/** @param {string} name */
async function maul(name) {
  const page = await openPhone()
  let where = ''
  /** @param {unknown} fault */
  function report(fault) {
    if (!fault || faults.has(fault)) return
    faults.add(fault)
    console.log(`\n${name}, now on ${where}:\n${fault}`)
  }
  page.on('pageerror', error => report(error.stack?.split('\n').slice(0, 4).join('\n') || error.message))
  page.on(
    'response',
    reply => reply.url().includes('/qz-iot/') && !reply.ok() && report(`${reply.status()} ${reply.url()}`),
  )
  page.on('filechooser', chooser =>
    page
      .screenshot()
      .then(buffer => chooser.setFiles({ name: 'photo.png', mimeType: 'image/png', buffer }))
      .catch(() => {}),
  )
  const patience = setTimeout(() => page.close({ reason: 'it hangs' }), 120_000 + Number(values.moves) * 1000)
  try {
    const devtools = await page.context().newCDPSession(page)
    await page.goto('/')
    await page.evaluate(([name, seed]) => window.hand.begin(name, seed), [name, values.seed])
    for (let made = 0; made < Number(values.moves); made++) {
      await page.waitForTimeout(PAUSE)
      const [path, shown, move] = await page.evaluate(
        async () =>
          /** @type {const} */ ([window.hand.where(), window.hand.garbage(), await window.hand.next()]),
      )
      where = path ?? ''
      for (const words of shown) report(`shows "${words}"`)
      await make(page, devtools, move)
      total.moves++
    }
    const left = await page.evaluate(() => window.hand.end())
    where = (await page.evaluate(() => window.hand.where())) ?? ''
    report(left && `${left} (${where})`)
    if (!(await leave(page))) report(`${where} can't be left`)
    const { calls, spoiled } = await page.evaluate(() => window.hand.counts)
    total.calls += calls
    total.spoiled += spoiled
  } catch (error) {
    report(`${error} (${where})`)
  }
  clearTimeout(patience)
  await page.close()
  process.stdout.write('.')
}

await buildWith('/tools/rough/hand.ts', outDir)
const close = await openBench(outDir)
try {
  const phone = await openPhone()
  await phone.goto('/')
  const names = (await phone.evaluate(() => window.hand.names)).filter(
    name => !positionals.length || positionals.some(word => name.includes(word)),
  )
  await phone.close()
  console.log(`Seed ${values.seed}, ${names.length} pages`)
  const waiting = names.values()
  await Promise.all(
    Array.from({ length: Number(values.phones) }, async () => {
      for (const name of waiting) await maul(name)
    }),
  )
  console.log(
    `\n${total.moves} moves, ${total.spoiled} of ${total.calls} replies spoiled, ${faults.size} faults`,
  )
  if (faults.size || !names.length) process.exitCode = 1
} finally {
  await close()
}
