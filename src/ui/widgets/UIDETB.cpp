/*
 * Lets a finger rub a picture away or paint it in by changing the pixels of a private copy, and
 * tells when enough is done. Created fills the copy and adds up its alpha. A press, and then each
 * frame until the release, stamps the brush, which writes source pixels with or without their
 * alpha and keeps nowAlpha_ in step. Each release, and a routine that runs while the node is
 * shown, compares nowAlpha_ with maxAlpha_ and calls Complete when the limit is passed.
 */
#include "ui/widgets/UIDETB.h"

#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"

#include <algorithm>
#include <cmath>

namespace cafe {

COMPONENT(UIDETB);

namespace {

constexpr std::uint32_t kWithoutAlpha = 0x00FFFFFF;

} // namespace

void UIDETB::Created() {
    BaseMonoClass::Created();
    auto* const image = GetNode().Get<engine::Image>();
    source_ = image != nullptr ? image->GetPicture() : nullptr;
    // Without a picture both sums stay 0: Stamp does nothing, and the first check already counts
    // as complete.
    if (source_ == nullptr) {
        return;
    }
    const int width = static_cast<int>(source_->source.width), height = static_cast<int>(source_->source.height);
    copy_ = *source_;
    copy_.page = std::make_shared<engine::Texture>(width, height);
    copy_.source = {0, 0, static_cast<float>(width), static_cast<float>(height)};
    const bool isShown = m_DrawType == DrawType::Eraser;
    std::uint32_t* to = copy_.page->OwnPixels();
    for (int y = 0; y < height; ++y) {
        const std::uint32_t* const row = SourceRow(y);
        for (int x = 0; x < width; ++x) {
            maxAlpha_ += row[x] >> 24;
            *to++ = isShown ? row[x] : row[x] & kWithoutAlpha;
        }
    }
    nowAlpha_ = isShown ? maxAlpha_ : 0;
    image->SetPicture(&copy_);
}

const std::uint32_t* UIDETB::SourceRow(int y) const {
    const engine::Texture& page = *source_->page;
    const auto left = static_cast<std::ptrdiff_t>(source_->source.x),
               top = static_cast<std::ptrdiff_t>(source_->source.y);
    return page.Pixels() + (top + y) * page.Width() + left;
}

void UIDETB::Shown() {
    BaseMonoClass::Shown();
    checking_ = StartRoutine(ICheckAlphaProgress());
}

void UIDETB::Hidden() {
    BaseMonoClass::Hidden();
    // A stroke that is cut short by hiding must not go on from its old place when the node is
    // shown again.
    isEnter_ = false;
    if (checking_) {
        checking_->Stop();
    }
}

// ---- strokes

Vec2 UIDETB::Finger() const {
    return GetNode().FromWorld(engine::Input::Get().World());
}

void UIDETB::Pressed() {
    startPos_ = Finger();
    Stamp(startPos_, m_DrawShape);
    isEnter_ = true;
}

void UIDETB::Step() {
    if (!isEnter_) {
        return;
    }
    const Vec2 endPos = Finger();
    Stamp(endPos, DrawShape::Diamond);
    // The stamp halfway closes gaps in quick strokes: with a brush of 40, a finger may move about
    // 80 texture pixels straight across in one frame.
    Stamp(Lerp(startPos_, endPos, 0.5F), DrawShape::Diamond);
    startPos_ = endPos;
}

void UIDETB::Released() {
    isEnter_ = false;
    UpdateAlphaCheck();
}

void UIDETB::Stamp(Vec2 point, DrawShape shape) {
    if (source_ == nullptr) {
        return;
    }
    // The texture holds only the part of the picture that isn't empty, with its rows from the top.
    engine::Texture& texture = *copy_.page;
    const Rect room = GetNode().LocalRect(), &drawn = copy_.drawn;
    // From the node to the whole picture, then to the share of its drawn part: 100 of 200 across a
    // picture 100 wide is 50; with drawn.x 10 and drawn.width 80 that gives 0.5.
    const float right = ((point.x - room.x) / room.width * copy_.size.x - drawn.x) / drawn.width;
    const float up = ((point.y - room.y) / room.height * copy_.size.y - drawn.y) / drawn.height;
    // Written as a negation so that NaN from 0 / 0 is turned away too; the casts to int below need
    // a finite, moderate number.
    if (!(std::abs(right) < 1000 && std::abs(up) < 1000)) { // the node has shrunk to nothing
        return;
    }
    const int centerX = static_cast<int>(right * copy_.source.width);
    const int centerY = texture.Height() - 1 - static_cast<int>(up * copy_.source.height);

    const int radius = m_BrushScale / 2;
    const std::uint32_t mask = m_DrawType == DrawType::Draw ? ~0U : kWithoutAlpha;
    const std::int64_t before = nowAlpha_;
    for (int y = std::max(centerY - radius, 0); y <= std::min(centerY + radius, texture.Height() - 1); ++y) {
        const int dy = y - centerY;
        // Half the width of this row: with radius 20, a row 12 away from the centre reaches 16 to
        // each side.
        const int reach = shape == DrawShape::Circle ? static_cast<int>(std::sqrt(radius * radius - dy * dy)) : radius;
        const int last = std::min(centerX + reach, texture.Width() - 1);
        const std::uint32_t* const from = SourceRow(y);
        std::uint32_t* const to = texture.OwnPixels() + static_cast<std::ptrdiff_t>(y) * texture.Width();
        for (int x = std::max(centerX - reach, 0); x <= last; ++x) {
            // Taking out the old alpha and adding the new keeps the sum exact where stamps
            // overlap, without counting the whole texture again.
            nowAlpha_ -= to[x] >> 24;
            to[x] = from[x] & mask;
            nowAlpha_ += to[x] >> 24;
        }
    }
    if (nowAlpha_ != before) {
        texture.Changed();
    }
}

// ---- how far it has come

engine::Routine UIDETB::ICheckAlphaProgress() {
    while (true) {
        co_await engine::Seconds(m_CheckAlphaDelay);
        UpdateAlphaCheck();
    }
}

void UIDETB::UpdateAlphaCheck() {
    const bool erases = m_DrawType == DrawType::Eraser;
    if (maxAlpha_ == 0) { // nothing to rub, and the player must not be stuck before it
        alphaPercent_ = erases ? 0 : 1;
        Complete();
        return;
    }
    alphaPercent_ = static_cast<float>(static_cast<double>(nowAlpha_) / static_cast<double>(maxAlpha_));
    // At a rate of 0.99 the eraser is done below 0.01 of the alpha, painting above 0.99.
    if (erases ? alphaPercent_ < 1 - m_CompleteRate : alphaPercent_ > m_CompleteRate) {
        Complete();
    }
}

} // namespace cafe
