/*
 * Turns the content folder into bundle files and builds only what has changed. Sources become
 * items with a key made of all that shapes their result, and the items' keys chain into a key for
 * their bundle; a bundle whose file already carries its key is dropped early. The items of the
 * others are taken from a cache or built on all cores, checked for doubles and written. Mistakes
 * are collected along the way, and any of them stops the run before it touches a bundle.
 */
#include "pack/Packer.h"

#include "engine/base/Bytes.h"
#include "engine/base/Log.h"
#include "pack/Bundle.h"
#include "pack/Files.h"
#include "pack/Kinds.h"
#include "pack/Tables.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <thread>

namespace pack {
namespace {

namespace fs = std::filesystem;

// Changes with the packer: what another one has built may look different, though its sources are the same.
std::uint64_t ProgramKey() {
    // The link leads to the running executable itself, so a newly built packer makes all keys
    // differ.
    return Hash(ReadFile("/proc/self/exe"));
}

// One source in one form for one bundle. GroupBundles sets the key, BuildItem the assets, and
// WriteBundles moves them out again.
struct Item {
    Source source;
    std::uint64_t key = 0;
    std::vector<Asset> assets;
};

struct Bundle {
    std::uint64_t key = 0;
    // Point into Packer::items_, which mustn't grow or be sorted again once these are set.
    std::vector<Item*> items;
};

// Calls `work` with 0 .. count-1, on all cores. What goes wrong first is thrown when all have stopped.
void ForEach(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::once_flag failed;
    std::vector<std::jthread> threads;
    for (std::size_t i = 0; i < std::min<std::size_t>(count, std::thread::hardware_concurrency()); ++i) {
        threads.emplace_back([&] {
            try {
                // Each thread takes the next free number, so one with short tasks simply takes
                // more of them.
                for (std::size_t task = next++; task < count; task = next++) {
                    work(task);
                }
            } catch (...) {
                // Makes the other threads stop after the task they are at. Only the first failure
                // is kept, and it is read after all threads have ended.
                next = count;
                std::call_once(failed, [&] { failure = std::current_exception(); });
            }
        });
    }
    threads.clear(); // waits for them
    if (failure) {
        std::rethrow_exception(failure);
    }
}

class Packer {
public:
    // The job is kept by reference and must outlive the packer. Adding "" and taking the parent
    // drops a slash at the end, so "out" and "out/" both give "out.cache", beside the folder and
    // not in it. The canonical path gives a real folder name even for ".".
    explicit Packer(const Job& job)
        : job_(job), cache_((job.out / "").parent_path().string() + ".cache"), content_(fs::canonical(job.content)),
          contentName_(content_.filename().string()),
          art_(job.icons, content_ / "art/defs.svg", contentName_ + "/art/defs.svg") {}

    std::vector<ContentError> Run() {
        // The steps build on each other. Mistakes in finding sources don't stop the building, so
        // that one run reports as many as it can; until the check below only the cache is written.
        FindSources();
        GroupBundles();
        BuildItems();
        for (const auto& [name, bundle] : bundles_) {
            FindDoubles(bundle);
        }
        if (!mistakes_.empty()) {
            return mistakes_;
        }
        WriteBundles();
        CopyFont();
        return {};
    }

private:
    fs::path BundleFile(const std::string& name) const { return job_.out / "Linux" / (name + ".pack"); }
    fs::path CacheFile(std::uint64_t key) const { return cache_ / std::to_string(key); }

    void FindSources() {
        // Several kinds share a folder; the set makes sure that it is walked once.
        std::set<std::string_view> folders;
        for (const Kind& kind : Kinds()) {
            folders.insert(kind.folder);
        }
        for (const std::string_view folder : folders) {
            if (!fs::exists(content_ / folder)) {
                continue;
            }
            for (const auto& entry : fs::recursive_directory_iterator(content_ / folder)) {
                const std::string file = entry.path().filename();
                if (entry.is_regular_file() && !file.starts_with('.') && !file.ends_with('~')) {
                    AddSource(entry.path(), folder);
                }
            }
        }
        // Directories are read in no fixed order, but the bundle keys depend on the order of
        // items. Without sorting, the same content could give other keys on another machine.
        std::sort(items_.begin(), items_.end(), [](const Item& a, const Item& b) {
            return std::pair(a.source.kind, a.source.name) < std::pair(b.source.kind, b.source.name);
        });
    }

