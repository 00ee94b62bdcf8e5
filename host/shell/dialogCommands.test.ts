/*
 * Checks the argument lists that `dialogCommands` builds for each dialog program, without starting
 * any of them.
 */
import { expect, test } from 'vitest'
import { dialogCommands } from './dialogCommands.ts'

test('a folder dialog starts in its folder', () => {
  // Only zenity gets a slash after the folder, and the space needs no quotes, as each argument is
  // its own list item.
  const [zenity, kdialog] = dialogCommands({ kind: 'folder', title: 'Pick', defaultPath: '/a b' }, 'linux')
  expect(zenity?.args).toEqual(['--file-selection', '--title=Pick', '--directory', '--filename=/a b/'])
  expect(kdialog?.args).toEqual(['--title', 'Pick', '--getexistingdirectory', '/a b'])
})

test('a file dialog finds its files in both letter cases, and all files whatever their name', () => {
  const filters = [
    { name: 'Archives', extensions: ['pigg'] },
    { name: 'All Files', extensions: ['*'] },
  ]
  const [zenity, kdialog] = dialogCommands({ kind: 'file', filters }, 'linux')
  expect(zenity?.args.slice(1)).toEqual(['--file-filter=Archives | *.pigg *.PIGG', '--file-filter=All Files | *'])
  // kdialog wants the patterns before the name, and one filter per line.
  expect(kdialog?.args.at(-1)).toBe('*.pigg *.PIGG|Archives\n*|All Files')
})

test("on macOS a path is the script's argument, never its text", () => {
  // Pasted into the script, the quote and bracket would end the path's text and let the rest run
  // as a command.
  const path = '/a") & do shell script "x'
  const [osascript] = dialogCommands({ kind: 'folder', defaultPath: path }, 'darwin')
  expect(osascript?.args[1]).not.toContain('do shell script')
  expect(osascript?.args.at(-1)).toBe(path)
})
