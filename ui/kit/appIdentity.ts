/**
 * Constants that name and describe the app, with no logic beyond one template. The owner notice is
 * built from `APP_NAME`, so a new name carries over; the package name and id are separate
 * literals.
 */
export const APP_NAME = 'Tessmark'
export const APP_SUBTITLE = 'City of Heroes Content Creation Suite'
export const APP_DESCRIPTION =
  'Create custom powersets, archetypes, powers, enhancements, animations, salvage, recipes, NPCs, and icons for your City of Heroes server — then validate, export, merge, and bin them straight into the game. Entirely offline.'
export const APP_VERSION = '2-14RC'
export const APP_RELEASE_LABEL = 'RELEASE CANDIDATE'
export const APP_PACKAGE_NAME = 'tessmark'
export const APP_ID = 'example.tessmark.desktop'
export const APP_OWNER_NOTICE = `${APP_NAME} is an independent tool for private servers.`
