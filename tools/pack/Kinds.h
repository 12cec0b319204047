#pragma once

#include "pack/IconSet.h"
#include "pack/PartSet.h"
#include "pack/Svg.h"

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <mutex>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace pack {

// What all pictures share.
class Art {
public:
    // The definitions may be missing.
    Art(std::filesystem::path icons, const std::filesystem::path& defs, std::string defsName);

    const IconSet& Icons() const { return icons_; }
    const SharedDefs& Defs() const;
    PartSet& Parts() { return parts_; }
    const PartSet& Parts() const { return parts_; }
    std::uint64_t Key() const { return key_; }

private:
    IconSet icons_;
    PartSet parts_;
    std::string defsText_, defsName_;
    std::uint64_t key_ = 0;
    mutable std::once_flag read_;
    mutable SharedDefs defs_;
};

// A piece of a bundle: what BundleFile finds by kind and name, or a "picture", which goes onto a page.
struct Asset {
    std::string kind, name;
    int line = 0; // of its source
    std::vector<std::byte> bytes;
};

struct Kind;

// A file below content/.
struct Source {
    const Kind* kind;
    std::filesystem::path file;
    std::string name; // as errors show it: "content/art/hall/desk.svg"
    std::string bundle;
    std::string text;

    std::string AssetName() const;
};

// One sort of source files: where they lie, how their names end, what becomes of them.
struct Kind {
    std::string_view folder, ending;
    std::vector<Asset> (*build)(const Source&, const Art&);
    std::string_view bundle; // that takes all of them; empty: each goes into the one that its folder is named after
};

std::span<const Kind> Kinds();

// The plain white picture that coloured rectangles are drawn with.
Asset WhitePicture(const Art& art);

} // namespace pack
