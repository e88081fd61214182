/** The service's envelope. */
export const ok = (data: unknown = null) => Response.json({ code: 0, msg: 'success', data })
export const refuse = (msg: string, code = 1) => Response.json({ code, msg, data: null })
