/*
 * Checks the page that sets when a play list or a single audio of a device plays, through the
 * bodies it sends. Both tests take a device and its list from the service, open the page with
 * them, change the days, save, and wait for the promise of `openPage`, which settles when the page
 * has closed. The play list brings no times along and has them read by the page; the audio carries
 * its own.
 */
import { beforeEach, expect, test } from 'vitest'
import { getClassificationMusicList, getVoiceList } from '@/api/devices/audio'
import { listOf } from '@/api/loose'
import { openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { findDevice, openApp, users } from '../app'
import { button, sees, tap } from '../screen'
import { misbehave, watchCalls } from '../service'

const page = 'pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionTime'

beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/scenePages/scenePages')
})

test('the times of a play list are read once, and outlast the months and a refusal', async () => {
  const { iotId } = await findDevice('smartAudio4GOC')
  const [list] = listOf((await getClassificationMusicList(stored.storeId, iotId, 'ad')).data)
  const calls = watchCalls()
  await misbehave({ path: '/app/job/audioJobs', answer: 'refuse', times: 1 })
  const closed = openPage(page, { iotId, musicClassInfo: list })
  await expect.element(button('重试')).toBeVisible()
  // Times that could not be read must not be saved over, so there is no button until the retry
  // succeeds.
  await expect.element(button('保存')).not.toBeInTheDocument()
  await tap('重试')
  await tap('六')
  await tap('月份')
  await tap('冬季月份')
  await tap('保存')
  // The months return from their own page, and the Saturday ticked before must still be there at
  // the save.
  await sees('1,2,3,4,11,12月')
  // The page has to stay open after this refusal; the second save sends the same times again,
  // which is the call at index 1.
  await misbehave({ path: '/app/job/addSmartAudioJob', answer: 'refuse', times: 1 })
  await tap('保存')
  await expect.poll(() => calls('/addSmartAudioJob')).toHaveLength(1)
  await tap('保存')
  await closed
  expect(calls('/addSmartAudioJob')[1].body).toEqual({
    categoryId: list.id,
    beginCorn: '0 00 09 ? 1,2,3,4,11,12 MON,TUES,WED,THURS,FRI,SAT *',
    endCorn: '0 00 21 ? 1,2,3,4,11,12 MON,TUES,WED,THURS,FRI,SAT *',
    iotId,
    storeId: stored.storeId,
    type: 'ad',
  })
})

test('an audio starts on its stored times, and spells its months out', async () => {
  const { iotId } = await findDevice('HuaShuJi3')
  const [audio] = listOf((await getVoiceList(iotId, stored.storeId)).data)
  // Passes midnight, from 22:15 to 02:00, and must be sent as it stands.
  const audioTiming = { beginTime: '22:15', endTime: '02:00', weeks: 'MON,FRI', months: '*' }
  const calls = watchCalls()
  const closed = openPage(page, { iotId, musicModel: { ...audio, audioTiming } })
  await tap('日')
  await tap('保存')
  await closed
  // Sunday is added last but leads the weeks, and '*' is written out as the twelve months.
  expect(calls('/set-timing')[0].body).toEqual({
    ...audioTiming,
    audioId: audio.id,
    iotId,
    weeks: 'SUN,MON,FRI',
    months: '1,2,3,4,5,6,7,8,9,10,11,12',
  })
})
