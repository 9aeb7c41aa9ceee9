#pragma once

/// Finds out in which country the player is, once for each installation: from an address that tells it to whoever asks,
/// otherwise from the backend.
void GetPlayerCountry();
