#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// Logs in as the player whom the settings name, and bears his name. Without him, or without a storage for his game,
// nobody sees it.
class AccountButton final : public GameBase {
public:
    static bool IsOffered();

    void Shown() override;

private:
    Ref<engine::Text> name_;

    FIELDS(AccountButton, GameBase, name_)
};

} // namespace cafe
