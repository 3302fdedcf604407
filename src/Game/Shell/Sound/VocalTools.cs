using System.Collections.Frozen;

namespace Zelva.Game;

/// <summary>Plays the voices of the host and of all characters: one sound at a time for each.</summary>
public sealed class VocalTools : Component
{
    public enum SpecialCharacterVocals { Zelva = -2, Player = -1 }

    const int zelva = (int)SpecialCharacterVocals.Zelva;

    /// <summary>Seconds to fade out an interrupted voice; a shorter end sounds broken.</summary>
    const double breath = .06;

    /// <summary>
    /// Ducking: volume of the music under the host's voice and under others, and seconds to lower and restore it. Guests speak so
    /// often that half the music would be gone, and a fast return would pump between two speakers.
    /// </summary>
    const float underHost = .5f, underGuests = .8f;
    const double duckSeconds = .1, restoreSeconds = 1.2;

    /// <summary>Animations whose sound has another name.</summary>
    static readonly FrozenDictionary<string, string> animationToAudioClipNameDict = new Dictionary<string, string>
    {
        ["agreeing01_crowd_speech"] = "agreeing01",
        ["agreeing02_crowd_speech"] = "agreeing02",
        ["clenching01"] = "clenching",
        ["clenching02"] = "clenching",
        ["flirty_blow_kiss"] = "blow_kiss",
        ["flirty_flutter_eyes"] = "flutter_eyes",
        ["flirty_wink"] = "wink_kiss",
        ["hypno_agreeing_speech"] = "agreeing01",
        ["hypno_distraught"] = "distraught",
        ["hypno_thinking_speech"] = "thinking",
        ["nervous_player"] = "worried",
    }.ToFrozenDictionary();

    /// <summary>Sounds for groups of animations, by the first word found in the name.</summary>
    static readonly (string Word, string Sound)[] families =
    [
        ("disappointed", "disappointed"), ("questioningPlayer", "worried"), ("awkward", "awkward"), ("happyPlayer", ""), ("rollEyes", "rolleyes"),
        ("somethingInEye", "somethingineye"), ("shocked", "shocked"), ("selected", "selected_LOOP"), ("poked", "poked"),
    ];

    /// <summary>Suffixes of the sounds by voice number. Without such a variant the plain sound is played.</summary>
    static readonly string[] voiceEndings = ["", "_posh", "_earthy", "_trendy", "_nerdy"];

    readonly Dictionary<int, Voice> characterVocalDict = [];
    readonly BetterList<string> zelvaVOAlreadyPlayed = new();

    static Audio Audio => GameContext.Current.Audio;

    protected override void OnAwake() => GameContext.Current.Set(this);

    /// <summary>Plays the sound of an animation.</summary>
    public void PlayCharacterVoice(Character character, string animationName, int characterId = 0)
    {
        string name = ConvertToVocalSFXName(animationName) + (character.genderNumber == (int)Gender.Male ? "_male" : "_female");
        string own = name + voiceEndings.ElementAtOrDefault(character.speechVoice);
        PlayVocalSFX(characterId, Audio.Has(own) ? own : name, character.speechPitch);
    }

    public string ConvertToVocalSFXName(string animation)
    {
        string name = animation.Replace("characterAnim_", "");
        name = animationToAudioClipNameDict.GetValueOrDefault(name, name);
        var (word, sound) = Array.Find(families, family => name.Contains(family.Word, StringComparison.Ordinal));
        if (word is not null) name = sound == "" ? name.Replace("happyPlayer", "happy") : sound;
        return name.Replace("_speech", "").Replace("_speak", "").Replace("_player", "");
    }

    /// <summary>Replaces this character's current sound. Ducks the music, unless the player has turned voices off.</summary>
    public void PlayVocalSFX(int characterID, string vocalName, float pitch)
    {
        StopSFXForCharacter(characterID);
        if (Audio.Play(vocalName, 1, pitch) is not { } voice) return;
        characterVocalDict[characterID] = voice;
        if (GameVolume.Voices.Value == 0) return;
        var ducking = GameContext.Current.Get<MusicDucking>();
        ducking.Ask(voice, characterID == zelva ? underHost : underGuests, duckSeconds);
        voice.Ended = () => ducking.Leave(voice, restoreSeconds);
    }

    /// <summary>Plays the host's voice line once per scene, else a short friendly sound.</summary>
    public void PlayZelvaVoice(string? key)
    {
        if (string.IsNullOrEmpty(key) || !Audio.Has(key) || zelvaVOAlreadyPlayed.Contains(key))
        {
            PlayZelvaExpression();
            return;
        }
        zelvaVOAlreadyPlayed.Add(key);
        PlayZelvaVO(key);
    }

    public void PlayZelvaVO(string key) => PlayVocalSFX(zelva, key, 1);

    public void PlayZelvaExpression() => PlayVocalSFX(zelva, "zelva_pleased", 1);

    public void AllowZelvaVOToBeReplayed(string key) => zelvaVOAlreadyPlayed.Remove(key);
    public void AllowAllZelvaVOToBeReplayed() => zelvaVOAlreadyPlayed.Clear();

    /// <summary>A sound that has hardly begun stops without a fade, so that it is not heard.</summary>
    public void StopSFXForCharacter(int characterID)
    {
        if (characterVocalDict.GetValueOrDefault(characterID) is { } voice) voice.Stop(voice.Position < breath ? 0 : breath);
    }

    public void StopZelvaSFX() => StopSFXForCharacter(zelva);

    public void StopAll()
    {
        foreach (var voice in characterVocalDict.Values) voice.Stop(breath);
    }

    public bool IsZelvaPlaying() => characterVocalDict.GetValueOrDefault(zelva) is { IsPlaying: true };
}
