/*
 * Holds lists of Multi_Language_Text records read from protobuf tables, one class for each table;
 * Init fills the list through ProtobufLoader, and GetLanguages then lends it out.
 */
#pragma once

#include "config/ILanguageData.h"
#include "config/ILoadable.h"
#include "config/ProtobufLoader.h"
#include "cvgame/PB_GuideLanguages.pb.h"
#include "cvgame/PB_OtherLanguages.pb.h"
#include "cvgame/PB_ViewLanguage.pb.h"

namespace cafe {

// `Container` is the whole file.
template <class Container>
class LanguageTable : public ILanguageData, public ILoadable, public IPbInit {
public:
    // Null before Init and when the table couldn't be read; a table read without records gives an
    // empty list. The list stays owned here.
    const std::vector<Multi_Language_Text>* GetLanguages() const override { return texts_ ? &*texts_ : nullptr; }

    void Init() override { texts_ = ProtobufLoader::ConvertList<Container, Multi_Language_Text>(); }
    bool AfterLoaded() override { return true; }
    void OnLoadFailAndNew() override {}

private:
    std::optional<std::vector<Multi_Language_Text>> texts_;
};

// Texts of the screens, of the tutorials, and all others.
class ViewLanguage final : public LanguageTable<PB_ViewLanguage> {};
class GuideLanguages final : public LanguageTable<PB_GuideLanguages> {};
class OtherLanguages final : public LanguageTable<PB_OtherLanguages> {};

} // namespace cafe
