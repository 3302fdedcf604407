namespace Zelva.Game.Tests;

/// <summary>Checks the character tables: random characters must be complete, and judges must find all scores.</summary>
sealed class PeopleContentCheck : IContentCheck
{
    internal static readonly string[] types = [.. Enum.GetNames<StereoType>().Select(name => name.ToLowerInvariant())];

    public void Check(ContentReport content)
    {
        CheckNames(content);
        CheckKeys(content);
        CheckLikings(content);
        CheckHabits(content);
        CheckOpinions(content);
        CheckExpressions(content);
        foreach (var mission in content.Rows("missions").Where(row => row["group"] == "types"))
            if (types.Count(type => mission["stat name"].Contains(type)) != 1) mission.Add("should name one outer type");
        foreach (var (name, text) in new DebugTypeScoringOptions().Run().Where(table => table.Key.StartsWith("type_scoring")))
            if (string.Concat(content.Database.GetTable(name).arrayData.Select(row => string.Join(',', row) + "\n")) != text)
                content.Add($"{name} is out of date: run dotnet run --project tools/People -- scores");
    }

    static void CheckNames(ContentReport content)
    {
        (string Table, int Least, int Letters)[] lists =
        [
            ("first_names", 120, 2), ("surnames", 80, 2), ("town_names", 40, 2), ("town_names_spanish", 40, 2),
        ];
        foreach (var (table, least, letters) in lists)
        {
            int rows = 0;
            foreach (var row in content.Rows(table))
            {
                rows++;
                for (int cell = 0; cell < content.Database.GetTable(table)[0].Length; cell++)
                    if (row[cell].Length < letters) row.Add($"column {cell} is too short or empty");
            }
            if (rows < least) content.Add($"{table}: {rows} rows are too few, {least} are needed");
        }
        foreach (var row in content.Rows("affluence"))
            if (row.Integer(1, 0) + row.Integer(2, 0) + row.Integer(3, 0) > 100) row.Add("chances above 100");
    }

    static readonly (string Table, string Key)[] numbered =
        [("interests", "#interest"), ("occupations", "#occupation"), ("good_habits", "#goodHabit"), ("bad_habits", "#badHabit")];

    /// <summary>Other players' games and the service drop all other keys: see <see cref="CharacterData"/>.</summary>
    static void CheckKeys(ContentReport content)
    {
        foreach (var (table, key) in numbered)
            foreach (var row in content.Rows(table))
                if (row.Key.TrimEnd([.. "0123456789"]) != key) row.Add($"the key should be {key} and a number");
    }

    static void CheckLikings(ContentReport content)
    {
        var jobs = content.Rows("occupations", [.. types, "Success", "Rarity", "Male", "Female", "article"]).ToList();
        var interests = content.Rows("interests", [.. types, "Male", "Female"]).ToList();
        if (jobs.Count < 100) content.Add($"occupations: only {jobs.Count}");
        if (interests.Count < 90) content.Add($"interests: only {interests.Count}");
        foreach (var row in jobs.Concat(interests))
        {
            row.HasText();
            foreach (string type in types) row.Integer(type, -2, 2);
            row.Integer("Male", 0);
            row.Integer("Female", 0);
        }
        foreach (var job in jobs)
        {
            job.Integer("Success", 1, 4);
            job.Integer("Rarity", 1, 3);
            job.OneOf("article", "a", "an");
        }

        foreach (string gender in (string[])["Male", "Female"])
            foreach (string type in types)
            {
                int Count(IEnumerable<CheckedRow> rows, int from, int to) => rows.Count(row =>
                    row[gender] != "0" && int.TryParse(row[type], out int liking) && liking >= from && liking <= to);

                for (int level = 1; level <= 4; level++)
                {
                    var ofLevel = jobs.Where(job => job["Success"] == level.ToString());
                    if (Count(ofLevel, 2, 2) == 0)
                        content.Add($"occupations: none of level {level} that {type} people ({gender}) love");
                }
                if (Count(interests, 1, 2) < 10) content.Add($"interests: fewer than 10 that {type} people ({gender}) like");
                if (Count(interests, 2, 2) < 4) content.Add($"interests: fewer than 4 that {type} people ({gender}) love");
                if (Count(interests, -2, -1) < 8) content.Add($"interests: fewer than 8 that {type} people ({gender}) dislike");
            }
    }

