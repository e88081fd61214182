// Measures what the app promises of its speed, on the built app in a real browser, and fails past a limit.
// `--steady` leaves out what depends on the machine's load; words choose scenarios by their names.
import { parseArgs } from 'node:util'
import * as drawing from './drawing.js'
import { closePhones, openBench } from './phone.js'
import * as scrolling from './scrolling.js'
import * as starting from './starting.js'

/** @type {Record<string, import('./phone.js').Scenario>} */
const scenarios = { ...starting, ...drawing, ...scrolling }

const { values, positionals } = parseArgs({
  options: { steady: { type: 'boolean' } },
  allowPositionals: true,
})
const chosen = Object.entries(scenarios).filter(
  ([name, { steady }]) =>
    (steady || !values.steady) && (!positionals.length || positionals.some(word => name.includes(word))),
)
if (!chosen.length) throw new Error(`No such scenario among ${Object.keys(scenarios).join(', ')}`)

/** @type {import('./phone.js').Report} */
function report(what, value, limit, unit = '') {
  const within = value <= limit
  if (!within) process.exitCode = 1
  const figure = `${Math.ceil(value)}`.padStart(5)
  console.log(
    `${what.padEnd(58)} ${figure} ${unit.padEnd(7)} (at most ${limit})${within ? '' : '  TOO MUCH'}`,
  )
}

const close = await openBench()
try {
  for (const [, { run }] of chosen) await run(report).finally(closePhones)
} finally {
  await close()
}
