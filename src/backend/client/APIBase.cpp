/*
 * Fills the form of a request with as much about the player as the asker calls for, and turns
 * further fields into text.
 */
#include "backend/client/APIBase.h"

#include "data/account/DataLoginUtils.h"
#include "engine/base/Records.h"

APIBase::APIBase(std::string operation, APIAsker asker) : protocol(std::move(operation)) {
    // The levels build on one another: Device adds the id, and the remaining two add the account
    // to it.
    if (asker == APIAsker::Nobody) return;
    AddField("device_id", DataLoginUtils::GetDeviceID());
    if (asker == APIAsker::Device) return;
    AddField("user_id", DataLoginUtils::SyncUserId());
    AddField("username", asker == APIAsker::LoginName ? DataLoginUtils::GetUserName() : DataLoginUtils::SyncUserName());
    AddField("login_type", DataLoginUtils::SyncLoginType());
}

void APIBase::AddField(std::string name, std::string value) { data.emplace_back(std::move(name), std::move(value)); }
void APIBase::AddField(std::string name, int value) { AddField(std::move(name), std::to_string(value)); }
// The list becomes a single field of JSON text.
void APIBase::AddField(std::string name, const std::vector<int>& ids) { AddField(std::move(name), ToJson(ids)); }
