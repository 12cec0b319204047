/*
 * Keeps pixels that either lie in a bundle or belong to the texture, with a numbered list of
 * changed patches. Those who hold copies compare versions and renew only the newer patches. Only
 * memory that was mapped here is given back at the end.
 */
#include "engine/draw/Texture.h"

#include "engine/scene/Scene.h"

#include <new>
#include <sys/mman.h>

namespace engine {
namespace {

std::size_t BytesOf(int width, int height) {
    // At least one pixel, as mmap refuses a length of 0.
    return sizeof(std::uint32_t) * static_cast<std::size_t>(std::max(width * height, 1));
}

std::uint32_t* MapZeros(std::size_t bytes) {
    void* const memory = mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) {
        throw std::bad_alloc();
    }
#ifdef MADV_HUGEPAGE
    madvise(memory, bytes, MADV_HUGEPAGE); // filling a sheet in small pages takes longer than painting it
#endif
    return static_cast<std::uint32_t*>(memory);
}

} // namespace

Texture::Texture(int width, int height, std::span<const std::byte> pixels)
    : width_(width), height_(height), pixels_(reinterpret_cast<const std::uint32_t*>(pixels.data())) {}

Texture::Texture(int width, int height)
    : width_(width), height_(height), own_(MapZeros(BytesOf(width, height))), pixels_(own_) {}

Texture::~Texture() {
    if (own_ != nullptr) {
        munmap(own_, BytesOf(width_, height_));
    }
}

void Texture::Changed() {
    Changed({{0, width_}, {0, height_}});
    if (Scene::Exists()) {
        Scene::Get().LookChanged();
    }
}

void Texture::Changed(const Patch& patch) {
    constexpr std::size_t kLatest = 64;
    // Counted up first, so the first change is version 1 and a copy at 0 gets it.
    changes_.push_back({patch, ++version_});
    if (changes_.size() > kLatest) {
        // The second oldest takes in the oldest and keeps its own, newer version. Whoever lacks
        // either renews both: sometimes too much, never too little.
        changes_[1].patch = changes_[0].patch.With(changes_[1].patch);
        changes_.erase(changes_.begin());
    }
}

} // namespace engine
