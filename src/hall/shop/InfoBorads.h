#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "hall/decorations/PlaceLabel.h"

namespace cafe {

// The head of a pop in which something is bought: picture, name and a word about it. Each of them may be missing.
class ShopInfoBorad : public GameBase {
protected:
    // False, with a line in the log, when there is no record.
    template <class Config>
    bool Show(const Config* config);

    std::string _ReadID;

private:
    Ref<engine::Text> _IconName, _IconIntroduce;
    Ref<engine::Image> _Icon;

    FIELDS(ShopInfoBorad, GameBase, _IconName, _IconIntroduce, _Icon)
};

class HalldecInfoBorad final : public ShopInfoBorad {
public:
    void SetID(std::string_view targetID);

private:
    Ref<PlaceLabel> place_;

    FIELDS(HalldecInfoBorad, ShopInfoBorad, place_)
};

class PCGameInfoBorad final : public ShopInfoBorad {
public:
    void SetID(std::string_view id);

    FIELDS(PCGameInfoBorad, ShopInfoBorad)
};

} // namespace cafe
