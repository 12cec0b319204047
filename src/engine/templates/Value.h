#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Doc.h"
#include "engine/base/Fields.h"
#include "engine/base/Math.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

// Something that a designer wrote and the game can't read, with file and line.
struct ContentMistake : std::runtime_error {
    ContentMistake(const Doc& where, const std::string& what) : std::runtime_error(where.Place() + ": " + what) {}
};

// Where the names in a template's fields are looked up.
struct Filling {
    Node& node; // that bears the component
    Node& top;  // of the template

    // A node by name or path: below the component's node first, then that node itself and around it, up to `top`.
    Node& FindNode(const Doc& name) const;
};

namespace value {

double Number(const Doc& doc);
bool Truth(const Doc& doc);
Color ReadColor(const Doc& doc);
const std::string& ReadText(const Doc& doc);
void ReadPicture(const Doc& doc, const Picture*& out); // a missing one becomes the visible placeholder
Callback<> ReadMethod(const Doc& doc, const Filling& filling);
// As many numbers as wanted, or the message that says so.
void Numbers(const Doc& doc, std::initializer_list<float*> places);

template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {
    using Target = T;
};
template <class T>
struct IsVector : std::false_type {};
template <class T>
struct IsVector<std::vector<T>> : std::true_type {};

// What a template, a clip or a table wrote, as the type that the code wants.
template <class T>
void Read(const Doc& doc, T& out, const Filling& filling) {
    if constexpr (std::is_same_v<T, bool>) {
        out = Truth(doc);
    } else if constexpr (std::is_enum_v<T>) {
        if (!ParseEnum(ReadText(doc), out)) {
            throw ContentMistake(doc, "no such value: " + doc.Text());
        }
    } else if constexpr (std::is_arithmetic_v<T>) {
        out = static_cast<T>(Number(doc));
    } else if constexpr (std::is_same_v<T, std::string>) {
        out = doc.IsNull() ? std::string() : ReadText(doc);
    } else if constexpr (std::is_same_v<T, Color>) {
        out = ReadColor(doc);
    } else if constexpr (std::is_same_v<T, Vec2>) {
        Numbers(doc, {&out.x, &out.y});
    } else if constexpr (std::is_same_v<T, Vec3>) {
        Numbers(doc, {&out.x, &out.y, &out.z});
    } else if constexpr (std::is_same_v<T, Rect>) {
        Numbers(doc, {&out.x, &out.y, &out.width, &out.height});
    } else if constexpr (std::is_same_v<T, const Picture*>) {
        ReadPicture(doc, out);
    } else if constexpr (std::is_same_v<T, Listeners<>>) {
        out.Add(ReadMethod(doc, filling));
    } else if constexpr (IsRef<T>::value) {
        using Target = typename IsRef<T>::Target;
        if (doc.IsNull()) {
            out = nullptr;
        } else if constexpr (std::is_same_v<Target, Node>) {
            out = filling.FindNode(doc);
        } else {
            out = filling.FindNode(doc).template Get<Target>();
            if (!out) {
                throw ContentMistake(doc, doc.Text() + " has no component of that kind");
            }
        }
    } else if constexpr (IsVector<T>::value) {
        out.clear();
        if (!doc.IsList()) {
            throw ContentMistake(doc, "a list is expected");
        }
        for (const Doc& item : doc.Items()) {
            Read(item, out.emplace_back(), filling);
        }
    } else if constexpr (HasFields<T>) {
        if (!doc.IsMap()) {
            throw ContentMistake(doc, "names with values are expected");
        }
        for (const auto& [name, item] : doc.Members()) {
            bool known = false;
            ForEachField(out, [&](std::string_view field, auto& member) {
                if (field == name) {
                    known = true;
                    Read(item, member, filling);
                }
            });
            if (!known) {
                throw ContentMistake(item, "no field " + name);
            }
        }
    } else {
        throw ContentMistake(doc, "this field can't be set here");
    }
}

} // namespace value
} // namespace engine
