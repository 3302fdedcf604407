using Zelva.People;

// Generates people, and shows them as pictures, text and statistics. Without arguments it lists its commands.
//   dotnet run -c Release --project tools/People -- crowd
GameContext.Current = new();
SpreadsheetDatabase.Instance.Initialise();
int seed = args.Length > 1 && int.TryParse(args[1], out int given) ? given : 1;
switch (args.FirstOrDefault())
{
    case "scores":
        var (tables, counts) = new DebugTypeScoringOptions().Write();
        Console.WriteLine($"Written to {tables} and {counts}");
        break;
    case "matches": Matches.Print(seed); break;
    case "speed": Benchmarks.Candidates(seed); break;
    case "twins": LookalikeStats.Count(seed, args.Length > 2 ? int.Parse(args[2]) : 300); break;
    case "again": LookalikeStats.CountReturns(seed, args.Length > 2 ? int.Parse(args[2]) : 100); break;
    case "dates": LookalikeStats.Photograph(seed); break;
    case "pictures": Benchmarks.Pictures(); break;
    case "crowd": Portraits.Crowd(seed, args.Length > 2 ? int.Parse(args[2]) : -1, $"out/crowd{seed}.png"); break;
    case "faces": Portraits.Expressions(seed, $"out/faces{seed}.png"); break;
    case "arms": ArmSheets.Poses(seed, "out/arms.png"); break;
    case "sleeves": ArmSheets.Clothes(seed, "out/sleeves.png"); break;
    case "wardrobe":
        string[] words = [.. args.Skip(1).Where(word => !int.TryParse(word, out _))];
        Wardrobe.Sheets(seed, args.Length > 2 && int.TryParse(args[2], out int sheets) ? sheets : 1, words.FirstOrDefault(""));
        break;
    case "gaps": Wardrobe.Gaps(seed, args.Length > 2 ? int.Parse(args[2]) : 1000); break;
    case "moments": ArmSheets.Moments(seed, "out/moments.png"); break;
    case "letters": LetterSheet.Photographs(seed, args.Length > 2 ? args[2] : "", "out/letters.png"); break;
    case "clip": Portraits.Movement(args.Length > 2 ? int.Parse(args[2]) : 1, args[1], $"out/{args[1]}.png"); break;
    default:
        Console.WriteLine("""
            dotnet run --project tools/People -- <what>
              scores           rebuilds the match scores of the outer types: run it when opinions or weights have changed
              matches [seed]   prints twenty clients, each with their three best and worst candidates, for a person to read
              speed [seed]     measures how long it takes to find a candidate
              twins [seed] [evenings]  counts how often people look alike on dates and in votes, and renders some
              again [seed] [evenings]  counts how often a head or a first name returns within some evenings
              dates [seed]     renders the candidates of three first rehearsals, a date and six votes
              pictures         lists the pictures of people that are slowest to rasterize
              crowd [seed] [type]  photographs people as the game draws them, of one outer type (0 to 9) or all
              faces [seed]     renders one person with every expression
              arms [seed]      photographs every pose of the arms on both builds
              sleeves [seed]   photographs everything that can be worn, in changing poses
              wardrobe [seed] [sheets] [part]  photographs random people, 24 a sheet, in every pose and build, in everything or with "outer_male20"
              gaps [seed] [people]  finds holes in figures where the background shows
              moments [seed]   photographs couples before the game's scenery
              letters [seed] [picture]  photographs couples' letters: all, or those whose picture holds "vehicle_03"
              clip <name>      photographs one movement from its beginning to its end
            """);
        break;
}
