#pragma once

#include "core/Singleton.h"

namespace cafe {

// Stamina, which contests cost. One supply for all cities; `Subbranch_Hp` is its record.
class SubbranchHpController final : public Singleton<SubbranchHpController> {
public:
    struct HpTimeRemainInfo {
        int cur = 0, max = 0;
        int countdown = 0; // seconds to the next point; the largest int while nobody knows the time

        friend bool operator==(const HpTimeRemainInfo&, const HpTimeRemainInfo&) = default;
    };
    using OnValueChanged = Callback<const HpTimeRemainInfo&>;

    static int Count();

    // Tells at once, and whenever the value or the countdown has changed. The clock runs only while somebody listens.
    void StartTrace(const OnValueChanged& onValueChanged);
    void EndTrace(const OnValueChanged& onValueChanged);

    // These three tell the player, and change nothing when they answer no.
    bool Add(int n);
    bool Release(int n);      // pays with it
    bool ReleasePoint(int n); // the same, told in a sentence

private:
    friend class Singleton<SubbranchHpController>;
    SubbranchHpController() = default;

    void Tick();
    bool Pay(int n, std::string_view messageFormat);
    void Changed(std::string_view messageFormat, int n);
    static HpTimeRemainInfo Look();

    Listeners<const HpTimeRemainInfo&> m_OnValueChanged;
    int m_RequestCount = 0; // who listens
    HpTimeRemainInfo told_;
};

} // namespace cafe
