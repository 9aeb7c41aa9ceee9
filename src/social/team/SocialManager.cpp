#include "social/team/SocialManager.h"

ENGINE_COMPONENT(SocialManager);
