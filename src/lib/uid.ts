/** A user id in short: "170...042". */
export function uid(id: string | null | undefined): string {
  return id ? `${id.slice(0, 3)}...${id.slice(-3)}` : '';
}
