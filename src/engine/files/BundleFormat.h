#pragma once

#include "engine/base/Bytes.h"
#include "engine/files/BundleFile.h"

// How a bundle lies on disk; the packer writes it, BundleFile reads it:
//   header · index (pages, pictures, assets) · data, which starts at the next multiple of `kBundleAlign`.
// The index names its data by offset from the start of the data. Pages start at multiples of `kBundleAlign`.
namespace engine {

inline constexpr std::uint32_t kBundleMagic = 0x444e4243; // "CBND"
inline constexpr std::uint32_t kBundleVersion = 2;
inline constexpr std::size_t kBundleAlign = 4096;

constexpr std::uint64_t AlignBundle(std::uint64_t offset) {
    return (offset + kBundleAlign - 1) / kBundleAlign * kBundleAlign;
}

struct BundleHeader {
    std::uint32_t magic = kBundleMagic;
    std::uint32_t version = kBundleVersion;
    std::uint64_t key = 0; // stands for everything the bundle was made from, so that the packer knows it is up to date
    std::uint64_t indexSize = 0;
    std::uint64_t dataSize = 0;
    std::uint32_t checksum = 0; // of everything after the header

    static constexpr std::size_t kSize = 36;
    std::uint64_t DataStart() const { return AlignBundle(kSize + indexSize); }
};

// CRC-32. `before` is that of the bytes which came before these.
std::uint32_t BundleChecksum(std::span<const std::byte> bytes, std::uint32_t before = 0);

// `Bytes` is a ByteReader or a ByteWriter.
template <class Bytes>
void Transfer(Bytes& bytes, BundleHeader& header) {
    bytes.Value(header.magic);
    bytes.Value(header.version);
    bytes.Value(header.key);
    bytes.Value(header.indexSize);
    bytes.Value(header.dataSize);
    bytes.Value(header.checksum);
}

template <class Bytes>
void Transfer(Bytes& bytes, PictureEntry& picture) {
    bytes.Value(picture.name);
    bytes.Value(picture.page);
    for (float* value :
         {&picture.pageX, &picture.pageY, &picture.pageWidth, &picture.pageHeight, &picture.width, &picture.height,
          &picture.trimLeft, &picture.trimTop, &picture.trimWidth, &picture.trimHeight, &picture.pivotX,
          &picture.pivotY, &picture.sliceLeft, &picture.sliceTop, &picture.sliceRight, &picture.sliceBottom}) {
        bytes.Value(*value);
    }
}

} // namespace engine
