#pragma once

#include "core/Common.h"

#include <filesystem>
#include <functional>
#include <memory>

namespace cafe {

// The way to the storage that keeps a copy of each player's game. A phone's port derives from this class; `FolderCloud`
// does it with a folder.
//
// What is to be done stands in a CosTempToken, given as JSON. The answer comes once, on the main thread: "true" when it
// is done, "false" when there is no such copy, and anything else when nobody knows.
class CloudBridge : public Object {
public:
    using Answer = Callback<const std::string&>;

    // The one that is used; else the folder of the settings; else this one, which has no storage.
    static CloudBridge& Instance();
    static void Use(std::unique_ptr<CloudBridge> bridge);

    virtual bool IsThere() const { return false; }
    virtual void headData(const std::string& /*description*/, Answer answer) { answer("no storage"); } // is there one?
    virtual void getData(const std::string& /*description*/, Answer answer) { answer("no storage"); }

    // Another device may have put its copy there since the game looked, or the game ends before it has. So `mayReplace`
    // is asked about the one that is there, right before it goes: on any thread, also when the game has ended. It is
    // never empty.
    using MayReplace = std::function<bool(const std::filesystem::path& copy)>;
    virtual void putData(const std::string& /*description*/, MayReplace /*mayReplace*/, Answer answer) {
        answer("no storage");
    }
};

} // namespace cafe
