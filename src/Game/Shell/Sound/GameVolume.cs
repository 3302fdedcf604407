namespace Zelva.Game;

/// <summary>Volume setting of the player, in tenths, for one or more audio buses. It is stored.</summary>
public sealed class GameVolume
{
    public static readonly GameVolume Music = new("MusicVolume", "music_volume_changed", "MusicBus");
    public static readonly GameVolume Effects = new("SfxVolume", "sfx_volume_changed", "SFXBus", "SFXPausableBus");
    public static readonly GameVolume Voices = new("VoxVolume", "vox_volume_changed", "VocalBus", "ZelvaVocalBus");

    readonly string key, sample;
    readonly string[] buses;

    GameVolume(string key, string sample, params string[] buses) => (this.key, this.sample, this.buses) = (key, sample, buses);

    /// <summary>From 0 to 1. Ducking may lower a bus further for a while.</summary>
    public float Value
    {
        get => GameContext.Current.Storage.GetFloat(key, 1);
        set
        {
            GameContext.Current.Storage.SetFloat(key, Math.Clamp(value, 0, 1));
            Apply();
        }
    }

    public int Tenths => (int)MathF.Round(Value * 10);

    public void Down() => Step(-1);
    public void Up() => Step(1);

    void Step(int tenths)
    {
        Value = (Tenths + tenths) / 10f;
        GameContext.Current.Audio.Play(sample);
    }

    void Apply()
    {
        foreach (string bus in buses) GameContext.Current.Audio.Bus(bus).Volume = Value;
    }

    /// <summary>Restores the stored volumes at the start.</summary>
    public static void ApplyAll()
    {
        Music.Apply();
        Effects.Apply();
        Voices.Apply();
    }
}
