/** Refused anywhere in a text, also inside longer words. */
const offensiveWordList =
  'beaner,blowjob,chink,cocksucker,deepthroat,dildo,dothead,dyke,ejaculat,erection,faggot,fellatio,fornicate,fuck,golliwog,gook,jungle bunny,kike,neonazi,nigga,nigger,niglet,penis,porch monkey,pussy,retard,slut,swastika,testicle,towel head,wetback,whore,wigger,negro,vagina'.split(
    ',',
  );

/** Refused as a word of its own: "Shitake" is a mushroom. */
const offensiveWholeWordList = new Set(
  'anal,asshole,cock,coon,cum,cunt,dick,dicks,dink,hitler,jap,jizz,nazi,pimp,piss,porn,rape,rapist,shit,spic,spick,tit,tits,tranny,wop,fag'.split(
    ',',
  ),
);

/** Whether a text that other members will see has an offensive word in it. */
export function containsBlockedWord(text: string): boolean {
  const lower = text.toLowerCase();
  return (
    offensiveWordList.some((word) => lower.includes(word)) ||
    [' ', '_'].some((gap) => lower.split(gap).some((word) => offensiveWholeWordList.has(word)))
  );
}

/** Whether the text looks like a web address, also like one that is spelled out. */
export function looksLikeContactInfo(text: string): boolean {
  const lower = text.toLowerCase();
  return (
    lower.split(/\s/).some((word) => /^(?:www\.|https?:\/\/)|\.(?:com|edu|org|net)$/.test(word)) ||
    /dot (?:com|edu|org|net)/.test(lower)
  );
}
