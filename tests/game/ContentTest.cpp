#include "../TestFolder.h"

#include "engine/Engine.h"
#include "engine/files/Bundles.h"
#include "engine/templates/Templates.h"
#include "game/Game.h"

#include <gtest/gtest.h>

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
            ASSERT_TRUE(engine::Bundles::Get().LoadNow(file.path().stem()));
        }
    }
    const std::vector<std::string> templates = engine::Bundles::Get().Names("screen");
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

} // namespace
} // namespace cafe
