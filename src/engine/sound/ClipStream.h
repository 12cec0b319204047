#pragma once

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

// A sound as its bundle holds it: Ogg Vorbis, 44100 samples a second, one or two channels.
// It is decoded while it plays, so having one costs little more than its packed bytes.
struct Clip {
    std::string name;
    double length = 0; // in seconds
    std::vector<std::byte> bytes;
};

// Decodes a clip piece by piece.
class ClipStream {
public:
    static constexpr int Rate = 44100;

    // Reads the head of the packed bytes, which must outlive the stream.
    explicit ClipStream(std::span<const std::byte> bytes);
    ~ClipStream();
    ClipStream(const ClipStream&) = delete;
    ClipStream& operator=(const ClipStream&) = delete;

    // False when the bytes are no clip; nothing else may be called then.
    bool IsOpen() const { return open_; }
    double Length();
    void Seek(double seconds);
    // Fills in pairs of left and right samples, and says how many; none at the end.
    std::size_t Read(std::span<float> samples);

private:
    std::span<const std::byte> bytes_;
    std::size_t next_ = 0;
    OggVorbis_File file_{};
    bool open_ = false;
};

} // namespace engine
