#include "services/cloud/CosAdapter.h"
#include "services/cloud/Pop_CheckCloudData.h"
#include "services/cloud/Pop_GetCloudDataFail.h"
#include "startup/Moments.h"

// What the title asks the cloud for.
namespace cafe {

AT_MOMENT(Launch, [] {
    CloudCheck& check = CloudCheck::Instance();
    check.HeadData = [](CloudCheck::Answer answer) { CosAdapter::Instance().HeadData(std::move(answer)); };
    check.GetData = [](CloudCheck::Answer answer) { CosAdapter::Instance().GetData(std::move(answer)); };
    check.Ask = &Pop_CheckCloudData::Ask;
    check.Failed = [](Callback<> retry, Callback<> leave) { Pop_GetCloudDataFail::Open(retry, leave); };
});

} // namespace cafe
