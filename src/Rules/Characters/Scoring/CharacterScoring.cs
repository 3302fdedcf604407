/*
 * Turns tables of opinions and item weights into the scores by which a judge rates a subject.
 * ScoreInfoCategory sends a category to its method, and for interests, occupations and habits the
 * overload that takes a subject fetches a key and passes it on. Looks take another path:
 * hairstyle, face and clothes fill the shared weights with one number per outer type, then
 * ScoreWeights makes a score of them and refills StereotypeList. The weights and the list belong
 * to the instance, so a judged look overwrites the one before it, and two threads can't share an
 * instance.
 */
using static Zelva.Rules.AppearanceFeature;

namespace Zelva.Rules;

/// <summary>
/// Scores how much one person (the judge) likes a single thing about another (the subject), mostly from -2 to 2. Scores are rarely
/// mutual. Characters of other players or other versions may be incomplete: missing data and unknown keys score 0, and an unknown
/// item counts as row 1.
/// </summary>
public sealed class CharacterScoring
{
    /// <summary>How well the judged look suits each outer type.</summary>
    readonly float[] weights = new float[10];

    /// <summary>The outer types that the last judged part of a look suits best.</summary>
    public BetterList<int> StereotypeList { get; } = BetterList<int>.Create(16);

    static CharacterTables Tables => CharacterTables.Instance;

    /// <summary>
    /// A subject without appearances scores 0 before ScoreWeights runs, so the list would still
    /// hold the types of an earlier look. Calling this first leaves it empty in that case.
    /// </summary>
    public void ClearStereotypeList() => StereotypeList.Clear();

    /// <summary>
    /// Subtracting the first member of a range gives an index from 0, so Interest3 asks for hobby
    /// 2. The enum must keep each range in sequence. Interests are scored here without the judge's
    /// guilty pleasures; a caller who wants those calls ScoreInterest itself.
    /// </summary>
    public int ScoreInfoCategory(Character judge, Character subject, CharacterInfoCategory category) => category switch
    {
        CharacterInfoCategory.Horoscope => ScoreHoroscope(judge, subject),
        CharacterInfoCategory.Occupation => ScoreOccupation(judge, subject),
        CharacterInfoCategory.EyeColour => ScoreEyeColour(judge, subject),
        CharacterInfoCategory.HairColour => ScoreHairColour(judge, subject),
        CharacterInfoCategory.Hairstyle => ScoreHairstyle(judge, subject),
        CharacterInfoCategory.Facial => ScoreFace(judge, subject),
        CharacterInfoCategory.Clothes => ScoreClothes(judge, subject),
        >= CharacterInfoCategory.Interest1 and <= CharacterInfoCategory.Interest3 =>
            ScoreInterest(judge, subject, category - CharacterInfoCategory.Interest1),
        >= CharacterInfoCategory.GuiltyPleasure1 and <= CharacterInfoCategory.GuiltyPleasure3 =>
            ScoreGuiltyPleasure(judge, subject, category - CharacterInfoCategory.GuiltyPleasure1),
        >= CharacterInfoCategory.PersonalityActiveRelaxed and <= CharacterInfoCategory.PersonalityRomanticSpicy =>
            ScorePersonality(judge, subject, category - CharacterInfoCategory.PersonalityActiveRelaxed),
        CharacterInfoCategory.GoodHabit => ScoreGoodHabit(judge, subject),
        CharacterInfoCategory.BadHabit => ScoreBadHabit(judge, subject),
        _ => 0,
    };

    /// <summary>A shared trait scores 1, else -1; doubled if the judge's type fixes it.</summary>
    public int ScorePersonality(Character judge, Character subject, int personalityIndex)
    {
        if (personalityIndex is < 0 or > 4) return -1;
        if (judge.personality is null || subject.personality is null) return 0;
        int score = judge.personality.GetTrait(personalityIndex) == subject.personality.GetTrait(personalityIndex) ? 1 : -1;
        // Only the judge's restriction counts. With a shared trait, a judge whose type restricts
        // it gives 2, while the other, whose type leaves it free, gives just 1 in return.
        return CharacterPersonalityHelper.GetTraitRestriction(judge, personalityIndex) == PersonalityTraitRestriction.None ? score : score * 2;
    }

