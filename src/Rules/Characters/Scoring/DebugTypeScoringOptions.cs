/*
 * Finds the limits of a date's score for each pair of outer types by counting which scores are
 * possible in each category. Run goes through the types and genders: the Count methods fill a
 * Counts, Check moves the limits where the extreme scores are missing, and Save turns the counts
 * into text. CheckPersonality does the same for traits without a Counts. The limits add up over
 * all categories, so the summary tables are made last, and Write puts all the texts on disk.
 */
using System.Text;

namespace Zelva.Rules;

/// <summary>
/// Computes the best and the worst score that one outer type can give another, by the opinion tables and the scoring of a date. The
/// candidate generator reads the four summary tables; the rest is for designers.
/// </summary>
public sealed class DebugTypeScoringOptions
{
    const string nonScoring = "all_non_scoring";

    /// <summary>How often each judge (first index) gives each score from -2 to 2 (second index).</summary>
    sealed class Counts
    {
        /// <summary>
        /// Column 0 stands for -2, column 2 for 0 and column 4 for 2.
        /// </summary>
        public readonly int[,] Of = new int[10, 5];

        public void Add(int judge, int score) => Of[judge, Math.Clamp(score, -2, 2) + 2]++;

        public void Add(Counts others)
        {
            for (int judge = 0; judge < 10; judge++)
                for (int score = 0; score < 5; score++) Of[judge, score] += others.Of[judge, score];
        }
    }

    /// <summary>
    /// The names come in order of their values, so types[3] names type 3 only while the enum runs
    /// from 0 without gaps.
    /// </summary>
    static readonly string[] types = Enum.GetNames<StereoType>().Select(name => name.ToLowerInvariant()).ToArray();
    static readonly string[] genders = ["male", "female"];
    static readonly string[] traits = ["act", "org", "soc", "tra", "rom"];

    static readonly (AppearanceFeature, string)[] clothing =
    [
        (AppearanceFeature.ClothingInner, "inner_clothes"), (AppearanceFeature.ClothingOuter, "outer_clothes"),
        (AppearanceFeature.AccessoriesBody, "body_acc"), (AppearanceFeature.AccessoriesHair, "hair_acc"),
        (AppearanceFeature.Glasses, "glasses"), (AppearanceFeature.Earring, "earrings"),
    ];

    readonly CharacterScoring scoring = new();
    readonly List<string> nonScoringOptions = [];
    readonly Dictionary<string, string> files = [];

    // [gender][subject, judge]: distance of the best and the worst reachable score from 19 and -19.
    readonly int[][,] max = [new int[10, 10], new int[10, 10]], min = [new int[10, 10], new int[10, 10]];

    /// <summary>Computes all tables, as text by name.</summary>
    public IReadOnlyDictionary<string, string> Run()
    {
        // The limits are changed in place, so a second pass would move them twice. Later calls get
        // the finished texts instead.
        if (files.Count > 0) return files;
        for (int type = 0; type < 10; type++)
        {
            for (int gender = 0; gender < 2; gender++)
            {
                Save($"interests-{types[type]}-{genders[gender]}", Check(CountOpinions(type, CharacterTables.Instance.Interests.Values), gender, type));
                Save($"occupations-{types[type]}-{genders[gender]}", Check(CountOpinions(type, CharacterTables.Instance.Occupations.Values), gender, type));
                Save($"hairstyles-{types[type]}-{genders[gender]}", Check(CountItems(type, gender, AppearanceFeature.Hairstyle), gender, type));
                Save($"{(gender == 0 ? "facial_hair" : "make_up")}-{types[type]}-{genders[gender]}", Check(CountFaces(type, gender), gender, type));
                CheckClothing(type, gender);
            }
            // Stands outside the gender loop because it moves the limits of both genders itself.
            CheckPersonality(type);
        }
        // Must follow the loop, as each Save can add lines to this list.
        files[nonScoring] = string.Join('\n', nonScoringOptions) + "\n";
        for (int gender = 0; gender < 2; gender++)
        {
            files[$"type_scoring_{genders[gender]}_max"] = ToTable(max[gender]);
            files[$"type_scoring_{genders[gender]}_min"] = ToTable(min[gender]);
        }
        return files;
    }

