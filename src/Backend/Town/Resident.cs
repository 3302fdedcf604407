namespace Zelva.Backend;

/// <summary>Somebody who lives in town and plays, whether or not anybody looks. Read from residents.json.</summary>
sealed class Resident
{
    const string IdStart = "town-";

    /// <summary>Their place in the list, from 1.</summary>
    public int Number { get; private set; }
    public string Name { get; init; } = "";

    /// <summary>Percent of right decisions.</summary>
    public int Judges { get; init; }
    public string Plays { get; init; } = "";
    public string Answers { get; init; } = "";

    /// <summary>Days after the player's arrival until they write first (0: they have heard already); those without one wait to be asked.</summary>
    public int? WritesOnDay { get; init; }

    /// <summary>Percent of yays when they vote.</summary>
    public int Yays { get; init; } = 55;
    public string[] En { get; init; } = [];
    public string[] Es { get; init; } = [];
    public Dictionary<string, string> Knows { get; init; } = [];

    public string Id => IdOf(Name);
    public static bool IsOne(string id) => id.StartsWith(IdStart, StringComparison.Ordinal);
    public static string IdOf(string name) => IdStart + name.ToLowerInvariant();

    /// <summary>The saved character, as in resident_people.json.</summary>
    public JsonObject Person { get; private set; } = [];

    /// <summary>When they play.</summary>
    public Habit Habit { get; private set; } = new();

    /// <summary>How they answer friend requests.</summary>
    public Manners Manners { get; private set; } = new();

    public void Init(int number, JsonObject person, Habit habit, Manners manners) => (Number, Person, Habit, Manners) = (number, person, habit, manners);
}

/// <summary>Weekdays from 1 for Monday, hours from and to (over midnight, too), dates a day.</summary>
sealed class Habit
{
    public string Days { get; init; } = "";
    public int From { get; init; }
    public int To { get; init; }
    public int Dates { get; init; }

    public double Hours => To > From ? To - From : To - From + 24;
}

/// <summary>Hours until they answer, and the number of the request that they accept.</summary>
sealed class Manners
{
    public double[] Hours { get; init; } = [0, 0];
    public int YesTo { get; init; } = 1;
}
