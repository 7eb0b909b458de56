#pragma once

#include <string_view>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"
#include "engine/types/TypeInfo.h"

namespace Engine {
struct TypeInfo;
}  // namespace Engine

namespace Vrumble {

/// In a type's table, a text field, or a list of texts, that names something else, and the list that the names are
/// from:
///
///     REFLECT_RECORD(ScoreCondition, NAMED_FIELD(typeName, ScoreTypePopup()) FIELDS(required))
///
/// The game never asks for the lists. Tools do, through `NamedPopup`, and the test of the resources checks by them.
#define NAMED_FIELD(member, annotation) \
    FIELD_AS(::Vrumble::NameAnnotation::annotation.Note(&ThisType::StaticType, #member), member)

/// Says where a list of names comes from, without depending on what makes it.
struct NameAnnotation {
    std::string_view type;
    std::string_view methodName;        ///< a static operation of that type
    bool allowEmpty = false;            ///< a list to choose from offers the empty name, too
    bool emptyIsNone = false;           ///< the game reads an empty text as "none"
    std::string_view folderSince = {};  ///< only names that begin with it are offered
    bool stripSince = false;            ///< and without that beginning

    static constexpr NameAnnotation NamedPopup(std::string_view type, std::string_view methodName,
                                               bool allowEmpty = false) {
        return {type, methodName, allowEmpty, allowEmpty};
    }
    static constexpr NameAnnotation AbTestNamePopup() { return {"ABTestNames", "GetAllNames"}; }
    static constexpr NameAnnotation GamemodeNamePopup() { return {"GameMode", "GetModeNames"}; }
    /// Also the modes that nobody can choose.
    static constexpr NameAnnotation GamemodeAssetPopup() { return {"GameMode", "Assets"}; }
    static constexpr NameAnnotation LocationNamePopup() { return {"LocationsSettings", "GetNames_WithEmpty"}; }
    static constexpr NameAnnotation OfferNamePopup() { return {"OfferSettings", "GetOfferNames"}; }
    static constexpr NameAnnotation PowerupPopup() { return {"Powerup", "GetTypeNames"}; }
    static constexpr NameAnnotation ScoreTypePopup() { return {"ScoreType", "NamedAllDict"}; }
    static constexpr NameAnnotation SoundsPopup(bool allowEmpty) {
        return NamedPopup("SoundLoader", "GetAllClipNames", allowEmpty);
    }
    static constexpr NameAnnotation TagPopup() { return {"SceneObject", "Tag"}; }
    /// A text's key. An empty one is no text.
    static constexpr NameAnnotation TextKeyPopup() { return NameAnnotation{"Localizer", "TranslationMap"}.OrNone(); }
    static constexpr NameAnnotation WealthTypePopup(std::string_view methodName = "GetAllNames") {
        return {"WealthType", methodName};
    }
    static constexpr NameAnnotation RewardTypePopup(std::string_view methodName = "GetAllNames") {
        return {"RewardType", methodName};
    }
    static constexpr NameAnnotation ResourcePathField(std::string_view folderSince = {}, bool stripSince = false) {
        return {"ResourceLoader", "GetAllResourceFolders", false, false, folderSince, stripSince};
    }
    /// Lets the field be empty.
    constexpr NameAnnotation OrNone() const {
        NameAnnotation result = *this;
        result.emptyIsNone = true;
        return result;
    }

    /// Keeps it for that field of the type, and returns the field's name.
    std::string_view Note(TypeGetter owner, std::string_view field) const;
    /// Null for a field without one. The type is the one that declares the field.
    static const NameAnnotation* Find(const TypeInfo& owner, std::string_view field);
};

}  // namespace Vrumble
