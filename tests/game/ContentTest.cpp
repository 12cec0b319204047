/*
 * Checks the designers' content against the program: templates are examined by the engine, and
 * furniture in the tables is matched with the hall's nodes, the shop's order and the texts. The
 * first test starts an engine of its own, the second needs a running game with the hall entered.
 * Failures are collected instead of stopping at the first, and name the template or piece.
 */
#include "../GameWorld.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "cvgame/GameSetting.pb.h"
#include "engine/Engine.h"
#include "engine/files/Bundles.h"
#include "engine/templates/Templates.h"
#include "goods/HallDecExtends.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

// Everything that designers wrote names only pictures, components, fields and texts that there are.
TEST(Content, HasNoMistakes) {
    engine::EngineOptions options;
    options.content = ContentFolder();
    options.saves = TestFolder("content");
    options.sound = false;
    engine::Engine engine(options);
    for (const auto& file : std::filesystem::directory_iterator(options.content)) {
        if (file.path().extension() == ".pack") {
            // Packs have to be loaded before their names can be listed, so a failure here ends the
            // test.
            ASSERT_TRUE(engine::Bundles::Get().LoadNow(file.path().stem()));
        }
    }
    const std::vector<std::string> templates = engine::Bundles::Get().Names("screen");
    // Without this, a loop over no templates would pass.
    ASSERT_FALSE(templates.empty());
    for (const std::string& name : templates) {
        if (name == "Palette") {
            continue;
        }
        for (const std::string& mistake : engine::Templates::Get().Check(name)) {
            ADD_FAILURE() << name << ": " << mistake;
        }
    }
}

struct PlacesContentTest : GameWorld {};

TEST_F(PlacesContentTest, EachPieceOfFurnitureHasOneInTheHallAndInTheShop) {
    Do("enter");
    const auto& shop = GameDataManager::GameSetting().halldectagenumsorder();
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates()) {
        // For a dectype of Snacks the text would be looked up as UI_Tag_Snacks.
        const std::string &place = piece.dectype(), name = "UI_Tag_" + place;
        EXPECT_NE(HallSceneNode::GetInstance()->FindNode(HallDecExtends::DecType(piece)), nullptr)
            << piece.id() << ": no node for " << place << " in content/screens/hall/scene.yaml";
        // Exactly one: a place listed twice in the shop's order fails like a missing one.
        EXPECT_TRUE(std::ranges::count(shop, place) == 1)
            << piece.id() << ": no " << place << " in HallDecTagEnumsOrder of content/tables/GameSettings.yaml";
        // Getting the key back unchanged counts as having no text for it.
        EXPECT_NE(ExtendMethods::ToLanguage(name), name) << piece.id() << ": no text " << name;
    }
}

} // namespace
} // namespace cafe
