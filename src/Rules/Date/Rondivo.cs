namespace Zelva.Rules;

/// <summary>
/// The rules of one round: clock, score, streaks, bonus time, difficulty, insights and boosters. It shows nothing. The
/// calls come in this order: <see cref="SetPerks"/>, <see cref="StartDating"/>, then for each candidate
/// <see cref="ChooseNextCandidate"/>, any number of <see cref="RevealCandidateTopic"/> and one <see cref="CheckMatch"/>;
/// <see cref="Update"/> while the clock runs, and <see cref="GameOver"/> at the end.
/// </summary>
public sealed partial class Rondivo(GameState state)
{
    public const int numberOfMatchesForInsightsMode = 8, maxNumberOfInsights = 32;
    const int pointsForRightChoice = 200;

    // Events raised by a decision, in this order.
    public Action? onEnterInsightsMode;
    public Action<float>? onBonusTimeAdded;
    public Action<int>? onDifficultyLevelIncreased;
    public Action<PerkType>? onPerkExpired;

    public Character clientCharacter = null!;
    public Character candidateCharacter = null!;
    public readonly BetterList<MatchedCharacterData> correctCandidatesList = [];

    // Clock and winnings.
    public float timeLeft { get; set; }
    public float timeAdded, startTime;
    public int timesAdded;
    public int score { get; set; }
    public int coins { get; set; }
    public int pearls { get; set; }
    public int pearlsSpent;

    // Streaks of right decisions, and their values before a mistake.
    public int streak, previousStreak, maxMultiplierStreak, previousMaxMultiplierStreak, previousBonusTimeStreak;
    public int bonusTimeStreak { get; set; }

    /// <summary>Right decisions in a row that win bonus time.</summary>
    public int bonusTimeTarget { get; set; }

    public int streakSavedCount, correctChoices;
    public int wrongChoices { get; set; }
    public int difficultyLevel = 1;
    public float multiplier { get; set; }
    public float previousMultipler, maxMultiplier = 10;

    /// <summary>What the client thinks of the candidate, and the candidate of the client: -19 to 19.</summary>
    public float clientScore, candidateScore;

    public int numberOfInsights;
    public readonly CharacterScoring scoring = new();
    public readonly MatchScoring matchScoring = new();

    /// <summary>Reused: each decision overwrites it.</summary>
    public readonly MatchChoiceResults currentMatchResults = new();

    bool hasUpdatedBonusTimeAtStartStat, hasUpdatedBonusTimeAtEndStat;

    public int numberOfCorrectCandidates => correctCandidatesList.Count;

    public Gender combinedGenderOfCorrectCandidates => BestMatchRules.GetGender(correctCandidatesList);

    public int NumberOfInsights() => numberOfInsights;

    public void StartDating(Character client)
    {
        clientCharacter = client;
        variety.Remember(client);
        nextGoodChoiceCandidate = MakeGoodMatchCharacter();
        startTime = timeLeft = 60 + (IsPerkActive(PerkType.ExtraTime) ? 10 : 0) + (IsPerkActive(PerkType.SmallExtraTime) ? 5 : 0);
        multiplier = 1;
        if (IsPerkActive(PerkType.MultiplierStartWithX3))
        {
            multiplier = 3;
            streak += 2;
        }
        bonusTimeTarget = 3;
    }

    public void Update(float deltaTime) => timeLeft -= deltaTime;

    /// <summary>Adds points times the multiplier; returns the sum added.</summary>
    public int AddScore(int points)
    {
        int added = (int)MathF.Round(points * multiplier);
        score += added;
        return added;
    }

    public void AddCoins(int amount) => coins += amount;
    public void AddPearls(int amount) => pearls += amount;
    public void PealsSpent(int amount) => pearlsSpent += amount;

    public MatchChoiceResults CheckMatch(bool playerSelectedMatch)
    {
        var results = currentMatchResults;
        results.scorePoints = 0;
        results.bonusTimeAdded = false;
        results.goodMatch = IsCurrentCandidateAGoodMatch();
        results.playerIsCorrect = playerSelectedMatch == results.goodMatch;
        DebugUtils.Log(results.goodMatch, " client = ", clientScore);

        if (results.playerIsCorrect) RightChoice(results);
        else WrongChoice();
        CheckPerksExpiration();
        return results;
    }

    void RightChoice(MatchChoiceResults results)
    {
        if (results.goodMatch) AcceptCandidate();
        results.scorePoints = AddScore(pointsForRightChoice);
        correctChoices++;
        streak++;
        if (state.progression.IsThirdTutorialDateDone())
        {
            bonusTimeStreak++;
            RaiseMultiplier();
            if (bonusTimeStreak == bonusTimeTarget)
            {
                results.bonusTimeAdded = true;
                AddBonusTime();
            }
        }
        Count(StatStrings.candidatesCorrect);
    }

