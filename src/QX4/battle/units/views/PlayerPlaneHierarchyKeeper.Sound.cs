namespace Zarn;

/// <summary>The engine's sound, which depends on speed and bank.</summary>
public partial class PlayerPlaneHierarchyKeeper
{
    float orgPlaneVolume = -1; // until there is sound
    float volumeVelocity;
    float pitchVelocity;

    public void PlayFlyAudio()
    {
        if (!FlyAudioSource.Exists() || !FlyController.Exists() || !ProfileAdapter.SoundOn) return;
        if (orgPlaneVolume < 0) orgPlaneVolume = FlyAudioSource.Volume * ProfileAdapter.SoundVolume;

        var bank = BankShare(FighterRotate.LocalEuler.Z);
        var (volume, pitch, seconds) = FlyController.powerState switch
        {
            PowerState.SpeedUp => (bank + 0.05f, bank + 2.5f, FlyController.flyParams.speedUpTime),
            PowerState.SpeedDown => (bank / 2 - 0.1f, bank / 2 + 0.8f, 0.3f),
            PowerState.AdjustFromSpeedUp => (bank, bank + 1, 0.2f),
            _ => (bank, bank + 1, 0.3f),
        };
        FlyAudioSource.Volume = Mathx.SmoothDamp(FlyAudioSource.Volume, orgPlaneVolume + volume, ref volumeVelocity, seconds, Time.Delta);
        FlyAudioSource.Pitch = Mathx.SmoothDamp(FlyAudioSource.Pitch, pitch, ref pitchVelocity, seconds, Time.Delta);
    }

    /// <summary>How much harder the engine sounds in a bank. It grows with the angle.</summary>
    /// <param name="angle">Degrees, from 0 to 360.</param>
    static float BankShare(float angle) => angle switch
    {
        > 185 => (360 - angle) / 70 * 0.2f,
        > 5 => angle / 70 * 0.2f,
        _ => 0,
    };
}
