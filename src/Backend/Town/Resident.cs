namespace Zelva.Backend;

/// <summary>Simulated player who lives in town. Read from residents.json.</summary>
sealed class Resident
{
    const string idStart = "town-";

    /// <summary>Range of the residents' ids. Those of players are hexadecimal, which sorts before it in every collation.</summary>
    public const string FirstId = "town", LastId = "u";

    /// <summary>Position in the list, from 1.</summary>
    public int Number { get; private set; }
    public required string Name { get; init; }

    /// <summary>Percent of right decisions.</summary>
    public required int Judges { get; init; }
    public required string Plays { get; init; }
    public required string Answers { get; init; }

    /// <summary>Days after the player's first sign-in until this resident sends a friend request; null for those who wait for one.</summary>
    public int? WritesOnDay { get; init; }

    /// <summary>Percent of yays when they vote.</summary>
    public int Yays { get; init; } = 55;
    public required string[] En { get; init; }
    public required string[] Es { get; init; }
    public Dictionary<string, string> Knows { get; init; } = [];

    public string Id => IdOf(Name);
    public static bool IsOne(string id) => id.StartsWith(idStart, StringComparison.Ordinal);
    public static string IdOf(string name) => idStart + name.ToLowerInvariant();

    /// <summary>The saved character, as in resident_people.json.</summary>
    public JsonObject Person { get; private set; } = [];

    /// <summary>When they play.</summary>
    public PlaySchedule PlaySchedule { get; private set; } = new();

    /// <summary>How they answer friend requests.</summary>
    public ReplyRules ReplyRules { get; private set; } = new();

    public void Init(int number, JsonObject person, PlaySchedule habit, ReplyRules manners) =>
        (Number, Person, PlaySchedule, ReplyRules) = (number, person, habit, manners);
}

/// <summary>Playing times: weekdays (1 is Monday), hours (also over midnight), dates a day.</summary>
sealed class PlaySchedule
{
    public string Days { get; init; } = "";
    public int From { get; init; }
    public int To { get; init; }
    public int Dates { get; init; }

    public double Hours => To > From ? To - From : To - From + 24;
}

/// <summary>Range of hours until an answer, and which repeated request is accepted.</summary>
sealed class ReplyRules
{
    public double[] Hours { get; init; } = [0, 0];
    public int YesTo { get; init; } = 1;
}