    void AddSource(const fs::path& file, std::string_view folder) {
        const fs::path inside = file.lexically_relative(content_ / folder);
        const std::string name = (contentName_ / fs::path(folder) / inside).string();
        // Art reads the shared definitions by itself, and they count through its key; they are no
        // picture of their own.
        if (name == contentName_ + "/art/defs.svg") {
            return;
        }
        const auto kinds = Kinds();
        // The first match wins, so longer endings must stand before shorter ones in the list:
        // "desk.part.svg" also ends with ".svg".
        auto kind = std::find_if(kinds.begin(), kinds.end(),
                                 [&](const Kind& k) { return k.folder == folder && name.ends_with(k.ending); });
        if (kind == kinds.end()) {
            mistakes_.emplace_back(name, 0, engine::Format("nothing in {}/ has this ending", folder));
            return;
        }
        if (kind->bundle.empty() && !inside.has_parent_path()) {
            mistakes_.emplace_back(name, 0, "belongs into a folder: the one of its bundle");
            return;
        }
        try {
            const std::string text = ReadFile(file);
            // Kept because `kind` moves on. A file in texts/ matches two kinds with the same
            // ending and becomes two items, one for "resources" and one for "global".
            const std::string_view ending = kind->ending;
            for (; kind != kinds.end(); ++kind) { // the same source may serve several bundles, in different forms
                if (kind->folder == folder && kind->ending == ending) {
                    // For content/art/hall/desk.svg the path inside is hall/desk.svg, and its
                    // first part names the bundle: "hall".
                    const std::string bundle = folder == "tables"     ? TableBundle(inside.stem())
                                               : kind->bundle.empty() ? inside.begin()->string()
                                                                      : std::string(kind->bundle);
                    items_.push_back({{&*kind, file, name, bundle, text}, 0, {}});
                    // Pictures and screens are also made known to the parts here, before
                    // GroupBundles asks for keys and before any picture is built.
                    if (name.ends_with(".svg")) {
                        art_.Parts().AddPicture(items_.back().source.AssetName(), {name, text});
                    } else if (folder == "screens") {
                        art_.Parts().AddTemplates(text);
                    }
                }
            }
        } catch (const ContentError& e) {
            if (fs::exists(fs::symlink_status(file))) { // else someone has just removed it
                mistakes_.emplace_back(name, 0, e.reason);
            }
        }
    }

    void GroupBundles() {
        const std::uint64_t program = ProgramKey();
        bundles_["global"].key = program; // holds the white picture, even when nobody drew anything
        for (Item& item : items_) {
            const Source& source = item.source;
            // The bundle's name is part of the key because one source can have different forms in
            // different bundles. Without it they would share a cache file.
            item.key = Hash(source.name, Hash(source.text, Hash(source.bundle, program)));
            if (source.kind->folder == "art") {
                // A picture also depends on the icons, the shared definitions and the parts that
                // its text leads to, so a change in those must rebuild it though its own text is
                // the same.
                item.key = Hash({}, item.key ^ art_.Key() ^ art_.Parts().Key(source.text));
            }
            Bundle& bundle = bundles_[source.bundle];
            // Hashing after each item makes the order count, and two equal keys can't cancel out
            // as they would with XOR alone.
            bundle.key = Hash({}, bundle.key ^ item.key);
            bundle.items.push_back(&item);
        }
        std::erase_if(bundles_, [&](const auto& entry) {
            // Noted for all bundles, also those that are dropped here as up to date; otherwise
            // RemoveOthers would delete their files.
            wanted_.insert(BundleFile(entry.first));
            return ReadKey(BundleFile(entry.first)) == entry.second.key;
        });
    }

    void BuildItems() {
        std::vector<Item*> items;
        for (const auto& [name, bundle] : bundles_) {
            items.insert(items.end(), bundle.items.begin(), bundle.items.end());
        }
        // Kinds stand in the order of their cost.
        std::stable_sort(items.begin(), items.end(), [](Item* a, Item* b) { return a->source.kind < b->source.kind; });
        // One place for each item, so threads need no lock and the mistakes come out in the order
        // of the items, whichever thread was first.
        std::vector<std::optional<ContentError>> mistakes(items.size());
        ForEach(items.size(), [&](std::size_t i) {
            const Source& source = items[i]->source;
            try {
                BuildItem(*items[i]);
            } catch (const ContentError& e) {
                // Builders that only get the path report that; it is replaced by the shorter name
                // that other errors show.
                mistakes[i].emplace(e.file == source.file ? fs::path(source.name) : e.file, e.line, e.reason);
            } catch (const std::exception& e) {
                mistakes[i].emplace(source.name, 0, e.what());
            }
        });
        std::set<std::string> told; // a mistake in what all pictures share comes back from each of them
        for (const auto& mistake : mistakes) {
            if (mistake && told.insert(mistake->what()).second) {
                mistakes_.push_back(*mistake);
            }
        }
    }

