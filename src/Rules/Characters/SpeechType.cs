namespace Zelva.Rules;

/// <summary>Chooses a character's voice.</summary>
public static class SpeechType
{
    /// <summary>Weights of the voices. Rows are outer types, columns are voices.</summary>
    static readonly int[][] weights =
    [
        // normal posh earthy trendy nerdy
        [2, 0, 2, 1, 1],    // edgy
        [2, 2, 1, 0, 1],    // vintage
        [2, 1, 2, 1, 0],    // hippy
        [2, 2, 1, 0, 1],    // chic
        [2, 2, 0, 1, 1],    // arty
        [2, 1, 2, 0, 1],    // practical
        [2, 2, 1, 1, 0],    // sporty
        [2, 1, 1, 2, 0],    // glam
        [2, 0, 1, 1, 2],    // geeky
        [2, 1, 0, 2, 1],    // hipster
    ];

    public static void CreateSpeechType(Character character)
    {
        int[] weight = weights[Math.Clamp(character.outerTypeNumber, 0, 9)];
        int[] voices = Enumerable.Range(0, 5).SelectMany(voice => Enumerable.Repeat(voice, weight[voice])).ToArray();
        ToolBox.Shuffle(voices);
        character.speechVoice = voices[0];
        character.speechPitch = GameContext.Current.Random.Range(1f, 1.15f);
    }
}
