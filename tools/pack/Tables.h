#pragma once

#include "pack/Kinds.h"

namespace pack {

// content/tables/StaffCfgs.yaml: the table in the form in which the game loads it.
std::vector<Asset> BuildTable(const Source& source, const Art&);

// content/texts/view/anything.yaml: texts in all languages. Those of all files in view/ become one table, and so with
// guide/ and other/.
std::vector<Asset> BuildTexts(const Source& source, const Art&);

// The built-in resources, or the bundle of the branch stores' tables.
std::string TableBundle(const std::string& table);

// Several files may make one table: pieces of the same name become one, in their order.
bool IsTablePiece(const Asset& asset);
void JoinTables(std::vector<Asset>& assets);

} // namespace pack
