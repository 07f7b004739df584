import { readFileSync } from 'node:fs';

const { engines } = JSON.parse(readFileSync(new URL('../package.json', import.meta.url), 'utf8'));
const [major, minor] = process.versions.node.split('.').map(Number);

/** Whether this Node is one of "^20.19" or ">=24". */
const isOneOf = (range) => {
  const [, kind, first, least = '0'] = /^(\^|>=)(\d+)(?:\.(\d+))?$/.exec(range);
  return major === Number(first) ? minor >= Number(least) : kind === '>=' && major > Number(first);
};

if (!engines.node.split(' || ').some(isOneOf)) {
  console.error(`Zelvoria needs Node ${engines.node}; this is ${process.versions.node}.`);
  process.exit(1);
}
