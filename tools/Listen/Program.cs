using Zelva.Film;
using Zelva.Listen;

// Records a first evening as a player hears it: `dotnet run --project tools/Listen FOLDER [stops]`, or a round of yay or nay
// with "votes" in place of the stops. FOLDER gets evening.wav,
// sounds.tsv (each sound with its level and what was on the screen) and loudness.tsv (each half second, bus by bus).
string folder = args.FirstOrDefault() ?? throw new ArgumentException("Where to? Name a folder.");
Directory.CreateDirectory(folder);
if (args is [_, "votes"])
{
    using var votes = new Votes("en", seed: 3, votesBefore: 35);
    using var round = new Recording(votes.Stage, folder);
    round.Enter("votes");
    votes.Play(2.2f, number => number % 3 != 1, _ => { });
    round.Finish();
    return;
}
int stops = args.Length > 1 ? int.Parse(args[1]) : int.MaxValue;

using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 7, deviceLanguage: "en");
GameContext.Current.UtcNow = () => new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc).AddSeconds(stage.Time.RealNow);
using var recording = new Recording(stage, folder);
try { new Evening(stage, recording).Play(stops); }
finally { recording.Finish(); }
