/*
 * Paints draw lists into a block of memory instead of a window. Each `Draw` hands the same pixels
 * to the same `Painting`, and `Pixels` shows the result until the next one.
 */
#include "engine/draw/Painting.h"
#include "engine/draw/Renderer.h"

namespace engine {
namespace {

class SoftwareRenderer final : public PictureRenderer {
public:
    SoftwareRenderer(int width, int height)
        : width_(width), height_(height), pixels_(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}

    void Draw(const DrawList& list, Color background) override {
        // Rows follow each other without a gap, so the step between them is the width. The last
        // value says that blue doesn't come first.
        painting_.Update({pixels_.data(), width_, height_, width_, false}, list, background);
    }
    const std::vector<std::uint32_t>& Pixels() const override { return pixels_; }
    Vec2 Size() const override { return {static_cast<float>(width_), static_cast<float>(height_)}; }

private:
    int width_, height_;
    Painting painting_{1};
    std::vector<std::uint32_t> pixels_;
};

} // namespace

std::unique_ptr<PictureRenderer> MakeSoftwareRenderer(int width, int height) {
    // At least one pixel each way, so the memory is never empty.
    return std::make_unique<SoftwareRenderer>(std::max(width, 1), std::max(height, 1));
}

} // namespace engine
