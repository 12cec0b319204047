#pragma once

#include "engine/base/Doc.h"
#include "pack/Samples.h"

namespace pack {

// Makes a sound effect from its description: one channel. Throws ContentError.
//
//   volume: 0.8                # of the loudest that a sound may be; 1 when left out
//   loop: 24                   # a sound that goes round: after so many seconds it starts again
//   voices:
//     - wave: sine             # sine, triangle, square or noise
//       at: 0.05               # starts so many seconds after the sound
//       notes: [B5, E6]        # names or Hz, one after the other; ~ is a rest, and noise takes any number
//       every: 0.08            # seconds from one to the next
//       repeat: 2              # how often they are played
//       slide: -12             # semitones that each note glides until its end
//       vibrato: [0.3, 6]      # semitones up and down, times a second
//       attack: 0.002          # seconds up to full volume,
//       decay: 0.1             # from there to `sustain` (0 to 1),
//       sustain: 0.3
//       hold: 0.1              # at that volume,
//       release: 0.2           # and down to silence
//       lowpass: [800, 4000]   # Hz at the start and at the end of each note, or one number
//       highpass: 300          # the same for what is too low
//       volume: 0.5
Samples MakeEffect(const engine::Doc& description);

} // namespace pack
