#pragma once

#include "engine/draw/Picture.h"
#include "engine/files/BundleFile.h"
#include "engine/files/Workers.h"

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <unordered_map>

namespace engine {

// The packed content. Bundles are opened beside the running game and stay for the whole run.
// What is missing is named in the log, once, and replaced by something visible.
class Bundles : public Service<Bundles> {
public:
    // `folder` holds one file a bundle: "textures.pack". With `isSteady` each bundle takes one frame, so that a run can
    // be repeated; else as long as it takes.
    explicit Bundles(std::filesystem::path folder, bool isSteady = false);

    // Calls `done(found)` on the main thread: at once for a bundle that is there already, else in a later frame.
    // Asking again for one that is on its way keeps every callback.
    void Load(const std::string& bundle, Callback<bool> done = {});
    // Opens it now, on this thread. For the first picture, and for tests.
    bool LoadNow(const std::string& bundle);
    bool IsLoaded(const std::string& bundle) const { return open_.contains(bundle); }
    // Its pages leave the memory; the renderer's copies go when room is needed. All pictures stay usable.
    void PutAway(std::string_view bundle);

    // By name in any open bundle, the first opened first.
    const Picture& GetPicture(std::string_view name);
    // None when that bundle isn't open or has no such picture.
    const Picture* FindPicture(std::string_view bundle, std::string_view name) const;
    const Picture& Placeholder() const { return placeholder_; }
    const Picture& White() const { return white_; }

    // Bytes of an asset (see BundleFile for the kinds); an empty bundle name searches all that are open.
    std::optional<std::span<const std::byte>> Find(std::string_view bundle, std::string_view kind,
                                                   std::string_view name) const;
    // See `BundleFile`; false when they lie in none.
    bool Copy(const void* from, std::span<std::byte> to) const;
    // Names of all open assets of a kind, in the order of opening.
    std::vector<std::string> Names(std::string_view kind) const;

private:
    struct Open {
        std::shared_ptr<const BundleFile> file;
        std::unordered_map<std::string, Picture> pictures;
    };
    void Take(const std::string& bundle, const std::shared_ptr<const BundleFile>& file, const std::string& error);

    std::filesystem::path folder_;
    bool isSteady_;
    std::map<std::string, Open, std::less<>> open_;
    std::vector<std::string> openOrder_;
    std::map<std::string, std::vector<Callback<bool>>, std::less<>> loading_;
    std::unordered_map<std::string, const Picture*> byName_;
    std::set<std::string, std::less<>> missing_; // named in the log already
    Picture placeholder_, white_;
};

} // namespace engine
