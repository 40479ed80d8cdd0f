/** Where the service's review of a character, story or memory stands. */
export enum ReviewStage {
  UnReviewed = 'un_reviewed',
  Pass = 'pass',
  Failed = 'failed',
  /** Never a state: lists are asked for items of every stage with it. */
  All = 'all',
}
