import { Box3, type Object3D, Vector3 } from 'three'

/** Where the camera stands, and what it looks at. */
export interface GeoView {
  position: Vector3
  target: Vector3
}

export const startView = (): GeoView => ({ position: new Vector3(0, 3, 8), target: new Vector3() })

/** Looks at an object from the upper right, from far enough away to see all of it. */
export function frame(object: Object3D): GeoView {
  const box = new Box3().setFromObject(object)
  const target = box.getCenter(new Vector3())
  const size = box.getSize(new Vector3())
  const distance = Math.max(size.x, size.y, size.z, 1) * 1.8
  return { position: target.clone().add(new Vector3(distance, distance * 0.5, distance)), target }
}
