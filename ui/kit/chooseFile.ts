/** Opens the browser's file dialog. Returns undefined if the user cancels it. */
export const chooseFile = (accept: string): Promise<File | undefined> =>
  new Promise(resolve => {
    // A new one each time, so that the same file can be chosen again.
    const chooser = document.createElement('input')
    chooser.type = 'file'
    chooser.accept = accept
    chooser.addEventListener('change', () => resolve(chooser.files?.[0]))
    chooser.addEventListener('cancel', () => resolve(undefined))
    chooser.click()
  })
