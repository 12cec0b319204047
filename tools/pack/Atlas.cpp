/*
 * Lays pictures out on pages and copies their pixels there. FillPages tries to get all remaining
 * pictures onto one page and otherwise searches for how many from the front fit; then it notes
 * their places, paints the page and goes on with the rest. Arrange does the layout alone, trying
 * many page widths and keeping the one with the smallest area, so no pixel is touched until a
 * layout is settled.
 */
#include "pack/Atlas.h"

#include "engine/draw/Skyline.h"

#include <algorithm>
#include <numeric>
#include <optional>

namespace pack {
namespace {

constexpr int kUsualPage = 2048;

using engine::Skyline;
using Spot = Skyline::Spot;

struct Layout {
    int width = 0, height = 0;
    std::vector<Spot> spots; // one a picture
};

// The smallest page of at most `limit` x `limit` that takes all pictures.
std::optional<Layout> Arrange(std::span<const Picture> pictures, int limit) {
    std::vector<std::size_t> order(pictures.size());
    std::iota(order.begin(), order.end(), 0U);
    // Tall pictures go first, and wide ones first among equally tall. Only indices are sorted, so
    // `spots[i]` still belongs to `pictures[i]`.
    std::stable_sort(order.begin(), order.end(), [&](std::size_t a, std::size_t b) {
        return std::pair(pictures[a].height, pictures[a].width) > std::pair(pictures[b].height, pictures[b].width);
    });
    int widest = 1;
    long long area = 0;
    for (const Picture& picture : pictures) {
        widest = std::max(widest, picture.width);
        area += static_cast<long long>(picture.width) * picture.height;
    }
    // Spares the search where it can't succeed. A picture that is too tall isn't noticed here, but
    // by the height check in the loop.
    if (widest > limit || area > static_cast<long long>(limit) * limit) {
        return std::nullopt;
    }

    std::optional<Layout> best;
    constexpr int kStep = 64;
    // Goes up in steps of 64 and tries the limit itself last: from 100 to 2048 the widths are 100,
    // 164 and so on to 2020, then 2048, and 2049 ends the loop.
    for (int width = widest; width <= limit; width = width == limit ? limit + 1 : std::min(width + kStep, limit)) {
        // Even a page of full height would be too small at this width.
        if (area > static_cast<long long>(width) * limit) {
            continue;
        }
        Layout layout{width, 0, std::vector<Spot>(pictures.size())};
        Skyline skyline(width);
        for (const std::size_t i : order) {
            // No width tried is less than that of the widest picture, so each has room across. The
            // skyline knows no limit in height; that is checked when all are placed.
            layout.spots[i] = *skyline.Place(pictures[i].width, pictures[i].height);
            layout.height = std::max(layout.height, layout.spots[i].y + pictures[i].height);
        }
        // Of two pages with equal area, the first one found stays, which is the narrower.
        if (layout.height <= limit && (!best || static_cast<long long>(layout.width) * layout.height <
                                                    static_cast<long long>(best->width) * best->height)) {
            best = std::move(layout);
        }
    }
    return best;
}

std::optional<Layout> ArrangeOnePage(std::span<const Picture> pictures) {
    // A page beyond the usual size is tried only when the usual one can't take them all.
    auto layout = Arrange(pictures, kUsualPage);
    return layout ? layout : Arrange(pictures, kLargestPage);
}

Page Paint(std::span<const Picture> pictures, const Layout& layout) {
    Page page{layout.width, layout.height, {}};
    const auto width = static_cast<std::size_t>(layout.width);
    // New pixels are zero, and so the gaps between pictures stay zero.
    page.pixels.resize(width * static_cast<std::size_t>(layout.height));
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Picture& picture = pictures[i];
        const Spot spot = layout.spots[i];
        const auto row = static_cast<std::size_t>(picture.width);
        for (int y = 0; y < picture.height; ++y) {
            const auto target = static_cast<std::size_t>(spot.y + y) * width + static_cast<std::size_t>(spot.x);
            std::copy_n(&picture.pixels[static_cast<std::size_t>(y) * row], row, &page.pixels[target]);
        }
    }
    return page;
}

} // namespace

std::vector<Page> FillPages(std::span<Picture> pictures) {
    std::vector<Page> pages;
    while (!pictures.empty()) {
        std::size_t count = pictures.size();
        std::optional<Layout> layout = ArrangeOnePage(pictures);
        if (!layout) {
            // As many from the front as one page takes. One always fits: larger ones aren't drawn.
            std::size_t fits = 1;
            // `fits` is a number known to fit, `count` one known not to. With 10 pictures of which
            // 6 fit, it tries 5, 7 and 6, and stops at 6 and 7.
            while (fits + 1 < count) {
                const std::size_t middle = (fits + count) / 2;
                (ArrangeOnePage(pictures.first(middle)) ? fits : count) = middle;
            }
            count = fits;
            // Needed again, since the last layout tried may have been for another number.
            layout = ArrangeOnePage(pictures.first(count));
        }
        for (std::size_t i = 0; i < count; ++i) {
            engine::PictureEntry& entry = pictures[i].entry;
            // The page is added only after this loop, so the number of pages so far is its index.
            // The noted place lies inside the border, while Paint copies the border too.
            entry.page = static_cast<std::uint16_t>(pages.size());
            entry.pageX = static_cast<float>(layout->spots[i].x + Picture::kBorder);
            entry.pageY = static_cast<float>(layout->spots[i].y + Picture::kBorder);
        }
        pages.push_back(Paint(pictures.first(count), *layout));
        pictures = pictures.subspan(count);
    }
    return pages;
}

} // namespace pack
