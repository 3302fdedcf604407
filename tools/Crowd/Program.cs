using Zelva.Tools;

// Measures how the other players' side bears many of them.
//   dotnet run -c Release --project tools/Crowd -- board [ROWS]     a board with a million rows, in a file or, with
//                                                                   ZELVA_POSTGRES, in that database
//   dotnet run -c Release --project tools/Crowd -- evening ADDRESS [PLAYERS] [SECONDS]     evenings at a server, with the
//                                                                   requests of real ones
//   dotnet run -c Release --project tools/Crowd -- siege ADDRESS [PLAYERS] [SECONDS]       the same while somebody attacks a
//                                                                   server on this machine, so long in each way
switch (args)
{
    case ["board", ..]: LongBoard.Measure(args.Length > 1 ? int.Parse(args[1]) : 1_000_000); break;
    case ["evening", var address, ..]: await Evenings.Measure(address, args.Length > 2 ? int.Parse(args[2]) : 1000, args.Length > 3 ? int.Parse(args[3]) : 60); break;
    case ["siege", var address, ..]: await Siege.Measure(address, args.Length > 2 ? int.Parse(args[2]) : 300, args.Length > 3 ? int.Parse(args[3]) : 20); break;
    case ["attack", var name, var address, var seconds]: await Siege.Attack(name, address, int.Parse(seconds)); break;
    default: Console.WriteLine("board [ROWS] | evening ADDRESS [PLAYERS] [SECONDS] | siege ADDRESS [PLAYERS] [SECONDS]"); break;
}
