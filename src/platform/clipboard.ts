/*
 * Copies text and shows the outcome as a toast; a refused write doesn't reject.
 */
import { toast } from './dialogs'

export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text)
    toast('复制成功', { icon: 'success', duration: 1000 })
  } catch {
    toast('复制失败')
  }
}
