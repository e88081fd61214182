import { expect } from 'vitest'
import { page as screen } from 'vitest/browser'
import { answer, dialog, press } from '../../screen'

/** Says that the air conditioner follows both test commands. */
export async function passTests() {
  await press('发送测试指令')
  await answer('指令符合，继续适配')
  await press('继续测试')
  await expect.element(dialog()).toHaveTextContent(/制热.*28°C 高风速/)
  await answer('全部符合')
}

/** Matches an air conditioner from the list of brands, and gives it a name. */
export async function match(name: string) {
  await press(/雪岭/)
  await passTests()
  await screen.getByRole('textbox').fill(name)
  await answer('保存')
}
