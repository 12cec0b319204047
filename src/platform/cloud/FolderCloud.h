#pragma once

#include "platform/cloud/CloudBridge.h"

#include <filesystem>

namespace cafe {

struct CosTempToken;

// A storage in a folder, with a folder for each player. It may lie on a shared disk: nothing waits for it on the main
// thread, and who reads a copy while others are written gets a whole one. Of one game's copies the last to begin stays;
// of two games' the first to arrive, for the other game hasn't seen it.
class FolderCloud : public CloudBridge {
public:
    explicit FolderCloud(std::filesystem::path folder) : folder_(std::move(folder)) {}

    // A copy is on its way to a folder. It is lost when the program ends before it has arrived.
    static bool IsCopying();

    bool IsThere() const override { return true; }
    void headData(const std::string& description, Answer answer) override;
    void getData(const std::string& description, Answer answer) override;
    void putData(const std::string& description, MayReplace mayReplace, Answer answer) override;

private:
    using Deed = std::function<std::string(const std::filesystem::path& copy, const CosTempToken& token)>;
    void Run(Deed deed, const std::string& description, Answer answer);

    std::filesystem::path folder_;
};

} // namespace cafe
