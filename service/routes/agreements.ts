/*
 * Serves two fixed texts as small HTML pages, picked by the file name in the address; an unlisted
 * name such as `help.html` gets a 404.
 */
import { Hono } from 'hono'

const texts: Record<string, [title: string, text: string]> = {
  'userAgreement.html': ['服务协议', '本应用供门店员工查看和管理所在门店的设备。'],
  'privacyPolicy.html': ['隐私政策', '本应用仅保存登录和使用所需的信息，退出登录后即从手机中删除。'],
}

/** The pages that the app shows beside the sign-in form. */
export const agreements = new Hono()

agreements.get('/:file', c => {
  const found = texts[c.req.param('file')]
  if (!found) return c.notFound()
  const [title, text] = found
  // Tells browsers not to show the page inside a frame.
  c.header('X-Frame-Options', 'DENY')
  return c.html(`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>
<body style="margin:24px 20px;font:16px/1.8 system-ui,sans-serif;color:#222;background:#fff">
<h1 style="font-size:20px">${title}</h1><p>${text}</p>`)
})
