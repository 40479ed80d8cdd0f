/**
 * The keys of a list whose pages count from 0 and which ends with its first short page. `owner` tells whose
 * list it is, or who looks at it; only `req` is sent.
 */
export const pageKeys =
  <Params extends { size: number }, Page, Owner extends object>(
    endpoint: string,
    params: Params,
    itemsOf: (page: Page) => unknown[] | null | undefined,
    owner?: Owner,
  ) =>
  (page: number, previous?: Page | null) =>
    page > 0 && (!previous || (itemsOf(previous)?.length ?? 0) < params.size)
      ? null
      : { endpoint, req: { ...params, page }, ...(owner as Owner) };

/** What is sent for one page of a list. */
export type Paged<Params> = Params & { page: number };
