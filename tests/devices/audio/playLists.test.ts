/*
 * Tests the play lists of one kind of audio player, from the switches on its home page down to
 * single rows and timed play. The tests start signed in as the manager; findList looks a list up
 * by name among both types, and openList goes straight to one of its pages. Many tests refuse a
 * read or a write and then check that the page keeps what it knows, asks before it overwrites, or
 * declines to save. What was really sent is taken from the recorded calls and commands, or read
 * back from the service.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getMusicListByClassId, postAddSongs } from '@/api/devices/audio'
import { readPlayLists } from '@/devices/audio/playLists'
import { here } from '@/pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/path'
import { back, openPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { findDevice, openApp, openDevice, users } from '../../app'
import { answer, button, closed, drag, press, sees, setAnyway, tap, toggle, told } from '../../screen'
import { holdBack, misbehave, quiet, REFUSAL, watchCalls, watchCommands } from '../../service'

beforeEach(() => openApp(users.manager))

/**
 * Searches the lists of type ad and then those of type back, and takes the first with that name.
 * Without a match, list is undefined and the pages opened with it have nothing to show.
 */
async function findList(name: string) {
  const item = await findDevice('smartAudio4GOC')
  const lists = [...(await readPlayLists(item, 'ad')), ...(await readPlayLists(item, 'back'))]
  const [list] = lists.filter(list => list.name === name)
  return { item, list }
}

async function openList(page: 'musicList' | 'musicSet', name: string) {
  openPage(`${here}/${page}`, await findList(name))
}

test('the home data follow the commands, also on the page of the lists', async () => {
  await openDevice('smartAudio4GOC')
  // Recording begins after the page is open, so the comparison at the end covers the taps of this
  // test.
  const commands = watchCommands()
  await tap('2米')
  await button('确定').click()
  await toggle('背景音乐播放').click()
  await expect.element(toggle('背景音乐播放')).not.toBeChecked()
  await tap('触发播放音频')
  await toggle('触发播放').click()
  await expect.element(toggle('触发播放')).not.toBeChecked()
  back()
  await tap('无人背景音乐')
  await sees('日常背景')
  await expect.element(toggle('背景播放')).not.toBeChecked()
  await button('顺序播放').click()
  // The second tap waits until the spinner in the footer is gone. Otherwise it could fall into the
  // change of mode still under way, and Order and Random would not both be sent.
  await expect.poll(() => document.querySelector('footer .van-loading')).toBeNull()
  await button('顺序播放').click()
  await sees('随机播放')
  // The whole array is compared, so an additional or repeated command fails the test as well as a
  // missing one.
  expect(commands()).toEqual([
    { RedSpace: '2' },
    { BackSwitch: 'OFF' },
    { AdvertSwitch: 'OFF' },
    { BackMode: 'Order' },
    { BackMode: 'Random' },
  ])
})

test('a list is made, filled from the library and renamed, also where the lists are not read again', async () => {
  openPage(`${here}/musicPlayList`, { item: await findDevice('smartAudio4GOC'), type: 'back' })
  await button('新建列表').click()
  await button('确定').click()
  await sees('请输入分类名称')
  // The & would cut the name short if it went unescaped into a query or a form.
  await screen.getByPlaceholder('请输入信息').fill('早&晚')
  // Refused once: the dialog must stay open with the name still in it, because the next tap on 确定
  // is made without typing again.
  await misbehave({ path: '/app/audio/insert', answer: 'refuse', times: 1 })
  await button('确定').click()
  await sees(REFUSAL)
  await button('确定').click()

  await tap('早&晚')
  await button('音频导入').click()
  await button('使用').first().click()
  await expect.element(button('拖动排序')).toBeVisible()
  await button('音频导入').click()
  // Adding the song succeeds, but the reading after it is refused, so the page has to offer a
  // retry. That brings the second row, and deleting the last one leaves a single handle.
  await misbehave({ path: '/app/audio/getMusicList', answer: 'refuse', times: 1 })
  await button('使用').nth(1).click()
  await button('未能更新，点击重试').click()
  await button('删除').last().click()
  await answer()
  await expect.poll(() => button('拖动排序').elements().length).toBe(1)
  await button('音乐设置').click()
  await tap('编辑分类名称')
  await screen.getByPlaceholder('请输入分类名称').fill('全天')
  await button('确定').click()
  await sees('全天')
  // This refusal has no limit of times, so neither page on the way back can learn the new name by
  // reading. It has to be handed on from the page where it was changed.
  await misbehave({ path: '/app/audio/getClassificationMusic', answer: 'refuse' })
  back()
  await expect.element(screen.getByRole('heading', { name: '全天' })).toBeVisible()
  back()
  await tap('全天')
})

/** Opens a list whose first song is also its last; answers what tells its saved order. */
async function openDoubled() {
  // Adds the first song once more at the end, which makes the saved order 1, 2, 3, 1. Rows can
  // then no longer be told apart by their identity. The list must hold at least one song, or
  // taking url and name from it fails.
  const { item, list } = await findList('日常背景')
  const songs = async () => (await getMusicListByClassId(list.id)).data ?? []
  const [{ url, name }] = await songs()
  await postAddSongs(list.id, stored.storeId, item.iotId, `${url}`, `${name}`, list.type)
  openPage(`${here}/musicList`, { item, list })
  return async () => (await songs()).map(({ identity }) => identity)
}

