namespace Zelva.Game;

/// <summary>Lets people wear what the player has unlocked. As long as nothing can be unlocked, nobody changes.</summary>
public static partial class UnlockedAppearanceHelper
{
    /// <returns>Whether anything was changed.</returns>
    public static bool UpdateClientWithUnlockedItems(Character client) => UpdateCharacterWithUnlockedItemsBasedOnJudgeScore(client, client);

    /// <summary>Changes only what leaves the judge's opinion as it was.</summary>
    public static bool UpdateCharacterWithUnlockedItemsBasedOnJudgeScore(Character characterToUpdate, Character judge) => false;
}
