#pragma once

#include "core/CloneObj.h"
#include "startup/saves/BaseUserData.h"

#include <algorithm>

namespace cafe {

// Saves outlive the tables. With this a record makes what it has read usable today; every change is a warning.
//
//     void StaffUserData::FitToTables(TableFit& fit) {
//         fit.SetAsideUnknown(&StaffUserData::Staffs, GameDataManager::StaffCfgs());
//         for (auto& [id, staff] : Staffs) {
//             fit.ClampLevel<StaffUserData>([id = id](auto& all) -> int& { return all.Staffs.at(id).Level; },
//                                           MaxLevel(id), id);
//         }
//     }
class TableFit {
public:
    explicit TableFit(AnyUserData& record) : record_(record) {}

    // Takes the entries whose id the table lacks out of a map (by key) or a list (by `ID` or `id`). The game never sees
    // them, but they stay in the file, and are back when a later table knows them.
    template <class Record, class Entries, class Table>
    void SetAsideUnknown(Entries Record::*member, const Table& table) {
        Entries& entries = static_cast<Record&>(record_).*member;
        Entries usable;
        const auto aside = std::make_shared<Entries>();
        for (const auto& entry : entries) {
            const bool isKnown = table.FindConfig(IdOf(entry)) != nullptr;
            if (!isKnown) {
                Warn(Format("no table knows {}; it is kept aside", IdOf(entry)));
            }
            Append(isKnown ? usable : *aside, entry);
        }
        entries = std::move(usable);
        if (aside->size() > 0) {
            record_.putBack_.push_back([member, aside](AnyUserData& copy) {
                for (const auto& entry : *aside) {
                    Append(static_cast<Record&>(copy).*member, entry);
                }
            });
        }
    }

    // A level that was paid for, from 1 to `top`. The game sees no more than that, but a higher one stays in the file,
    // and is back when a later table reaches so far. `levelIn` finds it in the record and in every later copy.
    template <class Record, class Find>
    void ClampLevel(Find levelIn, int top, std::string_view what) {
        int& level = levelIn(static_cast<Record&>(record_));
        const int paid = level;
        Clamp(level, 1, top, what);
        if (level < paid) {
            record_.putBack_.push_back([levelIn, paid, seen = level](AnyUserData& copy) {
                if (int& written = levelIn(static_cast<Record&>(copy)); written == seen) {
                    written = paid;
                }
            });
        }
    }

    // Puts something usable where the record holds what today's tables don't know. The original stays in the file until
    // the game changes what stands there.
    template <class Record, class Find, class T>
    void StandIn(Find valueIn, const T& usable, std::string_view what) {
        T& value = valueIn(static_cast<Record&>(record_));
        Warn(Format("no table knows {}; something else stands in for it", what));
        record_.putBack_.push_back([valueIn, original = std::exchange(value, usable), usable](AnyUserData& copy) {
            if (T& written = valueIn(static_cast<Record&>(copy)); written == usable) {
                written = original;
            }
        });
    }

    // For good, so not for what the player has paid. Where the limits cross, `least` wins.
    template <class T>
    void Clamp(T& value, std::type_identity_t<T> least, std::type_identity_t<T> most, std::string_view what) const {
        Change(value, std::max(least, std::min(value, most)), what);
    }

    // Anything else, such as a chosen id that falls back to another.
    template <class T>
    void Change(T& value, const std::type_identity_t<T>& usable, std::string_view what) const {
        if (value != usable) {
            Warn(Format("{} was {} and is now {}", what, value, usable));
            value = usable;
        }
    }

    void Warn(std::string_view what) const { LLog::w("saves", Format("{}: {}", record_.DefaultFileName(), what)); }

private:
    template <class Entry>
    static const std::string& IdOf(const Entry& entry) {
        if constexpr (requires { entry.first; }) {
            return entry.first;
        } else if constexpr (requires { entry.id; }) {
            return entry.id;
        } else {
            return entry.ID;
        }
    }

    template <class Entries, class Entry>
    static void Append(Entries& entries, const Entry& entry) {
        if constexpr (detail::IsMapType<Entries>::value) {
            entries.insert_or_assign(entry.first, CloneObj(entry.second));
        } else {
            entries.push_back(CloneObj(entry));
        }
    }

    AnyUserData& record_;
};

} // namespace cafe
