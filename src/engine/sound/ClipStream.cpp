/*
 * Lets vorbisfile decode Ogg Vorbis straight from memory: the constructor hands it callbacks that
 * read, seek and tell within the packed bytes, with next_ as the position they share. Seek chooses
 * the place from which the following Read calls go on, and Read weaves the decoded channels into
 * pairs of left and right.
 */
#include "engine/sound/ClipStream.h"

#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <cstring>

namespace engine {

ClipStream::ClipStream(std::span<const std::byte> bytes) : bytes_(bytes) {
    ov_callbacks access{};
    access.read_func = [](void* to, std::size_t size, std::size_t count, void* self) -> std::size_t {
        auto& stream = *static_cast<ClipStream*>(self);
        const std::size_t given = std::min(size * count, stream.bytes_.size() - stream.next_);
        if (given > 0) {
            std::memcpy(to, stream.bytes_.data() + stream.next_, given);
        }
        stream.next_ += given;
        return given / size;
    };
    access.seek_func = [](void* self, ogg_int64_t offset, int origin) {
        auto& stream = *static_cast<ClipStream*>(self);
        const auto size = static_cast<std::int64_t>(stream.bytes_.size());
        const auto base = origin == SEEK_SET ? 0 : origin == SEEK_CUR ? static_cast<std::int64_t>(stream.next_) : size;
        // The place just behind the last byte is allowed: vorbisfile seeks to the end to find the
        // length.
        if (base + offset < 0 || base + offset > size) {
            return -1;
        }
        stream.next_ = static_cast<std::size_t>(base + offset);
        return 0;
    };
    access.tell_func = [](void* self) { return static_cast<long>(static_cast<ClipStream*>(self)->next_); };

    // The library keeps the address of this stream, which therefore must stay where it is. No
    // close function is given, so ov_clear leaves the bytes alone.
    if (ov_open_callbacks(this, &file_, nullptr, 0, access) != 0) {
        return;
    }
    const vorbis_info* info = ov_info(&file_, -1);
    open_ = info->rate == Rate && info->channels <= 2 && ov_pcm_total(&file_, -1) > 0;
    // Cleared here, because the destructor does it only for an open stream.
    if (!open_) {
        ov_clear(&file_);
    }
}

ClipStream::~ClipStream() {
    if (open_) {
        ov_clear(&file_);
    }
}

double ClipStream::Length() {
    return static_cast<double>(ov_pcm_total(&file_, -1)) / Rate;
}

void ClipStream::Seek(double seconds) {
    const auto sample = static_cast<ogg_int64_t>(seconds * Rate);
    // Packing bends a clip's ends a little. One that goes round is joined there, or it would tick.
    if (sample > 0) {
        ov_pcm_seek(&file_, sample);
    } else {
        ov_pcm_seek_lap(&file_, sample);
    }
}

std::size_t ClipStream::Read(std::span<float> samples) {
    float** channels = nullptr;
    int section = 0;
    // Room for 1024 floats asks for 512 pairs. Fewer may come long before the end, so a short
    // count doesn't mean that the clip is over.
    const long pairs = ov_read_float(&file_, &channels, static_cast<int>(samples.size() / 2), &section);
    if (pairs <= 0) {
        return 0;
    }
    const float* left = channels[0];
    // A single channel goes to both sides.
    const float* right = ov_info(&file_, -1)->channels == 2 ? channels[1] : left;
    for (std::size_t i = 0; i < static_cast<std::size_t>(pairs); ++i) {
        samples[2 * i] = left[i];
        samples[2 * i + 1] = right[i];
    }
    return static_cast<std::size_t>(pairs);
}

} // namespace engine
