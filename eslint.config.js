import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'

const outsidePlatform = ['src/**/*.{ts,vue}']
const reserved = 'belongs to src/platform: ask it there, so that a phone shell can answer too.'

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
    },
  },
  {
    // A page's record is alive: whoever draws it also writes to it.
    files: ['src/platform/pages/*.vue'],
    rules: { 'vue/no-mutating-props': ['error', { shallowOnly: true }] },
  },
  {
    files: outsidePlatform,
    ignores: ['src/platform/**', 'src/**/*.test.ts'],
    rules: {
      'no-restricted-globals': [
        'error',
        ...['window', 'document', 'localStorage', 'sessionStorage', 'navigator', 'history', 'location', 'fetch'].map(
          (name) => ({ name, message: `'${name}' ${reserved}` }),
        ),
      ],
    },
  },
)
