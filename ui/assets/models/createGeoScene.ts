import {
  Color,
  DirectionalLight,
  GridHelper,
  type Group,
  HemisphereLight,
  LineSegments,
  Mesh,
  type Object3D,
  PerspectiveCamera,
  Scene,
  WebGLRenderer,
} from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { type GeoView, frame, startView } from './geoViews.ts'

function directionalLight(color: string, intensity: number, ...position: [number, number, number]) {
  const light = new DirectionalLight(color, intensity)
  light.position.set(...position)
  return light
}

function createScene(): Scene {
  const scene = new Scene()
  scene.background = new Color('#0b1220')
  scene.add(
    new HemisphereLight('#c7d2fe', '#111827', 0.95),
    directionalLight('#ffffff', 0.95, 8, 14, 10),
    directionalLight('#93c5fd', 0.5, -10, 6, -8),
    new GridHelper(60, 60, '#334155', '#1f2937'),
  )
  return scene
}

/** Gives back what an object holds of the graphics card. */
function release(object: Object3D) {
  object.traverse(part => {
    if (!(part instanceof Mesh || part instanceof LineSegments)) return
    part.geometry.dispose()
    for (const material of [part.material].flat()) material.dispose()
  })
}

export type GeoScene = ReturnType<typeof createGeoScene>

/** A scene that fills its container, and follows its size. Throws where the machine draws nothing in three dimensions. */
export function createGeoScene(container: HTMLElement) {
  const renderer = new WebGLRenderer({ antialias: true })
  const scene = createScene()
  const camera = new PerspectiveCamera(60, 1, 0.1, 100_000)
  const controls = new OrbitControls(camera, renderer.domElement)
  controls.enableDamping = true
  controls.dampingFactor = 0.08
  renderer.setPixelRatio(Math.min(devicePixelRatio, 2))
  container.append(renderer.domElement)

  let models: Group | undefined
  /** Something has changed that the controls don't know of. */
  let isStale = true

  function look({ position, target }: GeoView) {
    camera.position.copy(position)
    controls.target.copy(target)
    controls.update()
    isStale = true
  }

  function fit() {
    const [width, height] = [Math.max(1, container.clientWidth), Math.max(1, container.clientHeight)]
    renderer.setSize(width, height)
    camera.aspect = width / height
    camera.updateProjectionMatrix()
    isStale = true
  }

  const watcher = new ResizeObserver(fit)
  watcher.observe(container)
  look(startView())
  renderer.setAnimationLoop(() => {
    // A picture that stands still costs nothing.
    if (!controls.update() && !isStale) return
    isStale = false
    renderer.render(scene, camera)
  })

  return {
    /** Puts models in the place of those that are there, and frames them. */
    show(group: Group | undefined) {
      if (models) {
        scene.remove(models)
        release(models)
      }
      models = group
      isStale = true
      if (!group) return
      scene.add(group)
      look(frame(group))
    },

    reset: () => look(startView()),

    dispose() {
      watcher.disconnect()
      renderer.setAnimationLoop(null)
      controls.dispose()
      release(scene)
      renderer.dispose()
      renderer.domElement.remove()
    },
  }
}
