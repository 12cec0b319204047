/*
 * Shows the sync message with its second part small, and asks at each step whether the time is
 * known, to close itself then.
 */
#include "game/Pop_SyncTime.h"

#include "config/LanguageManager.h"
#include "core/GetServerTime.h"
#include "engine/templates/ComponentType.h"
#include "platform/ServerTimeQuery.h"

namespace cafe {

COMPONENT(Pop_SyncTime);

void Pop_SyncTime::Opened() {
    PopBase::Opened();
    const std::string message = ServerTimeQuery::SyncMessage(); // a sentence, and on its own line a code for helpers
    // Without a line break find() gives npos, and min() turns that into the full length:
    // everything is translated and the small part stays empty. "ab\nc" gives 2, so the break stays
    // with the small part.
    const std::size_t end = std::min(message.find('\n'), message.size());
    m_Text->SetText(Format("{}<size=16><Color=#7d604d>{}</Color></size>",
                           ExtendMethods::ToLanguage(message.substr(0, end)), message.substr(end)));
}

void Pop_SyncTime::Step() {
    PopBase::Step();
    if (GetServerTime::IsGetServerTime()) {
        Close();
    }
}

} // namespace cafe
