using Zelva.Backend;
using Zelva.AudioTest;

// Records the game's sound, and reports loudness, silence, cut-off sounds and waits.
//   dotnet run -c Release --project tools/AudioTest -- FOLDER [evening|quick|slow|votes|house [ROOM]]
// "evening" is a new player's first one, "quick" and "slow" are eight dates of an impatient and of a patient player, "votes" is a
// round of yay or nay, and "house" visits all screens outside of dates. FOLDER gets evening.wav, sounds.tsv (each sound with its
// level and the text on the screen), levels.tsv (the same for each clip) and loudness.tsv (each half second, by bus).
string folder = args.FirstOrDefault() ?? throw new ArgumentException("Usage: AudioTest FOLDER [evening|quick|slow|votes|house [ROOM]]");
Directory.CreateDirectory(folder);
string part = args.ElementAtOrDefault(1) ?? "evening", only = args.ElementAtOrDefault(2) ?? "";
if (part == "votes")
{
    using var votes = new VotingRound("en", seed: 3, votesBefore: 35);
    using var round = new AudioRecorder(votes.Stage, folder);
    round.BeginSection("votes");
    votes.Play(2.2f, number => number % 3 != 1, _ => { });
    round.Finish();
    return;
}
bool isHouse = part == "house";

var start = isHouse ? FestivalDays.Of(2026, 3)[1].AddHours(18) : new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
Stage? opened = null;
using var service = part != "evening" ? new InProcessTransport(Store.InMemory, ContentFolder.Find()) : null;
DateTime Clock() => start.AddSeconds(opened?.Time.RealNow ?? 0);
using var stage = opened = ZelvaGame.Open(new MemoryStorage(), seed: 7, deviceLanguage: "en", transport: service, clock: Clock);
using var recording = new AudioRecorder(stage, folder);
try
{
    if (part is "quick" or "slow") new WaitMeter(stage, recording, part == "quick").Play(folder);
    else if (!isHouse) new FirstEvening(stage, recording).Play();
    else
    {
        var visitor = new ScreenTour(stage, recording, () => start = start.AddDays(1));
        visitor.Prepare();
        visitor.Play(only);
    }
}
finally { recording.Finish(); }
