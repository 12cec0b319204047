/*
 * Builds the nodes of a document tree and turns a whole tree into bytes and back. Packing walks
 * the tree depth first and gathers each distinct file name once, then puts the list of names
 * before the tree, so that unpacking knows them when the first node refers to one. Write and Read
 * mirror each other: kind, file number, line, then the content of that kind, and a change to one
 * needs the same change in the other.
 */
#include "engine/base/Doc.h"

#include "engine/base/Bytes.h"

#include <algorithm>

namespace engine {
namespace {

using Files = std::vector<std::shared_ptr<const std::string>>;

// Places name their file by its number in the list, 0 for none. A tree has few files, mostly one.
std::size_t NumberOf(const std::shared_ptr<const std::string>& file, Files& files) {
    if (!file) {
        return 0;
    }
    // The pointer is compared first, which spares the text comparison for nodes that share one
    // name. Equal names behind different pointers still get one entry.
    const auto same = [&](const auto& other) { return other == file || *other == *file; };
    const auto found = std::find_if(files.begin(), files.end(), same);
    if (found == files.end()) {
        // The size after adding is already the number counted from 1.
        files.push_back(file);
        return files.size();
    }
    return static_cast<std::size_t>(found - files.begin()) + 1;
}

void Write(const Doc& doc, ByteWriter& out, Files& files) {
    out.Value(static_cast<std::uint8_t>(doc.GetKind()));
    out.Small(NumberOf(doc.File(), files));
    // Going through 32 bits keeps even a negative line to five bytes; widened directly to 64 bits
    // it would take ten.
    out.Small(static_cast<std::uint32_t>(doc.Line()));
    switch (doc.GetKind()) {
    case Doc::Kind::Null:
        break;
    case Doc::Kind::Text:
        out.Value(doc.Text());
        break;
    case Doc::Kind::List:
        out.Small(doc.Items().size());
        for (const Doc& item : doc.Items()) {
            Write(item, out, files);
        }
        break;
    case Doc::Kind::Map:
        out.Small(doc.Members().size());
        for (const auto& [name, value] : doc.Members()) {
            out.Value(name);
            Write(value, out, files);
        }
        break;
    }
}

// False when the piece is broken.
bool Read(ByteReader& in, const Files& files, int depth, Doc& doc) {
    std::uint8_t kind = 0;
    std::uint64_t file = 0, line = 0;
    in.Value(kind);
    in.Small(file);
    in.Small(line);
    // Numbers count from 1, so one equal to the size is still valid. The depth is checked before
    // any child is read, which bounds the recursion for broken input.
    if (in.Failed() || file > files.size() || depth > Doc::kDeepest) {
        return false;
    }
    switch (static_cast<Doc::Kind>(kind)) {
    case Doc::Kind::Null:
        doc = Doc();
        break;
    case Doc::Kind::Text: {
        std::string text;
        in.Value(text);
        doc = Doc::MakeText(std::move(text));
        break;
    }
    case Doc::Kind::List: {
        std::vector<Doc> items;
        // A broken count comes back as 0, so the loop is skipped and the check at the end reports
        // the failure.
        for (std::size_t left = in.Count(); left > 0; --left) {
            if (!Read(in, files, depth + 1, items.emplace_back())) {
                return false;
            }
        }
        doc = Doc::MakeList(std::move(items));
        break;
    }
    case Doc::Kind::Map: {
        std::vector<Doc::Member> members;
        for (std::size_t left = in.Count(); left > 0; --left) {
            auto& [name, value] = members.emplace_back();
            in.Value(name);
            if (!Read(in, files, depth + 1, value)) {
                return false;
            }
        }
        doc = Doc::MakeMap(std::move(members));
        break;
    }
    default:
        return false;
    }
    // Set last, because each case above replaces the whole value and would wipe its place.
    doc.SetPlace(file == 0 ? nullptr : files[file - 1], static_cast<int>(line));
    return !in.Failed();
}

} // namespace

Doc Doc::MakeText(std::string text) {
    Doc doc;
    doc.kind_ = Kind::Text;
    doc.text_ = std::move(text);
    return doc;
}

Doc Doc::MakeList(std::vector<Doc> items) {
    Doc doc;
    doc.kind_ = Kind::List;
    doc.items_ = std::move(items);
    return doc;
}

Doc Doc::MakeMap(std::vector<Member> members) {
    Doc doc;
    doc.kind_ = Kind::Map;
    doc.members_ = std::move(members);
    return doc;
}

// With duplicate names the first one wins. The pointer leads into this value's own members, so it
// is good only until they change.
const Doc* Doc::Find(std::string_view name) const {
    const auto found = std::find_if(members_.begin(), members_.end(), [&](const Member& m) { return m.first == name; });
    return found == members_.end() ? nullptr : &found->second;
}

std::string Doc::Place() const {
    std::string place = file_ ? *file_ : "";
    if (line_ > 0) {
        place += ":" + std::to_string(line_);
    }
    return place;
}

void Doc::SetPlace(std::shared_ptr<const std::string> file, int line) {
    file_ = std::move(file);
    line_ = line;
}

std::vector<std::byte> Doc::Pack() const {
    Files files;
    ByteWriter tree;
    // The tree goes into a writer of its own, since the list of files is complete only after the
    // walk.
    Write(*this, tree, files);
    ByteWriter out;
    out.Small(files.size());
    for (const auto& file : files) {
        out.Value(*file);
    }
    out.Block(tree.Bytes());
    return out.Take();
}

Doc Doc::Unpack(std::span<const std::byte> bytes) {
    ByteReader in(bytes);
    // Count refuses a number larger than the bytes left, so a broken one can't ask for a huge list
    // here.
    Files files(in.Count());
    for (auto& file : files) {
        std::string name;
        in.Value(name);
        file = std::make_shared<const std::string>(std::move(name));
    }
    ByteReader tree(in.Block());
    Doc doc;
    // A tree that breaks off halfway is dropped whole, not returned in part.
    return !in.Failed() && Read(tree, files, 0, doc) ? doc : Doc();
}

} // namespace engine
