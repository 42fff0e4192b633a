namespace Zarn;

/// <summary>Applies the player's sound settings to the source on the same object.</summary>
public class SoundController : SceneBehaviour
{
    AudioSource _audioSource;
    bool isMuted; // by the owner; the player's settings can only mute it too

    /// <summary>The clip's volume at full sound volume.</summary>
    public float ClipVolume { get; set; } = 1;

    public bool Mute
    {
        get => _audioSource.Mute;
        set => _audioSource.Mute = (isMuted = value) || !ProfileAdapter.SoundOn;
    }

    public void ChangeSound(bool soundOn) => _audioSource.Mute = isMuted || !soundOn;

    public void ChangeSoundVolume()
    {
        _audioSource.Volume = ClipVolume * ProfileAdapter.SoundVolume;
        ChangeSound(ProfileAdapter.SoundOn);
    }

    protected override void OnCreated()
    {
        Messenger<bool>.AddListener("TurnInGameAudio", ChangeSound);
        Messenger.AddListener("ChangeSoundVolume", ChangeSoundVolume);
        _audioSource = GetComponent<AudioSource>()!;
        ClipVolume = _audioSource.Volume;
        ChangeSoundVolume();
    }

    protected override void OnDestroyed()
    {
        Messenger<bool>.RemoveListener("TurnInGameAudio", ChangeSound);
        Messenger.RemoveListener("ChangeSoundVolume", ChangeSoundVolume);
    }
}