    public int ScoreInterest(Character judge, Character subject, int interestIndex, bool checkGuiltyPleasure = false) =>
        subject.personality is null ? 0 : ScoreInterest(judge, subject.personality.hobbies[interestIndex], checkGuiltyPleasure);

    public int ScoreGuiltyPleasure(Character judge, Character subject, int guiltyPleasureIndex) =>
        subject.personality is null ? 0 : ScoreInterest(judge, subject.personality.guiltyPleasures[guiltyPleasureIndex], true);

    /// <param name="checkGuiltyPleasures">Whether shared guilty pleasures count.</param>
    public int ScoreInterest(Character judge, string interestKey, bool checkGuiltyPleasures = false)
    {
        if (string.IsNullOrEmpty(interestKey) || !Tables.Interests.TryGetValue(interestKey, out var interest)) return 0;
        // Sharing comes before opinion: a judge with this hobby gives 2 even if the table holds a
        // lower opinion. A judge without a personality goes straight to the opinion.
        if (judge.personality is { } own && (Array.IndexOf(own.hobbies, interestKey) >= 0 ||
            checkGuiltyPleasures && Array.IndexOf(own.guiltyPleasures, interestKey) >= 0)) return 2;
        return InterestOccupationHelper.OpinionOf(judge, interest);
    }

    public int ScoreOccupation(Character judge, Character subject) => subject.occupation is null ? 0 : ScoreOccupation(judge, subject.occupation.occupationKey);

    public int ScoreOccupation(Character judge, string occupationKey)
    {
        if (string.IsNullOrEmpty(occupationKey) || !Tables.Occupations.TryGetValue(occupationKey, out var job)) return 0;
        // A judge without an occupation compares null with the key, which can't match here, and so
        // falls back on the opinion. The clamp turns an opinion of 3 into 2.
        return judge.occupation?.occupationKey == occupationKey ? 2 : Math.Clamp(InterestOccupationHelper.OpinionOf(judge, job), -2, 2);
    }

    /// <summary>
    /// Clothes come last, so afterwards StereotypeList holds the types of the outfit, not those of
    /// the whole look.
    /// </summary>
    public int ScoreAppearance(Character judge, Character target) =>
        ScoreHairstyle(judge, target) + ScoreFace(judge, target) + ScoreClothes(judge, target);

    public int ScoreHairstyle(Character judge, Character subject)
    {
        if (subject.appearances is null) return 0;
        ReadWeights(Tables.GetReader(Hairstyle, subject.genderNumber), subject.Appearance.hairstyle);
        return ScoreWeights(judge);
    }

    /// <summary>
    /// Both names lead to the same score: the subject's gender number, not the method called,
    /// decides between beard and make-up.
    /// </summary>
    public int ScoreFacialHair(Character judge, Character subject) => ScoreFace(judge, subject);
    public int ScoreMakeUp(Character judge, Character subject) => ScoreFace(judge, subject);

    /// <summary>Scores the beard or make-up. A bare face counts, too.</summary>
    public int ScoreFace(Character judge, Character subject)
    {
        if (subject.appearances is null) return 0;
        var reader = FaceReader(subject);
        // RowOf comes before the test for a bare face, so 0, a negative number and one past the
        // table's end all become row 1 and count as bare.
        int row = RowOf(reader, subject.genderNumber == 0 ? subject.Appearance.facial_hair : subject.Appearance.make_up);
        if (row == 1) ScoreCleanFace(judge, subject);
        else ReadWeights(reader, row);
        return ScoreWeights(judge);
    }

    static CharacterAssetProbabilityReader FaceReader(Character subject) =>
        Tables.GetReader(subject.genderNumber == 0 ? FacialHair : MakeUp, subject.genderNumber);

