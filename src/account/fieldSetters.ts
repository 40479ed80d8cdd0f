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

/** Of a stored record, the fields that a store still has. */
export function knownFields<State extends object>(stored: unknown, fields: State): Partial<State> {
  const entries = Object.entries(stored ?? {}).filter(([field]) => Object.hasOwn(fields, field));
  return Object.fromEntries(entries) as Partial<State>;
}
