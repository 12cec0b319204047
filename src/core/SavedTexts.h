#pragma once

#include "core/Singleton.h"

#include <functional>

namespace cafe {

// Where the game keeps small texts between runs; the save files take this over when they are ready.
class SavedTexts final : public Singleton<SavedTexts> {
public:
    static constexpr bool kOutlivesGame = true;

    std::function<std::string(std::string_view key, std::string_view defaultValue)> Get;
    std::function<void(std::string_view key, std::string_view value)> Set;

    void OnSingletonInit() override;
};

} // namespace cafe
