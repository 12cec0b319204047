/*
 * Keeps the open bundles and finds their pictures and assets by name. Opening goes through `Take`,
 * whether `Load` gave the file to a worker or `LoadNow` opened it on the spot: it builds textures
 * over the mapped pages, enters the pictures and then answers those who wait. The lookups read the
 * maps that `Take` fills. Nothing here locks, so these maps belong to one thread; the worker's
 * part of `Load` touches only its own result.
 */
#include "engine/files/Bundles.h"

#include <algorithm>

namespace engine {
namespace {

Picture MakeFromPixels(std::string name, int size, const std::function<std::uint32_t(int, int)>& pixel) {
    auto page = std::make_shared<Texture>(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            page->OwnPixels()[y * size + x] = pixel(x, y);
        }
    }
    const auto length = static_cast<float>(size);
    Picture picture;
    picture.name = std::move(name);
    picture.page = std::move(page);
    picture.source = {0, 0, length, length};
    picture.size = {length, length};
    picture.drawn = {0, 0, length, length};
    return picture;
}

// The page index isn't checked here, since BundleFile refuses a bundle in which a picture names a
// page that doesn't exist.
Picture FromEntry(const PictureEntry& entry, const std::vector<std::shared_ptr<Texture>>& pages) {
    Picture picture;
    picture.name = entry.name;
    picture.page = pages[entry.page];
    picture.source = {entry.pageX, entry.pageY, entry.pageWidth, entry.pageHeight};
    picture.size = {entry.width, entry.height};
    // The trim counts from the top, `drawn` from the bottom. With a height of 100, trimTop 10 and
    // trimHeight 60, the drawn part starts at 30.
    picture.drawn = {entry.trimLeft, entry.height - entry.trimTop - entry.trimHeight, entry.trimWidth,
                     entry.trimHeight};
    picture.pivot = {entry.pivotX, entry.pivotY};
    picture.sliceLeft = entry.sliceLeft;
    picture.sliceTop = entry.sliceTop;
    picture.sliceRight = entry.sliceRight;
    picture.sliceBottom = entry.sliceBottom;
    return picture;
}

} // namespace

Bundles::Bundles(std::filesystem::path folder, bool isSteady) : folder_(std::move(folder)), isSteady_(isSteady) {
    constexpr std::uint32_t kPink = 0xFFFF00FF, kDark = 0xFF202020, kWhite = 0xFFFFFFFF;
    // Squares of 16 pixels in turn: at (20, 5) the sum is 1 + 0, odd and pink; at (20, 20) it is
    // 2, even and dark.
    placeholder_ =
        MakeFromPixels("placeholder", 64, [](int x, int y) { return (x / 16 + y / 16) % 2 ? kPink : kDark; });
    white_ = MakeFromPixels("white", 4, [](int, int) { return kWhite; });
}

void Bundles::Load(const std::string& bundle, Callback<bool> done) {
    if (IsLoaded(bundle)) {
        done(true);
        return;
    }
    // The list doubles as the mark that a bundle is on its way: only the first caller finds it
    // empty and starts the work, later ones just join it.
    std::vector<Callback<bool>>& waiting = loading_[bundle];
    waiting.push_back(std::move(done));
    if (waiting.size() > 1) {
        return;
    }
    if (isSteady_) {
        Workers::Get().Post([this, bundle] { LoadNow(bundle); });
        return;
    }
    struct Result {
        std::shared_ptr<const BundleFile> file;
        std::string error;
    };
    // Shared by both functions below, so it lives until the second has run. The first only writes
    // it, the second only reads it.
    const auto result = std::make_shared<Result>();
    const std::filesystem::path path = folder_ / (bundle + ".pack");
    Workers::Get().Run([=] { result->file = BundleFile::Open(path, result->error); },
                       [this, bundle, result] { Take(bundle, result->file, result->error); });
}

// May overtake a `Load` of the same bundle. `Take` then answers the waiting callbacks at once, and
// the worker's file is dropped when it arrives later, since the bundle is open by then.
bool Bundles::LoadNow(const std::string& bundle) {
    if (!IsLoaded(bundle)) {
        std::string error;
        const auto file = BundleFile::Open(folder_ / (bundle + ".pack"), error);
        Take(bundle, file, error);
    }
    return IsLoaded(bundle);
}

