/*
 * Builds lists of table keys in which a key is repeated by its weight, so that one even draw from
 * the list is a weighted draw. The Make methods write the result straight into the character: jobs
 * and interests are filtered by the outer type's opinion, habits are weighted by the five traits.
 * Good and bad habits depend on each other, because a drawn habit must not contradict the one
 * already held. All draws use the random generator of the current game context, so a change in
 * their number or order changes what later draws give.
 */
namespace Zelva.Rules;

/// <summary>
/// Random jobs, interests and habits that suit a character's outer type, gender and traits. Their names and locations are in the
/// other file.
/// </summary>
public static partial class InterestOccupationHelper
{
    /// <summary>The codes of each trait's two poles in the table of interests.</summary>
    static readonly (string True, string False)[] traitCodes = [("A", "Re"), ("Co", "Ca"), ("I", "E"), ("T", "M"), ("Ro", "S")];

    static GameRandom Dice => GameContext.Current.Random;
    static CharacterTables Tables => CharacterTables.Instance;

    /// <summary>All rows of a table; for seeded characters, only the original rows.</summary>
    static IEnumerable<T> Drawable<T>(string table, Dictionary<string, T> rows) =>
        SeededCharacters.IsSeeded ? rows.Values.Take(SeededCharacters.CountRows(SpreadsheetDatabase.Instance.GetTable(table)) - 1) : rows.Values;

    /// <param name="starRating">Level of the job, 1 to 4; -1 for any.</param>
    /// <param name="targetScore">Wanted opinion of the character's outer type, 0 to 2; -1 for any of these.</param>
    public static void MakeOccupation(Character character, int starRating, int targetScore)
    {
        // -1 opens the range 0 to 2, so a job with a negative opinion is left out either way; a
        // target of 1 gives the range 1 to 1.
        var (min, max) = targetScore == -1 ? (0, 2) : (targetScore, targetScore);
        var jobs = GetValidOccupationsList(character, starRating, min, max);
        // Drops the level but keeps the opinion range, and refills the same list. If this finds
        // nothing either, the character keeps the present occupation.
        if (jobs.size == 0) jobs = GetValidOccupationsList(character, -1, min, max, jobs);
        if (jobs.size > 0) character.Occupation.SetupNew(jobs[Dice.Range(0, jobs.size)]);
    }

    /// <summary>
    /// Returns job keys repeated by weight. A list passed in is cleared, filled and returned
    /// itself; without one, a new list is created.
    /// </summary>
    public static BetterList<string> GetValidOccupationsList(Character character, int starRating, int scoreMin, int scoreMax, BetterList<string>? list = null)
    {
        list ??= BetterList<string>.Create(512);
        list.Clear();
        // Levels out of range move to the nearest valid one, 0 to 1 and 7 to 4, while -1 stays as
        // the mark for any level.
        int level = starRating == -1 ? -1 : Math.Clamp(starRating, 1, 4);
        foreach (var job in Drawable("occupations", Tables.Occupations))
        {
            int score = OpinionOf(character, job);
            if (score < scoreMin || score > scoreMax || level != -1 && job.Level != level) continue;
            // Turns rarity into copies, multiplied by the gender weight: rarity 2 with gender
            // weight 2 puts the key in the list 14 times. A gender weight of 0 leaves the job out.
            int rarity = job.Rarity switch { 1 => 10, 2 => 7, 3 => 3, _ => 1 };
            AddWeighted(list, job.Key, GenderWeight(character, job) * rarity);
        }
        return list;
    }

    /// <summary>Draws three different interests. A slot's old interest is excluded until the slot is refilled.</summary>
    public static void MakeInterests(Character character, int targetScore)
    {
        var (min, max) = targetScore == -1 ? (0, 2) : (targetScore, targetScore);
        var interests = GetValidInterestsList(character, min, max);
        string[] hobbies = character.Personality.hobbies;
        // The slot advances only when it is filled. Otherwise a copy of the rejected key leaves
        // the list, so every pass either fills a slot or shortens the list, and the loop ends.
        for (int slot = 0; slot < hobbies.Length;)
        {
            // With no options left, the remaining slots are emptied, which also removes their old
            // interests.
            if (interests.size == 0)
            {
                hobbies[slot++] = "";
                continue;
            }
            int drawn = Dice.Range(0, interests.size);
            // The search covers the whole array: slots already filled prevent repeats, and later
            // slots still hold their old interests. An accepted key stays in the list and is
            // weeded out when drawn again.
            if (Array.IndexOf(hobbies, interests[drawn]) < 0) hobbies[slot++] = interests[drawn];
            else interests.RemoveAt(drawn);
        }
    }

