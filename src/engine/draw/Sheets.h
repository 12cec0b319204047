#pragma once

#include "engine/draw/Skyline.h"
#include "engine/draw/Texture.h"

#include <unordered_map>

namespace engine {

// The textures that the renderer draws from. A picture is copied onto one when it is first seen, in the size in which
// it is seen, from whichever page it comes. As a rule one sheet holds all, so the whole screen is a call or two, and
// what has never been seen costs neither time nor memory.
class Sheets {
public:
    // How a picture is wanted.
    struct Look {
        int halvings = 0;        // up to 2; a picture that is shown small is clean and quick to draw that way
        bool silhouette = false; // the same shape in white
        bool operator==(const Look&) const = default;
    };
    // A place on the page, times `scale`, plus `offset`, is that place on the sheet (0..1).
    struct Place {
        std::shared_ptr<Texture> sheet;
        Vec2 scale, offset;
    };

    // A new picture begins. Sheets that are made from now on are squares of this side.
    void Begin(int side);
    // `area` is all of the picture, in pixels of the page.
    const Place& Find(const std::shared_ptr<Texture>& page, const Rect& area, Look look);
    // The picture is complete. When it is spread over more sheets than it needs, what it shows moves together and the
    // rest is forgotten: true then, and all places are new.
    bool Tidy();

private:
    struct Key {
        const Texture* page;
        int x, y, width, height; // on the page, with the border that filtering mixes in
        Look look;
        bool operator==(const Key&) const = default;

        // Of the copy, with a frame of one pixel in which its edges go on.
        int CopyWidth() const { return (width >> look.halvings) + 2; }
        int CopyHeight() const { return (height >> look.halvings) + 2; }
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const;
    };
    struct Copy {
        std::weak_ptr<Texture> page;
        std::uint32_t version = 0; // of the page
        std::uint64_t seen = 0;    // in which picture last
        Skyline::Spot spot;
        Place place;

        std::uint32_t* Row(int y) const;
    };
    struct Sheet {
        std::shared_ptr<Texture> texture;
        Skyline used;
    };

    static Key KeyOf(const Texture& page, const Rect& area, Look look);
    void FindRoom(const Key& key, Copy& copy);
    void Paint(const Key& key, const Copy& copy);
    // Calls `paint(pixels, top, count)` for all rows of the picture, a few at a time.
    template <class F>
    void ForRows(const Key& key, F&& paint);
    // Parts are patches of the copy without its frame. The rows of `pixels` are `step` apart.
    static Patch All(const Key& key) { return {{0, key.CopyWidth() - 2}, {0, key.CopyHeight() - 2}}; }
    static void PaintPart(const Key& key, const Copy& copy, const std::uint32_t* pixels, int step, const Patch& part);
    // Makes the silhouette and the frame.
    static void Finish(const Key& key, const Copy& copy, const Patch& part);

    int side_ = 0;
    std::vector<Sheet> sheets_;
    std::unordered_map<Key, Copy, KeyHash> copies_;
    std::uint64_t picture_ = 0;
    std::int64_t seenPixels_ = 0;     // of this picture
    bool hasGrown_ = false;           // since the last `Tidy`
    std::vector<std::uint32_t> room_; // for rows that are copied out of a file
};

} // namespace engine