    static void CheckHabits(ContentReport content)
    {
        CheckHabits(content, "good_habits", "bad_habits", 0, -1);
        CheckHabits(content, "bad_habits", "good_habits", -2, 1);
    }

    static void CheckHabits(ContentReport content, string table, string otherTable, int least, int shift)
    {
        var habits = content.Rows(table).ToList();
        var others = content.Rows(otherTable).DistinctBy(row => row.Key).ToDictionary(row => row.Key);
        if (habits.Count < 30) content.Add($"{table}: only {habits.Count}");
        foreach (var habit in habits)
        {
            habit.HasText();
            if (habits.Any(other => other != habit && other.Key.StartsWith(habit.Key)))
                habit.Add("begins like another key, which contradictions would take it for");
            for (int pole = 0; pole < 10; pole++) habit.Integer(3 + pole, least, least + 2);
            foreach (string key in habit[2].Split(',', StringSplitOptions.RemoveEmptyEntries))
                if (!others.TryGetValue(key, out var other)) habit.Add($"contradicts {key}, which is not in {otherTable}");
                else if (!other[2].Split(',').Contains(habit.Key)) habit.Add($"contradicts {key}, which does not know");
        }
        for (int traits = 0; traits < 32; traits++)
            if (habits.Count(habit => GetWeight(habit, traits) > 0) < 2)
                content.Add($"{table}: fewer than two for the traits {traits:b5}");

        int GetWeight(CheckedRow habit, int traits)
        {
            var columns = Enumerable.Range(0, 5).Select(trait => 3 + 2 * trait + (traits >> trait & 1));
            return 1 + columns.Sum(column => ToolBox.StringToInt(habit[column], 0) + shift);
        }
    }

    static void CheckOpinions(ContentReport content)
    {
        var preferences = content.Rows("stereotype_preferences_scoring", types).ToList();
        for (int i = 0; i < preferences.Count; i++)
        {
            if (preferences[i].Key != types.ElementAtOrDefault(i)) preferences[i].Add("out of order");
            int[] row = [.. types.Select(type => preferences[i].Integer(type, -2, 2))];
            if (row[i] != 2) preferences[i].Add("should love its own kind");
            if (row.Count(value => value == -1) < 2 || row.Count(value => value == -2) < 2) preferences[i].Add("dislikes too few types");
            preferences[i].Integer(12, -2, 2);
        }
        if (preferences.Count != 10) content.Add("stereotype_preferences_scoring: there are ten types");

        var signs = content.Rows("horoscope_scoring").ToList();
        if (signs.Count != 12) content.Add("horoscope_scoring: there are twelve signs");
        foreach (var sign in signs)
            for (int other = 1; other <= 12; other++) sign.Integer(other, -2, 2);
    }

    static void CheckExpressions(ContentReport content)
    {
        var expressions = content.Rows("expressions", "Expression").ToList();
        if (expressions.FirstOrDefault()?.Key != "default player") content.Add("expressions: the first is 'default player'");
        foreach (string name in (string[])["happy player", "content player", "ecstatic player", "relieved player", "surprised player", "sad player",
            "happy", "ecstatic", "sad", "disdain", "incredulous", "disappointed", "irritated"])
            if (expressions.All(row => row.Key != name)) content.Add($"expressions: no '{name}'");
        foreach (var row in expressions)
        {
            if (row[1] != "default") row.Integer(1, 1, 12);
            if (row[2] != "default") row.Integer(2, 1, 6);
            if (row[3] is not ("default" or "closed")) row.Integer(3, 1, 15);
            if (row[3] == "11") row.Add("write 'closed': the next blink would open eye 11 again");
            row.OneOf("look", "player", "forward", "backward", "eyescrossed", "eyescrazy",
                "forwardUp", "backwardUp", "straightUp", "forwardDown", "backwardDown", "straightDown");
        }
    }
}
