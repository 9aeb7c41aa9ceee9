#include "content/audio/AudioManager.h"

#include "engine/assets/Resources.h"
#include "engine/audio/AudioSource.h"

ENGINE_COMPONENT(AudioManager);

void AudioManager::PlayMusicNormal(const std::string& audio_name) {
    Ref<SceneObject> player = Owner().Child(audio_name);
    if (!player) {
        player = SceneObject::Make(audio_name, &Owner());
        player->Add<AudioSource>()->clip = Resources::Load<AudioClip>(audio_name);
    }
    player->Get<AudioSource>()->Play();
}
