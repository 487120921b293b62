/** Blocked anywhere in a text, also as part of longer words. */
const offensiveWordList =
  'beaner,blowjob,chink,cocksucker,deepthroat,dildo,dothead,dyke,ejaculat,erection,faggot,fellatio,fornicate,fuck,golliwog,gook,jungle bunny,kike,neonazi,nigga,nigger,niglet,penis,porch monkey,pussy,retard,slut,swastika,testicle,towel head,wetback,whore,wigger,negro,vagina'.split(
    ',',
  );

/** Blocked only as whole words: "Shitake" is a mushroom. */
const offensiveWholeWordList = new Set(
  'anal,asshole,cock,coon,cum,cunt,dick,dicks,dink,hitler,jap,jizz,nazi,pimp,piss,porn,rape,rapist,shit,spic,spick,tit,tits,tranny,wop,fag'.split(
    ',',
  ),
);

/** True if a text for other members contains an offensive word. */
export function containsBlockedWord(text: string): boolean {
  const lower = text.toLowerCase();
  return (
    offensiveWordList.some((word) => lower.includes(word)) ||
    [' ', '_'].some((gap) => lower.split(gap).some((word) => offensiveWholeWordList.has(word)))
  );
}

/** True if the text contains a URL, including one that is spelled out. */
export function looksLikeContactInfo(text: string): boolean {
  const lower = text.toLowerCase();
  return (
    lower.split(/\s/).some((word) => /^(?:www\.|https?:\/\/)|\.(?:com|edu|org|net)$/.test(word)) ||
    /dot (?:com|edu|org|net)/.test(lower)
  );
}
