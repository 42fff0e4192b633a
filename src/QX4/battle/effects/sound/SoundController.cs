namespace Zarn;

/// <summary>Applies the player's sound settings to the source on the same object.</summary>
public class SoundController : SceneBehaviour
{
    AudioSource audioSource;
    bool isMuted; // by the owner; the player's settings can only mute it too

    /// <summary>The clip's volume at full sound volume.</summary>
    public float ClipVolume { get; set; } = 1;

    public bool Mute
    {
        get => audioSource.Mute;
        set => audioSource.Mute = (isMuted = value) || !ProfileAdapter.SoundOn;
    }

    public void ChangeSound(bool soundOn) => audioSource.Mute = isMuted || !soundOn;

    public void ChangeSoundVolume()
    {
        audioSource.Volume = ClipVolume * ProfileAdapter.SoundVolume;
        ChangeSound(ProfileAdapter.SoundOn);
    }

    protected override void OnCreated()
    {
        Messenger<bool>.AddListener("TurnInGameAudio", ChangeSound);
        Messenger.AddListener("ChangeSoundVolume", ChangeSoundVolume);
        audioSource = GetComponent<AudioSource>()!;
        ClipVolume = audioSource.Volume;
        ChangeSoundVolume();
    }

    protected override void OnDestroyed()
    {
        Messenger<bool>.RemoveListener("TurnInGameAudio", ChangeSound);
        Messenger.RemoveListener("ChangeSoundVolume", ChangeSoundVolume);
    }
}