    void BuildItem(Item& item) {
        const fs::path file = CacheFile(item.key);
        // The key stands for all that goes into the result, so a file of this name can be used
        // without comparing anything. If Restore fails, the assets are built and the file is
        // written anew.
        if (fs::exists(file) && Restore(ReadFile(file), item.assets)) {
            return;
        }
        item.assets = item.source.kind->build(item.source, art_);
        engine::ByteWriter out;
        // Restore reads these fields back and must keep the same order and types.
        out.Small(item.assets.size());
        for (const Asset& asset : item.assets) {
            out.Value(asset.kind);
            out.Value(asset.name);
            out.Value(asset.line);
            out.Block(asset.bytes);
        }
        const std::span<const std::byte> piece = out.Bytes();
        WriteFile(file, {&piece, 1});
    }

    static bool Restore(const std::string& text, std::vector<Asset>& assets) {
        engine::ByteReader in(std::as_bytes(std::span(text)));
        assets.resize(in.Count());
        for (Asset& asset : assets) {
            in.Value(asset.kind);
            in.Value(asset.name);
            in.Value(asset.line);
            const auto bytes = in.Block();
            // Copied, because the text that was read is gone when the caller goes on.
            asset.bytes.assign(bytes.begin(), bytes.end());
        }
        return !in.Failed();
    }

    void FindDoubles(const Bundle& bundle) {
        std::map<std::pair<std::string, std::string>, std::string> places;
        for (const Item* item : bundle.items) {
            for (const Asset& asset : item->assets) {
                const std::string place = engine::Format("{}:{}", item->source.name, asset.line);
                // Keeps the first place when the name is taken, so the message can point to it.
                // Pieces of tables may share a name, since WriteBundles passes them through
                // JoinTables.
                const auto [other, isNew] = places.try_emplace({asset.kind, asset.name}, place);
                if (!isNew && !IsTablePiece(asset)) {
                    mistakes_.emplace_back(item->source.name, asset.line,
                                           engine::Format("the bundle has a {} \"{}\" already, from {}", asset.kind,
                                                          asset.name, other->second));
                }
            }
        }
    }

    void WriteBundles() {
        // ForEach hands out numbers, and a map can't be indexed by position.
        std::vector<std::string> names;
        for (const auto& [name, bundle] : bundles_) {
            names.push_back(name);
        }
        ForEach(names.size(), [&](std::size_t i) {
            const std::string& name = names[i];
            const Bundle& bundle = bundles_.at(name);
            std::vector<Asset> assets;
            for (Item* item : bundle.items) {
                // Each item belongs to one bundle only, so no two threads move the same assets.
                std::move(item->assets.begin(), item->assets.end(), std::back_inserter(assets));
            }
            const auto isWhite = [](const Asset& a) { return a.kind == "picture" && a.name == "white"; };
            // Content may bring its own "white"; a second one of that name would be a double.
            if (name == "global" && std::none_of(assets.begin(), assets.end(), isWhite)) {
                assets.push_back(WhitePicture(art_));
            }
            JoinTables(assets);
            WriteBundle(BundleFile(name), bundle.key, assets);
        });
        // Old bundles go only after all new ones are written: a failure above throws and leaves
        // them in place.
        RemoveOthers(job_.out / "Linux", wanted_);
        // With nothing to write no item got a new key, so the cache can stay as it is. Otherwise
        // the keys of all items are kept, also those of bundles that were up to date.
        if (!bundles_.empty()) {
            std::set<fs::path> cached;
            for (const Item& item : items_) {
                cached.insert(CacheFile(item.key));
            }
            RemoveOthers(cache_, cached);
        }
    }

    static void RemoveOthers(const fs::path& folder, const std::set<fs::path>& wanted) {
        if (!fs::exists(folder)) {
            return;
        }
        // Collected first, as deleting while walking a folder may upset the iterator.
        std::vector<fs::path> others;
        for (const auto& entry : fs::directory_iterator(folder)) {
            if (!wanted.contains(entry.path())) {
                others.push_back(entry.path());
            }
        }
        for (const fs::path& file : others) {
            fs::remove(file);
        }
    }

    void CopyFont() const {
        const std::string font = ReadFile(job_.font);
        const fs::path file = job_.out / "font.ttc";
        // An unchanged font isn't written again, so its file keeps its time.
        if (!fs::exists(file) || ReadFile(file) != font) {
            const auto piece = std::as_bytes(std::span(font));
            WriteFile(file, {&piece, 1});
        }
    }

    const Job& job_;
    const fs::path cache_;
    const fs::path content_;
    const std::string contentName_;
    Art art_;
    std::vector<Item> items_;
    std::map<std::string, Bundle> bundles_; // those that have to be written anew
    std::set<fs::path> wanted_;             // all bundles' files
    std::vector<ContentError> mistakes_;
};

} // namespace

std::vector<ContentError> Pack(const Job& job) {
    try {
        // Must come before the packer and outlast it: two runs at once would write the same files
        // and delete each other's.
        const FolderLock alone(job.out);
        return Packer(job).Run();
    } catch (const ContentError& e) {
        // What fails outside a single source, such as an unreadable font, is reported in the same
        // way as mistakes in the content.
        return {e};
    }
}

} // namespace pack
