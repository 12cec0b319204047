/*
 * Passes reads and writes on to the SqlData it owns, once Serves has found the store open and the
 * key not empty. That check has to come first, as playerData_ is an empty optional before Init and
 * after Clear.
 */
#include "startup/store/SqlMgr.h"

namespace cafe {

// The argument's type picks the alternative of Value, and with it the type code in the file.
void SqlMgr::Set(Key key, SqlData::Value value) {
    if (Serves(key)) {
        playerData_->SetValue(key, std::move(value));
    }
}

void SqlMgr::DeleteValue(Key key) {
    if (Serves(key)) {
        playerData_->DeleteValue(key);
    }
}

std::string SqlMgr::GetString(Key key, const std::string& defaultValue) const {
    return Serves(key) ? playerData_->GetValue_String(key, defaultValue) : defaultValue;
}

int SqlMgr::GetInt(Key key, int defaultValue) const {
    return Serves(key) ? playerData_->GetValue_Int(key, defaultValue) : defaultValue;
}

std::int64_t SqlMgr::GetLong(Key key, std::int64_t defaultValue) const {
    return Serves(key) ? playerData_->GetValue_Long(key, defaultValue) : defaultValue;
}

float SqlMgr::GetFloat(Key key, float defaultValue) const {
    return Serves(key) ? playerData_->GetValue_Float(key, defaultValue) : defaultValue;
}

} // namespace cafe
