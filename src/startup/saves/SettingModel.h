/*
 * Holds three switches as what is off, so that a new record, with all fields false, has everything
 * on. Getters and setters speak of what is on, and each setter saves at once through Switch.
 */
#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// The player's switches.
class SettingModel final : public BaseUserData<SettingModel> {
public:
    bool GetSoundState() const { return !soundIsMute; }
    void SetSoundState(bool state) { Switch(soundIsMute, state); }
    bool GetMusicState() const { return !musicIsMute; }
    void SetMusicState(bool state) { Switch(musicIsMute, state); }
    bool GetShakeState() const { return !shakeIsStop; }
    void SetShakeState(bool state) { Switch(shakeIsStop, state); }

private:
    // Turns the meaning round: SetSoundState(false) makes soundIsMute true.
    void Switch(bool& isOff, bool state) {
        isOff = !state;
        SaveData();
    }

    bool soundIsMute = false;
    bool musicIsMute = false;
    bool shakeIsStop = false;

    RECORD(SettingModel, soundIsMute, musicIsMute, shakeIsStop)
};

} // namespace cafe
