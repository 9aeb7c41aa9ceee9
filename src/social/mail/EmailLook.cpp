/*
 * Gives each kind of mail its picture and the answer it asks for, by a search through a small
 * table.
 */
#include "social/mail/EmailLook.h"

#include "engine/base/FirstWhere.h"

// The first row is also what Of falls back to, so NORMAL must stay there; FORCESET_NO_CONFIRM,
// which has no row, lands on it.
static const EmailLook looks[]{
    {EMAIL_TYPE::NORMAL, "mail/news"},
    {EMAIL_TYPE::IMPORTANT, "mail/important"},
    {EMAIL_TYPE::GIFT, "mail/gift", EmailLook::Claim},
    {EMAIL_TYPE::FORCESET, "mail/repair", EmailLook::Confirm},
};

const EmailLook& EmailLook::Of(EMAIL_TYPE type) {
    const EmailLook* look = FirstWhere(looks, &EmailLook::type, type);
    return look ? *look : looks[0];
}