    void AcceptCandidate()
    {
        var match = new MatchedCharacterData { character = candidateCharacter, clientScore = clientScore, candidateScore = candidateScore };
        match.itemsRevealedList.AddRange(bioTopicsDiscussed);
        correctCandidatesList.Add(match);

        if (!state.progression.IsThirdTutorialDateDone() || numberOfCorrectCandidates < numberOfMatchesForInsightsMode) return;
        if (numberOfCorrectCandidates > numberOfMatchesForInsightsMode)
        {
            numberOfInsights = Math.Min(numberOfInsights + 1, maxNumberOfInsights);
            return;
        }
        numberOfInsights += IsPerkActive(PerkType.SoftBoosterInsights) ? 5 : 3;
        if (IsPerkActive(PerkType.ExtraInsights)) numberOfInsights *= 2;
        Count(StatStrings.masterDateMode);
        onEnterInsightsMode?.Invoke();
    }

    void RaiseMultiplier()
    {
        float before = multiplier;
        multiplier = Math.Min(multiplier + (IsPerkActive(PerkType.MultiplierSpeed) ? 2 : 1), maxMultiplier);
        if (multiplier != before && multiplier == maxMultiplier) Count(StatStrings.maxMultiplierReached);
        else if (++maxMultiplierStreak > 2) Count(StatStrings.maxMultiplierStreak);
    }

    void AddBonusTime()
    {
        // Based on the clock before the bonus. Each counts once in a round.
        if (!hasUpdatedBonusTimeAtEndStat && timeLeft <= 3)
        {
            hasUpdatedBonusTimeAtEndStat = true;
            Count(StatStrings.bonusTimeAddedAtEnd);
        }
        else if (!hasUpdatedBonusTimeAtStartStat && timeLeft > startTime - 10)
        {
            hasUpdatedBonusTimeAtStartStat = true;
            Count(StatStrings.bonusTimeAddedAtStart);
        }
        bonusTimeStreak = 0;
        float bonus = IsPerkActive(PerkType.ComboTimeBonus) ? 12 : 10;
        timeLeft += bonus;
        timeAdded += bonus;
        timesAdded++;
        Count(StatStrings.bonusTimeAdded);
        state.stats.UpdateStat(StatStrings.bonusTimeAdded, StatStrings.festivalGroupName);
        onBonusTimeAdded?.Invoke(bonus);
        CheckDifficultyIncrease();
    }

    void WrongChoice()
    {
        wrongChoices++;
        if (IsPerkActive(PerkType.SaveMultiplier) && multiplier != 1)
        {
            streakSavedCount++;
            return;
        }
        (previousMultipler, previousStreak) = (multiplier, streak);
        (previousMaxMultiplierStreak, previousBonusTimeStreak) = (maxMultiplierStreak, bonusTimeStreak);
        multiplier = 1;
        streak = maxMultiplierStreak = bonusTimeStreak = 0;
    }

    /// <summary>Restores streaks and multiplier from before the last mistake.</summary>
    public void RestorePreviousStreak()
    {
        (multiplier, streak) = (previousMultipler, previousStreak);
        (maxMultiplierStreak, bonusTimeStreak) = (previousMaxMultiplierStreak, previousBonusTimeStreak);
    }

    /// <summary>Called after bonus time; raises one level at most.</summary>
    void CheckDifficultyIncrease()
    {
        float needed = difficultyLevel * (IsPerkActive(PerkType.EasierDifficulty) ? 40 : 30);
        if (difficultyLevel >= 3 || timeAdded < needed) return;
        difficultyLevel++;
        bonusTimeTarget = difficultyLevel + 2;
        if (difficultyLevel == 3) Count(StatStrings.maxDifficulty);
        onDifficultyLevelIncreased?.Invoke(difficultyLevel);
    }

    public RondivoResults GameOver()
    {
        var results = new RondivoResults
        {
            client = clientCharacter,
            correctCandidatesList = correctCandidatesList,
            score = score,
            bonusScore = score,
            timeAdded = timeAdded,
            timesAdded = timesAdded,
            correctChoices = correctChoices,
            coins = coins,
            pearls = pearls,
            pearlsSpent = pearlsSpent,
            numberOfInsights = numberOfInsights,
            xp = numberOfCorrectCandidates > 0 ? (int)timeAdded + RondivoResults.baseXP : 0,
        };
        results.CreateBestMatchesList();
        if (!state.progression.IsSecondTutorialDateDone()) results.score = results.bonusScore = results.coins = 0;
        return results;
    }

    void Count(string stat) => StatHelper.UpdateMissionStat(state, stat);
}
