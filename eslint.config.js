import path from 'node:path';
import { fileURLToPath } from 'node:url';
import angular from 'angular-eslint';
import compat from 'eslint-plugin-compat';
import tseslint from 'typescript-eslint';

const app = path.join(path.dirname(fileURLToPath(import.meta.url)), 'src/app');

/** Which rooms of `src/app` a room may use. A room that isn't listed is a subsystem: it may use every shared room. */
const shared = ['core', 'device', 'hosted', 'common', 'popups'];
const uses = {
  core: ['device', 'hosted'],
  device: ['core'],
  hosted: ['core', 'device'],
  common: ['core', 'device', 'hosted'],
  popups: ['core', 'device', 'hosted', 'common'],
};

const rooms = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const inside = path.relative(app, context.filename);
    if (inside.startsWith('..') || !inside.includes(path.sep)) return {};
    const room = inside.split(path.sep)[0];
    if (room === 'shell') return {};
    const allowed = [room, ...(uses[room] ?? shared)];

    const check = (node) => {
      const source = node.source?.value;
      if (typeof source !== 'string') return;
      const target = source.startsWith('@app/')
        ? source.slice('@app/'.length)
        : source.startsWith('.') && path.relative(app, path.resolve(path.dirname(context.filename), source));
      if (!target || target.startsWith('..')) return;
      const other = target.split(/[\\/]/)[0];
      if (!allowed.includes(other)) {
        context.report({ node, message: `'${room}' may not use '${other}'; what two rooms need moves to 'common'.` });
      }
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check, ImportExpression: check };
  },
};

/** Where each of Ionic's pieces comes from: `IonButton` from "@ionic/angular/ion-button". */
const ionicHome = (name) => {
  if (/^Ion[A-Z]|Controller$|^Platform$/.test(name)) return `@ionic/angular/${name.replace(/\B[A-Z]/g, '-$&').toLowerCase()}`;
  if (name === 'provideIonicAngular') return '@ionic/angular/provide';
  return name === 'IonicRouteStrategy' ? '@ionic/angular/ionic-route-strategy' : '@ionic/core/components';
};

/** Through Ionic's common entry every piece that any page uses would load before the first page. */
const ionic = {
  meta: { type: 'problem', fixable: 'code', schema: [] },
  create: (context) => ({
    ImportDeclaration(node) {
      if (node.source.value !== '@ionic/angular' || node.importKind === 'type') return;
      const imports = node.specifiers.map(
        (piece) => `import { ${context.sourceCode.getText(piece)} } from '${ionicHome(piece.imported.name)}';`,
      );
      context.report({
        node,
        message: "Import Ionic's pieces one by one: eslint --fix does it.",
        fix: (fixer) => fixer.replaceText(node, imports.sort().join('\n')),
      });
    },
  }),
};

export default tseslint.config(
  { ignores: ['www', 'node_modules', '.angular', '.cache', 'data', 'android', 'ios', 'src/assets/**/*.{js,html}'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { house: { rules: { ionic, rooms } } },
    rules: {
      'house/ionic': 'error',
      'house/rooms': 'error',
      'no-restricted-imports': [
        'error',
        { paths: [{ name: '@ionic/angular/modal-controller', message: "Use Modals of '@app/core/ui/modals': it loads them late." }] },
      ],
      eqeqeq: 'error',
      'no-console': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/no-unused-expressions': ['error', { allowTaggedTemplates: true, allowShortCircuit: true }],
      '@typescript-eslint/consistent-type-definitions': 'off',
      '@typescript-eslint/no-unsafe-declaration-merging': 'off',
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
      '@angular-eslint/component-selector': ['error', { type: 'element', prefix: ['app', 'temp'], style: 'kebab-case' }],
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
    },
  },
  {
    // What the oldest phones lack, unless `src/polyfills.ts` brings it.
    files: ['src/**/*.ts'],
    ignores: ['**/*.spec.ts', '**/*.testing.ts'],
    ...compat.configs['flat/recommended'],
    settings: { polyfills: ['Object.hasOwn'], lintAllEsApis: true },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/eqeqeq': ['error', { allowNullOrUndefined: true }],
    },
  },
);
