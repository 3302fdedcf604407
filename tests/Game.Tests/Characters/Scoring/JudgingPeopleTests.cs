namespace Zelva.Game.Tests;

public class JudgingPeopleTests
{
    readonly CharacterScoring scoring = new();

    public JudgingPeopleTests()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
    }

    [Theory]
    [InlineData(19, 19, 100)]
    [InlineData(19, -5, 50)]
    [InlineData(10, 0, 26)]
    [InlineData(18, 17, 92)]
    [InlineData(-3, -7, 0)]
    public void Two_scores_make_a_percentage(int client, int candidate, int percent) =>
        Assert.Equal(percent, new MatchedCharacterData { clientScore = client, candidateScore = candidate }.GetCompatibilityScore());

    /// <summary>Points for one thing about a subject who was made for a hippy, and then changed.</summary>
    public static readonly TheoryData<string, CharacterInfoCategory, Action<Character, Character>, int> Opinions = new()
    {
        { "a shared trait", CharacterInfoCategory.PersonalityTraditionalExperimental,
            (judge, subject) => subject.Personality.pOld = judge.Personality.pOld, 1 },
        { "an opposite trait", CharacterInfoCategory.PersonalityTraditionalExperimental,
            (judge, subject) => subject.Personality.pOld = !judge.Personality.pOld, -1 },
        { "a trait of all hippies", CharacterInfoCategory.PersonalityActiveRelaxed, (_, subject) => subject.Personality.pActive = true, 2 },
        { "the opposite of all hippies", CharacterInfoCategory.PersonalityActiveRelaxed, (_, subject) => subject.Personality.pActive = false, -2 },
        { "a shared interest", CharacterInfoCategory.Interest2,
            (judge, subject) => subject.Personality.hobbies[1] = judge.Personality.hobbies[2], 2 },
        { "the same job", CharacterInfoCategory.Occupation,
            (judge, subject) => subject.Occupation.occupationKey = judge.Occupation.occupationKey, 2 },
        { "hair for the type", CharacterInfoCategory.Hairstyle, (_, _) => { }, 2 },
        { "a face for the type", CharacterInfoCategory.Facial, (_, _) => { }, 2 },
        { "clothes for the type", CharacterInfoCategory.Clothes, (_, _) => { }, 2 },
        { "another sceptic", CharacterInfoCategory.Horoscope,
            (judge, subject) => judge.Personality.horoscopeBelief = subject.Personality.horoscopeBelief = false, 1 },
        { "a believer for a sceptic", CharacterInfoCategory.Horoscope,
            (judge, subject) => judge.Personality.horoscopeBelief = !(subject.Personality.horoscopeBelief = true), -2 },
        { "the best eyes", CharacterInfoCategory.EyeColour,
            (judge, subject) => judge.Personality.eyeColourPreference = subject.Appearance.colour_eyes, 1 },
        { "other eyes", CharacterInfoCategory.EyeColour,
            (judge, subject) => judge.Personality.eyeColourPreference = subject.Appearance.colour_eyes + 1, 0 },
        { "the best hair colour", CharacterInfoCategory.HairColour,
            (judge, subject) => judge.Personality.hairColourPreference = subject.Appearance.colour_hair, 1 },
    };

    [Theory, MemberData(nameof(Opinions))]
    public void Each_thing_has_its_points(string what, CharacterInfoCategory category, Action<Character, Character> change, int points)
    {
        var judge = TestCharacters.Of(StereoType.Hippy);
        var subject = CreateCharacters.CreateMatchCharacterInThreshold(judge, new(), 19, 19);
        change(judge, subject);
        Assert.Equal((what, points), (what, scoring.ScoreInfoCategory(judge, subject, category)));
    }

    [Fact]
    public void Guilty_pleasures_are_shared_only_in_secret()
    {
        var judge = TestCharacters.Of(StereoType.Chic);
        string secret = judge.Personality.guiltyPleasures[0];
        Assert.True(scoring.ScoreInterest(judge, secret) < 0);
        Assert.Equal(2, scoring.ScoreInterest(judge, secret, true));
    }

    /// <summary>Characters of other players may be of another version.</summary>
    [Fact]
    public void What_is_missing_or_unknown_is_judged_all_the_same()
    {
        var judge = TestCharacters.Of(StereoType.Geeky);
        var stranger = new Character { genderNumber = 1 };
        Assert.Equal(0, new MatchScoring().JudgeCharacter(judge, stranger));

        var known = TestCharacters.Of(StereoType.Glam);
        known.Appearance.hairstyle = known.Appearance.make_up = 1;
        var first = (scoring.ScoreHairstyle(judge, known), scoring.ScoreFace(judge, known));
        known.Appearance.hairstyle = 100_000;
        known.Appearance.make_up = -7;
        known.Appearance.clothing_outer = known.Appearance.colour_clothes_inner = known.Appearance.accessories_clothing = 100_000;
        Assert.Equal(first, (scoring.ScoreHairstyle(judge, known), scoring.ScoreFace(judge, known)));
        Assert.InRange(scoring.ScoreClothes(judge, known), -2, 2);
        judge.Occupation.occupationKey = known.Occupation.occupationKey = "";
        Assert.Equal(0, scoring.ScoreOccupation(judge, known));
    }

    [Fact]
    public void Candidates_lie_in_their_window_for_every_client()
    {
        var matchScoring = new MatchScoring();
        var seen = new HashSet<int>();
        for (int type = 0; type < 10; type++)
            for (int gender = 0; gender < 2; gender++)
                for (int sexuality = 0; sexuality < 3; sexuality++)
                    for (int i = 0; i < 12; i++)
                    {
                        var client = Character.Create();
                        client.NewSpecificCharacter(gender, type, sexuality, 1);
                        var good = CreateCharacters.CreateGoodMatch(client, matchScoring);
                        var bad = CreateCharacters.CreateBadMatch(client, matchScoring);
                        var perfect = CreateCharacters.CreateMatchCharacterInThreshold(client, matchScoring, 19, 19);
                        Assert.InRange(matchScoring.JudgeCharacter(client, good), 9, 19);
                        Assert.InRange(matchScoring.JudgeCharacter(client, bad), -9, 8);
                        Assert.Equal(19, matchScoring.JudgeCharacter(client, perfect));
                        Assert.NotEqual(type, bad.outerTypeNumber);
                        if (client.GetLikesGender() != LikesGender.Both) Assert.Equal((int)client.GetLikesGender(), good.genderNumber);
                        seen.Add(good.outerTypeNumber);
                    }
        Assert.Equal(10, seen.Count);
    }

    /// <summary>The judges of the types are random and may share a hobby, so a few results are wrong.</summary>
    [Fact]
    public void The_type_of_a_made_person_is_told_from_their_looks_and_life()
    {
        GameContext.Current.Random.Seed(4);
        var calculation = new CalculateCharacterType();
        int right = 0;
        for (int i = 0; i < 100; i++)
        {
            var person = TestCharacters.Of((StereoType)(i % 10), (Gender)(i / 10 % 2));
            calculation.Calculate(person);
            if (calculation.bestTypeNumber == person.outerTypeNumber) right++;
        }
        Assert.InRange(right, 80, 100);

        calculation.ClearScoreForType(calculation.bestTypeNumber);
        Assert.NotEqual(calculation.bestTypeNumber, calculation.GetBestStereotype(out int second));
        Assert.InRange(second, calculation.minScore, calculation.maxScore);
    }

    [Fact]
    public void Habits_can_be_drawn_as_a_judge_likes_them()
    {
        for (int i = 0; i < 20; i++)
        {
            Character judge = TestCharacters.Of((StereoType)(i % 10)), owner = TestCharacters.Of(StereoType.Arty);
            InterestOccupationHelper.MakeGoodHabitThatJudgeScoresWithCondition(owner, judge, scoring, ScoringCondition.VeryPositive);
            InterestOccupationHelper.MakeBadHabitThatJudgeScoresWithCondition(owner, judge, scoring, ScoringCondition.VeryNegative);
            Assert.Equal((2, -2), (scoring.ScoreGoodHabit(judge, owner), scoring.ScoreBadHabit(judge, owner)));
        }
    }

    [Fact]
    public void A_perfect_person_of_a_type_can_be_made_for_everybody()
    {
        for (int type = 0; type < 3; type++)
            for (int gender = 0; gender < 2; gender++)
            {
                var candidate = CreateCharacters.CreatePerfectCharacterForType(type, gender, 0);
                Assert.Equal((type, gender, 0), (candidate.outerTypeNumber, candidate.genderNumber, candidate.sexualityNumber));
            }
    }
}
