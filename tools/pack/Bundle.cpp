/*
 * Packs pictures into assets, and writes assets as a bundle: header, index, a gap of zeros, then
 * the data. WriteBundle fills the index and a Data object side by side, since the index notes
 * where each piece lies. Data holds views and not copies, so the pictures and assets behind them
 * must stay alive and unchanged until WriteFile has run. The header is written last though it
 * stands first, because it holds the sizes and the checksum of the rest.
 */
#include "pack/Bundle.h"

#include "engine/files/BundleFormat.h"
#include "pack/Files.h"

#include <array>

namespace pack {
namespace {

// The data of a bundle, piece by piece, with the offsets that its index notes.
class Data {
public:
    // Notes the offset before the size grows, so it is where this piece begins, counted from the
    // start of the data.
    void Add(engine::ByteWriter& index, std::span<const std::byte> piece) {
        index.Value(size_);
        index.Value(std::uint64_t{piece.size()});
        pieces_.push_back(piece);
        size_ += piece.size();
    }

    // Fills up with zeros.
    void Align() {
        // Static because the pieces keep a view of it after this call.
        static constexpr std::array<std::byte, engine::kBundleAlign> kZeros{};
        pieces_.push_back(std::span(kZeros).first(engine::AlignBundle(size_) - size_));
        size_ += pieces_.back().size();
    }

    std::uint64_t Size() const { return size_; }
    const std::vector<std::span<const std::byte>>& Pieces() const { return pieces_; }

private:
    std::vector<std::span<const std::byte>> pieces_;
    std::uint64_t size_ = 0;
};

// Reads in the very order in which PackPicture writes: entry, width, height, pixels. A change to
// one needs the same change to the other.
Picture UnpackPicture(const Asset& asset) {
    engine::ByteReader in(asset.bytes);
    Picture picture;
    Transfer(in, picture.entry);
    in.Value(picture.width);
    in.Value(picture.height);
    const auto pixels = in.Block();
    // The block is counted in bytes, the vector in pixels of 4 bytes: 40 bytes make 10 pixels.
    picture.pixels.resize(pixels.size() / sizeof(std::uint32_t));
    std::memcpy(picture.pixels.data(), pixels.data(), pixels.size());
    return picture;
}

} // namespace

Asset PackPicture(std::string name, int line, Picture picture) {
    // Copied here, because the name itself is moved into the asset at the end.
    picture.entry.name = name;
    engine::ByteWriter out;
    Transfer(out, picture.entry);
    out.Value(picture.width);
    out.Value(picture.height);
    out.Block(std::as_bytes(std::span(picture.pixels)));
    return {"picture", std::move(name), line, out.Take()};
}

void WriteBundle(const std::filesystem::path& file, std::uint64_t key, const std::vector<Asset>& assets) {
    std::vector<Picture> pictures;
    std::vector<const Asset*> others;
    for (const Asset& asset : assets) {
        if (asset.kind == "picture") {
            pictures.push_back(UnpackPicture(asset));
        } else {
            others.push_back(&asset);
        }
    }

    engine::ByteWriter index;
    Data data;
    // Each has a page of its own, so that nothing else is read with it.
    index.Small(pictures.size());
    for (const Picture& picture : pictures) {
        index.Value(static_cast<std::uint16_t>(picture.width));
        index.Value(static_cast<std::uint16_t>(picture.height));
        // Must come before Add, so that the offset noted in the index is the aligned one.
        data.Align();
        data.Add(index, std::as_bytes(std::span(picture.pixels)));
    }
    index.Small(pictures.size());
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        // The pages above were written in the same order, one for each picture, so a picture's
        // position is also its page.
        pictures[i].entry.page = static_cast<std::uint16_t>(i);
        Transfer(index, pictures[i].entry);
    }
    index.Small(others.size());
    for (const Asset* asset : others) {
        index.Value(asset->kind);
        index.Value(asset->name);
        // These follow one another without alignment.
        data.Add(index, asset->bytes);
    }

    engine::BundleHeader header;
    header.key = key;
    header.indexSize = index.Bytes().size();
    header.dataSize = data.Size();
    // DataStart comes after the sizes are set, as the gap fills what header and index leave free
    // before the data.
    const std::vector<std::byte> gap(header.DataStart() - engine::BundleHeader::kSize - header.indexSize);
    std::vector<std::span<const std::byte>> pieces{index.Bytes(), gap};
    pieces.insert(pieces.end(), data.Pieces().begin(), data.Pieces().end());
    for (const std::span<const std::byte> piece : pieces) {
        // Carried on from piece to piece, so their order counts. It covers index, gap and data,
        // but not the header, which has to hold the result.
        header.checksum = engine::BundleChecksum(piece, header.checksum);
    }
    engine::ByteWriter start;
    Transfer(start, header);
    pieces.insert(pieces.begin(), start.Bytes());
    WriteFile(file, pieces);
}

std::uint64_t ReadKey(const std::filesystem::path& file) {
    std::string error;
    const auto bundle = engine::BundleFile::Open(file, error);
    // A file that can't be opened as a bundle gives 0, and the error text is dropped.
    return bundle ? bundle->Key() : 0;
}

} // namespace pack
