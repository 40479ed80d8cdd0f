type Words<Field extends string> = Field extends `${infer First}_${infer Rest}`
  ? `${Capitalize<First>}${Words<Rest>}`
  : Capitalize<Field>;

export type FieldSetters<State> = {
  [Field in keyof State & string as `set${Words<Field>}`]: (value: State[Field]) => void;
};

/** For a store with many plain fields: a setter for each, `setChatMode` for `chatMode` or `chat_mode`. */
export function fieldSetters<State extends object>(
  fields: State,
  set: (change: Partial<State>) => void,
): FieldSetters<State> {
  const setters = Object.keys(fields).map((field) => [
    `set${field.replace(/(?:^|_)(.)/g, (_, letter: string) => letter.toUpperCase())}`,
    (value: unknown) => set({ [field]: value } as Partial<State>),
  ]);
  return Object.fromEntries(setters);
}
