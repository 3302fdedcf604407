namespace Zelva.Rules;

// Choice of candidates and topics.
partial class Rondivo
{
    /// <summary>Seconds in which a candidate comes, stays after a right decision, and goes. The clock runs on.</summary>
    public const float Arrival = .5f, Farewell = .5f, Leaving = .45f;

    public enum ChooseCandidateCriteria { Default, Good, Bad, Perfect }

    const int perfect = MatchScoring.MaxMatchPointsPerCharacter, hopeless = MatchScoring.MinMatchPointsPerCharacter;

    /// <summary>Next good candidate, created in advance.</summary>
    public Character nextGoodChoiceCandidate = null!;

    /// <summary>Good candidates in a row; negative for bad ones.</summary>
    public int goodBadCandidateChoiceStreak;

    /// <summary>Includes the one on screen.</summary>
    public int totalCandidates { get; set; }

    /// <summary>Topics left to ask the candidate, and those asked, in order.</summary>
    public readonly BetterList<CharacterBioTopic> bioTopicsToDiscussList = [], bioTopicsDiscussed = [];

    public bool IsCurrentCandidateAGoodMatch() => clientScore >= perfect / 2;

    /// <summary>The client's opinions for or against the candidate, strongest first.</summary>
    public IEnumerable<(CharacterInfoCategory Category, int Opinion)> GetReasons(bool inFavour) => MatchScoring.Categories
        // The first rehearsal is about looks only.
        .Where(category => IsAboutLooks(category) || state.progression.IsFirstTutorialDateDone())
        .Select(category => (category, scoring.ScoreInfoCategory(clientCharacter, candidateCharacter, category)))
        .OrderBy(reason => inFavour ? -reason.Item2 : reason.Item2);

    static bool IsAboutLooks(CharacterInfoCategory category) =>
        category is CharacterInfoCategory.Hairstyle or CharacterInfoCategory.Clothes or CharacterInfoCategory.Facial;

    Character? upcoming;

    readonly PeopleVariety variety = new(state);

    /// <summary>Creates the next candidate early, while the last one is leaving. The data about the last one stay unchanged.</summary>
    public Character PrepareNextCandidate(ChooseCandidateCriteria criteria)
    {
        if (upcoming is not null) return upcoming;
        upcoming = Cast(criteria);
        variety.MakeDistinct(upcoming, clientCharacter);
        variety.Remember(upcoming);
        return upcoming;
    }

    public Character ChooseNextCandidate(ChooseCandidateCriteria criteria)
    {
        SetupBioItemsToDiscussForNewCandidate();
        candidateCharacter = PrepareNextCandidate(criteria);
        upcoming = null;
        matchScoring.MatchCharacters(clientCharacter, candidateCharacter, out clientScore, out candidateScore);
        totalCandidates++;
        return candidateCharacter;
    }

    Character Cast(ChooseCandidateCriteria criteria)
    {
        if (criteria == ChooseCandidateCriteria.Default)
        {
            int run = goodBadCandidateChoiceStreak;
            bool good = ShouldPickGoodCandidate();
            goodBadCandidateChoiceStreak = good ? Math.Max(run, 0) + 1 : Math.Min(run, 0) - 1;
            criteria = good ? ChooseCandidateCriteria.Good : ChooseCandidateCriteria.Bad;
        }
        return criteria switch
        {
            ChooseCandidateCriteria.Good => TakeWaitingCandidate(),
            ChooseCandidateCriteria.Bad => MakeBadMatchCharacter(),
            _ => MakeCandidate(perfect, perfect),
        };
    }

    /// <summary>The longer a run of good or bad candidates, the less likely it goes on.</summary>
    public bool ShouldPickGoodCandidate() => ToolBox.ProbabilityCheck(goodBadCandidateChoiceStreak switch
    {
        <= -2 => 95,
        -1 => 70,
        0 or 1 => 50,
        2 => 25,
        3 => 12,
        _ => 5,
    }, 100);

    Character TakeWaitingCandidate()
    {
        var candidate = nextGoodChoiceCandidate;
        nextGoodChoiceCandidate = MakeGoodMatchCharacter();
        return candidate;
    }

    /// <summary>The first two rehearsals have no borderline cases.</summary>
    public Character MakeGoodMatchCharacter() => state.progression.IsSecondTutorialDateDone()
        ? CreateCharacters.CreateGoodMatch(clientCharacter, matchScoring)
        : MakeCandidate(perfect, perfect);

    public Character MakeBadMatchCharacter() => state.progression.IsSecondTutorialDateDone()
        ? CreateCharacters.CreateBadMatch(clientCharacter, matchScoring)
        : MakeCandidate(hopeless, hopeless);

    Character MakeCandidate(int from, int to) => CreateCharacters.CreateMatchCharacterInThreshold(clientCharacter, matchScoring, from, to);

    public void SetupBioItemsToDiscussForNewCandidate()
    {
        bioTopicsToDiscussList.Clear();
        bioTopicsDiscussed.Clear();
        bool all = state.progression.IsSecondTutorialDateDone() || state.tutorial.HasSeenMessage("#tutQuestionsDate10");
        bioTopicsToDiscussList.AddRange(all
            ? [CharacterBioTopic.Activity, CharacterBioTopic.Organisation, CharacterBioTopic.Social, CharacterBioTopic.Tradition,
                CharacterBioTopic.Romance, CharacterBioTopic.Interest1, CharacterBioTopic.Occupation]
            : [CharacterBioTopic.Interest1, CharacterBioTopic.Occupation, CharacterBioTopic.Activity]);
    }

    /// <summary>Reveals a topic; returns the client's opinion, -2 to 2. The second interest follows the first.</summary>
    public int RevealCandidateTopic(CharacterBioTopic topic)
    {
        if (!bioTopicsDiscussed.Contains(topic))
        {
            bioTopicsToDiscussList.Remove(topic);
            bioTopicsDiscussed.Add(topic);
            if (topic == CharacterBioTopic.Interest1) bioTopicsToDiscussList.Add(CharacterBioTopic.Interest2);
        }
        return topic switch
        {
            <= CharacterBioTopic.Romance => scoring.ScorePersonality(clientCharacter, candidateCharacter, (int)topic),
            CharacterBioTopic.Interest1 => scoring.ScoreInterest(clientCharacter, candidateCharacter, 0),
            CharacterBioTopic.Interest2 => scoring.ScoreInterest(clientCharacter, candidateCharacter, 1),
            CharacterBioTopic.Occupation => scoring.ScoreOccupation(clientCharacter, candidateCharacter),
            _ => 0,
        };
    }
}
