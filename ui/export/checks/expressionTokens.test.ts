/*
 * Tests which words pass as parts of an expression; each list keeps only the misjudged tokens, so
 * a failure names them.
 */
import { expect, test } from 'vitest'
import { isExpressionToken } from './expressionTokens.ts'

test('an expression is made of words that the game knows', () => {
  const known =
    '$archetype @StdResult @Class_Blaster accesslevel char> source 0 -1.25 0.75 >= && kRage Inherent.Inherent.Gauntlet source.ownPowerNum? Str.Damage ProductOwned? Always'
  const unknown = '( ) .02 isPvPMap? Pool.Fire a.b.c.d "Fire" sources.x source>x char.5'
  expect(known.split(' ').filter(token => !isExpressionToken(token))).toEqual([])
  expect(unknown.split(' ').filter(isExpressionToken)).toEqual([])
})
