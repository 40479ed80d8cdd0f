type FieldSetters<State> = {
  [Field in keyof State & string as `set${Capitalize<Field>}`]: (value: State[Field]) => void;
};

/** For a store with many plain fields: a setter for each, `setChatMode` for `chatMode`. */
export function fieldSetters<State extends object>(
  fields: State,
  set: (change: Partial<State>) => void,
): FieldSetters<State> {
  const setters = Object.keys(fields).map((field) => [
    `set${field.charAt(0).toUpperCase()}${field.slice(1)}`,
    (value: unknown) => set({ [field]: value } as Partial<State>),
  ]);
  return Object.fromEntries(setters);
}
