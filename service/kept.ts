/** Data that belongs to a store, an account or a world; made when first asked for. */
export function kept<Owner extends object, More extends unknown[], T>(
  make: (owner: Owner, ...more: More) => T,
) {
  const all = new WeakMap<Owner, T>()
  return (owner: Owner, ...more: More) => {
    const data = all.get(owner) ?? make(owner, ...more)
    all.set(owner, data)
    return data
  }
}
