#pragma once

#include "engine/base/Doc.h"
#include "pack/RecordShape.h"

#include <string>

namespace pack {

// What a designer wrote of a table, short forms and all, as a JSON list of records: {"ID": "desk_1", "Level": 2, ...}.
// Every field is checked against the shape. Throws ContentError.
//
//     each: {ItemIcon: <ID>}                 # of every record that doesn't say otherwise
//     desk_1: {BuyConsumes: {goods_gold: 5}} # records by id
//
// or, for many alike, a grid:
//
//     - [ID, BuyConsumes]
//     - [desk_1, {goods_gold: 5}]
std::string ReadTable(const engine::Doc& table, const RecordShape& shape);

} // namespace pack
