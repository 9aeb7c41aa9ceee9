/*
 * Keeps the marks for gifts already given in the save's "store", under keys that hold the
 * account's id, so another account on the same save starts without them.
 */
#include "data/account/GivenGifts.h"

#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"

namespace GivenGifts {

static std::string OwnKeyOf(std::string_view gift) { return KeyOf(DataLoginUtils::SyncUserId(), gift); }

bool IsGiven(std::string_view gift) { return DataManager::GetDataModel().store.intValues.Find(OwnKeyOf(gift)); }
void Mark(std::string_view gift) { DataManager::GetDataModel().store.SetInt(OwnKeyOf(gift), 1); }
// Deletes the key instead of writing 0, because IsGiven looks for the key and not for its value.
void Forget(std::string_view gift) { DataManager::GetDataModel().store.Delete(OwnKeyOf(gift)); }

}  // namespace GivenGifts
