namespace Zelva.Rules;

// Middle paragraph: one person's opinion of the other.
partial class PostDateCoupleLetter
{
    string WriteDetail()
    {
        var (subject, judge) = ToolBox.RandomBool() ? (client, candidate) : (candidate, client);
        var topic = GetDetailTopicForJudge(judge, subject);
        if (topic == CharacterInfoCategory.None)
        {
            (subject, judge) = (judge, subject);
            topic = GetDetailTopicForJudge(judge, subject);
        }
        if (topic == CharacterInfoCategory.None) return "";

        var (word, symbol, value) = Describe(topic, subject);
        var table = Table("post_date_detail");
        int column = table.GetColumnIndexByName("Topic");
        string text = Say("post_date_detail", RowsOfThisTone(table).Where(row => table.GetCell(row, column) == word), subject);
        if (symbol != "") text = text.Replace(symbol, value);
        // Renames the placeholders to those that the rest of the letter uses.
        return text.Replace("@judge", judge == client ? "@client" : "@candidate").Replace("@subject", subject == client ? "@client" : "@candidate");
    }

    /// <summary>Picks a strong opinion that suits the letter's tone, else a weak one, else none.</summary>
    CharacterInfoCategory GetDetailTopicForJudge(Character judge, Character subject)
    {
        var scoring = new CharacterScoring();
        List<(CharacterInfoCategory Topic, int Score)> opinions =
        [
            (CharacterInfoCategory.Clothes, scoring.ScoreClothes(judge, subject)),
            (CharacterInfoCategory.Facial, scoring.ScoreFace(judge, subject)),
            (CharacterInfoCategory.Interest1, scoring.ScoreInterest(judge, subject, 0)),
            (CharacterInfoCategory.Interest2, scoring.ScoreInterest(judge, subject, 1)),
            (CharacterInfoCategory.GuiltyPleasure1, scoring.ScoreGuiltyPleasure(judge, subject, 0)),
            (CharacterInfoCategory.Occupation, scoring.ScoreOccupation(judge, subject)),
        ];
        if (!IsPositive) opinions.Add((CharacterInfoCategory.BadHabit, scoring.ScoreBadHabit(judge, subject)));

        int sign = IsPositive ? 1 : -1;
        var strong = opinions.FindAll(opinion => opinion.Score * sign >= 2);
        var fitting = strong.Count > 0 ? strong : opinions.FindAll(opinion => opinion.Score * sign == 1);
        return fitting.Count == 0 ? CharacterInfoCategory.None : fitting[Dice.Range(0, fitting.Count)].Topic;
    }

    /// <summary>The topic's name in the table, and the placeholder with its value.</summary>
    static (string Word, string Symbol, string Value) Describe(CharacterInfoCategory topic, Character subject)
    {
        var personality = subject.personality;
        return topic switch
        {
            CharacterInfoCategory.Facial => ("facial", "@facial", DescribeFace(subject)),
            CharacterInfoCategory.Interest1 => ("interest", "@interest", Doing(personality!.hobbies[0])),
            CharacterInfoCategory.Interest2 => ("interest", "@interest", Doing(personality!.hobbies[1])),
            CharacterInfoCategory.GuiltyPleasure1 => ("guilty pleasure", "@interest", Doing(personality!.guiltyPleasures[0])),
            CharacterInfoCategory.Occupation => ("occupation", "@occupation",
                TranslationText.ReplaceGenderText(InterestOccupationHelper.GetOccupationString(subject.occupation!.occupationKey, true), subject.GetGender())!),
            CharacterInfoCategory.BadHabit => ("bad habit", "@badHabit",
                TranslationText.ReplaceGenderText(GameText.GetString(personality!.badHabit), subject.GetGender())!),
            _ => ("outfit", "", ""),
        };

        static string Doing(string interest) => InterestOccupationHelper.GetActiveInterestString(interest, true);
    }

    static string DescribeFace(Character subject)
    {
        var look = subject.Appearance;
        bool isMan = subject.GetGender() == Gender.Male;
        var table = Table(isMan ? "facial_hair" : "make_up");
        int worn = isMan ? look.facial_hair : look.make_up, row = worn < 1 || worn >= table.Length ? 1 : worn;
        string name = GameText.GetString(table.GetCell(row, 0));
        return isMan || row == 1 ? name : GameText.GetString("#makeUpInDialogue").Replace("@makeUp", name);
    }
}
