using Zelva.Tools;

// Load tests of the backend.
//   dotnet run -c Release --project tools/LoadTest -- board [ROWS]     requests to a board with a million rows, in SQLite
//                                                                   or the database in ZELVA_POSTGRES
//   dotnet run -c Release --project tools/LoadTest -- closing [ROWS] [PLAYERS] [SERVERS] [MINUTES]     such a board is paid and
//                                                                   deleted, while players go on
//   dotnet run -c Release --project tools/LoadTest -- evening ADDRESS [PLAYERS] [SECONDS]     simulated players on a server,
//                                                                   with the requests of real ones
//   dotnet run -c Release --project tools/LoadTest -- siege ADDRESS [PLAYERS] [SECONDS] [ATTACK...]     the same during attacks on a server
//                                                                   on this machine, with seconds for each
//   dotnet run -c Release --project tools/LoadTest -- school ADDRESS [PUPILS] [SECONDS]       games behind one address, all opened
//                                                                   within these seconds
//   dotnet run -c Release --project tools/LoadTest -- homes ADDRESS [HOMES]       connections that IPv6 homes can hold; HomesTest
//                                                                   tells how to get the addresses
//   dotnet run -c Release --project tools/LoadTest -- line ADDRESS [TIMES] [SEED]       how long a player waits for the menu and its
//                                                                   pages on slow lines, with a server on this machine
int Number(int place, int otherwise) => args.Length > place ? int.Parse(args[place]) : otherwise;
switch (args)
{
    case ["board", ..]: LargeBoard.Measure(Number(1, 1_000_000)); break;
    case ["closing", ..]: await BoardClosingTest.Measure(Number(1, 1_000_000), Number(2, 200), Number(3, 1), Number(4, 15)); break;
    case ["evening", var address, ..]: await PlayerSessions.Measure(address, Number(2, 1000), Number(3, 60)); break;
    case ["siege", var address, ..]: await AttackTest.Measure(address, Number(2, 300), Number(3, 20), args.Length > 4 ? args[4..] : null); break;
    case ["school", var address, ..]: SchoolTest.Measure(address, Number(2, 300), Number(3, 30)); break;
    case ["homes", var address, ..]: await HomesTest.Measure(address, Number(2, 1)); break;
    case ["line", var address, ..]: SlowLineTest.Measure(address, Number(2, 3), Number(3, 1)); break;
    case ["attack", var name, var address, var seconds]: await AttackTest.Attack(name, address, int.Parse(seconds)); break;
    default:
        Console.WriteLine("board [ROWS] | closing [ROWS] [PLAYERS] [SERVERS] [MINUTES] | evening ADDRESS [PLAYERS] [SECONDS] | "
            + "siege ADDRESS [PLAYERS] [SECONDS] [ATTACK...] | school ADDRESS [PUPILS] [SECONDS] | homes ADDRESS [HOMES] | "
            + "line ADDRESS [TIMES] [SEED]");
        break;
}
