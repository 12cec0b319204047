/*
 * Each setter writes a value twice, to the preferences and then to the SQLite store, which drops
 * it while it is closed. Getters ask the store first and take its default answer for "not there",
 * so what was set while the store was closed is still found in the preferences.
 */
#include "startup/store/KvData.h"

#include "core/KeyValueTools.h"
#include "startup/store/SqlMgr.h"

namespace cafe {

void KvData::SetString(Key key, const std::string& value) {
    KeyValueTools::SetString(key, value);
    SqlMgr::Instance().SetString(key, value);
}

void KvData::SetInt(Key key, int value) {
    KeyValueTools::SetInt(key, value);
    SqlMgr::Instance().SetInt(key, value);
}

void KvData::SetLong(Key key, std::int64_t value) {
    KeyValueTools::SetLong(key, value);
    SqlMgr::Instance().SetLong(key, value);
}

void KvData::SetFloat(Key key, float value) {
    // The preferences hold the number as text, which GetFloat parses again; the store gets a real
    // float.
    KeyValueTools::SetString(key, Format("{}", value));
    SqlMgr::Instance().SetFloat(key, value);
}

std::string KvData::GetString(Key key, const std::string& defaultValue) {
    const std::string stored = SqlMgr::Instance().GetString(key, "");
    return !stored.empty() ? stored : KeyValueTools::GetString(key, defaultValue);
}

int KvData::GetInt(Key key, int defaultValue) {
    // A stored 5 with a default of 5 looks like a missing value, so the preferences are asked,
    // where SetInt has put the same 5.
    const int stored = SqlMgr::Instance().GetInt(key, defaultValue);
    return stored != defaultValue ? stored : KeyValueTools::GetInt(key, defaultValue);
}

std::int64_t KvData::GetLong(Key key, std::int64_t defaultValue) {
    const std::int64_t stored = SqlMgr::Instance().GetLong(key, defaultValue);
    return stored != defaultValue ? stored : KeyValueTools::GetLong(key);
}

float KvData::GetFloat(Key key, float defaultValue) {
    const float stored = SqlMgr::Instance().GetFloat(key, defaultValue);
    return stored != defaultValue ? stored : ExtendMethods::ToFloat(KeyValueTools::GetString(key, "0"));
}

bool KvData::HasKey(Key key) {
    return SqlMgr::Instance().HasKey(key);
}

} // namespace cafe
