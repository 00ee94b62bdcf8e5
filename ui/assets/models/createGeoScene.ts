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

/** Frees the graphics memory that an object uses. */
function release(object: Object3D) {
  object.traverse(part => {
    if (!(part instanceof Mesh || part instanceof LineSegments)) return
    part.geometry.dispose()
    for (const material of [part.material].flat()) material.dispose()
  })
}

export type GeoScene = ReturnType<typeof createGeoScene>

/** Creates a scene that always fills its container. Throws if the machine has no 3D graphics. */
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
  /** Whether the scene must be drawn again even if the controls report no change. */
  let needsDrawing = true

  function moveCamera({ position, target }: GeoView) {
    camera.position.copy(position)
    controls.target.copy(target)
    controls.update()
    needsDrawing = true
  }

  function resize() {
    const [width, height] = [Math.max(1, container.clientWidth), Math.max(1, container.clientHeight)]
    renderer.setSize(width, height)
    camera.aspect = width / height
    camera.updateProjectionMatrix()
    needsDrawing = true
  }

  const watcher = new ResizeObserver(resize)
  watcher.observe(container)
  moveCamera(startView())
  renderer.setAnimationLoop(() => {
    // Nothing is drawn while nothing changes.
    if (!controls.update() && !needsDrawing) return
    needsDrawing = false
    renderer.render(scene, camera)
  })

  return {
    /** Replaces the models, and moves the camera so that all of them can be seen. */
    show(group: Group | undefined) {
      if (models) {
        scene.remove(models)
        release(models)
      }
      models = group
      needsDrawing = true
      if (!group) return
      scene.add(group)
      moveCamera(frame(group))
    },

    reset: () => moveCamera(startView()),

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
