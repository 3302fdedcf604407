using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Checks that all sounds used by code and animations exist, and that music has whole bars.</summary>
sealed partial class SoundContentCheck : IContentCheck
{
    public void Check(ContentReport content)
    {
        var audio = new Audio(content.Content.PathOf("Sounds"));
        foreach (var group in audio.Groups)
            for (int i = 0; i < group.Count; i++)
                if (group[i].Seconds < .02) content.Add($"the sound '{group.Name}' is empty");

        foreach (string path in content.SourceFiles)
            foreach (string name in Played().Matches(File.ReadAllText(path)).Select(match => match.Groups[1].Value))
                if (!audio.Has(name)) content.Add($"{content.PlaceOf(path)}: there is no sound '{name}'");

        var voices = new VocalTools();
        foreach (string name in content.Tables.Keys.Where(content.Database.DoesTableExist))
        {
            var table = content.Database.GetTable(name);
            var columns = table.Length == 0 ? [] : Enumerable.Range(1, Math.Max(0, table[0].Length - 1))
                .Where(column => name == "animations_post_date" || table[0][column].Equals("animation", StringComparison.OrdinalIgnoreCase)).ToList();
            foreach (int column in columns)
                for (int row = 1; row < table.Length; row++)
                    if (table.GetCell(row, column) is { Length: > 0 } animation)
                        foreach (string ending in new[] { "_male", "_female" })
                        {
                            string voice = voices.ConvertToVocalSFXName(animation) + ending;
                            if (audio.Has(voice)) continue;
                            content.Add(content.Tables[name], row + 1, $"no voice for the animation '{animation}': there is no sound '{voice}'");
                        }
        }

        double bar = new OnBeatMusicController().barDuration;
        foreach (var (name, bars) in new[] { ("music_fill_beat", .25), ("music_fill_half", .5), ("music_fill_1", 1), ("music_fill_2", 2), ("music_fill_4", 4) })
            if (audio.Find(name) is not { } fill) content.Add($"there is no sound '{name}'");
            else if (fill[0].Seconds != bar * bars) content.Add($"'{name}' lasts {fill[0].Seconds} s");
        if (audio.Find("Menu Music")?[0].Seconds / MenuMusic.Part is not { } parts || Math.Abs(parts - Math.Round(parts)) > .001)
            content.Add("'Menu Music' has no whole number of parts");
        if (audio.Find("music_full")?[0].Seconds != 91) content.Add("'music_full' is not 90 s and a tail of 1 s long");
    }

    [GeneratedRegex("""(?:Audio\.(?:Play|Stop|IsPlaying|Pick|Find|Prepare)\(|ButtonSounds\.Play\(Stage, |\bSound = )"([^"{]+)"[,); }]""")]
    private static partial Regex Played();
}
