/*
 * Makes, counts, sweeps and saves the pieces of rubbish in the hall. A piece enters the shared
 * list when it is shown and leaves it when it is hidden, and the count for the limit comes from
 * that list. Sweeping marks a piece at once but destroys it after its fade, so in between it is
 * still counted though no longer saved. HallFloor does the writing and reading through kKind.
 */
#include "hall/floor/RubbishNode.h"

#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/JsonUtil.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/GameRootManager.h"
#include "ui/PlaySoundInSight.h"
#include "ui/names/GameViewName.h"

namespace cafe {

COMPONENT(RubbishNode);

namespace {

// A saved piece comes back only if its name is in this list, so taking a name out drops the pieces
// saved under it.
constexpr std::array<std::string_view, 3> kSprites{"Rubbish1", "Rubbish2", "Rubbish3"};

struct RubbishOnFloor final : Singleton<RubbishOnFloor> {
    std::vector<Ref<RubbishNode>> pieces;
};

void RestoreRubbish(const std::string& info) {
    if (const auto saved = JsonUtil::FromJson<RubbishSerializeFieldInfo>(info)) {
        RubbishNode::CreateRubbish(*saved);
    }
}

} // namespace

const HallFloor::Kind RubbishNode::kKind{TYPE, &RubbishNode::Lying, &RestoreRubbish};

std::vector<RubbishNode*> RubbishNode::All() {
    std::vector<RubbishNode*> all;
    for (const Ref<RubbishNode>& piece : RubbishOnFloor::Instance().pieces) {
        if (piece) {
            all.push_back(piece.Get());
        }
    }
    return all;
}

// Counts in place instead of building a list as All does. Pieces that are fading count too, so
// room under the limit is made when the node goes, not at the sweep.
int RubbishNode::RubbishCount() {
    const auto& pieces = RubbishOnFloor::Instance().pieces;
    return static_cast<int>(std::count_if(pieces.begin(), pieces.end(), [](const auto& piece) { return !!piece; }));
}

int RubbishNode::LimitCount() {
    return ExtendMethods::ToInt(GameDataManager::GameSetting().limitrubbishcount());
}

// ---- dropped

bool RubbishNode::CreateRubbish(Vec2 position) {
    return CreateRubbish(position, ExtendMethods::GetRandElement(kSprites));
}

// A saved name may say anything.
bool RubbishNode::CreateRubbish(const RubbishSerializeFieldInfo& info) {
    // A piece that is refused here is gone from the save as well, because Restore ends by writing
    // what really lies there.
    const bool isKnown = std::find(kSprites.begin(), kSprites.end(), info.IconName) != kSprites.end();
    // PosZ is saved but not read: the position is made from x and y alone, and GetSyncDeepPos
    // supplies the rest as for a new piece.
    const Vec2 place{ExtendMethods::ToFloat(info.PosX), ExtendMethods::ToFloat(info.PosY)};
    return isKnown && CreateRubbish(HallFloor::WithinReach(place), info.IconName);
}

bool RubbishNode::CreateRubbish(Vec2 position, std::string_view sprite) {
    GameRootManager* const root = GameRootManager::Instance();
    // This holds for restored pieces too: if the limit has been lowered to 5 and 8 were saved, the
    // first 5 that can be made come back.
    if (RubbishCount() >= LimitCount() || root == nullptr) {
        return false;
    }
    engine::Node* const parent = root->GetChild(GameViewName::GameView_Main, TYPE);
    engine::Node* const node =
        parent != nullptr ? AssetBundleManager::Instance().MakeNode("prefabs", "Rubbish", parent) : nullptr;
    auto* const rubbish = node != nullptr ? node->Get<RubbishNode>() : nullptr;
    if (rubbish == nullptr) {
        LLog::e("", "无法创建垃圾");
        return false;
    }
    rubbish->Icon_->SetPicture(AssetBundleManager::Instance().LoadPicture("textures", sprite));
    node->SetWorldPosition(GetSyncDeepPos(position));
    node->SetActive(true);
    return true;
}

void RubbishNode::Created() {
    GameBase::Created();
    ClickRange_->onClick.Add(this, [this] { PickRubbish(true); });
}

void RubbishNode::Shown() {
    GameBase::Shown();
    RubbishOnFloor::Instance().pieces.emplace_back(this);
    HallFloor::Instance().Changed(kKind);
}

// Being hidden doesn't by itself cause a write; a sweep has already reported the change in
// PickRubbish.
void RubbishNode::Hidden() {
    if (RubbishOnFloor::Exists()) {
        // Empty references are cleared out on the same occasion, which is why All and RubbishCount
        // have to skip them until then.
        std::erase_if(RubbishOnFloor::Instance().pieces, [this](const auto& piece) { return !piece || piece == this; });
    }
    GameBase::Hidden();
}

// ---- swept

void RubbishNode::PickRubbish(bool playBesomAnim, bool isHeard) {
    constexpr float kFade = 1.5F;
    constexpr float kCleaner = 0.6F; // so loud: he sweeps all day
    // The piece stays for the 1.5 seconds of its fade and can be tapped again; a second call must
    // not start another fade or sound.
    if (std::exchange(wasPicked_, true)) {
        return;
    }
    if (playBesomAnim && RubbishAnim_) {
        RubbishAnim_->SetActive(true);
    }
    stink_->SetActive(false);
    engine::ColorTo(Icon_, Color(1, 1, 1, 0), kFade).OnDone(this, [this] { GetNode().Destroy(); });
    const MAudioManager::Effect sweep =
        isHeard ? PlaySoundInSight(GetNode(), "SoundEffect_Sweep") : MAudioManager::Effect();
    // Without the broom's animation it is the cleaner who sweeps, at 0.6 of the volume. The effect
    // is empty when nothing is to be heard.
    if (sweep && !playBesomAnim) {
        sweep->volume = kCleaner;
    }
    // The mark is set by now, so Lying leaves this piece out when the list is written, though its
    // node still exists.
    HallFloor::Instance().Changed(kKind);
}

void RubbishNode::ToggleRubbishFog(bool visible) {
    if (!visible) {
        return;
    }
    if (engine::Node* const fog = AssetBundleManager::Instance().MakeNode("particles", "RubbishFog", &GetNode())) {
        fog->SetActive(true);
    } else {
        LLog::e("垃圾", "无法创建垃圾烟雾：烟雾预制体不存在");
    }
}

// ---- from one game to the next

std::string RubbishNode::GenericSerializeInfo() const {
    const Vec3 place = GetNode().WorldPosition();
    // Without a picture the name is empty, and CreateRubbish refuses such an entry on loading.
    const engine::Picture* const picture = Icon_->GetPicture();
    return JsonUtil::ToJson(RubbishSerializeFieldInfo{picture != nullptr ? std::string(picture->name) : "",
                                                      Format("{}", place.x), Format("{}", place.y),
                                                      Format("{}", place.z)});
}

std::vector<const ISerializeSceneObject*> RubbishNode::Lying() {
    std::vector<const ISerializeSceneObject*> lying;
    for (const RubbishNode* const piece : All()) {
        if (!piece->wasPicked_) {
            lying.push_back(piece);
        }
    }
    return lying;
}

// Closes the kind as well as writing it, so pieces that vanish afterwards don't empty the save.
// Changes are written again once DeserializeAll has run.
void RubbishNode::SerializeAll() {
    HallFloor::Instance().Close(kKind);
}

void RubbishNode::DeserializeAll() {
    HallFloor::Instance().Restore(kKind);
}

AT_MOMENT(Keep, [] { RubbishNode::SerializeAll(); });

} // namespace cafe
