import * as icons from '@mdi/js'
import type { Plugin } from 'vite'

/** Puts each icon into the module that imports it: as one module they would all load with the first page. */
export const inlineIcons = (): Plugin => ({
  name: 'inline-icons',
  transform(code, id) {
    if (id.includes('/node_modules/') || !code.includes('@mdi/js')) return undefined
    return code.replace(/import \{([^}]*)\} from ['"]@mdi\/js['"];?/g, (_, names: string) =>
      names
        .split(',')
        .map(name => name.trim() as keyof typeof icons)
        .map(name => name && `const ${name} = '${icons[name]}';`)
        .join(''),
    )
  },
})
