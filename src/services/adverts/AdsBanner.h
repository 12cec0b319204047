#pragma once

namespace cafe {

// Whether a screen is open that has room for a banner beside it. Only a browser's page would show one.
class AdsBanner final {
public:
    bool IsShowBanner_H5() const { return isShowBanner_H5_; }
    void ShowBanner_H5() { isShowBanner_H5_ = true; }
    void HideBanner_H5() { isShowBanner_H5_ = false; }

private:
    bool isShowBanner_H5_ = false;
};

} // namespace cafe