test('single rows are sorted and removed by their order, and stay when that is refused', async () => {
  const saved = await openDoubled()
  // A row is deleted by saving the order of those that remain, so refusing that one call makes the
  // removal fail, and the row has to stay.
  await misbehave({ path: '/app/audio/updateSongOrder', answer: 'refuse', times: 1 })
  await button('删除').first().click()
  await button('确定').click()
  await sees(REFUSAL)
  // The dialog must be gone before the drag, or it would lie over the rows.
  await closed()
  await drag(0, 2)
  // Moving row 0 to place 2 turns 1, 2, 3, 1 into 2, 3, 1, 1. This also shows that the refused
  // deletion took nothing away. Deleting the last row then leaves 2, 3, 1, with the other copy
  // untouched.
  await expect.poll(saved).toEqual(['2', '3', '1', '1'])
  await button('删除').last().click()
  await button('确定').click()
  await expect.poll(saved).toEqual(['2', '3', '1'])
})

test('no order is saved over songs whose addresses were not told', async () => {
  // The songs are still listed, but without their url. An order saved from such rows would lose
  // the addresses, so the page has to refuse.
  await misbehave({ path: '/app/audio/getMusicList', answer: 'sparse', fields: ['url'] })
  await openList('musicList', '日常背景')
  await button('删除').first().click()
  await button('确定').click()
  await sees('列表未完整读取，请稍后重试')
})

test('no order is saved over a song that is still being added', async () => {
  await openList('musicList', '日常背景')
  await button('音频导入').click()
  const adding = holdBack('/app/audio/addSongs', { slowLine: true })
  await button('使用').first().click()
  // Resolves once the request has gone out. Leaving the page earlier would not prove that a song
  // was on its way.
  await adding.asked
  back()
  await button('删除').first().click()
  await button('确定').click()
  await sees('列表未完整读取，请稍后重试')
  await adding.release()
  // Three songs were there and the late one makes four, so the declined deletion removed none of
  // them.
  await expect.poll(() => button('拖动排序').elements().length).toBe(4)
})

test('only the row that plays is marked, and a second tap stops it', async () => {
  await openDoubled()
  const commands = watchCommands()
  // One flag for each row in order. The first and the last row hold the same song, so matching by
  // identity would light both, where just the tapped one may be true.
  const marked = () =>
    button('播放')
      .elements()
      .map(({ ariaPressed }) => ariaPressed === 'true')
  await button('播放').nth(0).click()
  await expect.poll(marked).toEqual([true, false, false, false])
  await button('播放').nth(1).click()
  await expect.poll(marked).toEqual([false, true, false, false])
  await button('播放').nth(1).click()
  await expect.poll(commands).toEqual(['1', '2', 'Stop'].map(SpecifyAudioPlay => ({ SpecifyAudioPlay })))
})

test('timed play needs an enabled list, and gives it the whole day at first', async () => {
  await openList('musicSet', '节日活动')
  const calls = watchCalls()
  // The second switch of the page is the one for timed play; the first enables the list.
  const timed = screen.getByRole('switch').nth(1)
  await timed.click()
  await sees('请先开启此分类')
  await tap('是否启用此分类')
  await sees('一分钟后生效')
  // Switched on, off and on again. The single job expected below means that the second time on
  // must not add another.
  for (const on of ['true', 'false', 'true']) {
    await timed.click()
    await expect.element(timed).toHaveAttribute('aria-checked', on)
  }
  // The fields run from seconds to minutes, hours, day of month, months, weekdays and year. With 0
  // 00 00 in front the job begins at midnight, and with 0 59 23 it ends at 23:59, on all days of
  // all months.
  const always = '? 1,2,3,4,5,6,7,8,9,10,11,12 SUN,MON,TUES,WED,THURS,FRI,SAT *'
  expect(calls('addSmartAudioJob').map(({ body }) => body)).toMatchObject([
    { beginCorn: `0 00 00 ${always}`, endCorn: `0 59 23 ${always}`, type: 'ad' },
  ])
})

test('times that are refused give way to the whole day only when the user agrees', async () => {
  await misbehave({ path: '/app/job/audioJobs', answer: 'refuse' })
  await openList('musicSet', '日常背景')
  const calls = watchCalls()
  const timed = screen.getByRole('switch').nth(1)
  await timed.click()
  await answer('取消')
  // That nothing was sent can be checked only after the traffic has settled; an earlier look would
  // pass even if a call were about to leave.
  await quiet()
  expect(calls('addSmartAudioJob')).toEqual([])
  await timed.click()
  await told(/未能读取已有设置/)
  await expect.element(timed).toBeChecked()
})

test('timed play is set up although its reads are refused for good, and keeps the times just saved', async () => {
  // Both reads fail for the whole test while saving still works, so the times can come from
  // nowhere but the page's own memory.
  for (const path of ['/app/job/audioJobs', '/app/job/queryAudioJobStatus'])
    await misbehave({ path, answer: 'refuse' })
  await openList('musicSet', '日常背景')
  const calls = watchCalls()
  await setAnyway()
  await tap('定时设置')
  await setAnyway()
  // The wheel for the beginning has a 58分 too, so the last one is taken. It moves the end from
  // 23:59 to 23:58, which the pattern below expects as 0 58 23.
  await sees('结束时间')
  ;(button('58分').last().element() as HTMLElement).click()
  await press('保存')
  await tap('是否开启定时')
  await press('打开')
  await expect.element(screen.getByRole('switch').nth(1)).toBeChecked()
  await tap('定时设置')
  await setAnyway()
  await press('保存')
  await quiet()
  // Two calls with equal bodies are expected. Had a later step fallen back to the whole day, the
  // second would end at 59 instead of 58.
  const [first, ...others] = calls('addSmartAudioJob').map(({ body }) => body)
  expect(first.endCorn).toMatch(/^0 58 23/)
  expect(others).toEqual([first])
})
