#pragma once

#include "engine/base/Service.h"

#include <cstdint>
#include <ctime>
#include <optional>
#include <string>

namespace engine {

// The game's time. It advances in frames of exactly 1/60 s; real time and the calendar run beside it.
// Without a window all clocks follow the frames, so that an hour can pass in seconds and a run can be repeated.
class Clock : public Service<Clock> {
public:
    static constexpr double kFrame = 1.0 / 60;
    static constexpr float kFixedStep = 0.02F;

    enum class Source { Device, Frames };
    explicit Clock(Source source, std::optional<std::int64_t> begins = {}); // see `EngineOptions`

    // Game seconds since the start, the same during a whole frame, and the length of this frame.
    double Now() const { return now_; }
    float Delta() const { return static_cast<float>(kFrame * scale_); }
    std::uint64_t FrameNumber() const { return frame_; }
    // Is a moment reached? 0.05 s after a frame are exactly 3 frames, whatever the rounding.
    bool IsOver(double moment) const { return now_ + 1e-6 >= moment; }

    float Scale() const { return static_cast<float>(scale_); }
    void SetScale(float scale) { scale_ = scale; }

    // Seconds since the start that know no scale and no pause.
    double Real() const;
    // The device's calendar: unix seconds, which an owner of the device may set as he likes.
    std::int64_t Utc() const;
    // Local calendar at a moment, and how far the zone is ahead of UTC then.
    std::tm Local(std::int64_t unixSeconds) const;
    std::int64_t ZoneOffset(std::int64_t unixSeconds) const;

    void SetNow(double seconds) { now_ = seconds; }
    void SetReal(double seconds);
    void SetUtc(std::int64_t unixSeconds);
    // A zone's name as the system knows it ("Europe/Berlin", "UTC-8"); empty for the device's own.
    void SetZone(const std::string& name);

    // One frame passes; answers how many fixed steps fall into it.
    int Advance();

private:
    double DeviceSeconds() const;

    Source source_;
    double scale_ = 1;
    double now_ = 0;
    double fixed_ = 0; // game time that fixed steps have covered
    std::uint64_t frame_ = 0;
    double realShift_ = 0;
    double utcShift_ = 0;
};

} // namespace engine