    /// <summary>
    /// The weight is opinion times gender weight, so an interest with opinion 2 gets twice the
    /// copies of one with opinion 1. Opinion 0 gives no copies, even if the range includes it.
    /// </summary>
    public static BetterList<string> GetValidInterestsList(Character character, int scoreMin, int scoreMax, BetterList<string>? list = null)
    {
        list ??= BetterList<string>.Create(256);
        list.Clear();
        foreach (var interest in Drawable("interests", Tables.Interests))
        {
            int score = OpinionOf(character, interest);
            if (score >= scoreMin && score <= scoreMax && PersonalityCategoriesCheck(character, interest))
                AddWeighted(list, interest.Key, score * GenderWeight(character, interest));
        }
        return list;
    }

    /// <summary>Draws three interests that the character's outer type dislikes.</summary>
    public static void MakeGuiltyPleasures(Character character)
    {
        var interests = BetterList<string>.Create(256);
        foreach (var interest in Drawable("interests", Tables.Interests))
            if (OpinionOf(character, interest) is < 0 and int score && PersonalityCategoriesCheck(character, interest))
                AddWeighted(interests, interest.Key, -score * GenderWeight(character, interest));
        // Starting at slot 0 clears the old pleasures before the draw, so they can be drawn again,
        // unlike in MakeInterests.
        UpdateLikesArray(character.Personality.guiltyPleasures, interests, 0);
    }

    /// <summary>
    /// Refills the slots from startIndex on. Slots before it keep their values, and these are not
    /// drawn again.
    /// </summary>
    static void UpdateLikesArray(string[] likes, BetterList<string> options, int startIndex)
    {
        likes.AsSpan(startIndex).Fill("");
        // Counts the keys that can still be placed, because rejected keys are not removed and the
        // loop would otherwise run forever. With options a, a, b and three empty slots the count
        // is 2: two slots are filled and the third stays empty.
        int different = options.Distinct().Except(likes).Count();
        for (int slot = startIndex; slot < likes.Length && different > 0;)
        {
            string drawn = options[Dice.Range(0, options.size)];
            if (Array.IndexOf(likes, drawn) >= 0) continue;
            likes[slot++] = drawn;
            different--;
        }
    }

    /// <summary>
    /// Every code must match a pole of the character; an interest without codes suits everyone.
    /// </summary>
    static bool PersonalityCategoriesCheck(Character character, CharacterTables.Liking interest) =>
        interest.Codes.Length == 0 || interest.Codes.All(code => CheckPersonalityCategory(character, code));

    /// <summary>
    /// Compares the text with the pole that the character has of each trait. If trait 0 is true,
    /// "A" matches and "Re" does not; a text that is no code matches nothing.
    /// </summary>
    public static bool CheckPersonalityCategory(Character character, string personalityString)
    {
        for (int trait = 0; trait < traitCodes.Length; trait++)
            if (personalityString == (character.Personality.GetTrait(trait) ? traitCodes[trait].True : traitCodes[trait].False)) return true;
        return false;
    }

    /// <summary>
    /// The present bad habit limits the choice, so whichever habit is made second adapts to the
    /// first. If nothing fits, the habit becomes an empty text.
    /// </summary>
    public static void MakeGoodHabit(Character character) =>
        character.Personality.goodHabit = UpdateHabit(Tables.GoodHabits, character.Personality.badHabit, GetHabits(character, Tables.GoodHabits));

    public static void MakeBadHabit(Character character) =>
        character.Personality.badHabit = UpdateHabit(Tables.BadHabits, character.Personality.goodHabit, GetHabits(character, Tables.BadHabits));

    /// <summary>Index in <c>Habit.Poles</c> of the character's pole of a trait.</summary>
    internal static int PoleColumn(Character character, int trait) => trait * 2 + (character.Personality.GetTrait(trait) ? 0 : 1);

    /// <summary>Habits that suit the character's traits, repeated by weight.</summary>
    static BetterList<string> GetHabits(Character character, CharacterTables.HabitTable habits)
    {
        var list = BetterList<string>.Create(128);
        foreach (var habit in Drawable(habits.Name, habits.Rows))
        {
            int weight = 1;
            // Adds up how far the character's poles lie from the typical score. With a typical
            // score of 1 and poles 2, 2, 1, 1, 0 the weight is 1 + 1 + 1 + 0 + 0 - 1 = 2. A sum of
            // 0 or less leaves the habit out.
            for (int trait = 0; trait < 5; trait++) weight += habit.Poles[PoleColumn(character, trait)] - habits.TypicalScore;
            AddWeighted(list, habit.Key, weight);
        }
        return list;
    }

