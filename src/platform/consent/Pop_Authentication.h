#pragma once

#include "engine/text/TextField.h"
#include "engine/ui/Button.h"
#include "platform/consent/Authentication.h"
#include "platform/consent/ConsentPop.h"
#include "platform/consent/IAuthentication.h"

#include <memory>

namespace cafe {

// The player tells his name and his national ID number, and the identity service says whether they belong together.
class Pop_Authentication final : public ConsentPop<Pop_Authentication> {
public:
    // Goes on at once for a player who is known, and where the settings name no service that could be asked.
    static void IfNeedOpen(std::shared_ptr<IAuthentication> saveAuthentication, engine::Node* parent,
                           Callback<> closeAction);
    // 18 characters: region, day of birth, a number, and a check digit over all of it.
    static bool CheckChinaIDCardNumberFormat(std::string_view id);

    void Created() override;

private:
    void OnBtn_IDcheckClick();
    void OnResponse(const ResponseData& data);
    engine::Routine QueryIdCard();
    std::string AccountID() const;
    void ShowBusy();
    void Closed();

    Ref<engine::Button> Btn_IDcheck;
    Ref<engine::TextField> Inpt_Name, Inpt_IDnumber;
    Ref<engine::Node> busy; // over the panel while the service is asked

    std::string name_, idNumber_;
    std::shared_ptr<IAuthentication> saveAuthentication_;
    Callback<> closeAction_;
    int requestCount_ = 0;

    FIELDS(Pop_Authentication, engine::Component, Btn_IDcheck, Inpt_Name, Inpt_IDnumber, busy)
};

} // namespace cafe
