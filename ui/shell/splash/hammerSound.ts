/** The tones of the struck metal: pitch in hertz, loudness, and length in seconds. */
const PARTIALS = [
  { frequency: 412, peak: 0.55, decay: 0.9 },
  { frequency: 1046, peak: 0.4, decay: 0.7 },
  { frequency: 2189, peak: 0.3, decay: 0.5 },
  { frequency: 3571, peak: 0.18, decay: 0.35 },
] as const

/**
 * An exponential ramp cannot end at zero, so sounds fade to this level instead.
 */
const SILENCE = 0.0001
/**
 * Seconds of noise. It sets both the buffer length and the fade, so the two end together.
 */
const BURST = 0.12

declare global {
  var webkitAudioContext: typeof AudioContext | undefined
}

/** Plays the sound of a hammer that strikes metal. */
export function playHammerSound(): void {
  try {
    // Older Safari versions have only the prefixed name.
    const Context = globalThis.AudioContext ?? globalThis.webkitAudioContext
    if (!Context) return
    const context = new Context()
    // The longest tone ends after 0.9 + 0.05 seconds, well before this. The rejection is handled
    // here because the surrounding `try` cannot catch it.
    setTimeout(() => void context.close().catch(() => undefined), 1600)
    strike(context)
  } catch {
    // Without sound, the splash is simply silent.
  }
}

function strike(context: AudioContext) {
  // One shared start time makes tones and noise sound as a single blow.
  const now = context.currentTime
  const master = context.createGain()
  master.gain.value = 0.12
  master.connect(context.destination)

  const fading = (peak: number, seconds: number) => {
    const gain = context.createGain()
    // The ramp starts from the event before it, so the peak has to be set first.
    gain.gain.setValueAtTime(peak, now)
    gain.gain.exponentialRampToValueAtTime(SILENCE, now + seconds)
    gain.connect(master)
    return gain
  }
  const tone = (frequency: number, into: AudioNode, seconds: number) => {
    const oscillator = context.createOscillator()
    oscillator.type = 'sine'
    oscillator.frequency.setValueAtTime(frequency, now)
    oscillator.connect(into)
    oscillator.start(now)
    oscillator.stop(now + seconds)
    return oscillator
  }

  for (const { frequency, peak, decay } of PARTIALS) tone(frequency, fading(peak, decay), decay + 0.05)

  const band = context.createBiquadFilter()
  band.type = 'bandpass'
  band.frequency.value = 2400
  band.Q.value = 0.8
  band.connect(fading(0.8, BURST))
  const burst = context.createBufferSource()
  burst.buffer = fadingNoise(context)
  burst.connect(band)
  burst.start(now)

  // A low thud whose pitch falls from 120 to 52 hertz while it fades.
  tone(120, fading(0.9, 0.3), 0.35).frequency.exponentialRampToValueAtTime(52, now + 0.22)
}

function fadingNoise(context: AudioContext) {
  const length = Math.floor(context.sampleRate * BURST)
  const buffer = context.createBuffer(1, length, context.sampleRate)
  // At 48000 samples per second there are 5760 samples, and sample 2880 has half the strength of
  // the first.
  buffer.getChannelData(0).forEach((_, index, samples) => {
    samples[index] = (Math.random() * 2 - 1) * (1 - index / length)
  })
  return buffer
}
