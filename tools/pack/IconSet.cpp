/*
 * Hashes the icon set's JSON at once but parses it only when Draw first needs an icon, so a run
 * that draws none is spared the parsing. Draw looks the icon up and wraps its body into a
 * transform to the unit square. After Read nothing changes icons_, so threads can search it
 * without a lock.
 */
#include "pack/IconSet.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"
#include "pack/Files.h"
#include "pack/SvgText.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace pack {

IconSet::IconSet(std::filesystem::path file) : file_(std::move(file)), text_(ReadFile(file_)) {
    key_ = Hash(text_);
}

std::string IconSet::Draw(std::string_view name) const {
    std::call_once(read_, [this] { Read(); });
    const auto found = icons_.find(std::string(name));
    if (found == icons_.end()) {
        return {};
    }
    const Icon& icon = found->second;
    std::string body = icon.body;
    OwnIds(body, name);
    // The longer side becomes 1: 32 by 16 gives a scale of 1/32. Flipped, x = 8 goes to -0.25, and
    // the translation brings it back to 0.75.
    const double scale = 1 / std::max(icon.width, icon.height);
    return engine::Format("<g transform=\"{}scale({},{})\">{}</g>", icon.flip ? "translate(1,0) " : "",
                          icon.flip ? -scale : scale, scale, body);
}

void IconSet::Read() const {
    try {
        const auto set = nlohmann::json::parse(text_);
        const double width = set.value("width", 16.0), height = set.value("height", 16.0);
        for (const auto& [name, icon] : set.at("icons").items()) {
            icons_[name] = {icon.at("body"), icon.value("width", width), icon.value("height", height), false};
        }
        const auto aliases = set.value("aliases", nlohmann::json::object());
        for (const auto& [name, alias] : aliases.items()) {
            const auto parent = icons_.find(alias.at("parent"));
            if (parent != icons_.end()) {
                Icon icon = parent->second;
                // Mirroring twice cancels out: a flipped parent with hFlip gives an icon that
                // isn't flipped.
                icon.flip = icon.flip != alias.value("hFlip", false);
                icons_[name] = std::move(icon);
            }
        }
    } catch (const nlohmann::json::exception& e) {
        throw ContentError(file_, 0, e.what());
    }
    // Goes only after success: when parsing throws, call_once lets the next Draw try again, and
    // that needs the text.
    text_.clear();
    text_.shrink_to_fit();
}

} // namespace pack
