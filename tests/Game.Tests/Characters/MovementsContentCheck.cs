namespace Zelva.Game.Tests;

/// <summary>Checks that all movements in use exist, start and end at rest, and have valid expressions.</summary>
sealed class MovementsContentCheck : IContentCheck
{
    static readonly string[] askedByCode =
    [
        "idle01", "idle02", "idle03", "idle04",
        "agreeing01_player_speech", "agreeing02_player_speech", "agreeing03_player_speech", "awkward_player_speech",
        "disappointed01_player", "disdainful01_player_speech", "disdainful02_player", "distraught_player",
        "happyPlayer01", "happyPlayer01_speech", "happyPlayer02", "happyPlayer02_speech",
        "incredulous_player", "indifferent_player", "indifferent_player_speech", "indifferent_speech",
        "irritated01", "irritated01_player_speech", "irritated02", "irritated02_player_speech",
        "nervous_player", "questioning01_player_speech", "rollEyes_player", "shocked01_player",
        "thinking_player", "thinking_player_speech", "whisper_player", "wink_player",
        "worried_player", "worried_player_speech",
    ];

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
