using Zelva.Staff;

namespace Zelva.Game.Tests;

/// <summary>Checks that all movements in use exist, start and end at rest, and have valid expressions.</summary>
sealed class MovementsContentCheck : IContentCheck
{
    /// <summary>Movements that no table names: those of the code, and those on offer for the client of the day.</summary>
    static readonly string[] askedByCode =
        ["idle01", "idle02", "idle03", "idle04", .. ClientOfTheDaySceneTextItem.characterAnimationArray.Where(name => name != "")];

    public void Check(ContentReport content)
    {
        var clips = GameContext.Current.Get<CharacterClips>();
        foreach (string name in askedByCode)
            if (clips.Find(name) is null) content.Add($"{CharacterClips.File}: there is no movement '{name}'");
        var withMovements = content.Tables.Keys.Where(content.Database.DoesTableExist)
            .Where(table => content.Database.GetTable(table).GetColumnIndexByName("animation") >= 0);
        foreach (string table in withMovements)
            foreach (var row in content.Rows(table))
                if (row["animation"] is { Length: > 0 } name && clips.Find(name) is null) row.Add($"there is no movement '{name}'");
        foreach (var row in content.Rows("animations_post_date"))
            foreach (string name in row.Values)
                if (clips.Find(name) is null) row.Add($"there is no movement '{name}'");

        var expressions = content.Rows("expressions").Select(row => row.Key).ToHashSet();
        foreach (string name in clips.Names)
        {
            var clip = clips.Find(name)!;
            bool isAtRest = clip.At(0).Equals(default) && clip.At(clip.Length).Equals(default);
            if (!isAtRest) content.Add($"{CharacterClips.File}: '{name}' does not begin and end at rest");
            foreach (var said in clip.Events.Where(said => said.Name == "Arms" && !Enum.TryParse<ArmPose>(said.Argument, out _)))
                content.Add($"{CharacterClips.File}: '{name}' wants arms like '{said.Argument}', which is no pose");
            foreach (var said in clip.Events.Where(said => said.Name == "ExpressionChange" && !expressions.Contains(said.Argument!)))
                content.Add($"{CharacterClips.File}: '{name}' wears '{said.Argument}', which is no expression");
        }
    }
}
