#pragma once

#include "ui/LoadingProgressBar.h"

namespace cafe {

// The bar of a screen that loads something. It never goes back, whatever order its news come in.
class LoadingRes final : public BaseMonoClass {
public:
    static LoadingRes* Instance() { return instance_.Get(); } // the one made last

    void SetActive(bool value);
    void SetVaule(float value); // in percent

    void Created() override;

private:
    inline static Ref<LoadingRes> instance_;

    Ref<LoadingProgressBar> m_ProgressBar;
    Ref<engine::Node> m_Obj; // shown meanwhile
    float tempValue = 0;

    FIELDS(LoadingRes, BaseMonoClass, m_ProgressBar, m_Obj)
};

} // namespace cafe
