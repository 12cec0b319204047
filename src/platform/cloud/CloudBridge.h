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
    virtual void putData(const std::string& /*description*/, Answer answer) { answer("no storage"); }
    virtual void getData(const std::string& /*description*/, Answer answer) { answer("no storage"); }

    // For a game that ends before it has seen the copy that is there, and hears no answer any more. `mayReplace` is
    // asked about that copy, on any thread.
    using MayReplace = std::function<bool(const std::filesystem::path& copy)>;
    virtual void putLast(const std::string& /*description*/, MayReplace /*mayReplace*/) {}
};

} // namespace cafe
