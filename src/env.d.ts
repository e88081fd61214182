/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_PRODUCTION_HOST?: string
  readonly VITE_DEVELOPMENT_HOST?: string
  readonly VITE_POSITION_ID?: string
  readonly VITE_PUSH?: string
}
