/** What a machine can tell of one language's way of writing. Only the check reads these, never the app. */
export interface LanguageRules {
  /** The keys whose text is the English one on purpose. Texts without a word, such as "UID:", need no entry. */
  sameAsEnglish: string[];
  /** Every other text has a letter of this script. */
  script?: RegExp;
  /** What no text holds, placeholders and tags aside. */
  never: { rule: string; pattern: RegExp; except?: string[] }[];
}
