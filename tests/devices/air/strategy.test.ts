/*
 * Tests the editing of a strategy without a screen: setEdge and setTimes change the bands of a
 * window, draftOf turns a stored strategy into blocks of windows, and prepared turns the draft
 * back into what is saved. A window here has three bands, with the edges H, MU, ML and L spread
 * over them. Drafts are changed in place, so later checks in a test build on the earlier steps.
 */
import { expect, test } from 'vitest'
import { type Band, type Edge, edgeChoices, edgeText, setEdge, setTimes } from '@/devices/air/bands'
import { draftOf, lacksTimes, prepared } from '@/devices/air/strategy'

const edges: Edge[] = ['H', 'MU', 'ML', 'L']

/** H, MU, ML and L; a dash is an empty edge. */
function windowOf(text: string): Band[] {
  // '- 24 - 18' becomes empty H, MU 24, empty ML and L 18; MU and ML share the middle band.
  const [H, MU, ML, L] = text.split(' ').map(edge => edge.replace('-', ''))
  return [{ greaterThenTemp: H }, { lowerThenTemp: MU, greaterThenTemp: ML }, { lowerThenTemp: L }]
}

// The pair is the first and last value offered, the final string the edges afterwards. With '26 26
// 20 20', H at 24 pulls MU down to 24, while H at 28 leaves MU at 26; L at 23 lifts ML to 23.
// Where H 18 lies below ML 25, the whole range of 16 to 30 is offered for MU.
test.each<[string, Edge, number, number[], string]>([
  ['- - - -', 'H', 26, [16, 30], '26 - - -'],
  ['- 24 - -', 'H', 26, [24, 30], '26 24 - -'],
  ['26 - - -', 'L', 20, [16, 26], '26 26 20 20'],
  ['26 26 20 20', 'H', 24, [20, 30], '24 24 20 20'],
  ['26 26 20 20', 'H', 28, [20, 30], '28 26 20 20'],
  ['26 26 20 20', 'ML', 22, [20, 26], '26 26 22 20'],
  ['26 26 20 20', 'L', 23, [16, 26], '26 26 23 23'],
  ['- 25 18 -', 'MU', 24, [18, 30], '24 24 18 18'],
  ['- 24 - 18', 'H', 27, [24, 30], '27 27 18 18'],
  ['- 25 - 18', 'ML', 20, [18, 25], '25 25 20 18'],
  ['26 - 20 -', 'L', 17, [16, 20], '26 26 17 17'],
  ['26.5 26.5 20.5 20.5', 'H', 28, [20, 30], '28 26.5 20.5 20.5'],
  ['- - - 20.5', 'H', 28, [20, 30], '28 28 20.5 20.5'],
  ['18 - 25 -', 'MU', 22, [16, 30], '22 22 25 25'],
])('edges %s: %s is set to %i', (before, edge, value, range, after) => {
  const bands = windowOf(before)
  const choices = edgeChoices(bands, edge)
  expect([choices[0], choices.at(-1)]).toEqual(range)
  setEdge(bands, edge, value)
  expect(edges.map(each => edgeText(bands, each) || '-').join(' ')).toBe(after)
})

test('windows are filled up, and saved once they have their times', () => {
  const stored = { acStrategyId: 7, acStrategyModeId: 1, groupNumber: '2', orderNumber: '0' }
  const draft = draftOf({
    acStrategyModes: [
      { ...stored, targetTemp: '20' },
      { ...stored, targetTemp: '21', executeStartTime: '22:00', executeEndTime: '06:00' },
      { ...stored, acStrategyId: 0, orderNumber: 1, targetTemp: '22' },
    ],
  })
  const saved = () =>
    prepared(draft).acStrategyModes?.map(band =>
      [
        band.groupNumber,
        band.orderNumber,
        band.acStrategyModeId,
        band.executeStartTime,
        band.targetTemp,
      ].join(),
    )
  // The later of the two bands with order 0 wins and the band with strategy id 0 is dropped;
  // orders 1 and 2 are filled up with the window's start time.
  expect(saved()).toEqual(['2,0,1,22:00,21', '2,1,0,22:00,', '2,2,0,22:00,'])
  expect(lacksTimes(draft)).toBe(false)

  // An empty window needs no times and is not saved; once it has an edge it needs them, and with
  // times its three bands make six.
  const [blank] = draft.blocks[0].windows ?? []
  setEdge(blank, 'H', 26)
  expect(lacksTimes(draft)).toBe(true)
  setTimes(blank, '08:00', '09:00')
  expect(lacksTimes(draft)).toBe(false)
  expect(saved()).toHaveLength(6)
})

test('a stored window of version 2 gains only the bands that were filled in', () => {
  const stored = { acStrategySmartModeId: 1, groupNumber: 1, orderNumber: 1, executeStartTime: '08:00' }
  const draft = draftOf({
    strategyVersion: 2,
    acStrategyExecuteTimes: [{ modelType: 2, acStrategySmartModes: [stored] }],
  })
  const saved = () =>
    prepared(draft).acStrategyExecuteTimes?.[0].acStrategySmartModes?.map(band => band.orderNumber)
  expect(saved()).toEqual([1])
  setEdge(draft.blocks[0].windows?.[0] ?? [], 'L', 18)
  expect(saved()).toEqual([1, 3])
})

test('bands that no window shows are lost only where version 1 is rebuilt', () => {
  const bands = [
    { orderNumber: 1, targetTemp: 'doubled' },
    { orderNumber: 1, targetTemp: 'shown' },
    { orderNumber: 2, targetTemp: 'ownerless', acStrategyId: 0, acStrategyExecuteTimeId: 0 },
    { orderNumber: 4, targetTemp: 'shifted' },
  ].map(band => ({ ...band, groupNumber: 1, executeStartTime: '08:00' }))
  const first = draftOf({ acStrategyModes: bands })
  expect(prepared(first, { active: 0 }).acStrategyModes).toMatchObject(bands)
  // Rebuilding gives one band each for orders 1 to 3: the last duplicate fills the first, while
  // the ownerless and the shifted band are left out.
  expect(prepared(first).acStrategyModes?.map(band => band.targetTemp)).toEqual(['shown', '', ''])

  const second = draftOf({
    strategyVersion: 2,
    acStrategyExecuteTimes: [{ modelType: 2, acStrategySmartModes: bands }],
  })
  expect(prepared(second).acStrategyExecuteTimes?.[0].acStrategySmartModes).toMatchObject(bands)
})

test('what the editor does not know goes back as it came', () => {
  const unknown = { modelType: 9, executeMonth: '1', owner: 'x' }
  const draft = draftOf({ strategyVersion: '2', acStrategyExecuteTimes: [unknown, { modelType: 1 }] })
  expect(draft.blocks).toHaveLength(1)
  expect(prepared(draft).acStrategyExecuteTimes?.[0]).toMatchObject(unknown)
  expect(draftOf({ strategyVersion: 3 }).blocks).toEqual([])
})
