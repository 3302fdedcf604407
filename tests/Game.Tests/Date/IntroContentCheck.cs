namespace Zelva.Game.Tests;

/// <summary>Every type of client has a line to say before the date.</summary>
sealed class IntroContentCheck : IContentCheck
{
    public void Check(ContentReport content)
    {
        var lines = content.Rows("intro_dialogue", "animation", "dialogue").ToList();
        foreach (var line in lines) line.HasText();
        foreach (string type in PeopleContentCheck.types)
        {
            bool hasLine = lines.Exists(line => line[1].Split(',') is var tags && tags.Contains("ready") && tags.Contains(type));
            if (!hasLine) content.Add($"intro_dialogue: no ready line for {type}");
        }
        content.NeedText("#dateIntro01", "#likesMen", "#likesWomen", "#likesBoth");
    }
}
