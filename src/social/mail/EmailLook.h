#pragma once

#include "social/mail/EmailData.h"

/// How the mailbox shows a kind of mail.
struct EmailLook {
    EMAIL_TYPE type;
    const char* picture;
    enum Answer { None, Claim, Confirm } answer = None;  ///< with one comes the strip of what is inside

    /// Kinds that the game doesn't know are news.
    static const EmailLook& Of(EMAIL_TYPE type);
};
