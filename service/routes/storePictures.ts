/*
 * Keeps albums of pictures for each store. The routes list, add and rename albums and list or
 * delete pictures; new pictures arrive by the upload callback, for which `onUpload` registers a
 * taker at the end. All of them reach the data through `albumsOf` and change it in place, so they
 * rely on getting the same array back for the same store each time.
 */
import { Hono } from 'hono'
import { nameFault } from '../classes'
import { devicesOf, onStore } from '../devices/find'
import { newId, same } from '../ids'
import { kept } from '../kept'
import { awkward, refuse } from '../reply'
import { holds, myStore, needs } from '../rights'
import type { StoreDevices } from '../seed/devices'
import type { StandIn } from '../standIn'
import { sheetUrl } from './documents'
import { onUpload } from './upload'

interface Album {
  storeImageClassManageId: number
  className: string
  pictures: { storeImageManageId: number; imageUrl: string }[]
}

const newPicture = (imageUrl: string) => ({ storeImageManageId: newId(), imageUrl })

/**
 * Each title becomes a picture with an address from `sheetUrl`. Without titles the album starts
 * empty, as one added by a user does.
 */
const newAlbum = (className: string, ...titles: string[]): Album => ({
  storeImageClassManageId: newId(),
  className,
  pictures: titles.map(title => newPicture(sheetUrl(title))),
})

/**
 * A store with `hasPast` starts with two albums, holding two pictures and one; another store
 * starts with none.
 */
const albumsOf = kept(({ hasPast }: StoreDevices) =>
  hasPast ? [newAlbum('门头', '门头正面', '门头夜景'), newAlbum('配电箱', '配电箱内部')] : [],
)

const albumOf = (store: StoreDevices, id: string) =>
  albumsOf(store).find(album => same(album.storeImageClassManageId, id))

/**
 * `own` is the album being renamed, left out so that its present name doesn't count as taken.
 */
const faultOf = (store: StoreDevices, name: string, own?: Album) =>
  nameFault(
    albumsOf(store)
      .filter(album => album !== own)
      .map(({ className }) => className),
    name,
  )

/** A store's own pictures, in classes that its users name. */
export const storePictures = new Hono<StandIn>()

const MANAGE = 'app:mine:device:manage'

interface Place {
  companyId: string
  storeId: string
  id: string
}

// The pictures are taken out of each album here and have their own route. The ids of company and
// store are not stored with an album but come from the call.
storePictures.get(
  '/app/store-image-class-manage/:companyId/:storeId',
  onStore<Place>((store, { companyId, storeId }) =>
    awkward(albumsOf(store).map(({ pictures, ...album }) => ({ ...album, companyId, storeId }))),
  ),
)

storePictures.post(
  '/app/store-image-class-manage',
  needs(MANAGE),
  onStore<{ className: string }>((store, { className }) => {
    const fault = faultOf(store, className)
    if (fault) return refuse(fault)
    albumsOf(store).push(newAlbum(className))
  }),
)

storePictures.put(
  '/app/store-image-class-manage/:companyId/:storeId/:id',
  needs(MANAGE),
  onStore<Place & { storeImageClassName: string }>((store, { id, storeImageClassName }) => {
    const album = albumOf(store, id)
    if (!album) return refuse('分类不存在')
    const fault = faultOf(store, storeImageClassName, album)
    if (fault) return refuse(fault)
    album.className = storeImageClassName
  }),
)

// An unknown album gives an empty list and not a refusal.
storePictures.get(
  '/app/store-image-manage/:companyId/:storeId/:id',
  onStore<Place>((store, { companyId, storeId, id }) =>
    awkward(albumOf(store, id)?.pictures.map(picture => ({ ...picture, companyId, storeId })) ?? []),
  ),
)

// The id in this path is that of a picture, not of an album, so all albums are gone through. An id
// that fits no picture changes nothing and is still answered as done.
storePictures.delete(
  '/app/store-image-manage/:companyId/:storeId/:id',
  needs(MANAGE),
  onStore<Place>((store, { id }) => {
    for (const album of albumsOf(store))
      album.pictures = album.pictures.filter(({ storeImageManageId }) => `${storeImageManageId}` !== id)
  }),
)

onUpload('image/device_note/', (c, { storeId, storeImageClassManageId }, url) => {
  // An upload without an album id isn't meant for an album; undefined raises no objection and lets
  // the callback go on to the next taker.
  if (!storeImageClassManageId) return undefined
  // `myStore` stands first, so albums are looked up only for a store that the user may enter.
  const album = myStore(c, storeId) && albumOf(devicesOf(c.get('world'), storeId), storeImageClassManageId)
  // The callback's route doesn't pass through `needs`, so the right is checked here. The text
  // returned becomes the `Status` of the answer.
  if (!album || !holds(c, MANAGE)) return 'not allowed'
  album.pictures.push(newPicture(url))
})
