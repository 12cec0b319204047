#pragma once

namespace cafe {

// How the next films end, for scripts that can't watch them: seen to the end, left early, or there is none.
enum class FilmEnd { Watch, Skip, None };

} // namespace cafe