    /// <summary>Draws an option that does not contradict the other habit, or returns an empty text.</summary>
    static string UpdateHabit(CharacterTables.HabitTable habits, string otherHabit, BetterList<string> options)
    {
        // Each drawn copy is removed, so the caller's list is used up and the loop must end. The
        // contradictions are read from the drawn habit's row, and an empty other habit rules out
        // nothing.
        while (options.size > 0)
        {
            int drawn = Dice.Range(0, options.size);
            string key = options[drawn];
            options.RemoveAt(drawn);
            if (string.IsNullOrEmpty(otherHabit) || !ToolBox.DelimitedStringContains(habits.Rows[key].Contradictions, ",", otherHabit)) return key;
        }
        Log.Error($"Failed to find valid habit in table {habits.Name}");
        return "";
    }

    /// <summary>
    /// The owner's traits set the weights, while the judge's score decides which habits remain.
    /// </summary>
    public static void MakeGoodHabitThatJudgeScoresWithCondition(Character owner, Character judge, CharacterScoring scoring, ScoringCondition condition)
    {
        var mine = owner.Personality;
        mine.goodHabit = DrawHabitForJudge(Tables.GoodHabits, owner, mine.goodHabit, judge.Personality.goodHabit, mine.badHabit,
            key => scoring.ScoreGoodHabit(judge, key), condition);
    }

    public static void MakeBadHabitThatJudgeScoresWithCondition(Character owner, Character judge, CharacterScoring scoring, ScoringCondition condition)
    {
        var mine = owner.Personality;
        mine.badHabit = DrawHabitForJudge(Tables.BadHabits, owner, mine.badHabit, judge.Personality.badHabit, mine.goodHabit,
            key => scoring.ScoreBadHabit(judge, key), condition);
    }

    /// <summary>A habit new to both that fits the condition, else the owner's old one.</summary>
    static string DrawHabitForJudge(CharacterTables.HabitTable habits, Character owner, string own, string judges, string otherHabit,
        Func<string, int> score, ScoringCondition condition)
    {
        var options = new BetterList<string>();
        // Filtering the repeated keys keeps the weights of those that remain. The typical score
        // also serves as the sign that IsMet expects.
        options.AddRange(GetHabits(owner, habits).Where(key => key != own && key != judges && IsMet(condition, score(key), habits.TypicalScore)).ToArray());
        string habit = UpdateHabit(habits, otherHabit, options);
        if (habit != "") return habit;
        Log.Error($"Couldn't create {habits.Kind} habit for character {owner.GetDisplayName()} with condition {condition}");
        return own;
    }

    /// <param name="sign">1 for good habits, which score 0 to 2; -1 for bad ones, from -2 to 0.</param>
    static bool IsMet(ScoringCondition condition, int score, int sign) => (condition, sign) switch
    {
        (ScoringCondition.VeryPositive, 1) or (ScoringCondition.VeryNegative, -1) => score * sign > 1,
        (ScoringCondition.Positive, 1) or (ScoringCondition.Negative, -1) => score * sign == 1,
        (ScoringCondition.AnyPositive, 1) or (ScoringCondition.AnyNegative, -1) => score * sign > 0,
        (ScoringCondition.Neutral, _) => score == 0,
        _ => false,
    };

    /// <summary>
    /// An outer type outside 0 to 9 has opinion 0 of everything: jobs can still pass a range that
    /// includes 0, but interests get weight 0.
    /// </summary>
    internal static int OpinionOf(Character character, CharacterTables.Liking liking) =>
        character.outerTypeNumber is >= 0 and < 10 ? liking.Opinions[character.outerTypeNumber] : 0;

    static int GenderWeight(Character character, CharacterTables.Liking liking) => liking.GenderWeights[character.genderNumber == 0 ? 0 : 1];

    /// <summary>
    /// A weight of 0 or less adds nothing, which is how unsuitable rows drop out.
    /// </summary>
    static void AddWeighted(BetterList<string> list, string key, int weight)
    {
        for (int i = 0; i < weight; i++) list.Add(key);
    }
}
