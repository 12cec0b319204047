/*
 * Names the game's bundles in two enums and describes both to Boost.Describe, which lets code read
 * the enumerators and their names at compile time.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Bundles that the game opens before the hall is entered, in this order.
enum class AssetBundleNames {
    // The gaps leave room: a bundle between sounds and prefabs could take 51 without renumbering.
    global = 10,
    gamedatas = 20,
    anim = 30,
    textures = 40,
    trxture_esports = 41,
    texture_viproom = 42,
    hallinternetbar = 43,
    pcgameicon = 44,
    pccomponent = 45,
    hallfacilityanimation = 46,
    roleicon = 47,
    sounds = 50,
    prefabs = 60,
    psb = 70,
    psbe = 71,
    particles = 80,
    others = 9999,
};
// Repeats the enumerators by hand. One added above but not here still compiles, yet is absent from
// the description, which keeps the order written here.
BOOST_DESCRIBE_ENUM(AssetBundleNames, global, gamedatas, anim, textures, trxture_esports, texture_viproom,
                    hallinternetbar, pcgameicon, pccomponent, hallfacilityanimation, roleicon, sounds, prefabs, psb,
                    psbe, particles, others)

// Bundles that a feature opens when it needs them.
enum class MMCustomResManifest {
    minigamecommon = 0,
    firstscene = 1,
    startplot = 2,
    archergame = 3,
    fishinggame = 4,
    flyinggame = 5,
    stickgame = 6,
    jumpinggame = 7,
    esportsmoba = 8,
    hardwaregame = 9,
    guidecharacter = 10,
    welcome = 11,
    newmoba = 12,
};
BOOST_DESCRIBE_ENUM(MMCustomResManifest, minigamecommon, firstscene, startplot, archergame, fishinggame, flyinggame,
                    stickgame, jumpinggame, esportsmoba, hardwaregame, guidecharacter, welcome, newmoba)

} // namespace cafe
