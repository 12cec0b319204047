/*
 * Reads single values from a template's text and finds the nodes and methods that it names. Each
 * reader either gives a value of the wanted type or throws a ContentMistake that carries the place
 * of the text. Names are looked up outwards from the node being filled: FindNode stops at the
 * template's top, while ReadMethod goes on to the root of the scene.
 */
#include "engine/templates/Value.h"

#include "engine/base/HexColor.h"
#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

#include <charconv>

namespace engine {

Node& Filling::FindNode(const Doc& name) const {
    const std::string& text = value::ReadText(name);
    if (text == ".") {
        return node;
    }
    const std::size_t slash = text.find('/');
    for (const Node* from = &node; from != nullptr; from = from == &top ? nullptr : from->Parent()) {
        // Only the first part of a path may lie at any depth; the rest must follow from the node
        // found. If it doesn't, the search goes on one node further up.
        Node* found = from->FindDeep(text.substr(0, slash));
        if (found != nullptr && slash != std::string::npos) {
            found = found->Find(text.substr(slash + 1));
        }
        if (found != nullptr) {
            return *found;
        }
    }
    // Compared last, so that a node inside the template wins over a top of the same name.
    if (text == top.Name()) {
        return top;
    }
    throw ContentMistake(name, "no node " + text);
}

namespace value {
const std::string& ReadText(const Doc& doc) {
    if (!doc.IsText()) {
        throw ContentMistake(doc, "a text is expected");
    }
    return doc.Text();
}

double Number(const Doc& doc) {
    const std::string& text = ReadText(doc);
    double number = 0;
    // from_chars takes a minus but no plus, so "+5" is read from its second character.
    const char* const begin = text.data() + (text.starts_with('+') ? 1 : 0);
    const auto [end, error] = std::from_chars(begin, text.data() + text.size(), number);
    // The whole text has to be used up: "12px" stops at the p and is refused, as is an empty text.
    if (error != std::errc() || end != text.data() + text.size()) {
        throw ContentMistake(doc, "a number is expected, not " + text);
    }
    return number;
}

bool Truth(const Doc& doc) {
    const std::string& text = ReadText(doc);
    if (text == "true" || text == "yes" || text == "1") {
        return true;
    }
    if (text == "false" || text == "no" || text == "0") {
        return false;
    }
    throw ContentMistake(doc, "yes or no is expected, not " + text);
}

Color ReadColor(const Doc& doc) {
    const std::string_view text = ReadText(doc);
    if (const auto color = text.starts_with('#') ? HexColor(text.substr(1)) : std::nullopt) {
        return *color;
    }
    // A palette entry may name another one: gold -> accent -> #ffcc00 takes three calls.
    if (const Doc* const color = Templates::Get().Palette().Find(text)) {
        return ReadColor(*color);
    }
    throw ContentMistake(doc, "a colour is expected, not " + doc.Text());
}

void ReadPicture(const Doc& doc, const Picture*& out) {
    out = doc.IsNull() ? nullptr : &Bundles::Get().GetPicture(ReadText(doc));
    // `out` is set before this throws, so whoever catches the mistake is left with the
    // placeholder.
    if (out == &Bundles::Get().Placeholder()) {
        throw ContentMistake(doc, "no picture " + doc.Text());
    }
}

void Numbers(const Doc& doc, std::initializer_list<float*> places) {
    // Counted before anything is written, so a list of the wrong length changes none of the
    // places.
    if (!doc.IsList() || doc.Items().size() != places.size()) {
        throw ContentMistake(doc, Format("{} numbers are expected", places.size()));
    }
    std::size_t next = 0;
    for (float* const place : places) {
        *place = static_cast<float>(Number(doc.Items()[next++]));
    }
}

// "Btn_Login 0": a method of a component on this node or the nearest one above, and what to give it.
Callback<> ReadMethod(const Doc& doc, const Filling& filling) {
    const std::string& text = ReadText(doc);
    // Only the first blank separates: "Move 3 4" calls Move with "3 4". Without a blank the
    // argument is an empty text.
    const std::size_t blank = text.find(' ');
    const std::string name = text.substr(0, blank);
    Doc argument = Doc::MakeText(blank == std::string::npos ? "" : text.substr(blank + 1));
    // The argument is read only when the method is called; with this place, a mistake in it can
    // still point to the template.
    argument.SetPlace(doc.File(), doc.Line());
    for (const Node* node = &filling.node; node != nullptr; node = node->Parent()) {
        for (const auto& component : node->Components()) {
            const ComponentType* const type = ComponentType::Of(*component);
            const ComponentType::Method* const method = type != nullptr ? type->FindMethod(name) : nullptr;
            if (method != nullptr) {
                // The lambda has its own copy of the argument but only a pointer to the method, so
                // the ComponentType must outlive the callback.
                return Callback<>(component.get(),
                                  [=](Object& target) { method->call(static_cast<Component&>(target), argument); });
            }
        }
    }
    throw ContentMistake(doc, "no component here or above has a method " + name);
}

} // namespace value
} // namespace engine
