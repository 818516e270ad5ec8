#include "model/equipment/EquipmentAssetRef.h"

#include <algorithm>

#include "runtime/text/Utf.h"

EquipmentAssetRef::EquipmentAssetRef(const XMLReader& asset)
    : url(asset["url"].text()),
      definition(asset["definition"].text()),
      loadLocal(asset["loadLocal"].flag(true)),
      genders(asset["genders"].texts()),
      bodyPart(asset["bodyPart"].text()),
      offset(asset["offset"].point()),
      order(asset["order"].integer()),
      underSkin(asset["underSkin"].flag(false)),
      showHair(asset["showHair"].flag(true)),
      showSkin(asset["showSkin"].flag(true)),
      playRandom(asset["playRandom"].flag(true)) {}

bool EquipmentAssetRef::allowGender(std::string_view gender) const {
    return genders.empty() || std::ranges::any_of(genders, [gender](const std::string& allowed) {
               return toLower(allowed) == toLower(gender);
           });
}
