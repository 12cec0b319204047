#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace cafe {

// Saves that haven't all reached their own files yet. Before the first of them is written, they go into one file,
// "Unfinished", together: a game that ends in between is completed by the next start. One without a text takes away
// what bears its name: a record, or the folder with the older copies of all.
class UnwrittenSaves {
public:
    static constexpr std::string_view kFileName = "Unfinished";
    static constexpr std::string_view kOlderCopies = "Backup";

    // May a record's file be called so? A later version may have some that this one doesn't know. Of what else lies in
    // the folder only `SLTools::kComingGame` bears such a name, and none leads out of it.
    static bool IsRecordName(std::string_view name);

    struct Save {
        std::string fileName;
        std::string text; // enciphered; empty: there is none any more
    };

    // Takes up what the last game left in the folder. False when that file is there but can't be opened.
    bool Open(const std::filesystem::path& folder);

    // Replaces an older save of the same file, in its place.
    void Put(std::string_view fileName, std::string text);
    void Drop(std::string_view fileName);
    const Save* Find(std::string_view fileName) const;
    const std::vector<Save>& All() const { return saves_; }
    void Clear() { saves_.clear(); }
    bool IsDone() const { return saves_.empty() && !isOnDisk_; }

    // Before the first file is written, and after the last. Both answer an empty text, or what went wrong.
    std::string Begin();
    std::string Finish();

private:
    std::filesystem::path file_; // for each save a line with the name and a line with the text
    std::vector<Save> saves_;
    bool isOnDisk_ = false;
};

} // namespace cafe
