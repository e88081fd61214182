/** What is wrong with a new password typed twice, or nothing. */
export function faultOfNewPassword(password: string, again: string) {
  if (!password || !again) return '密码不能为空'
  if (password !== again) return '两次密码不一致'
  if (password.length < 8) return '密码长度不能小于 8 位'
}
