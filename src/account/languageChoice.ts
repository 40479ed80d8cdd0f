import { clearWithUser } from '#/stores/userData';

/** What was chosen on this device last, as long as the service's answers may tell the language before. */
let choice: { code: string } | undefined;
clearWithUser(() => {
  choice = undefined;
});

/** The user's language, given what their record says. */
export const languageOf = (recorded?: string | null) => choice?.code ?? recorded;

/** From now on a choice counts in the record's place, until the function is called that this gives. */
export function preferLanguage(code: string): () => void {
  const own = { code };
  choice = own;
  return () => {
    if (choice === own) choice = undefined;
  };
}
