import { getRequestListener } from '@hono/node-server'
import { type Plugin, runnerImport } from 'vite'

type Service = { service: { fetch(request: Request): Response | Promise<Response> } }

/** Answers under /stand-in while the app is served for trying and testing; it is no part of a build. */
export function standIn(): Plugin {
  const listener = (load: () => Promise<Service>) =>
    getRequestListener(async request => (await load()).service.fetch(request))
  return {
    name: 'stand-in',
    configureServer(server) {
      // Loaded by the server, so that a change shows at the next call.
      const load = () => server.ssrLoadModule('/service/index.ts') as Promise<Service>
      server.middlewares.use('/stand-in', listener(load))
      const { printUrls } = server
      server.printUrls = () => {
        printUrls()
        server.config.logger.info('  ➜  Sign in: 13800000001, password velarin1')
      }
    },
    configurePreviewServer(server) {
      const loaded = runnerImport<Service>('./service/index.ts')
      server.middlewares.use(
        '/stand-in',
        listener(async () => (await loaded).module),
      )
    },
  }
}
