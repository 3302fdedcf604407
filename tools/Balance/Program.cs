using System.Diagnostics;
using Zelva.Tools;

// Plays many dates by pressing random buttons, on the real screens but without a window. Fails if one throws, never ends or leaks.
//   dotnet run -c Release --project tools/Balance -- [COUNT] [SEED]
//   dotnet run -c Release --project tools/Balance -- economy     coins and pearls earned and spent in an evening, by a
//                                                               beginner, a good player and an expert
//   dotnet run -c Release --project tools/Balance -- month       30 evenings of a beginner, a normal and a good player:
//                                                               coins, pearls and leaderboard ranks
//   dotnet run -c Release --project tools/Balance -- best [COUNT]     dates of experts: the server's cheat detection
//                                                               must accept the best thousand
if (args.FirstOrDefault() == "best")
{
    new ExpertPlayer(args.Length > 1 ? int.Parse(args[1]) : 5000).Play();
    return;
}
if (args.FirstOrDefault() == "month")
{
    Economy.WriteMonths();
    return;
}
if (args.FirstOrDefault() == "economy")
{
    foreach (float skill in (float[])[.65f, .85f, .95f])
    {
        var economy = new Economy(skill);
        for (int life = 1; life <= 16; life++)
        {
            using var house = ZelvaGame.Open(new MemoryStorage(), seed: life);
            house.Run(1);
            GameState.Current!.player.avatar = CreateCharacters.CreateClient(0);
            economy.Play(lastLevel: 30);
        }
        economy.Write();
    }
    return;
}
int count = args.Length > 0 ? int.Parse(args[0]) : 1000, seed = args.Length > 1 ? int.Parse(args[1]) : 1;

using var stage = ZelvaGame.Open(new MemoryStorage(), seed: seed);
stage.Strict = true;
stage.Run(1);
GameState.Current!.player.avatar = CreateCharacters.CreateClient(0);
var player = new RandomPlayer(stage, seed);
var clock = Stopwatch.StartNew();
long settled = 0;
double played = 0;
for (int i = 1; i <= count; i++)
{
    GameState.Current!.location = (RondivoLocation)(1 + i % 10);
    var round = player.PlayDate();
    played += round.Seconds;
    if (i % Math.Max(1, count / 10) != 0) continue;
    long memory = GC.GetTotalMemory(forceFullCollection: true);
    if (settled == 0) settled = memory;
    string pace = $"{i,5} dates in {clock.Elapsed.TotalSeconds:0} s ({played / 3600:0.0} h of play)";
    string last = $"{round.Candidates} candidates, {round.Score} points, {round.Clicks} clicks";
    Console.WriteLine($"{pace}; last: {last}; {memory / 1e6:0.0} MB");
    if (memory > settled * 1.5 + 20e6) throw new InvalidOperationException("memory leak");
}
Console.WriteLine("All dates have ended.");
