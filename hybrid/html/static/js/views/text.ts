/*
 * Shows the file in the code editor, decoded as UTF-8.
 */
import { h } from 'vue'
import { readUtf8Text } from '../readers'
import CodeEditor from './CodeEditor.vue'
import { defineView } from './view'

defineView(async ({ bytes }) => h(CodeEditor, { value: await readUtf8Text(bytes) }))
