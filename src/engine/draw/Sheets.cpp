/*
 * Copies areas of pages onto shared sheets, at full size or halved once or twice, and as white
 * silhouettes if asked. `Begin` starts a picture; `Find` then looks up each area's copy, makes
 * room for and paints a new one, and repaints what has changed on its page since. Each copy has a
 * border of one pixel that repeats its edge, for filtering. `Tidy` belongs after the last `Find`
 * of a picture, because it drops the copies that this picture didn't use and packs the others onto
 * new sheets.
 */
#include "engine/draw/Sheets.h"

#include "engine/files/Bundles.h"

#include <sys/mman.h>
#include <tuple>
#include <utility>

namespace engine {
namespace {

constexpr std::uint32_t Alpha(std::uint32_t pixel) {
    return pixel >> 24;
}

std::uint32_t Average(const std::uint32_t (&pixels)[4]) {
    constexpr std::uint32_t kEveryOther = 0x00FF00FF, kHalf = 0x00020002;
    const std::uint32_t first = Alpha(pixels[0]);
    // With equal alphas a plain average will do. Two channels are added at once: four times 255
    // and the 2 for rounding make 1022, which stays within 16 bits.
    if (Alpha(pixels[1]) == first && Alpha(pixels[2]) == first && Alpha(pixels[3]) == first) {
        if (first == 0) {
            return 0;
        }
        std::uint32_t redBlue = kHalf, greenAlpha = kHalf;
        for (const std::uint32_t pixel : pixels) {
            redBlue += pixel & kEveryOther;
            greenAlpha += pixel >> 8 & kEveryOther;
        }
        return (redBlue >> 2 & kEveryOther) | (greenAlpha >> 2 & kEveryOther) << 8;
    }
    // Colours count by their alpha, so that what is invisible leaves no trace.
    std::uint32_t red = 0, green = 0, blue = 0, alpha = 0;
    for (const std::uint32_t pixel : pixels) {
        const std::uint32_t weight = Alpha(pixel);
        red += (pixel & 255U) * weight;
        green += (pixel >> 8 & 255U) * weight;
        blue += (pixel >> 16 & 255U) * weight;
        alpha += weight;
    }
    // Alpha can't be 0 here, as the four differ. One pixel with red 200 and alpha 255 beside three
    // empty ones keeps its red of 200 and gets alpha 64.
    return (alpha + 2) / 4 << 24 | blue / alpha << 16 | green / alpha << 8 | red / alpha;
}

// An empty pixel takes the colour of a visible neighbour, or filtering would mix black into the edges.
void ColorEdges(std::uint32_t* row, std::ptrdiff_t step, int width, int height) {
    for (int y = 0; y < height; ++y, row += step) {
        // Beyond the edge a pixel is its own neighbour.
        const std::uint32_t *const above = y > 0 ? row - step : row, *const below = y + 1 < height ? row + step : row;
        for (int x = 0; x < width; ++x) {
            // Only pixels that are wholly 0 count as empty, which is what halving makes of four
            // invisible ones.
            if (row[x] != 0) {
                continue;
            }
            const std::uint32_t left = row[std::max(x - 1, 0)], right = row[std::min(x + 1, width - 1)];
            if (Alpha(left | right | above[x] | below[x]) == 0) {
                continue;
            }
            for (const std::uint32_t neighbour : {left, right, above[x], below[x]}) {
                if (Alpha(neighbour) != 0) {
                    // Alpha stays 0, so a pixel coloured here is never taken for a visible
                    // neighbour, and the colour spreads by one pixel only. Where several are
                    // visible the last one listed wins.
                    row[x] = neighbour & 0x00FFFFFF;
                }
            }
        }
    }
}

// `width` and `height` are those of the result; a step leads from one row to the next.
void HalveRows(const std::uint32_t* from, std::ptrdiff_t fromStep, std::uint32_t* to, std::ptrdiff_t toStep, int width,
               int height) {
    for (int y = 0; y < height; ++y) {
        const std::uint32_t *upper = from + 2 * y * fromStep, *lower = upper + fromStep;
        std::uint32_t* const row = to + y * toStep;
        // A picture's rows lie too far apart on its page for the processor to guess which comes next.
        for (int x = 0; x < 2 * width && y + 2 < height; x += 16) {
            // Two rows of the result ahead, which is four of the source; the condition above keeps
            // this within the rows handed in.
            __builtin_prefetch(upper + 4 * fromStep + x);
            __builtin_prefetch(lower + 4 * fromStep + x);
        }
        for (int x = 0; x < width; ++x, upper += 2, lower += 2) {
            const std::uint32_t first = upper[0];
            const bool isPlain = ((first ^ upper[1]) | (first ^ lower[0]) | (first ^ lower[1])) == 0; // as most are
            // Four equal pixels are their own average. Invisible ones become 0 whatever their
            // colour, as `ColorEdges` expects.
            row[x] = !isPlain ? Average({first, upper[1], lower[0], lower[1]}) : Alpha(first) != 0 ? first : 0;
        }
    }
}

// On another thread, before the pixels are needed: the system takes its time to hand them over.
void TakeMemory([[maybe_unused]] Texture& sheet) {
#ifdef MADV_POPULATE_WRITE
    constexpr std::size_t kPiece = 2 << 20; // whoever else wants memory waits for no more
    const std::span pixels(sheet.OwnPixels(), static_cast<std::size_t>(sheet.Width() * sheet.Height()));
    const auto bytes = std::as_writable_bytes(pixels);
    for (std::size_t at = 0; at < bytes.size(); at += kPiece) {
        // This makes the memory present without changing its content, so copies painted in the
        // meantime are kept.
        madvise(&bytes[at], std::min(kPiece, bytes.size() - at), MADV_POPULATE_WRITE);
    }
#endif
}

} // namespace

std::size_t Sheets::KeyHash::operator()(const Key& key) const {
    // The size isn't part of the hash, so areas that differ only in it share a value.
    const int place = ((key.y * 4096 + key.x) * 4 + key.look.halvings) * 2 + (key.look.silhouette ? 1 : 0);
    return std::hash<const Texture*>()(key.page) * 31 + static_cast<std::size_t>(place);
}

std::uint32_t* Sheets::Copy::Row(int y) const {
    // Row 0 is the upper border, and so is the first pixel of each row: what is painted begins at
    // `Row(1) + 1`.
    return place.sheet->OwnPixels() + static_cast<std::ptrdiff_t>(spot.y + y) * place.sheet->Width() + spot.x;
}

void Sheets::Begin(int side) {
    side_ = side;
    // A new number makes all copies unseen at once, without touching them.
    ++picture_;
    seenPixels_ = 0;
}

// The packer gives each picture a border of two pixels, and a place of its own on a grid of four.
Sheets::Key Sheets::KeyOf(const Texture& page, const Rect& area, Look look) {
    // Outwards by the border of two, then on to the grid: 9 becomes 7 and then 4, while an upper
    // end of 21 becomes 24, or the page's end if that comes first.
    const auto before = [](float edge) { return std::max(static_cast<int>(edge) - 2, 0) / 4 * 4; };
    const auto after = [](float edge, int end) { return std::min((static_cast<int>(edge) + 2 + 3) / 4 * 4, end); };
    const int x = before(area.x), y = before(area.y);
    const int width = after(area.Right(), page.Width()) - x, height = after(area.Top(), page.Height()) - y;
    // Only a page's end can leave a size off the grid. A width of 30 can't be halved twice, so 2
    // becomes 1. The lower number goes into the key, so both wishes share one copy.
    while ((width | height) % (1 << look.halvings) != 0) {
        --look.halvings;
    }
    return {&page, x, y, width, height, look};
}

const Sheets::Place& Sheets::Find(const std::shared_ptr<Texture>& page, const Rect& area, Look look) {
    const Key key = KeyOf(*page, area, look);
    // Adds an empty copy if there is none; its page counts as expired, which leads to the first
    // painting.
    Copy& copy = copies_[key];
    if (copy.page.expired()) { // new, or of a page that had this address before
        copy.page = page;
        // Room comes first, since painting writes to the place that is found here.
        FindRoom(key, copy);
        Paint(key, copy);
        hasGrown_ = true;
    } else if (copy.version != page->Version() && key.look.halvings > 0) {
        // A halved pixel mixes four and may have lent its colour to an empty neighbour, so the
        // whole copy is painted again.
        Paint(key, copy);
    } else if (copy.version != page->Version()) { // a page of glyphs gets a few more
        page->ForChangesSince(copy.version, [&](const Patch& changed) {
            // Changes are told in places on the page. They are cut to this area, and counted from
            // its corner for painting.
            const auto [columns, rows] = changed.Within({{key.x, key.x + key.width}, {key.y, key.y + key.height}});
            if (!columns.IsEmpty() && !rows.IsEmpty()) {
                const std::uint32_t* const pixels = page->Pixels() + rows.first * page->Width() + columns.first;
                PaintPart(key, copy, pixels, page->Width(),
                          {{columns.first - key.x, columns.end - key.x}, {rows.first - key.y, rows.end - key.y}});
            }
        });
    }
    copy.version = page->Version();
    // Counts a copy once in a picture, however often it is found. `Tidy` measures the need for
    // sheets by this sum.
    if (copy.seen != picture_) {
        copy.seen = picture_;
        seenPixels_ += key.CopyWidth() * key.CopyHeight();
    }
    return copy.place;
}

void Sheets::FindRoom(const Key& key, Copy& copy) {
    const int width = key.CopyWidth(), height = key.CopyHeight();
    std::shared_ptr<Texture> texture;
    if (width > side_ || height > side_) {
        // What is larger than a sheet gets a texture of its own, which isn't listed in `sheets_`.
        texture = std::make_shared<Texture>(width, height);
        copy.spot = {};
    }
    // Tries the sheets in order and adds one after the last. This relies on an empty sheet having
    // room for anything up to `side_` both ways, or the loop wouldn't end.
    for (std::size_t i = 0; texture == nullptr; ++i) {
        if (i == sheets_.size()) {
            sheets_.push_back({std::make_shared<Texture>(side_, side_), Skyline(side_, side_)});
            if (Workers::Exists()) {
                // The job holds the texture itself, so it outlives a `Tidy` that lets go of the
                // sheet.
                Workers::Get().Run([sheet = sheets_.back().texture] { TakeMemory(*sheet); });
            }
        }
        if (const auto spot = sheets_[i].used.Place(width, height)) {
            texture = sheets_[i].texture;
            copy.spot = *spot;
        }
    }
    const int halvings = key.look.halvings;
    const Vec2 pixel{1 / static_cast<float>(texture->Width()), 1 / static_cast<float>(texture->Height())};
    // Where the page's own origin would lie on the sheet. With an area from 8, halved once, at
    // spot 100, the origin is 100 + 1 - 4 = 97; place 20 on the page is then 10 + 97 = 107, six
    // pixels after the copy's first at 101.
    const Vec2 origin{static_cast<float>(copy.spot.x + 1 - (key.x >> halvings)),
                      static_cast<float>(copy.spot.y + 1 - (key.y >> halvings))};
    copy.place = {std::move(texture), pixel / static_cast<float>(1 << halvings), origin * pixel};
}

// Few enough to stay near the processor, and pairs, which are halved together.
template <class F>
void Sheets::ForRows(const Key& key, F&& paint) {
    constexpr int kPixels = 16 * 1024;
    // A page 2048 wide goes in pieces of 8 rows, one 5000 wide in pieces of 2.
    const int width = key.page->Width(), step = std::max(kPixels / width / 2 * 2, 2);
    for (int top = 0; top < key.height; top += step) {
        const int count = std::min(step, key.height - top);
        const std::uint32_t* rows = key.page->Pixels() + (key.y + top) * width;
        room_.resize(static_cast<std::size_t>(count * width));
        // If the bundles fill `room_`, it is read in place of the page. It holds whole rows of the
        // page, so column and step stay the same, but the next piece overwrites it.
        if (Bundles::Exists() && Bundles::Get().Copy(rows, std::as_writable_bytes(std::span(room_)))) {
            rows = room_.data();
        }
        paint(rows + key.x, top, count);
    }
}

void Sheets::Paint(const Key& key, const Copy& copy) {
    const int step = key.page->Width(), halvings = key.look.halvings;
    if (halvings == 0) {
        ForRows(key, [&](const std::uint32_t* pixels, int top, int count) {
            PaintPart(key, copy, pixels, step, {{0, key.width}, {top, top + count}});
        });
        return;
    }
    const int width = key.width / 2, height = key.height / 2;
    std::uint32_t* const target = copy.Row(1) + 1;
    const int targetStep = copy.place.sheet->Width();
    // Halving twice goes through this buffer; halving once writes straight onto the sheet.
    std::vector<std::uint32_t> half(halvings == 2 ? static_cast<std::size_t>(width * height) : 0);
    std::uint32_t* const to = halvings == 2 ? half.data() : target;
    const int toStep = halvings == 2 ? width : targetStep;
    ForRows(key, [&](const std::uint32_t* pixels, int top, int count) {
        HalveRows(pixels, step, to + top / 2 * toStep, toStep, width, count / 2);
    });
    // Only after all pieces are there, because it looks at the rows above and below.
    ColorEdges(to, toStep, width, height);
    if (halvings == 2) {
        HalveRows(to, toStep, target, targetStep, width / 2, height / 2);
        ColorEdges(target, targetStep, width / 2, height / 2);
    }
    Finish(key, copy, All(key));
}

// `pixels` points at the part's first pixel and must already have the size of the copy: nothing is
// halved here.
void Sheets::PaintPart(const Key& key, const Copy& copy, const std::uint32_t* pixels, int step, const Patch& part) {
    for (int y = part.rows.first; y < part.rows.end; ++y, pixels += step) {
        std::copy_n(pixels, part.columns.Count(), copy.Row(y + 1) + 1 + part.columns.first);
    }
    Finish(key, copy, part);
}

void Sheets::Finish(const Key& key, const Copy& copy, const Patch& part) {
    const int width = key.CopyWidth(), height = key.CopyHeight();
    for (int y = part.rows.first + 1; y <= part.rows.end; ++y) {
        std::uint32_t* const row = copy.Row(y);
        if (key.look.silhouette) {
            // Keeps alpha and makes the colour white. Doing it again changes nothing, so a copy
            // that moves can pass through here once more.
            std::for_each(row, row + width, [](std::uint32_t& pixel) { pixel |= 0x00FFFFFF; });
        }
        // The sides come before the upper and lower border, which copy whole rows and so take the
        // corners along.
        row[0] = row[1];
        row[width - 1] = row[width - 2];
    }
    if (part.rows.first == 0) {
        std::copy_n(copy.Row(1), width, copy.Row(0));
    }
    if (part.rows.end == height - 2) {
        std::copy_n(copy.Row(height - 2), width, copy.Row(height - 1));
    }
    const int left = copy.spot.x + part.columns.first, right = copy.spot.x + part.columns.end + 2;
    // Reports one pixel more on each side for the border: rows 3 to 5 of the part are rows 4 and 5
    // of the copy, and 3 to 7 are reported, ends not included.
    copy.place.sheet->Changed({{left, right}, {copy.spot.y + part.rows.first, copy.spot.y + part.rows.end + 2}});
}

bool Sheets::Tidy() {
    // Without a new copy since the last call there is nothing to gain.
    if (!std::exchange(hasGrown_, false)) {
        return false;
    }
    // A third stays free, or a screen that nearly fills a sheet would move with every picture that it adds.
    if (sheets_.size() <= 1 || std::ssize(sheets_) <= 1 + seenPixels_ * 3 / 2 / (side_ * side_)) {
        // With sides of 1024 and 2,000,000 pixels seen, the sum gives 1 + 2, so three sheets are
        // kept and a fourth leads to packing.
        return false;
    }

    std::erase_if(copies_, [&](const auto& each) { return each.second.seen != picture_; });
    std::vector<std::pair<const Key, Copy>*> moving;
    for (auto& each : copies_) {
        moving.push_back(&each);
    }
    // The highest go first, which leaves fewer gaps when packing.
    std::ranges::sort(moving, std::greater(), [](const auto* each) {
        return std::tuple(each->first.CopyHeight(), each->first.CopyWidth(), each->second.spot.y, each->second.spot.x);
    });
    // The old textures live on through the copies that still refer to them.
    sheets_.clear();
    for (auto* const each : moving) {
        auto& [key, copy] = *each;
        // Holds on to the old sheet while `FindRoom` puts a new one in its place, so that the
        // finished pixels can be moved without painting from the page.
        const Copy before = copy;
        FindRoom(key, copy);
        PaintPart(key, copy, before.Row(1) + 1, before.place.sheet->Width(), All(key));
    }
    // Places found earlier no longer hold, and must be looked up again.
    return true;
}

} // namespace engine
