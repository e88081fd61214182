/// <reference types="vite/client" />

interface ImportMetaEnv {
  /**
   * Vite fills these in from the environment, and by default only names that begin with VITE_
   * reach the app's code. Each may be unset, so its reader has to cope with undefined.
   */
  readonly VITE_PRODUCTION_HOST?: string
  readonly VITE_DEVELOPMENT_HOST?: string
  readonly VITE_POSITION_ID?: string
  readonly VITE_STORAGE_REGION?: string
  readonly VITE_PRODUCTION_STORAGE?: string
  readonly VITE_DEVELOPMENT_STORAGE?: string
  readonly VITE_SPEECH_HOST?: string
  readonly VITE_SPEECH_KEY?: string
  readonly VITE_OFFICIAL_ACCOUNT_CODE?: string
  readonly VITE_MAKER_DESCRIPTION?: string
  readonly VITE_MAKER_ADDRESS?: string
  readonly VITE_MAKER_PHONE?: string
  readonly VITE_DEMO_VIDEO?: string
  /**
   * Text like the rest: even "false" would pass a bare truth test.
   */
  readonly VITE_PUSH?: string
  readonly VITE_APP_STORE_LOOKUP?: string
  readonly VITE_MAP_TILES?: string
  readonly VITE_MAP_SOURCE?: string
}

/**
 * No file on disk has this name, so a build plugin has to supply the module; this only gives it a
 * type.
 */
declare module 'virtual:pinyin' {
  /** Chinese characters by their syllable, without tones and with v for ü. */
  export const pinyin: Record<string, string>
}