    /// <summary>Writes the summary tables into the content, and all counts into "out/type stats" for designers.</summary>
    /// <returns>Both folders.</returns>
    public (string Tables, string Counts) Write()
    {
        string tables = GameContext.Current.Content.PathOf("TextFiles/Interests_Occupations");
        string counts = Directory.CreateDirectory(Path.Combine("out", "type stats")).FullName;
        foreach (var (name, text) in Run())
        {
            string folder = name.StartsWith("type_scoring", StringComparison.Ordinal) ? tables : counts;
            string path = Path.Combine(folder, name + (name == nonScoring ? ".txt" : ".csv"));
            // Writing to a second file and then moving it keeps the former table whole if the
            // writing fails halfway.
            File.WriteAllText(path + ".new", text);
            File.Move(path + ".new", path, overwrite: true);
        }
        return (tables, counts);
    }

    /// <summary>
    /// Counts only what the type itself doesn't dislike, as its opinion must be 0 or more. Each
    /// such entry then adds one score for every judge.
    /// </summary>
    Counts CountOpinions(int type, IEnumerable<CharacterTables.Liking> likings)
    {
        var counts = new Counts();
        foreach (var liking in likings.Where(liking => liking.Opinions[type] >= 0))
            for (int judge = 0; judge < 10; judge++) counts.Add(judge, liking.Opinions[judge]);
        return counts;
    }

    /// <summary>Counts the type's items by score: a judge likes an item as much as the types that it suits best. Skips "null".</summary>
    static Counts CountItems(int type, int gender, AppearanceFeature feature)
    {
        var counts = new Counts();
        var reader = CharacterTables.Instance.GetReader(feature, gender);
        // Compares enum values, so the members from AccessoriesBody to Earring must stay together
        // in the enum.
        bool isForBoth = feature is >= AppearanceFeature.AccessoriesBody and <= AppearanceFeature.Earring;
        for (int row = 1; row < reader.Table.Length; row++)
        {
            int Weight(int of) => isForBoth ? reader.GetMaleOrFemaleProbability(row, of, gender == 0, false) : reader.GetProbability(row, of);
            if (Weight(type) <= 0 || reader.Table.GetCell(row, 0) == "null") continue;
            int most = Enumerable.Range(0, 10).Max(Weight);
            // Follows ScoreWeights for a single item. If types 0 and 3 weigh 5 and type 2 weighs
            // 3, the item counts among those of type 2, but a judge scores it by types 0 and 3,
            // whichever they like more.
            int[] best = Enumerable.Range(0, 10).Where(of => Weight(of) == most).ToArray();
            for (int judge = 0; judge < 10; judge++)
                counts.Add(judge, best.Max(of => CharacterPersonalityHelper.GetStereotypeScore((StereoType)judge, (StereoType)of)));
        }
        return counts;
    }

    /// <summary>
    /// Goes through ScoreFace rather than CountItems, since row 1, the bare face, has its own rule
    /// there. ScoreFace reads only the outer type of the judge, so an otherwise empty character
    /// will do.
    /// </summary>
    Counts CountFaces(int type, int gender)
    {
        var counts = new Counts();
        var reader = CharacterTables.Instance.GetReader(gender == 0 ? AppearanceFeature.FacialHair : AppearanceFeature.MakeUp, gender);
        var subject = new Character { genderNumber = gender, outerTypeNumber = type };
        subject.AddAppearanceData();
        for (int row = 1; row < reader.Table.Length; row++)
        {
            if (reader.GetProbability(row, type) <= 0) continue;
            // Sets both, as ScoreFace reads one or the other by gender.
            subject.Appearance.facial_hair = subject.Appearance.make_up = row;
            for (int judge = 0; judge < 10; judge++) counts.Add(judge, scoring.ScoreFace(new() { outerTypeNumber = judge }, subject));
        }
        return counts;
    }

