/*
 * Makes the requests for a store's pictures and for the classes they are sorted into. A class id
 * from `getStoreImageType` leads to its pictures through `getStoreImageByType`.
 */
import { del, get, type Id, path, post, put } from './request'

export interface StorePictureClass {
  storeImageClassManageId: Id
  className: string
  companyId: Id
  storeId: Id
}

export interface StorePicture {
  storeImageManageId: Id
  imageUrl: string
  companyId: Id
  storeId: Id
}

export const getStoreImageType = (companyId: Id, storeId: Id) =>
  get<StorePictureClass[]>(path`/app/store-image-class-manage/${companyId}/${storeId}`)
export const postAddStoreImageType = (body: { className: string; companyId: Id; storeId: Id }) =>
  post(path`/app/store-image-class-manage`, body)
/**
 * The new name goes into the query as `storeImageClassName`, whereas adding a class sends it in
 * the body as `className`.
 */
export const putUpdateStoreImageType = (
  companyId: Id,
  storeId: Id,
  storeImageClassManageId: Id,
  name: string,
) =>
  put(
    path`/app/store-image-class-manage/${companyId}/${storeId}/${storeImageClassManageId}?storeImageClassName=${name}`,
  )
export const getStoreImageByType = (companyId: Id, storeId: Id, storeImageClassManageId: Id) =>
  get<StorePicture[]>(path`/app/store-image-manage/${companyId}/${storeId}/${storeImageClassManageId}`)
/**
 * Despite its name it takes one picture's `storeImageManageId`, not a class id; the types would
 * not reveal a mix-up.
 */
export const deleteStoreImageByType = (companyId: Id, storeId: Id, storeImageManageId: Id) =>
  del(path`/app/store-image-manage/${companyId}/${storeId}/${storeImageManageId}`)
