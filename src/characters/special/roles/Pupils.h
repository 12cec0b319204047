#pragma once

#include "characters/special/SpecialCustomer_Overwrite_Template.h"

// The pupils whom the head teacher looks for. They only stroll in: the rest is in her script.
namespace cafe {

class Pupil : public SpecialCustomer_Overwrite_Template {
private:
    void OnBorn() final;
};

class SpecialCustomer_Overwrite_XiaoXueSheng_Nan final : public Pupil {
public:
    std::string_view ID() const override { return "special_cus_2010"; }
};

class SpecialCustomer_Overwrite_XiaoXueSheng_Nv final : public Pupil {
public:
    std::string_view ID() const override { return "special_cus_2011"; }
};

} // namespace cafe