    void CheckClothing(int type, int gender)
    {
        var all = new Counts();
        foreach (var (feature, name) in clothing)
        {
            var counts = CountItems(type, gender, feature);
            Save($"{name}-{types[type]}-{genders[gender]}", counts);
            all.Add(counts);
        }
        // The outfit is one category on a date, so the limits are checked once for all items
        // together. Checking each feature would move them up to six times.
        Save($"all_clothing-{types[type]}-{genders[gender]}", Check(all, gender, type));
    }

    /// <summary>Narrows the limits if a judge never gives the highest or the lowest scores.</summary>
    Counts Check(Counts counts, int gender, int type)
    {
        for (int judge = 0; judge < 10; judge++)
        {
            // Without a -2 the worst score is taken as -1, and without a -1 either as 0, so the
            // lower limit rises by 1 or 2. The upper limit falls likewise. With no counts at all
            // both move by 2, as for a category that gives 0.
            if (counts.Of[judge, 0] == 0) min[gender][type, judge] += counts.Of[judge, 1] == 0 ? 2 : 1;
            if (counts.Of[judge, 4] == 0) max[gender][type, judge] -= counts.Of[judge, 3] == 0 ? 2 : 1;
        }
        return counts;
    }

    /// <summary>If both types restrict a trait, its score is always 2 or -2, which moves one of the limits by 4.</summary>
    void CheckPersonality(int type)
    {
        var text = new StringBuilder("type,-2,-1,0,1,2\n");
        for (int judge = 0; judge < 10; judge++)
            for (int trait = 0; trait < 5; trait++)
            {
                var of = CharacterPersonalityHelper.GetTraitRestriction(new() { outerTypeNumber = type }, trait);
                var by = CharacterPersonalityHelper.GetTraitRestriction(new() { outerTypeNumber = judge }, trait);
                const PersonalityTraitRestriction free = PersonalityTraitRestriction.None;
                bool isFixed = of != free && by != free;
                // If both types fix the trait the same way, only good is 1 and the lower limit
                // rises by 4, from -2 to 2. If they fix it differently, only bad is 1 and the
                // upper limit falls by 4. Otherwise both outcomes stay possible and nothing moves.
                int good = !isFixed || of == by ? 1 : 0, bad = !isFixed || of != by ? 1 : 0;
                // A judge whose type leaves the trait free gives -1 or 1, any other -2 or 2, as in
                // ScorePersonality.
                text.Append(by == free ? $"{types[judge]}-{traits[trait]},0,1,0,1,0\n" : $"{types[judge]}-{traits[trait]},{bad},0,0,0,{good}\n");
                for (int gender = 0; gender < 2; gender++)
                {
                    if (good == 0) max[gender][type, judge] -= 4;
                    if (bad == 0) min[gender][type, judge] += 4;
                }
            }
        files[$"pers-{types[type]}"] = text.ToString();
    }

    void Save(string name, Counts counts)
    {
        var text = new StringBuilder("type,-2,-1,0,1,2\n");
        for (int judge = 0; judge < 10; judge++)
        {
            text.Append(types[judge]);
            for (int score = 0; score < 5; score++)
            {
                text.Append(',').Append(counts.Of[judge, score]);
                // Lists the scores that a judge never gives, except where the table's name
                // contains the judge's own type. Column 3 is written as +1, column 0 as -2.
                if (counts.Of[judge, score] == 0 && !name.Contains(types[judge]))
                    nonScoringOptions.Add($"{name} ({types[judge]} / {(score > 2 ? "+" : "")}{score - 2})");
            }
            text.Append('\n');
        }
        files[name] = text.ToString();
    }

    /// <summary>Transposed, as the game looks up the client's type, the judge, by row.</summary>
    static string ToTable(int[,] limits)
    {
        var text = new StringBuilder("client," + string.Join(',', types) + "\n");
        // The limits have the subject first, so the value at [2, 7] goes into the row of judge 7,
        // under type 2.
        for (int judge = 0; judge < 10; judge++)
            text.Append(types[judge]).Append(',').AppendJoin(',', Enumerable.Range(0, 10).Select(type => limits[type, judge])).Append('\n');
        return text.ToString();
    }
}
