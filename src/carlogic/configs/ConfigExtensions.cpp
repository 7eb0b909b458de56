/*
 * Turns lists of differences into coloured text, and finds and reads the built-in configuration of
 * a model. Both reports first drop what is too small, each by its own threshold, and then break
 * the line after every third entry.
 */
#include "carlogic/configs/ConfigExtensions.h"

#include <cmath>

#include "carlogic/cars/CarBehaviour.h"
#include "core/settings/ResourceLoader.h"
#include "core/values/StringExtensions.h"
#include "engine/assets/Asset.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"

namespace Vrumble {

std::string ConfigExtensions::Report(Differences differences, bool endsWithSeparator) {
    constexpr float Smallest = 0.01f;
    constexpr std::size_t InLine = 3;
    // This has to come before the loop, which compares `count` with the size of the list to find
    // the last entry.
    std::erase_if(differences, [](const Differences::value_type& entry) { return std::abs(entry.second) < Smallest; });
    std::string text;
    std::size_t count = 0;
    for (const auto& [name, value] : differences) {
        // A negative number brings its own minus sign, so only the positive case adds one.
        text += Format("{0} {1}{2:N2}</color>", name, value > 0 ? "<color=green>+" : "<color=red>", value);
        // Four entries get commas after the first and second and a line break after the third; the
        // fourth gets a comma only with `endsWithSeparator`. Three entries end with a line break
        // either way.
        if (++count % InLine == 0) {
            text += "\n";
        } else if (endsWithSeparator || count < differences.size()) {
            text += ",  ";
        }
    }
    return text;
}

ConfigExtensions::Differences ConfigExtensions::GetDifferences(Differences differences) {
    std::erase_if(differences,
                  [](const Differences::value_type& entry) { return std::abs(entry.second) <= minDiffThreshold; });
    return differences;
}

std::string ConfigExtensions::GetDiffsInfo(const Differences& differences) {
    std::string text;
    int count = 0;
    for (const auto& [name, value] : GetDifferences(differences)) {
        text += name + " " + Colored(Format("{0:N2}", value), value > 0 ? Color(0, 1, 0) : Color(1, 0, 0));
        // The last entry gets a separator too, so a single difference ends with a comma and two
        // spaces.
        text += ++count % 3 == 0 ? "\n" : ",  ";
    }
    return text;
}

std::string ConfigExtensions::GetConfigPath(const std::string& carName) {
    return CarBehaviour::CONFIGS_FOLDER_NAME + Replace(carName, "IS", "");
}

bool ConfigExtensions::TryParseResource(const std::string& carName,
                                        const std::function<void(const std::string&)>& parse) {
    const std::string path = GetConfigPath(carName);
    try {
        const TextAsset* file = ResourceLoader::LoadText(path);
        // `parse` runs inside the `try`, so its DataError is reported like one from loading.
        // Whatever it changed before raising stays changed, and other kinds of exceptions reach
        // the caller.
        if (file) parse(file->text);
        return file != nullptr;
    } catch (const DataError& error) {
        Console::Error(Format("{0}.json: {1}", path, error.what()));
        return false;
    }
}

}  // namespace Vrumble
