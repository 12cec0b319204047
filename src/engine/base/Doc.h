#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// A piece of content as its designer wrote it: a text, a list, or names with values in their order.
// Every value knows the file and line it came from, so that a mistake can be shown where it was made.
class Doc {
public:
    enum class Kind : std::uint8_t { Null, Text, List, Map };
    using Member = std::pair<std::string, Doc>;
    // Levels of nesting. Deeper ones are a mistake or a broken file, and would exhaust the stack.
    static constexpr int kDeepest = 200;

    Doc() = default;
    static Doc MakeText(std::string text);
    static Doc MakeList(std::vector<Doc> items);
    static Doc MakeMap(std::vector<Member> members);

    Kind GetKind() const { return kind_; }
    bool IsNull() const { return kind_ == Kind::Null; }
    bool IsText() const { return kind_ == Kind::Text; }
    bool IsList() const { return kind_ == Kind::List; }
    bool IsMap() const { return kind_ == Kind::Map; }

    const std::string& Text() const { return text_; }
    const std::vector<Doc>& Items() const { return items_; }
    const std::vector<Member>& Members() const { return members_; }
    std::vector<Member>& Members() { return members_; }

    // The value of a member; null when this is no map or has no such member.
    const Doc* Find(std::string_view name) const;

    // Where it was written: "content/screens/prefabs/Pop_Skin.yaml:12".
    std::string Place() const;
    void SetPlace(std::shared_ptr<const std::string> file, int line);
    int Line() const { return line_; }
    const std::shared_ptr<const std::string>& File() const { return file_; }

    // The packed form that bundles hold. Reading checks every length; a broken piece gives a null value.
    std::vector<std::byte> Pack() const;
    static Doc Unpack(std::span<const std::byte> bytes);

private:
    Kind kind_ = Kind::Null;
    int line_ = 0;
    std::shared_ptr<const std::string> file_;
    std::string text_;
    std::vector<Doc> items_;
    std::vector<Member> members_;
};

} // namespace engine
