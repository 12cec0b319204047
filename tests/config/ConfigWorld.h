/*
 * Packs tables that a test makes up into two real bundles and loads them, so that the game reads
 * them by its usual way. Tables are gathered in memory first, and Open then writes and loads all
 * of them together.
 */
#pragma once

#include "../TestFolder.h"
#include "MissingTables.h"

#include "core/Singleton.h"
#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
#include "pack/Bundle.h"

#include <google/protobuf/message.h>
#include <gtest/gtest.h>
#include <optional>

namespace cafe {

// Small packed bundles with tables of a test's own.
class ConfigWorld : public testing::Test {
protected:
    // Runs before the members are destroyed, so the singletons end while the bundles are still
    // there.
    ~ConfigWorld() override { Singletons::DisposeAll(); }

    void Resource(const std::string& table, std::string_view bytes) { Add(resources_, "ProtobufData/" + table, bytes); }
    void Resource(const google::protobuf::Message& table) {
        // Cuts off "PB_", as the tables are stored without it.
        Resource(table.GetDescriptor()->name().substr(3), table.SerializeAsString());
    }
    void Json(const std::string& table, std::string_view text) { Add(gamedatas_, table, text); }

    // Forgets only what was gathered; bundles that are open stay as they are until the next Open.
    void ClearTables() {
        resources_.clear();
        gamedatas_.clear();
    }

    // From now on the game finds them.
    void Open() {
        // The old bundles let go of their files before these are written anew.
        bundles_.reset();
        pack::WriteBundle(folder_ / "resources.pack", 1, resources_);
        pack::WriteBundle(folder_ / "gamedatas.pack", 1, gamedatas_);
        bundles_.emplace(folder_);
        bundles_->LoadNow("resources");
        bundles_->LoadNow("gamedatas");
    }

private:
    static void Add(std::vector<pack::Asset>& assets, std::string name, std::string_view content) {
        const auto bytes = std::as_bytes(std::span(content));
        assets.push_back({"data", std::move(name), 1, {bytes.begin(), bytes.end()}});
    }

    std::filesystem::path folder_ = TestFolder("config");
    std::vector<pack::Asset> resources_, gamedatas_;
    std::optional<engine::Bundles> bundles_;
};

} // namespace cafe
