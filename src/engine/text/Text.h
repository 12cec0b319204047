#pragma once

#include "engine/draw/Graphic.h"
#include "engine/text/LetterRuns.h"
#include "engine/ui/Preferred.h"

#include <string>
#include <string_view>

namespace engine {

enum class TextAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
BOOST_DESCRIBE_ENUM(TextAlign, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// Written words, with colours and pictures among them (see MarkedText), placed in the node's rectangle.
// Lengths are in the node's units: reference pixels on a canvas. Anywhere else, its node has a scale.
class Text : public Graphic, public HasPreferredSize {
public:
    const std::string& GetText() const { return text_; }
    // As it reads, without marks and pictures.
    std::string Legible() const;
    // Letter by letter, with the colours and pictures among them.
    const MarkedText& Marked() const;
    void SetText(std::string_view text);
    float FontSize() const { return fontSize_; }
    void SetFontSize(float size);
    bool IsBold() const { return bold_; }
    void SetBold(bool bold);
    void SetAlign(TextAlign align);
    // On: lines end at the node's width.
    void SetWrap(bool wrap);
    float Outline() const { return outline_; }
    const Color& OutlineColor() const { return outlineColor_; }
    void SetOutline(float width, const Color& color);
    // Off: every character is shown as it is, as for names that players typed.
    void SetMarks(bool marks);

    // Typing: only the first letters are shown, in their final places. Counted in UTF-16 units, without marks.
    int LetterCount() const;
    void SetVisibleLetters(int count); // -1: all

    // For a field that is typed in: a caret behind so many letters, and a line under those from `underlined` to the
    // caret, which may still change. -1: none.
    void SetTyping(int caret, int underlined);

    // How it stands in its rectangle, in the node's units.
    struct Measures {
        Rect letters;
        float fontSize; // after shrinking
        bool fits;      // it stays inside, and no word is broken
    };
    Measures Measure() const;

    Vec2 PreferredSize() const override;
    float PreferredHeight(float width) const;
    Rect Bounds() const override;
    void Created() override;
    void Draw(DrawList& list, float alpha) const override;

    // How often texts were laid out since the start.
    static std::size_t LayoutCount();

private:
    void Change();
    void Arrange() const;
    bool Fits(Vec2 room) const;
    const TextLines& LinesFor(float width) const;
    Vec2 LineStart(const TextLines::Line& line) const;
    void MakeRuns(float pixels) const;
    void DrawTyping(DrawList& list, const Affine& place, const Color& color) const;

    std::string text_;
    float fontSize_ = 24;
    bool bold_ = false;
    TextAlign align_ = TextAlign::Center;
    float outline_ = 0;
    Color outlineColor_{0, 0, 0, 1};
    Vec2 shadow_; // how far it falls
    Color shadowColor_{0, 0, 0, 0.35F};
    float lineSpacing_ = 1;
    bool wrap_ = false;
    float fit_ = 0;          // letters may shrink down to this size to stay inside the rectangle; 0: they don't
    bool hugWidth_ = false;  // the node is as wide as the text
    bool hugHeight_ = false; // and as high
    bool marks_ = true;

    int visible_ = -1;
    int caret_ = -1, underlined_ = -1;

    // Made when they are first needed after a change.
    mutable bool isRead_ = false, isArranged_ = false;
    mutable MarkedText marked_;
    mutable TextLines lines_;
    mutable float linesWidth_ = -1;   // that they were made for; 0: they don't wrap
    mutable float naturalWidth_ = -1; // without wrapping
    mutable float shrunk_ = 1;
    mutable Rect room_;        // the node's rectangle that lines and runs were made for
    mutable float pixels_ = 0; // of the screen, a unit, that runs were made for; 0: they are out of date
    mutable LetterRuns runs_;

    FIELDS(Text, Graphic, text_, fontSize_, bold_, align_, outline_, outlineColor_, shadow_, shadowColor_, lineSpacing_,
           wrap_, fit_, hugWidth_, hugHeight_, marks_)
};

} // namespace engine
