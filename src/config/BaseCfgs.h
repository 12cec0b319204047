#pragma once

#include "config/ILoadable.h"
#include "core/ClassName.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <unordered_map>
#include <vector>

namespace cafe {

// Finds records by id. One class for all tables, so that each of them compiles fast.
class CfgsIndex : public ILoadable {
protected:
    void StartIndex(std::size_t count);
    // The first record of an id wins.
    void AddToIndex(std::string_view id, const void* record) { dictionary_->try_emplace(id, record); }
    const void* FindInIndex(std::string_view id) const;

    void LogNoList(const std::type_info& record) const;
    void LogLoadFail(const std::type_info& record) const;

private:
    std::optional<std::unordered_map<std::string_view, const void*>> dictionary_;
};

// Base of every table: its records in the order of the file, found by id. A table that couldn't be read answers all
// questions as an empty one would, and says in the log that it isn't there.
template <class TValue>
class BaseCfgs : public CfgsIndex {
public:
    // Null when there is none of that id.
    const TValue* FindConfig(std::string_view id) const { return static_cast<const TValue*>(FindInIndex(id)); }

    const std::vector<TValue>& DesList() const { return list_; }
    // To be shuffled, sorted or thinned out.
    std::vector<const TValue*> GetListCopy() const {
        std::vector<const TValue*> copy;
        for (const TValue& record : list_) {
            copy.push_back(&record);
        }
        return copy;
    }

    void OnLoadFailAndNew() override { LogLoadFail(typeid(TValue)); }
    bool AfterLoaded() override {
        DoAfterConfigLoaded();
        GenericDicFromDeserializedList();
        return true;
    }

protected:
    // None: the file couldn't be read.
    void SetList(std::optional<std::vector<TValue>> list) {
        isRead_ = list.has_value();
        list_ = isRead_ ? std::move(*list) : std::vector<TValue>();
    }
    // Takes in another table's records; either table may be missing. The caller builds the index again.
    void Join(std::span<const TValue> records) {
        list_.insert(list_.end(), records.begin(), records.end());
        isRead_ = isRead_ || !list_.empty();
    }
    void GenericDicFromDeserializedList() {
        if (!isRead_) {
            LogNoList(typeid(TValue));
            return;
        }
        StartIndex(list_.size());
        for (const TValue& record : list_) {
            AddToIndex(GetID(record), &record);
        }
    }

    // Completes the records before they are found by id.
    virtual void DoAfterConfigLoaded() {}
    std::vector<TValue>& Records() { return list_; } // for that moment only

private:
    static std::string_view GetID(const TValue& record) {
        if constexpr (requires { record.id(); }) {
            return record.id();
        } else if constexpr (requires { record.ID; }) {
            return record.ID;
        } else {
            return {}; // settings have none
        }
    }

    std::vector<TValue> list_;
    bool isRead_ = false;
};

} // namespace cafe
