import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import boundaries from 'eslint-plugin-boundaries';
import compat from 'eslint-plugin-compat';
import imports from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';

/** The rooms from the ground up. Each may use those below it; a subsystem uses no other. */
const shared = ['environments', 'device', 'hosted', 'core', 'common', 'popups'];
const rooms = [...shared, 'subsystem', 'shell'];
const below = (room) => rooms.slice(0, rooms.indexOf(room));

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
  { ignores: ['www', 'release', 'node_modules', '.angular', '.cache', 'data', 'android', 'ios', 'src/assets/**/*.{js,html}'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { house: { rules: { ionic } } },
    rules: {
      'house/ionic': 'error',
      'no-restricted-imports': [
        'error',
        {
          paths: [
            { name: '@ionic/angular/modal-controller', message: "Use Modals of '@app/core/ui/modals': it loads them late." },
            {
              name: '@ngx-translate/core',
              importNames: ['TranslatePipe'],
              message: "Use TranslatePipe of '@app/core/language/translate-pipe': it knows which texts there are.",
            },
          ],
        },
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
    // A package that only another one brings could be gone with its next version.
    files: ['**/*.{ts,js}'],
    plugins: { 'import-x': imports },
    settings: { 'import-x/resolver-next': [createTypeScriptImportResolver({ project: 'tsconfig.json' })] },
    rules: { 'import-x/no-extraneous-dependencies': 'error' },
  },
  {
    files: ['src/**/*.ts'],
    plugins: { boundaries },
    settings: {
      'import/resolver': { typescript: { project: 'tsconfig.json' } },
      'import-x/extensions': ['.ts'],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
      'boundaries/elements': [
        { type: 'environments', pattern: 'src/environments' },
        ...rooms.slice(1).filter((room) => room !== 'subsystem').map((room) => ({ type: room, pattern: `src/app/${room}` })),
        { type: 'subsystem', pattern: 'src/app/*', capture: ['name'] },
      ],
    },
    rules: {
      'boundaries/dependencies': [
        'error',
        {
          default: 'disallow',
          message: 'What two rooms need moves to the first room that both may use.',
          policies: rooms.map((room) => ({
            from: { element: { type: room } },
            allow: { to: { element: { types: below(room) } } },
          })),
        },
      ],
      'import-x/no-cycle': 'error',
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/eqeqeq': ['error', { allowNullOrUndefined: true }],
    },
  },
);
