/*
 * Asks the player for name and ID number and has the identity service check them. A click sends
 * both, and OnResponse decides on each answer: query again after a pause, save and close, or show
 * a message and leave the dialog open for another try. The loading dialog stays up from the click
 * until a final answer. The close callback runs only after the identity is saved, since the next
 * step reads it.
 */
#include "platform/consent/Pop_Authentication.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/Tools.h"

#include <chrono>
#include <numeric>

namespace cafe {

COMPONENT(Pop_Authentication);

namespace {

constexpr int kWrongIdentity = 2; // a status
// Together with the pause of half a second this gives about five seconds of waiting, plus the time
// the answers take.
constexpr int kQueries = 10;
constexpr float kBetweenQueries = 0.5F;
// The spaces keep the codes apart: two digits can't match the end of one code and the start of the
// next.
constexpr const char* kRegions = "11 12 13 14 15 21 22 23 31 32 33 34 35 36 37 41 42 43 44 45 46 50 51 52 53 54 61 62 "
                                 "63 64 65 71 81 82 91";

} // namespace

bool Pop_Authentication::CheckChinaIDCardNumberFormat(std::string_view id) {
    constexpr int kWeights[] = {7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2};
    constexpr std::string_view kDigits = "0123456789", kChecks = "10x98765432";
    // The length is tested first because the fixed positions below rely on it. The first 17
    // characters must be digits; find_first_not_of gives npos when all 18 are, which also passes.
    // The last character is left to the comparison with kChecks.
    if (id.size() != 18 || id.find_first_not_of(kDigits) < 17 || id.front() == '0' ||
        std::string_view(kRegions).find(id.substr(0, 2)) == std::string_view::npos) {
        return false;
    }
    const auto number = [&](std::size_t at, std::size_t size) { return ExtendMethods::ToInt(id.substr(at, size)); };
    const std::chrono::year_month_day birth(std::chrono::year(number(6, 4)),
                                            std::chrono::month(static_cast<unsigned>(number(10, 2))),
                                            std::chrono::day(static_cast<unsigned>(number(12, 2))));
    // Each digit times its weight, summed; the remainder by 11 picks the check character. A sum of
    // 167 leaves 2, and kChecks[2] is 'x'.
    const int sum = std::inner_product(std::begin(kWeights), std::end(kWeights), id.begin(), 0, std::plus<>(),
                                       [](int weight, char digit) { return weight * (digit - '0'); });
    const char last = id.back() == 'X' ? 'x' : id.back();
    // ok() turns down days that don't exist, such as 30 February, and the year 0000 is excluded
    // separately.
    return birth.ok() && birth.year() > std::chrono::year(0) && last == kChecks[static_cast<std::size_t>(sum % 11)];
}

void Pop_Authentication::IfNeedOpen(std::shared_ptr<IAuthentication> saveAuthentication, engine::Node* parent,
                                    Callback<> closeAction) {
    // The open dialog keeps its own callback; the one passed here isn't called.
    if (instance() != nullptr) {
        return;
    }
    const auto asset = AuthenticationAsset::GetConfig();
    if (saveAuthentication == nullptr || !asset || !asset->HasService() || !saveAuthentication->GetPi().empty()) {
        closeAction();
        return;
    }
    Log::i("=====>Authentication:还未成功实名认证过");
    Pop_Authentication& pop = Make("Pop_Authentication", parent);
    pop.saveAuthentication_ = std::move(saveAuthentication);
    pop.closeAction_ = std::move(closeAction);
    pop.GetNode().SetActive(true);
}

void Pop_Authentication::Created() {
    Btn_IDcheck->onClick.Add(this, &Pop_Authentication::OnBtn_IDcheckClick);
    Inpt_Name->onEnded.Add(this, [this](const std::string& text) { name_ = text; });
    Inpt_IDnumber->onEnded.Add(this, [this](const std::string& text) { idNumber_ = text; });
    NativeLoadingDialog::Instance().onChanged.Add(this, &Pop_Authentication::ShowBusy);
    // onChanged reports later changes only, so the present state is applied once by hand.
    ShowBusy();
}

void Pop_Authentication::ShowBusy() {
    busy->SetActive(NativeLoadingDialog::Instance().IsShown());
}

// The same number gives the same text each time, so the later queries carry the id under which
// GetIdCard made the request.
std::string Pop_Authentication::AccountID() const {
    return idNumber_.empty() ? "" : Tools::md5(idNumber_);
}

void Pop_Authentication::OnBtn_IDcheckClick() {
    // Leaving a field ends the editing, which fills name_ and idNumber_ through onEnded. Both
    // calls must therefore come before GetIdCard reads them.
    Inpt_Name->Leave(); // what is being typed counts
    Inpt_IDnumber->Leave();
    NativeLoadingDialog::ShowLoading("", "");
    requestCount_ = 0;
    Authentication::GetIdCard(name_, idNumber_, AccountID(), {this, &Pop_Authentication::OnResponse});
}

void Pop_Authentication::OnResponse(const ResponseData& data) {
    // No error and status 1 mean that there is no result yet.
    const bool isLooking = data.errcode == 0 && data.status == 1;
    // The first answer arrives with a count of 0, and each query adds one before it is sent. After
    // the tenth query the count is 10, and a result that is still open counts as a failure.
    if (isLooking && requestCount_ < kQueries) {
        Log::w(Format("第{}次查询认证结果", requestCount_));
        StartRoutine(QueryIdCard());
        return;
    }
    NativeLoadingDialog::HideLoading();
    if (isLooking) {
        saveAuthentication_->ShowMsg(ExtendMethods::ToLanguage("实名认证失败，请检查姓名与身份证号"));
        Log::w("超过10次查询结果仍然未成功 则默认失败 需要玩家重新发起认证请求");
    } else if (data.errcode == 0 && data.status == 0) {
        // Saved before Closed, because closeAction_ leads to the age check, which reads the stored
        // ID number.
        saveAuthentication_->SaveAuthentication(name_, idNumber_);
        saveAuthentication_->SavePi(data.pi);
        Closed();
    } else {
        if (data.errcode != 0) { // the service's own words may name the player
            Log::w(Format("实名认证请求失败 ErroCode:{}  msg:{} bytes", data.errcode, data.errmsg.size()));
        } else if (data.status != kWrongIdentity) {
            Log::w(Format("未知的认证结果类型:{}", data.status));
        }
        saveAuthentication_->ShowMsg(
            data.errcode == ResponseData::kNoAnswer
                ? ExtendMethods::ToLanguage("实名认证失败，请检查您的网络 \r\n Code:{0}", data.errcode)
                : ExtendMethods::ToLanguage("实名认证失败，请检查姓名与身份证号码 \r\n Code:{0}", data.errcode));
    }
}

engine::Routine Pop_Authentication::QueryIdCard() {
    co_await engine::Seconds(kBetweenQueries);
    ++requestCount_;
    Authentication::QueryIdCard(AccountID(), {this, &Pop_Authentication::OnResponse});
}

void Pop_Authentication::Closed() {
    End();
    closeAction_();
}

} // namespace cafe
