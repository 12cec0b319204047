#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Windows. Each name here is also the name of its template and of its class.
enum class WindowName {
    Null = 0,
    Window_Start = 2001,
    Window_Main = 2002,
    Window_ESportsMatch = 2004,
    Window_ArcherGame = 2005,
    Window_FishingGame = 2006,
    Window_StickGame = 2007,
    Window_FlyingGame = 2008,
    Window_JumpingGame = 2009,
    Window_MOBA = 2010,
    Window_ContentOnly = 2011,
    SubbranchFlagshipStoreView = 2012,
    Window_SubbranchEnemyStoreMapView = 2013,
    SubbranchMapView = 2014,
};
BOOST_DESCRIBE_ENUM(WindowName, Null, Window_Start, Window_Main, Window_ESportsMatch, Window_ArcherGame,
                    Window_FishingGame, Window_StickGame, Window_FlyingGame, Window_JumpingGame, Window_MOBA,
                    Window_ContentOnly, SubbranchFlagshipStoreView, Window_SubbranchEnemyStoreMapView, SubbranchMapView)

} // namespace cafe
