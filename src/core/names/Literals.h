#pragma once

#include <span>
#include <string>
#include <string_view>

/// Names and numbers that several parts of the game share. Files, requests and designer data hold these texts,
/// so a value may not change.
namespace Vrumble::Literals {

/// Joins and converts to any kind of text. Two of them are compared as std::string_view, never with ==.
using Name = const char*;

inline constexpr Name dot = ".";

/// A scene by its name and build index. The loading scene has index 0 and needs no entry.
struct SCENE {
    Name name = "";
    int index = 0;

    static const SCENE MENU;
    static const SCENE SURVIVAL;
    static const SCENE TUTORIAL;
};
inline constexpr SCENE SCENE::MENU{"1_Menu", 1};
inline constexpr SCENE SCENE::SURVIVAL{"Survival Release", 2};
inline constexpr SCENE SCENE::TUTORIAL{"New Tutorial", 3};

/// Fields of requests to the game server, of its replies and of analytics events.
namespace TITLE {
inline constexpr Name Leaderboard = "leaderboard";
inline constexpr Name Gameplay = "gameplay";
inline constexpr Name Title = "title";
inline constexpr Name Sendscore = "sendscore";
inline constexpr Name UserID = "user_id";
inline constexpr Name UserName = "user_name";
inline constexpr Name Hash = "hash";
inline constexpr Name Score = "score";
inline constexpr Name Datetime = "datetime";
inline constexpr Name AppVersion = "app_version";
inline constexpr Name AppBuild = "app_build";
inline constexpr Name Platform = "platform";
inline constexpr Name Level = "level";
inline constexpr Name Error = "error";
inline constexpr Name Success = "success";
inline constexpr Name NotEnough = "not_enough";
}  // namespace TITLE

namespace NAME {
inline constexpr Name SHIELD = "Shield";
}

namespace TIME {
inline constexpr int SEC_PER_MINUTE = 60;
}

namespace SIZE {
inline constexpr int KB = 1024;
}

/// Resource folders.
namespace PATH {
inline constexpr Name UI = "UI/";
inline constexpr Name CSV = "CSV/";
inline constexpr Name CONFIGS = "Configs/";
inline constexpr Name TEMPLATES = "Prefabs/";
inline constexpr Name ICONS = "Icons/";
inline constexpr Name SOUND = "Sound/";
inline constexpr Name RESOURCES = "Resources/";
inline constexpr Name SETTINGS = "Settings/";
inline constexpr Name LOCALIZATION = "Localization/";
inline constexpr Name TESTS = "Tests/";
inline constexpr Name TOOLS = "Tools/";

namespace MENU_ITEM {
inline constexpr Name TOOLS_TESTS = "Tools/Tests/";
}

/// The game's folders as the designers' tools see them.
namespace PROJ {
inline constexpr Name BASE = "Assets/";
inline constexpr Name CONFIGS = "Assets/Configs/";
inline constexpr Name RESOURCES = "Assets/Resources/";
inline constexpr Name SETTINGS = "Assets/Resources/Settings/";
}  // namespace PROJ

namespace TEMPLATE {
inline constexpr Name CRASH = "CrashPrefab";
}
}  // namespace PATH

/// Physics layers.
namespace LAYER {
inline constexpr int UNDESTRUCTABLE = 1;
inline constexpr int CAR = 8;
inline constexpr int WHEEL = 16;
inline constexpr int DESTROYED = 17;
inline constexpr int Ghost = 19;
inline constexpr int Ground = 20;
inline constexpr int Road = 21;
inline constexpr int SimulationSpace = 31;
}  // namespace LAYER

/// Tags of scene objects.
namespace TAG {
inline constexpr Name Untagged = "Untagged";
inline constexpr Name Player = "Player";
inline constexpr Name Car = "Car";
inline constexpr Name Ground = "Ground";
inline constexpr Name Ignore = "Ignore";
inline constexpr Name Slip = "Slip";
inline constexpr Name Quicksand = "Quicksand";
inline constexpr Name Damage = "Damage";
inline constexpr Name AI = "AI";
inline constexpr Name Stop = "Stop";
}  // namespace TAG

namespace POSTFIX {
inline constexpr Name CLONE = "(Clone)";
inline constexpr Name PUNISH = "(punish)";
inline constexpr Name DONE = "done";
}  // namespace POSTFIX

namespace STATS {
/// Metres per second to kilometres per hour.
inline constexpr float KPH_MULTIPLIER = 3.6f;
}  // namespace STATS

/// File extensions.
namespace EXT {
inline constexpr Name JSON = ".json";
inline constexpr Name INFO = ".info";
inline constexpr Name ASSET = ".asset";
inline constexpr Name CSV = ".csv";
inline constexpr Name TSV = ".tsv";
inline constexpr Name ZIP = ".zip";
}  // namespace EXT

/// Prefixes of the kinds of score.
namespace SCORE::CATEGORY {
inline constexpr Name vrumble = "vrumble";
inline constexpr Name kill = "kill";
inline constexpr Name kill_by = "kill_by";
inline constexpr Name collect = "collect";
inline constexpr Name earn = "earn";
inline constexpr Name play = "play";
inline constexpr Name finish = "finish";
inline constexpr Name environment = "environment";
}  // namespace SCORE::CATEGORY

/// Model names of the cars.
namespace CAR {
inline constexpr Name Juggernaut = "Juggernaut";
inline constexpr Name Mamba = "Mamba";
inline constexpr Name Sandy = "Sandy";
inline constexpr Name Loo = "Loo";
inline constexpr Name Molerat = "Molerat";
inline constexpr Name Brazzock = "Brazzock";
inline constexpr Name Loverboy = "Loverboy";
inline constexpr Name Vectorean = "Vectorean";
inline constexpr Name Truckster = "Truckster";
inline constexpr Name Muddy = "Muddy";
inline constexpr Name Stag = "Stag";
}  // namespace CAR

/// Volumes of the audio mixer, in decibels.
namespace AUDIO {
inline constexpr Name MasterVolume = "MasterVolume";
inline constexpr Name MusicVolume = "MusicVolume";
inline constexpr Name FXVolume = "FXVolume";
inline constexpr Name UIVolume = "UIVolume";
inline constexpr float NORMAL_VOLUME = 0;
inline constexpr float MUTE_VOLUME = -80;

constexpr float Mute(bool mute) {
    return mute ? MUTE_VOLUME : NORMAL_VOLUME;
}
constexpr bool IsMute(float value) {
    return value < MUTE_VOLUME + 1;
}
}  // namespace AUDIO

/// The parts with dots between them.
std::string DotCombine(std::span<const std::string> parts);
std::string DotCombine(std::string_view first, std::string_view second);
std::string DotCombine(std::string_view first, std::string_view second, std::string_view third);

}  // namespace Vrumble::Literals
