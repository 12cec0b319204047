/*
 * Turns UTF-8 into code points and back, and counts and cuts texts in UTF-16 units. The walks over
 * a text go through `Next`, which moves ahead by at least one byte even on broken input, so they
 * end whatever the bytes are. The tests for kinds of characters ask HarfBuzz for the Unicode
 * category.
 */
#include "engine/text/Utf.h"

#include <hb.h>

namespace engine::utf {

char32_t Next(std::string_view text, std::size_t& at) {
    constexpr char32_t kBroken = 0xFFFD;
    // Needs `at` below the text's size. Being moved here already, `at` passes just this one byte
    // when the rest turns out broken, and the next call tries again right behind it.
    const auto first = static_cast<unsigned char>(text[at++]);
    if (first < 0x80) {
        return first;
    }
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    // Up to 0xBF a byte can only continue a character, 0xC0 and 0xC1 could only begin needlessly
    // long forms, and from 0xF5 on the code would exceed U+10FFFF.
    if (first < 0xC2 || first > 0xF4) {
        return kBroken;
    }
    // The mask keeps the payload of the first byte. For E2 82 AC `more` is 2: 0x2, then 0x82, then
    // 0x20AC, the euro sign.
    char32_t code = first & (0x3FU >> more);
    std::size_t end = at;
    for (int i = 0; i < more; ++i, ++end) {
        if (end >= text.size() || (static_cast<unsigned char>(text[end]) & 0xC0U) != 0x80U) {
            return kBroken;
        }
        code = code << 6U | (static_cast<unsigned char>(text[end]) & 0x3FU);
    }
    // Indexed by `more`. E0 80 80 would give 0, which is below 0x800 and so counts as broken, as
    // do halves of surrogate pairs.
    constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
    if (code < kSmallest[more] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) {
        return kBroken;
    }
    at = end;
    return code;
}

void Append(std::string& text, char32_t code) {
    const auto add = [&](char32_t byte) { text.push_back(static_cast<char>(byte)); };
    if (code < 0x80) {
        add(code);
        return;
    }
    if (code < 0x800) {
        add(0xC0U | code >> 6U);
    } else {
        if (code < 0x10000) {
            add(0xE0U | code >> 12U);
        } else {
            add(0xF0U | code >> 18U);
            add(0x80U | (code >> 12U & 0x3FU));
        }
        add(0x80U | (code >> 6U & 0x3FU));
    }
    add(0x80U | (code & 0x3FU));
}

std::size_t CountUnits(std::string_view text) {
    std::size_t units = 0;
    for (std::size_t at = 0; at < text.size();) {
        units += UnitsOf(Next(text, at));
    }
    return units;
}

std::string_view Cut(std::string_view text, std::size_t units) {
    std::size_t end = 0;
    // `end` follows only after a character has fitted. With 2 units, "a" and an emoji give "a":
    // one unit is left and the emoji needs two.
    for (std::size_t at = 0; at < text.size(); end = at) {
        const std::size_t size = UnitsOf(Next(text, at));
        if (size > units) {
            break;
        }
        units -= size;
    }
    return text.substr(0, end);
}

bool IsWord(char32_t code) {
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), code)) {
    case HB_UNICODE_GENERAL_CATEGORY_UPPERCASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_TITLECASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_CONNECT_PUNCTUATION:
        return true;
    default:
        return false;
    }
}

bool IsEmoji(char32_t code) {
    if (code >= 0x10000 || (code >= 0x2702 && code <= 0x27B0)) {
        return true;
    }
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), code);
    return category == HB_UNICODE_GENERAL_CATEGORY_PRIVATE_USE || category == HB_UNICODE_GENERAL_CATEGORY_UNASSIGNED;
}

std::string WithoutEmoji(std::string_view text) {
    std::string rest;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t begin = at;
        // Broken bytes come as U+FFFD, a symbol and no emoji, so they are copied as they were.
        if (!IsEmoji(Next(text, at))) {
            rest += text.substr(begin, at - begin);
        }
    }
    return rest;
}

} // namespace engine::utf
