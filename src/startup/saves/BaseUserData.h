#pragma once

#include "config/ILoadable.h"
#include "core/Common.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

namespace cafe {

class JsonValue;
class TableFit;

// Something that has a save file.
class ISaveable {
public:
    virtual ~ISaveable() = default;

    // Its file's name, which is that of its class.
    virtual std::string_view DefaultFileName() const = 0;
    // The last moment to write down what is kept elsewhere.
    virtual void BeforeSave() = 0;
    // What the file holds.
    virtual std::string ToJson() const = 0;
};

// What all saved records have in common, whatever they hold.
class AnyUserData : public ILoadable, public ISaveable {
public:
    // Takes the record as it is now to its file, within a second and without holding up the game. Saving often costs
    // nothing: only the latest state is written. What is saved in one frame is written together or not at all.
    void SaveData();

    // Reading asks these three in turn. The first looks at the record alone: false for values that no game ever
    // wrote, which make the file a broken copy.
    virtual bool IsPlausible() const { return true; }
    // For every record that holds ids or levels of a table (see TableFit.h).
    virtual void FitToTables(TableFit&) {}
    bool AfterLoaded() override { return true; }

    void OnLoadFailAndNew() override {}
    void BeforeSave() override {}

    virtual std::unique_ptr<ISaveable> Copy() const = 0;
    // Becomes what the text tells; false, and unchanged, when it tells of no such record.
    virtual bool FromJson(std::string_view json) = 0;

    // Another game has begun. Whoever still holds this record can't spoil the new one's file.
    void Forget() { isForgotten_ = true; }

protected:
    friend class TableFit;
    // Each returns entries or levels that today's tables don't know to a copy that is about to be written.
    std::vector<std::function<void(AnyUserData& copy)>> putBack_;
    // Entries of its maps whose keys this version doesn't know, by the map's name. They stay in the file, too.
    std::map<std::string, std::vector<std::pair<std::string, std::string>>, std::less<>> unknown_;

private:
    bool isForgotten_ = false;
};

// A part of the player's game, kept in a file of its own. A record is a plain value: what RECORD names is saved, what
// it doesn't name can be worked out again.
//
//     struct HallSkinUserData final : BaseUserData<HallSkinUserData> {
//         std::vector<std::string> Unlocked;
//         RECORD(HallSkinUserData, Unlocked)
//     };
//
// Its .cpp says SAVE_RECORD(HallSkinUserData); (see SaveRecord.h).
template <class T>
class BaseUserData : public AnyUserData {
public:
    std::string_view DefaultFileName() const override;
    std::string ToJson() const override;
    std::unique_ptr<ISaveable> Copy() const override;
    bool FromJson(std::string_view json) override;

private:
    template <class Member>
    void KeepUnknown(std::string_view name, JsonValue entries, const Member&);
};

} // namespace cafe
