// Reads the keys of the app's texts out of its sources.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parse } from '@babel/parser';
import { root } from './setup.mjs';

const isFunction = ({ type }) => /Function|Method|^ClassProperty/.test(type);

/** Visits every node, and says whether it runs while its module loads. */
function walk(node, visit, atLoad = true) {
  visit(node, atLoad);
  for (const child of Object.values(node).flat()) {
    if (child?.type) walk(child, visit, atLoad && !isFunction(node));
  }
}

/** "t" for `t(…)`, `i18n.t(…)` and `t?.(…)` alike. */
const calledName = ({ type, callee }) =>
  type.endsWith('CallExpression') ? (callee.name ?? callee.property?.name) : undefined;

/** The texts that an argument can be; `undefined` stands for one that isn't written there. */
function textsOf(node) {
  switch (node?.type) {
    case 'StringLiteral':
      return [node.value];
    case 'TemplateLiteral':
      return [node.expressions.length === 0 ? node.quasis[0].value.cooked : undefined];
    case 'ConditionalExpression':
      return [node.consequent, node.alternate].flatMap(textsOf);
    case 'LogicalExpression':
      return [node.left, node.right].flatMap(textsOf);
    default:
      return [undefined];
  }
}

/** The names of the values in a call; `undefined` where they aren't written out. */
function namesOf(values) {
  if (!values) return [];
  const names = values.properties?.map(({ key }) => key?.name);
  return names?.includes(undefined) ? undefined : names;
}

/** Each key with the files that use it, and the places that break a rule. */
export function findTexts(english) {
  const keys = new Map();
  const faults = [];
  const files = readdirSync(join(root, 'src'), { recursive: true })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|generated)\.|^gallery/.test(file))
    .map((file) => join('src', file))
    .sort();
  for (const file of files) {
    const source = readFileSync(join(root, file), 'utf8');
    if (!/\b(t|i18nKey)\(/.test(source)) continue;
    const plugins = file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'];
    walk(parse(source, { sourceType: 'module', plugins, attachComment: false }).program, (node, atLoad) => {
      const name = calledName(node);
      if (name !== 't' && name !== 'i18nKey') return;
      const place = `${file}:${node.loc.start.line}`;
      const texts = textsOf(node.arguments[0]);
      if (name === 't' && atLoad)
        faults.push(`${place}: a text looked up at load stays in the first language`);
      if (name === 'i18nKey' && texts.includes(undefined)) faults.push(`${place}: i18nKey takes a literal`);
      const passed = name === 't' ? namesOf(node.arguments[1]) : undefined;
      for (const key of texts.filter(Boolean)) {
        keys.set(key, (keys.get(key) ?? new Set()).add(file));
        for (const [, wanted] of (english[key] ?? key).matchAll(/\{\{(\w+)\}\}/g)) {
          if (passed && !passed.includes(wanted)) faults.push(`${place}: no value for {{${wanted}}}`);
        }
      }
    });
  }
  return { keys, faults };
}
