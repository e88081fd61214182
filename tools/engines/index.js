// Opens every page and device kind of the built app in the oldest Chromium that it supports and in WebKit,
// compares how they lay it out, and goes back to it. Words choose pages by their names.
import { buildWith, openBench } from '../bench/phone.js'
import { chromium92, Death, installChromium92, outDir, webkit } from './drivers.js'

/** @import { Engine } from './drivers.js' */
/** @import { Boxes } from './probe.ts' */

/** Pixels by which the engines may differ over a box. */
const LEEWAY = 30
/** How often each page is covered and uncovered. */
const RETURNS = 2
/** Under automation WebKit stores no files, so only the other one can play the video. */
const UNLIKE = 'myPagesGroup/screenPlay'

const words = process.argv.slice(2)
let findings = 0

/** @param {string} where @param {string} finding */
function report(where, finding) {
  findings++
  console.log(`\n${where}: ${finding}`)
}

/** @param {Engine} engine @param {string} name */
async function visit({ name: engine, start, run, screenshot }, name) {
  /** @type {string[]} */
  const found = []
  /** @type {Boxes} */
  let boxes = {}
  try {
    await start()
    found.push(...(await run(`probe.open('${name}')`)))
    boxes = await run('probe.boxes()')
    const whole = await screenshot()
    for (let round = 0; round < RETURNS && (await run('probe.leaveAndReturn()')); round++) {
      // A page that isn't painted is all there for a script; only its picture tells, by being much smaller.
      if ((await screenshot()).length < whole.length / 2) found.push('is blank after going back to it')
    }
  } catch (error) {
    if (error instanceof Death) throw error
    found.push(`${error}`.split('\n')[0])
  }
  found.push(...(await run('window.probe?.thrown() ?? []')))
  await run('localStorage.clear()')
  for (const finding of new Set(found)) report(`${name} in ${engine}`, finding)
  return boxes
}

/** Once more where the engine has died; if it dies again, the page is to blame. @param {Engine} engine @param {string} name */
const visitAnew = (engine, name) =>
  visit(engine, name).catch(error => {
    if (!(error instanceof Death)) throw error
    console.log(`\n${name}: ${engine.name} has died, and starts anew`)
    return visit(engine, name)
  })

// WebKit is ended on exit, which a signal would skip.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1))

await buildWith('/tools/engines/probe.ts', outDir)
const close = await openBench(outDir, installChromium92())
try {
  const engines = await Promise.all([chromium92(), webkit()])
  await engines[0].start()
  /** @type {string[]} */
  const all = await engines[0].run('probe.names()')
  const names = all.filter(name => !words.length || words.some(word => name.includes(word)))
  for (const name of names) {
    const [one, other] = await Promise.all(engines.map(engine => visitAnew(engine, name)))
    const odd = Object.keys({ ...one, ...other }).find(
      box => !one[box] || !other[box] || other[box].some((size, i) => Math.abs(size - one[box][i]) > LEEWAY),
    )
    if (odd && name !== UNLIKE) {
      const box = odd.split('/').slice(-2).join('/')
      report(
        name,
        `${box} measures [${one[odd] ?? 'nothing'}] in ${engines[0].name}, [${other[odd] ?? 'nothing'}] in ${engines[1].name}`,
      )
    }
    process.stdout.write('.')
  }
  console.log(`\n${names.length} pages, ${findings} findings`)
  if (findings || !names.length) process.exitCode = 1
} finally {
  await close()
}
