#pragma once

#include "engine/draw/Image.h"
#include "ui/PopBase.h"

namespace cafe {

// Where the makers' other games are found. Settings "MoreGames".
struct MoreGameAddresses {
    std::vector<std::string> MoreGameUrl_Android;

    static std::vector<std::string> Read();

    RECORD(MoreGameAddresses, MoreGameUrl_Android)
};

// Shows the makers' other games: its template holds an entry for each address.
class Pop_MoreGame final : public PopBase {
    Ref<engine::Node> _Layout;

    FIELDS(Pop_MoreGame, PopBase, _Layout)
};

// An entry for a game: it opens the address that has its place among the entries.
class MoreGameButton final : public GameBase {
public:
    void Validate() override;
    void Created() override;

private:
    void OnClick();

    Ref<engine::Image> _Icon;
    Ref<engine::Button> _Button;
    int index = 0;

    FIELDS(MoreGameButton, GameBase, _Icon, _Button, index)
};

} // namespace cafe
