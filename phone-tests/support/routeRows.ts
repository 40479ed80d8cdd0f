import type { NavigatorScreenParams } from '@react-navigation/native';

/** A function makes what the page needs at the service first, or looks it up there. */
type Given<Params> = Params | ((serviceOrigin: string) => Promise<Params>);

type Row<Params> = {
  /** A text, label or placeholder that the page shows once it has its data. */
  shows?: string | RegExp;
  /** The route that takes its place, where it only leads on. */
  becomes?: string;
} & (undefined extends Params ? { params?: Given<Params> } : { params: Given<Params> });

/** The parameters of a navigator are those that can hold a state. */
type Entry<Params> = 'state' extends keyof Exclude<Params, undefined>
  ? [Params] extends [undefined]
    ? Row<undefined>
    : Params extends NavigatorScreenParams<infer Inner>
      ? { pages: Rows<Inner> }
      : never
  : Row<Params>;

/** A row for each page of a navigator, and the rows of each navigator inside it. */
export type Rows<List> = { [Name in keyof List]: Entry<List[Name]> };

type AnyRows = { [name: string]: Row<object | undefined> | { pages: AnyRows } };

export type Visit = Row<object | undefined> & {
  /** From the root's route to the page's. */
  path: string[];
};

/** Of a stack that stands in two places, the second place opens only the first page. */
export function listVisits(rows: AnyRows, above: string[] = [], met = new Set<AnyRows>()): Visit[] {
  const entries = Object.entries(rows).slice(0, met.has(rows) ? 1 : undefined);
  met.add(rows);
  return entries.flatMap(([name, row]) =>
    'pages' in row ? listVisits(row.pages, [...above, name], met) : [{ ...row, path: [...above, name] }],
  );
}

/** The state of a navigator that holds nothing but the way to a page. */
export const stateOf = ([name, ...rest]: string[], params?: object): { routes: { name: string }[] } => ({
  routes: [{ name: name!, ...(rest.length > 0 ? { state: stateOf(rest, params) } : { params }) }],
});
