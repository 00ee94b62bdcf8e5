/*
 * Plays one sound through a hidden audio element with its own play, seek and mute controls. The
 * element holds the real playback state: its events copy position, duration and playing state into
 * React, and the controls act on the element through the ref. An error of the element replaces the
 * player with a message and is reported to the caller.
 */
import { AudioLines, Pause, Play, Volume2, VolumeX } from 'lucide-react'
import { useRef, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { formatTime } from './formatTime.ts'
import { PreviewMessage } from './PreviewMessage.tsx'

const UNPLAYABLE = "This sound can't be played."

interface AudioPlayerProps {
  entry: AssetEntry
  url: string
  onFailed: (reason: string) => void
}

export function AudioPlayer({ entry, url, onFailed }: AudioPlayerProps) {
  const audio = useRef<HTMLAudioElement>(null)
  const [{ time, duration }, setPlace] = useState({ time: 0, duration: 0 })
  const [isPlaying, setPlaying] = useState(false)
  const [isMuted, setMuted] = useState(false)
  const [isBroken, setBroken] = useState(false)
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render. Nothing sets the state back, so only a remount gives the player another try.
  if (isBroken) return <PreviewMessage title={UNPLAYABLE} />

  const readPlace = ({ currentTarget }: { currentTarget: HTMLAudioElement }) =>
    setPlace({ time: currentTarget.currentTime, duration: currentTarget.duration })
  // The duration is NaN until the metadata is read and can be infinite for a stream. Both would
  // spoil the slider's division, so the slider then stays at 0 and seeking does nothing.
  const isKnown = Number.isFinite(duration) && duration > 0

  // `isPlaying` is not set here but by the element's play, pause and ended events, so the button
  // stays right when playback stops by itself.
  const togglePlay = () => {
    if (isPlaying) audio.current?.pause()
    // A sound that can't be played is reported by `onError`.
    else void audio.current?.play().catch(() => undefined)
  }
  const fail = () => {
    setBroken(true)
    onFailed(UNPLAYABLE)
  }
  // The slider counts in percent, so 25 in a sound of 80 seconds moves to second 20. The shown
  // time follows from the element's time update.
  const seek = (percent: number) => {
    if (audio.current && isKnown) audio.current.currentTime = (percent / 100) * duration
  }

  return (
    <div className="tm-audio">
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption */}
      <audio
        ref={audio}
        src={url}
        muted={isMuted}
        onDurationChange={readPlace}
        onTimeUpdate={readPlace}
        onPlay={() => setPlaying(true)}
        onPause={() => setPlaying(false)}
        onEnded={() => setPlaying(false)}
        onError={fail}
      />
      <AudioLines aria-hidden />
      <div>
        <p className="font-semibold">{entry.name}</p>
        <p className="text-sm text-muted">
          {entry.extension.toUpperCase()} • {formatTime(duration)}
        </p>
      </div>
      <div className="tm-audio-place">
        <span>{formatTime(time)}</span>
        <input
          type="range"
          aria-label="Position"
          aria-valuetext={formatTime(time)}
          min={0}
          max={100}
          step={0.1}
          value={isKnown ? (time / duration) * 100 : 0}
          onChange={event => seek(event.target.valueAsNumber)}
        />
        <span>{formatTime(duration)}</span>
      </div>
      <div className="tm-row">
        <Button variant="primary" onClick={togglePlay}>
          {isPlaying ? <Pause /> : <Play />}
          {isPlaying ? 'Pause' : 'Play'}
        </Button>
        <IconButton label={isMuted ? 'Unmute' : 'Mute'} onClick={() => setMuted(!isMuted)}>
          {isMuted ? <VolumeX /> : <Volume2 />}
        </IconButton>
      </div>
    </div>
  )
}