    /// <summary>A bare face suits types that mostly have one.</summary>
    public float[] ScoreCleanFace(Character judge, Character subject)
    {
        var reader = FaceReader(subject);
        // With gender number 0, a bare face must hold more than a quarter of a type's weight to
        // count; otherwise any share above 0 will do. A share of 0.2 gives 0 or 1 accordingly, 0.3
        // gives 1 for both, and 0.6 gives 2.
        float noticed = subject.genderNumber == 0 ? 0.25f : 0;
        for (int type = 0; type < 10; type++)
        {
            float all = 0;
            // Starts after the header. While seeded characters are rebuilt, CountRows leaves out
            // added rows, which would otherwise shift the share.
            for (int row = 1; row < SeededCharacters.CountRows(reader.Table); row++) all += reader.GetProbability(row, type);
            float share = all > 0 ? reader.GetProbability(1, type) / all : 0;
            weights[type] = share > 0.5f ? 2 : share > noticed ? 1 : 0;
        }
        // Hands out the shared array itself, not a copy, so its values change with the next judged
        // look. ScoreFace ignores the result and goes on with the field.
        return weights;
    }

    /// <summary>Scores the outfit: accessories count half, glasses and colours less.</summary>
    public int ScoreClothes(Character judge, Character subject)
    {
        if (subject.appearances is null) return 0;
        var look = subject.Appearance;
        // AddItem only adds, so the weights of the last look must go first.
        Array.Clear(weights);
        // If an item weighs 6 for a type and its colour 5, clothes add 6 / 1 + 5 / 10 = 6.5, an
        // earring 6 / 2 + 5 / 20 = 3.25, and glasses 6 / 10 + 5 / 20 = 0.85.
        AddItem(judge, subject, ClothingOuter, look.clothing_outer, 1, look.colour_clothes_outer, 10);
        AddItem(judge, subject, ClothingInner, look.clothing_inner, 1, look.colour_clothes_inner, 10);
        // Skips row 1 as well as 0. The last 0 means that no colour is added.
        if (look.accessories_clothing > 1) AddItem(judge, subject, AccessoriesClothing, look.accessories_clothing, 1, 0, 0);
        AddItem(judge, subject, AccessoriesBody, look.accessories_body, 2, look.colour_body_accessory, 20);
        AddItem(judge, subject, AccessoriesHair, look.accessories_hair, 2, look.colour_hair_accessory, 20);
        AddItem(judge, subject, Earring, look.earring, 2, look.colour_earring, 20);
        AddItem(judge, subject, Glasses, look.glasses, 10, look.colour_glasses, 20);
        return ScoreWeights(judge);
    }

    /// <param name="divisor">Divides the item's weight, as <paramref name="colourDivisor"/> does its colour's (0: no colour).</param>
    void AddItem(Character judge, Character subject, AppearanceFeature feature, int number, float divisor, int colour, float colourDivisor)
    {
        if (number == 0) return;
        var items = Tables.GetReader(feature, subject.genderNumber);
        int row = RowOf(items, number);
        if (items.Table.GetCell(row, 0) is "null" or "null_clothing_accessory") return;

        // Unisex items and colours use the weights of the judge's gender.
        int block = judge.genderNumber == 0 ? 10 : 0;
        // Inner and outer clothes read indexes 0 to 9 whoever judges. The other items and all
        // colours follow the judge: for gender number 0, type 3 is read at 13, else at 3.
        int itemBlock = feature is ClothingInner or ClothingOuter ? 0 : block;
        var colours = Tables.GetReader(ColourClothesInner, subject.genderNumber);
        int colourRow = RowOf(colours, colour);
        for (int type = 0; type < 10; type++)
        {
            weights[type] += items.GetProbability(row, type + itemBlock) / divisor;
            if (colourDivisor > 0) weights[type] += colours.GetProbability(colourRow, type + block) / colourDivisor;
        }
    }

    /// <summary>
    /// Row 0 is the header, so valid numbers run from 1 to Length - 1: with a length of 5, 4 stays
    /// 4, while 0 and 5 become 1.
    /// </summary>
    static int RowOf(CharacterAssetProbabilityReader reader, int number) => number < 1 || number >= reader.Table.Length ? 1 : number;

    void ReadWeights(CharacterAssetProbabilityReader reader, int number)
    {
        int row = RowOf(reader, number);
        for (int type = 0; type < 10; type++) weights[type] = reader.GetProbability(row, type);
    }

