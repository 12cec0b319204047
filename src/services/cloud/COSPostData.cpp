#include "services/cloud/COSPostData.h"

#include "core/JsonUtil.h"
#include "core/SecretHelper.h"
#include "platform/cloud/CloudSetting.h"

namespace cafe {

std::string COSPostData::GetBytes(std::int64_t time, const std::string& openid, Type type) {
    const std::string who = Format("{}{}:{}", CloudSetting::Read().credentialPrefix, time, openid);
    return JsonUtil::ToJson(COSPostData{type == get ? "get" : "put", SecretHelper::AesEncrypt_ECB(who)});
}

} // namespace cafe
