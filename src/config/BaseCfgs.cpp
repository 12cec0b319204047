/*
 * Builds and searches the index behind every table; it holds only pointers to the records, so it
 * must be built again whenever their list changes.
 */
#include "config/BaseCfgs.h"

#include "core/LLog.h"

namespace cafe {

void CfgsIndex::StartIndex(std::size_t count) {
    // The emplace also drops an older index, so that no pointers to former records stay.
    dictionary_.emplace().reserve(count);
}

const void* CfgsIndex::FindInIndex(std::string_view id) const {
    if (!dictionary_) {
        LLog::e("配置文件", ClassName(typeid(*this)) + " 配置的字典尚未初始化，无法查找");
        return nullptr;
    }
    const auto found = dictionary_->find(id);
    return found == dictionary_->end() ? nullptr : found->second;
}

void CfgsIndex::LogNoList(const std::type_info& record) const {
    LLog::e("配置文件", "读取到了空的表,type=" + ClassName(record));
}

void CfgsIndex::LogLoadFail(const std::type_info& record) const {
    engine::log::WriteLine(engine::log::Level::Error, ClassName(record) + " LoadFail");
}

} // namespace cafe
