/*
 * Fills a 64-megabyte disk under the running program, overwrites one record until the page warns,
 * then makes room and checks that the latest value reaches the disk and survives a restart. Both
 * starts use the same folder, with the small disk mounted at its user-data, so the second program
 * reads what the first one wrote. The mount must therefore come before the first start.
 */
import { spawnSync } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, makeFolder, startProgram, test } from './program.ts'

/** A disk of 64 megabytes in the place of the user's data. Only the administrator of a Linux machine can make one. */
function makeSmallDisk(folder: string) {
  const disk = join(folder, 'user-data')
  mkdirSync(disk)
  return { disk, isMade: spawnSync('mount', ['-t', 'tmpfs', '-o', 'size=64m', 'tmpfs', disk]).status === 0 }
}

/**
 * Appends a megabyte at a time until a write throws. The loop has no other end, so the path must
 * lie on a disk of limited size.
 */
function fill(path: string) {
  const megabyte = Buffer.alloc(1_000_000)
  try {
    for (;;) writeFileSync(path, megabyte, { flag: 'a' })
  } catch {
    // That was the last room.
  }
}

test('on a full disk the user is told at once, and nothing is lost once there is room again', async () => {
  const folder = makeFolder()
  const { disk, isMade } = makeSmallDisk(folder)
  test.skip(!isMade, 'This machine lets nobody make a small disk.')
  try {
    const first = await startProgram(folder)
    await first.pastSplash()
    fill(join(disk, 'film'))
    const save = (text: string) => first.page.evaluate(record => localStorage.setItem('kept', record), text)
    // After some failures the browser gives up its own store.
    for (let time = 0; time < 30; time++) {
      // Each value has about 500,000 characters, and the number at its end makes it differ from
      // the one before.
      await save(`${'long '.repeat(100_000)}${time}`)
      await first.page.waitForTimeout(100)
    }
    const notice = first.page.getByText('Your work is not safe on the disk.')
    await expect(notice).toBeVisible()
    await expect(first.page.getByText('The disk is full. Make room on it first.')).toBeVisible()

    rmSync(join(disk, 'film'))
    await expect(first.page.getByText('Everything is saved again.')).toBeVisible()
    await save('new')
    // Waiting for the file means that the kill cannot come before the new value is on the disk.
    await expect.poll(() => readFileSync(join(disk, 'records.json'), 'utf8').includes('["kept","new"]')).toBe(true)
    await first.kill()

    const second = await startProgram(folder)
    expect(await second.page.evaluate(() => localStorage.getItem('kept'))).toBe('new')
    await second.stop()
  } finally {
    // A mount point cannot be removed while it is mounted, so this comes before the folder goes.
    // With -l it is detached even if a process still holds files there.
    spawnSync('umount', ['-l', disk])
    rmSync(folder, { recursive: true })
  }
})
