import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'

const reserved = 'belongs to src/platform: ask it there, so that a phone shell can answer too.'
const browserNames = [
  'window',
  'document',
  'localStorage',
  'sessionStorage',
  'navigator',
  'history',
  'location',
  'fetch',
  'addEventListener',
  'removeEventListener',
  'XMLHttpRequest',
  'WebSocket',
  // What a forgotten import or parameter turns into, without a word from TypeScript.
  'alert',
  'confirm',
  'open',
  'close',
  'stop',
  'find',
  'name',
  'event',
  'status',
  'length',
  'top',
  'parent',
  'self',
  'scrollTo',
]

const order = 'Pages stand on components, these on composables, those on common and store, and all on platform.'

/** One field a line, one step a statement: what is packed only to save lines. */
const packed = [
  {
    selector: 'SpreadElement > :matches(ObjectExpression[properties.length>0], ArrayExpression[elements.length>0])',
    message: 'Write what is in it without the spread, one field a line.',
  },
  {
    selector: 'VariableDeclarator[id.type="ArrayPattern"] > ArrayExpression:not(:has(> SpreadElement))',
    message: 'Write a statement for each name.',
  },
]

/** What the files of a folder may not import. */
const layers = {
  'src/platform': '^(@/(?!platform/)|\\.\\./\\.\\./)',
  'src/records': '^@/(?!records/)',
  'src/{common,store}': '^@/(components|composables|pages|workbench)',
  'src/composables': '^@/(components|pages|workbench)',
  'src/components': '^@/(pages|workbench)',
  'src/pages': '^@/(pages_|workbench)',
  // Each package is fetched on its own, so none leans on another.
  ...Object.fromEntries([...'ABCD'].map((own) => [`src/pages_${own}`, `^@/(pages(?!_${own})|workbench)`])),
}

export default ts.config(
  { ignores: ['dist', 'node_modules', '.local', 'test-results', 'playwright-report'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    rules: {
      // TypeScript knows the names; the rule only repeats it, and gets browser types wrong.
      'no-undef': 'off',
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-non-null-assertion': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/no-v-html': 'off',
      'no-restricted-syntax': ['error', ...packed],
    },
  },
  {
    // A page's record is alive: whoever draws it also writes to it.
    files: ['src/platform/pages/*.vue'],
    rules: { 'vue/no-mutating-props': ['error', { shallowOnly: true }] },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['src/platform/**', 'src/**/*.test.ts'],
    rules: {
      'no-restricted-globals': ['error', ...browserNames.map((name) => ({ name, message: `'${name}' ${reserved}` }))],
    },
  },
  {
    files: ['src/{pages*,components,composables,common}/**/*.{ts,vue}'],
    rules: {
      'no-restricted-syntax': [
        'error',
        // The options of a later block replace those of an earlier one.
        ...packed,
        {
          selector: ':function[async=true] CallExpression[callee.name="navigateBack"]',
          message: 'After a wait another page may be in front: closePage(page) closes the right one.',
        },
        {
          selector: ':function[async=true] CallExpression[callee.name="redirectTo"]',
          message: 'After a wait another page may be in front: replacePage(page, …) replaces the right one.',
        },
      ],
    },
  },
  ...Object.entries(layers).map(([folder, regex]) => ({
    files: [`${folder}/**/*.{ts,vue}`],
    rules: { 'no-restricted-imports': ['error', { patterns: [{ regex, message: order }] }] },
  })),
)
