using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Checks tutorials, tips and the shop.</summary>
sealed partial class ShellContentCheck : IContentCheck
{
    /// <summary>First pages of all tutorials, each with the actions that its pages must contain.</summary>
    static readonly Dictionary<string, string> tutorials = new()
    {
        ["#tutIntro01"] = "", ["#tutIntro02"] = "trainingButton",
        ["#tutAvatarCreation01"] = "", ["#tutAvatarCreation02"] = "", ["#tutAvatarCreation03"] = "",
        ["#tutAppearanceDate01"] = "", ["#tutAppearanceDate02"] = "dateButton", ["#tutAppearanceDate03"] = "", ["#tutAppearanceDate04"] = "matchButton",
        ["#tutAppearanceDate05"] = "", ["#tutAppearanceDate06"] = "noMatchButton", ["#tutAppearanceDate07"] = "", ["#tutAppearanceDate08"] = "",
        ["#tutQuestionsDate01"] = "", ["#tutQuestionsDate02"] = "", ["#tutQuestionsDate03"] = "questionButton1", ["#tutQuestionsDate04"] = "",
        ["#tutQuestionsDate05"] = "questionButton2", ["#tutQuestionsDate06"] = "",
        ["#tutQuestionsDate07"] = "questionButton3", ["#tutQuestionsDate08"] = "",
        ["#tutQuestionsDate09"] = "compareButton", ["#tutQuestionsDate10"] = "",
        ["#tutQuestionsDate11"] = "matchButton", ["#tutQuestionsDate12"] = "", ["#tutQuestionsDate13"] = "",
        ["#tutGameplay01"] = "", ["#tutGameplay02"] = "", ["#tutGameplay03"] = "", ["#tutGameplay04"] = "", ["#tutFirstRealDate01"] = "",
        ["#tutMultiplier01"] = "", ["#tutMasterDateMode01"] = "", ["#tutInsights01"] = "",
        ["#tutTypeReveal01"] = "showTypeReveal typeRevealButton", ["#tutTypeReveal02"] = "typeInfoButton",
        ["#tutPostDate01"] = "", ["#tutPostDate02"] = "", ["#tutPostDate03"] = "",
        ["#tutPostDateStars01"] = "", ["#tutFullStarBank01"] = "", ["#tutLevelUp01"] = "",
        ["#tutMissions01"] = "missionButton", ["#tutBoostersUnlocked01"] = "", ["#tut2ndBoosterUnlocked01"] = "", ["#tutLobby01"] = "", ["#tutLobby02"] = "",
        ["#tutLocationsUnlocked01"] = "", ["#tutLocationsUnlocked02"] = "showPlot",
        ["#tutOnline01"] = "friendsButton", ["#tutOnlineModes01"] = "specialModes",
        ["#tutHeartscope01"] = "heartscopeButton", ["#tutLoveRankBoard01"] = "loveRankButton",
        ["#tutClientOfTheDay01"] = "", ["#tutYayOrNayMode01"] = "",
        ["#tutFriendChallenge01"] = "", ["#tutFriendChallenge02"] = "", ["#tutFestivals01"] = "festivalBanner",
    };

    public void Check(ContentReport content)
    {
        CheckTutorials(content);

        int early = 0;
        foreach (var tip in content.Rows("zelva_tips", "Face"))
        {
            tip.HasText();
            tip.OneOf("Face", "positive");
            if (tip.Integer(4, 5, 100) == 5) early++;
        }
        if (early < 10) content.Add("zelva_tips: fewer than 10 tips for level 5");

        foreach (var entry in content.Rows("shop", "price", "quantity", "currency", "unlocks"))
        {
            entry.HasText();
            entry.Integer("price", 0);
            entry.Integer("quantity", 0);
            entry.OneOf("currency", "pearls");
            entry.OneOf("unlocks", "coins", "pearls");
        }

        foreach (var text in content.EnglishTexts.Concat(content.SpanishTexts).Where(text => text.Key.StartsWith("#zelva") || text.Key.StartsWith("#tut")))
        {
            if (text.Words.Length > 250) content.Add(text, $"{text.Words.Length} characters are too many for a bubble");
            if (Endearment().Count(text.Words) > 1) content.Add(text, "one darling a message is plenty");
        }
    }

    static void CheckTutorials(ContentReport content)
    {
        string first = "", actions = "";
        char next = 'a';
        var seen = new HashSet<string>();
        foreach (var page in content.Rows("zelva_tutorial", "face", "position", "action"))
        {
            page.HasText();
            page.OneOf("face", "positive", "negative");
            page.OneOf("position", "top", "middle", "bottom", "");
            if (tutorials.ContainsKey(page.Key))
            {
                CompareActions();
                (first, actions, next) = (page.Key, "", 'a');
                seen.Add(first);
                if (page["position"] == "") page.Add("a first page without a position");
            }
            else if (page.Key == first + next) next++;
            else page.Add($"neither a tutorial that a screen shows nor the next page of {first}");
            actions = $"{actions} {page["action"]}".Trim();
        }
        CompareActions();
        foreach (string key in tutorials.Keys.Except(seen)) content.Add($"zelva_tutorial: no {key}");

        void CompareActions()
        {
            if (first != "" && tutorials[first] != actions)
                content.Add($"zelva_tutorial: {first} brings the actions '{actions}' in place of '{tutorials[first]}'");
        }
    }

    [GeneratedRegex(@"\b(darling|cielo)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Endearment();
}