    /// <summary>Finds the outer types that the look suits best. The one that the judge likes most gives the score.</summary>
    int ScoreWeights(Character judge)
    {
        StereotypeList.Clear();
        // Exact comparison works, as this is one of the weights themselves. If types 2 and 5 tie
        // for the highest weight and the judge gives them -1 and 1, both enter the list and the
        // score is 1. If all weights are 0, all ten types tie.
        float most = weights.Max();
        int score = -2;
        for (int type = 0; type < 10; type++)
        {
            if (weights[type] != most) continue;
            StereotypeList.Add(type);
            score = Math.Max(score, CharacterPersonalityHelper.GetStereotypeScore((StereoType)judge.outerTypeNumber, (StereoType)type));
        }
        return score;
    }

    /// <summary>Two believers in horoscopes score by their signs, two sceptics 1, one of each -2.</summary>
    public int ScoreHoroscope(Character judge, Character subject)
    {
        if (judge.personality is null || subject.personality is null) return 0;
        return (judge.personality.horoscopeBelief, subject.personality.horoscopeBelief) switch
        {
            (true, true) => ScoreHoroscopeMatch(judge, subject),
            (false, false) => 1,
            _ => -2,
        };
    }

    public int ScoreHoroscopeMatch(Character judge, Character subject) => ScoreHoroscopeMatch(judge, subject.horoscopeNumber);

    public int ScoreHoroscopeMatch(Character judge, int horoscopeNumber)
    {
        // The judge's sign picks the row and the subject's the column, so swapping the two can
        // change the score. Each row must hold 12 values.
        int[][] signs = Tables.Horoscopes;
        return judge.horoscopeNumber >= 0 && judge.horoscopeNumber < signs.Length && horoscopeNumber is >= 0 and < 12
            ? signs[judge.horoscopeNumber][horoscopeNumber] : 0;
    }

    public int ScoreGoodHabit(Character judge, Character subject) => subject.personality is null ? 0 : ScoreGoodHabit(judge, subject.personality.goodHabit);
    public int ScoreBadHabit(Character judge, Character subject) => subject.personality is null ? 0 : ScoreBadHabit(judge, subject.personality.badHabit);
    /// <summary>
    /// The clamp applies to the sum, not to each trait. Values of 1, 1, 1, 1 and 0 with a typical
    /// score of 1 add up to 4 - 1 = 3, which becomes 2.
    /// </summary>
    public int ScoreGoodHabit(Character judge, string goodHabitKey) => Math.Clamp(ScoreHabit(judge, Tables.GoodHabits, goodHabitKey), 0, 2);
    public int ScoreBadHabit(Character judge, string badHabitKey) => Math.Clamp(ScoreHabit(judge, Tables.BadHabits, badHabitKey), -2, 0);

    /// <summary>Sums the table's values for the judge's traits. A 0 there counts as -1 for good habits, and 1 for bad ones.</summary>
    static int ScoreHabit(Character judge, CharacterTables.HabitTable habits, string key)
    {
        if (judge.personality is null || string.IsNullOrEmpty(key) || !habits.Rows.TryGetValue(key, out var habit)) return 0;
        int sum = 0;
        for (int trait = 0; trait < 5; trait++)
            sum += habit.Poles[InterestOccupationHelper.PoleColumn(judge, trait)] is not 0 and int value ? value : -habits.TypicalScore;
        return sum;
    }

    public int ScoreEyeColour(Character judge, Character subject) =>
        judge.personality is { } own && subject.appearances is not null && own.eyeColourPreference == subject.Appearance.colour_eyes ? 1 : 0;

    public int ScoreHairColour(Character judge, Character subject) =>
        judge.personality is { } own && subject.appearances is not null && own.hairColourPreference == subject.Appearance.colour_hair ? 1 : 0;

    /// <summary>There are no gifts yet, so their table may be missing.</summary>
    public int ScoreGift(Character judge, string giftKey)
    {
        const string table = "gifts";
        var database = SpreadsheetDatabase.Instance;
        // The judge's type picks the column: type 0 reads column 7, type 9 column 16.
        return !database.DoesTableExist(table) ? 0
            : ToolBox.StringToInt(database.GetTable(table).GetRowByKey(giftKey)?.GetValueFromColumnIndex(7 + judge.outerTypeNumber), 0);
    }
}
