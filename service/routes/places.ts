/*
 * Builds a tree of districts by province and city once, when the module loads, and answers place
 * lookups from it. The flat list used for searching holds the same location objects as the tree.
 */
import { Hono } from 'hono'
import type { LocationTree } from '../../src/api/places'
import { ok, refuse } from '../reply'
import type { StandIn } from '../standIn'

/** Districts by province and city. */
const districts: Record<string, Record<string, string>> = {
  北京市: { 北京市: '东城区 西城区 朝阳区 海淀区 丰台区 通州区' },
  上海市: { 上海市: '黄浦区 徐汇区 长宁区 静安区 虹口区 杨浦区 闵行区 宝山区 浦东新区 松江区' },
  江苏省: {
    南京市: '玄武区 秦淮区 建邺区 鼓楼区',
    苏州市: '姑苏区 虎丘区 吴中区 昆山市',
    无锡市: '梁溪区 滨湖区 江阴市',
  },
  浙江省: { 杭州市: '上城区 拱墅区 西湖区 余杭区', 嘉兴市: '南湖区 秀洲区 海宁市', 宁波市: '海曙区 江北区' },
  广东省: { 广州市: '越秀区 天河区 番禺区', 深圳市: '福田区 罗湖区 南山区 宝安区' },
  四川省: { 成都市: '锦江区 青羊区 武侯区', 阿坝藏族羌族自治州: '马尔康市 九寨沟县' },
  新疆维吾尔自治区: { 乌鲁木齐市: '天山区 沙依巴克区', 巴音郭楞蒙古自治州: '库尔勒市 和静县' },
}

const tree: LocationTree = {}
/**
 * The counter runs through the table in written order: the first district gets CN101010100, the
 * next CN101010101. Inserting a district shifts the cid of each one after it.
 */
let cid = 101010100
for (const [adminArea, cities] of Object.entries(districts)) {
  tree[adminArea] = {}
  for (const [parentCity, names] of Object.entries(cities)) {
    tree[adminArea][parentCity] = names
      .split(' ')
      .map(location => ({ cid: `CN${cid++}`, location, parentCity, adminArea }))
  }
}

export const places = new Hono<StandIn>()

places.get('/app/map/getAllLocation', () => ok(tree))

const cities = Object.values(tree).flatMap(province => Object.values(province).flat())

/**
 * The cid must match in full, with its CN prefix.
 */
function cityOf(cid: unknown) {
  const city = cities.find(city => city.cid === cid)
  return city ? ok(city) : refuse('城市不存在')
}

places.get('/app/map/getProvincesCityByCid/:cid', c => cityOf(c.req.param('cid')))
places.post('/app/city/saveCity', c => cityOf(c.req.query('cityId')))

places.get('/app/map/get-city-by-name', c => {
  const name = c.req.query('name') ?? ''
  // City and district are searched as one text, so 苏州市 finds all four of its districts.
  return ok(cities.filter(({ location, parentCity }) => `${parentCity} ${location}`.includes(name)))
})

/** Knows three regions, by their latitude. */
places.get('/app/city/getcity/:place', c => {
  const [longitude, latitude] = c.req.param('place').split(',').map(Number)
  // Longitude comes first in the path. Text that is no number fails both comparisons and is
  // refused too.
  if (!(longitude > 73 && longitude < 135)) return refuse('该位置没有天气数据')
  // A latitude of 39.9 gives 东城区, 31.2 gives 黄浦区 and 23.1 gives 越秀区.
  const name = latitude > 36 ? '东城区' : latitude > 27 ? '黄浦区' : '越秀区'
  const { parentCity, adminArea, ...city } = cities.find(({ location }) => location === name) ?? cities[0]
  return ok({ ...city, parent_city: parentCity, admin_area: adminArea })
})
