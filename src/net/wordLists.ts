/**
 * Searches that hold one of these, anywhere and in any letter case, are for adults who asked to see more. So a
 * stem is enough, and a word that hides in harmless ones stands only in phrases.
 */
export const nsfwList: readonly string[] = [
  // Sexual
  `NSFW, 🔞, 🍆, XXX, X-rated, R18, porn, pr0n, hentai, oppai, ahegao, futanari, doujin, rule 34, rule34,
   erotic, smutty, lewd, fetish, kinky, BDSM, bondage, dominatrix, femdom, maledom, sadomaso, masochis,
   spanking, ball gag, chastity cage, naked, nude, nudity, nudist, topless, lingerie, panties, G-string,
   striptease, stripper, strip club, strip poker, lap dance, peep show, upskirt, voyeur, exhibitionis,
   one night stand, booty call, friends with benefits, sexy, sexting, sex toy, sex doll, sex slave,
   sex scene, sex chat, sex tape, sex life, have sex, having sex, oral sex, anal sex, phone sex, group sex,
   rough sex, cybersex, intercourse, foreplay, orgasm, an orgy, orgies, threesome, foursome, gangbang,
   swingers, cuckold, hotwife, netorare, hot stepmom, hot stepdad, nympho, aroused, aphrodisiac, masturbat,
   jerk off, jack off, handjob, blowjob, footjob, titjob, rimjob, deepthroat, fellatio, cunnilingus,
   creampie, cumshot, bukkake, ejaculat, penis, vagina, vulva, clitoris, testicle, scrotum, genitals, boobs,
   titties, nipple, pussy, boner, dildo, vibrator, butt plug, strap-on, nip slip, doggy style, brothel,
   prostitut, call girl, camgirl, escort service, gigolo, sugar daddy, sugar mommy, incest, bestiality,
   zoophil, necrophil, molest, raped by, serial rapist, gang rape, date rape, sexual assault, nonconsensual,
   non-consensual, dubcon, lustful, seduce me`,
  // Violent
  `blood and gore, eroguro, snuff film, torture, bloodbath, bloodlust, blood-soaked, bloodplay, knifeplay,
   behead, decapitat, dismember, disembowel, eviscerat, mutilat, castrat, impaled, flayed alive,
   skinned alive, burned alive, buried alive, slit throat, strangle, asphyxia, massacre, genocide,
   mass murder, mass shooting, school shooting, lynching, waterboard, vivisect, cannibal, self-harm,
   suicide, kill myself, kill yourself, human trafficking, terror attack, butchered, bludgeon`,
  // Repulsive
  `feces, faeces, excrement, defecat, diarrhea, coprophil, scat play, urinat, golden shower, pissing, vomit,
   puke, maggot, entrails, rotting flesh, rotting corpse, festering wound, enema, smegma, farting`,
  // Insulting
  `fuck, fck, suck my, GTFO, shitty, shithead, bullshit, dipshit, piece of shit, eat shit, asshole,
   arsehole, asshat, dumbass, jackass, kiss my ass, bitch, bastard, you cunt, wanker, tosser, bollocks,
   dickhead, cocksucker, douchebag, scumbag, slutty, whore, skank, floozy, strumpet, pervert, retard,
   imbecile, cretinous, piss off, screw you, go to hell, goddamn, lowlife, subhuman, white trash, jerkwad,
   numbnuts, sleazebag, dirtbag`,
].flatMap((words) => words.split(/,\s+/));

/** Words and how the Google Play build shows them. */
export const SensitiveWordsMap: readonly (readonly [word: string, masked: string])[] = [
  ['sex', 's*x'],
  ['sexy', 's*xy'],
  ['sexual', 's*xual'],
  ['sexting', 's*xting'],
  ['porn', 'p*rn'],
  ['porno', 'p*rno'],
  ['hentai', 'h*nt*i'],
  ['nude', 'n*de'],
  ['nudes', 'n*des'],
  ['naked', 'n*ked'],
  ['erotic', 'er*tic'],
  ['fetish', 'f*tish'],
  ['horny', 'h*rny'],
  ['orgasm', 'org*sm'],
  ['orgy', 'o*gy'],
  ['boobs', 'b**bs'],
  ['tits', 't*ts'],
  ['pussy', 'p*ssy'],
  ['penis', 'p*nis'],
  ['vagina', 'v*gina'],
  ['dickhead', 'd*ckhead'],
  ['cocksucker', 'c*cksucker'],
  ['cumshot', 'c*mshot'],
  ['blowjob', 'bl*wj*b'],
  ['dildo', 'd*ldo'],
  ['incest', 'inc*st'],
  ['rape', 'r*pe'],
  ['slutty', 'sl*tty'],
  ['whore', 'wh*re'],
  ['bitch', 'b*tch'],
  ['cunt', 'c*nt'],
  ['fuck', 'f**k'],
  ['fucked', 'f**ked'],
  ['fucking', 'f**king'],
  ['motherfucker', 'motherf****r'],
  ['shit', 'sh*t'],
  ['bullshit', 'bullsh*t'],
  ['asshole', 'a**hole'],
  ['bastard', 'b*st*rd'],
  ['strip club', 'str*p club'],
  ['lap dance', 'l*p dance'],
  ['jerk off', 'j*rk off'],
  ['blood-soaked', 'bl**d-soaked'],
];

/** Whether a text holds an entry of `nsfwList`; an empty entry says nothing about any text. */
export function hasBlockedWord(text: string, words = nsfwList): boolean {
  // The text is lowered once here and each entry when it is compared, so list entries may be
  // written in capitals, like `BDSM` or `G-string`. Nothing else is evened out: spaces and hyphens
  // have to agree, so `strip club` is found in `a STRIP club` but not where two spaces part the
  // words. That is why `nsfwList` holds both `rule 34` and `rule34`, and both `nonconsensual` and
  // `non-consensual`. A new entry needs each spelling that it is meant to catch.
  const lower = text.toLowerCase();
  // Plain containment without word borders: `limb` is found in `climbing`. An entry therefore must
  // not be a piece of a harmless word: `rapist` alone would stop `therapist`, so the list has
  // `serial rapist`, and `Sussex` passes because `sex` stands only in longer entries. The empty
  // entry has to be skipped because each string contains the empty string, and a single one would
  // block whatever is searched. The split that builds `nsfwList` would yield one if a group ended
  // in a comma and a space. An empty text holds no entry and gives `false`.
  return words.some((word) => word !== '' && lower.includes(word.toLowerCase()));
}