void Bundles::PutAway(std::string_view bundle) {
    const auto open = open_.find(bundle);
    if (open == open_.end()) {
        return;
    }
    // Whatever was made of a page ends with it, so each gets a new texture over the same part of the file.
    std::unordered_map<const Texture*, std::shared_ptr<Texture>> renewed;
    // Pictures are changed in place, so pointers to them, as in `byName_`, stay good. `renewed`
    // goes by the old texture, so pictures that shared a page share the new one too.
    for (auto& [name, picture] : open->second.pictures) {
        const Texture& old = *picture.page;
        std::shared_ptr<Texture>& page = renewed[&old];
        if (page == nullptr) {
            const std::span pixels(old.Pixels(), static_cast<std::size_t>(old.Width() * old.Height()));
            page = std::make_shared<Texture>(old.Width(), old.Height(), std::as_bytes(pixels));
        }
        picture.page = page;
    }
}

void Bundles::Take(const std::string& bundle, const std::shared_ptr<const BundleFile>& file, const std::string& error) {
    if (file == nullptr) {
        log::Error("bundle", "{}: {}", bundle, error);
    } else if (!IsLoaded(bundle)) {
        // In the order of the file, because entries name their page by its index.
        std::vector<std::shared_ptr<Texture>> pages;
        for (const PicturePage& page : file->Pages()) {
            pages.push_back(std::make_shared<Texture>(page.width, page.height, page.pixels));
        }
        Open& open = open_[bundle];
        open.file = file;
        for (const PictureEntry& entry : file->Pictures()) {
            // The address may be kept: elements of these maps don't move when others are added,
            // and nothing here removes an open bundle.
            const Picture& picture = open.pictures[entry.name] = FromEntry(entry, pages);
            if (entry.name == white_.name) {
                white_ = picture; // plain rectangles then need no texture of their own
            }
            // Keeps an entry that is there already, so a name in two bundles stays with the one
            // opened first.
            byName_.try_emplace(entry.name, &picture);
        }
        openOrder_.push_back(bundle);
    }
    // Taken out before anyone is called, so a callback may call `Load` again without changing the
    // list being walked. After a failure this also lets the next `Load` try afresh.
    const auto waiting = loading_.extract(bundle);
    if (!waiting.empty()) {
        for (const Callback<bool>& done : waiting.mapped()) {
            done(file != nullptr);
        }
    }
}

const Picture& Bundles::GetPicture(std::string_view name) {
    const auto found = byName_.find(std::string(name));
    if (found != byName_.end()) {
        return *found->second;
    }
    // The insertion succeeds only the first time, so a picture asked for in every frame is logged
    // once.
    if (missing_.emplace(name).second) {
        log::Error("picture", "no picture {}", name);
    }
    return placeholder_;
}

const Picture* Bundles::FindPicture(std::string_view bundle, std::string_view name) const {
    const auto open = open_.find(bundle);
    if (open == open_.end()) {
        return nullptr;
    }
    const auto found = open->second.pictures.find(std::string(name));
    return found == open->second.pictures.end() ? nullptr : &found->second;
}

std::optional<std::span<const std::byte>> Bundles::Find(std::string_view bundle, std::string_view kind,
                                                        std::string_view name) const {
    if (!bundle.empty()) {
        const auto open = open_.find(bundle);
        return open == open_.end() ? std::nullopt : open->second.file->Find(kind, name);
    }
    for (const std::string& each : openOrder_) {
        // The result of this search of `open_` needs no check, as `Take` adds a bundle to `open_`
        // and `openOrder_` together.
        if (const auto found = open_.find(each)->second.file->Find(kind, name)) {
            return found;
        }
    }
    return std::nullopt;
}

bool Bundles::Copy(const void* from, std::span<std::byte> to) const {
    // Each file refuses addresses outside its own mapping, so the bundles can simply be asked in
    // turn.
    return std::ranges::any_of(open_, [&](const auto& each) { return each.second.file->Copy(from, to); });
}

std::vector<std::string> Bundles::Names(std::string_view kind) const {
    std::vector<std::string> names;
    for (const std::string& bundle : openOrder_) {
        // Sorted within each bundle only; a name that two bundles have comes twice.
        for (std::string& name : open_.find(bundle)->second.file->Names(kind)) {
            names.push_back(std::move(name));
        }
    }
    return names;
}

} // namespace engine
