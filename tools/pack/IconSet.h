#pragma once

#include <cstdint>
#include <filesystem>
#include <mutex>
#include <string>
#include <string_view>
#include <unordered_map>

namespace pack {

// The vector icons that pictures are composed of. The set is large: it is read when the first icon is asked for.
// Safe on any thread.
class IconSet {
public:
    explicit IconSet(std::filesystem::path file);

    // The icon as SVG that fills a square with the corners 0,0 and 1,1; empty when the set has no such icon.
    std::string Draw(std::string_view name) const;

    // Changes with the set.
    std::uint64_t Key() const { return key_; }

private:
    struct Icon {
        std::string body;
        double width = 0, height = 0;
        bool flip = false;
    };

    void Read() const;

    std::filesystem::path file_;
    std::uint64_t key_ = 0;
    mutable std::once_flag read_;
    mutable std::string text_;
    mutable std::unordered_map<std::string, Icon> icons_;
};

} // namespace pack
