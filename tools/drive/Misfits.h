#pragma once

#include <string>
#include <vector>

namespace drive {

// What is wrong on the screen, a line each: "cut: CanvasRoot/Pop_Skin/Left "Only 3 left"". The kinds:
//
//     cut            a text leaves its rectangle, breaks inside a word, or is clipped where no finger can scroll
//     small          its letters are below 14 reference pixels
//     off screen     it leaves the screen
//     under notch    it, or something to tap, lies where the device covers the upper edge
//     covered        something of its own screen lies over its letters
//     pale           it hardly stands out from its outline, nor from what is behind it: 4.5 to 1, 3 to 1 when large
//     bare id        it shows a text id, or a place like {0} that wasn't filled
//     Chinese        it is Chinese, and the game is not
//     hides          a message or banner lies over something to tap
//     placeholder    a picture is missing
//     speck          a picture is drawn smaller than 2 pixels, as a `sprite` is below a canvas
//     calls          drawing it takes more than 20 calls
//
// What lies behind the veil of a pop doesn't count, nor do the parts of the world and of lists that are out of sight.
std::vector<std::string> FindMisfits();

} // namespace drive
