import { escapeHtml } from '../server/pages';
import { type Showpieces, showpiecesOf } from './showpieces';

/** Each guess adds a line, so the box grows while it is played. */
const gameBox = ({ colors: [ground, ink], game }: Showpieces) => `<html-box><style>
main{padding:14px;border:1px solid ${ink};border-radius:14px;background:${ground};color:white;font:14px/1.5 system-ui}
div{display:flex;gap:3px;margin-top:10px}p{margin:6px 0 0}
button{flex:1;height:44px;padding:0;border:0;border-radius:8px;background:#fff2;color:${ink};font-size:18px}
button:disabled{opacity:.3}
</style><main>${game.question}<div></div></main><script>
const game=${JSON.stringify(game)},main=document.querySelector('main'),hidden=Math.ceil(Math.random()*9);
for(let n=1;n<=9;n++){const b=document.createElement('button');b.textContent=game.sign;b.ariaLabel='Guess '+n;
b.onclick=()=>{const p=document.createElement('p');p.textContent=n==hidden?game.found:n<hidden?game.higher:game.lower;main.append(p);
b.disabled=true;if(n==hidden)for(const o of b.parentNode.children)o.disabled=o!=b,o.onclick=null};main.firstElementChild.append(b)}
</script></html-box>

*Take your time, {{user}}.* There are only **nine**.`;

const styledNote = ({ colors: [ground, ink], note }: Showpieces) =>
  `<style>.note{padding:12px;border:1px dashed ${ink};border-radius:10px;background:${ground};color:${ink};text-align:center;animation:sway 4s ease-in-out infinite alternate}@keyframes sway{from{rotate:-1deg}to{rotate:1deg}}</style><div class="note">${note}</div>`;

/** What is done becomes narration, and what is said a bubble. */
const inElements = (reply: string): string =>
  reply
    .split(/\*([^*]+)\*/)
    .map((piece, place) => [place % 2 ? 'narration' : 'message', escapeHtml(piece.trim())])
    .filter(([, text]) => text)
    .map(
      ([name, text]) => `<${name}>${text!.replace(/&(quot|#34);/g, '"').replace(/\n+/g, '<br>')}</${name}>`,
    )
    .join('\n');

interface Occasion {
  characterId: string;
  told?: string;
  /** 1 for the first reply. */
  turn: number;
}

/** A plain reply as a character writes it in HTML. Its showpieces come in turn, and when they are asked for. */
export function dressReply(reply: string, { characterId, told = '', turn }: Occasion): string {
  const pieces = showpiecesOf(characterId);
  const inTurn = [undefined, gameBox, ({ table }: Showpieces) => table, styledNote, undefined, undefined];
  const place = /\b(play|game)\b/i.test(told)
    ? 1
    : /\b(table|report)\b/i.test(told)
      ? 2
      : turn % inTurn.length;
  return [inElements(reply), inTurn[place]?.(pieces)].filter(Boolean).join('\n\n');
}
