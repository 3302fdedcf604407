using Zelva.Screenshots;

// Plays parts of the game offscreen, and takes screenshots:
//   dotnet run -c Release --project tools/Screenshots -- evening out/film en Regular 6 0
const string help = """
    Usage: Screenshots COMMAND FOLDER LANGUAGE ...; the language is "en" or "es".

    dates
      film FOLDER [LANGUAGE] [MATCHES] [RANK] [SEED] [LEVEL]  film strips of what follows a date; with LEVEL, the date reaches that level
      date FOLDER LANGUAGE [SEED] [SECONDS]         film strips of a whole date
      stills FOLDER LANGUAGE SEED MATCHES RANK SECONDS...  single frames after a date, or with -1 matches during it, at full size
      evening FOLDER LANGUAGE KIND MATCHES RANK [SEED]      a date with MATCHES right matches, and what follows: each screen that
                                                    waits for a click, at full size; KIND is Regular, Friend, ClientOfTheDay or Festival
      levels FOLDER LANGUAGE LEVEL...               the level-up screen of each of these levels
      words FILE LANGUAGE                           all texts of ten dates in a row
      speed [SEED]                                  frame times after a date
      pace                                          seconds and clicks of a date, for a patient and an impatient player
    the house
      house FOLDER LANGUAGE                         title, menu and lobby at some levels
      town FOLDER LANGUAGE [PART]                   wheels, star bank, missions, boosters, venues: every state at full size, and film strips
      dressing FOLDER LANGUAGE [GENDER] [SEED]      every page of the avatar editor at full size
      wardrobe FOLDER LANGUAGE [GENDER]             all clothes; one item of each kind unlocked, bought, dyed and worn; then the avatar
                                                    at home, on a date and after a restart
      adverts FOLDER LANGUAGE                       offers and films
    newcomers
      rehearsals FOLDER LANGUAGE                    a new player's first three dates
      host FOLDER LANGUAGE [LEVEL]                  all messages of the host in an hour, a week and the town; reports what she covers,
                                                    and bubbles that leave the window
      hour FOLDER LANGUAGE [LEVEL] [SEED]           a new player's first hour: every new screen, on sheets and at full size
    other players
      others FOLDER LANGUAGE                        every online page: normal, empty, slow, offline, with errors, with extreme answers,
                                                    with the longest names and with markup in names
      votes FOLDER LANGUAGE [VOTES BEFORE] [SEED] [SECONDS...]   a round of yay or nay, a picture each third of a second, some at full size
      votepages FOLDER LANGUAGE                     its pages at full size
      account FOLDER LANGUAGE                       the account panel in all its states
      friendship FOLDER LANGUAGE                    a friend request, and a resident's answer
      post FOLDER LANGUAGE                          a letter of every kind
      week FOLDER LANGUAGE [SEED]                   seven evenings; with "--server https://..." at the end the people there, an evening
                                                    at a time as its days go by
    by hand
      tool FOLDER SCENE [STEP...]                   a scene, used step by step: one of the tools for those who make the game, or
                                                    "MainMenu15" for the game at level 15 ("MainMenu15:es" speaks Spanish), or
                                                    "Title" for a player's own game from its first start, kept in FOLDER/game from one time to the next
      tool FOLDER SCENE -                           reads steps from the keyboard, and prints the text on the screen
      monkey LEVEL [SEED] [PRESSES]                 monkey test: presses random buttons, and prints every logged error
      sheet FILE WIDTH PICTURE...                   picture files side by side

    steps
      Play          clicks this text                     #Vote         clicks the object of this name
      %216,400      clicks this place                    -Close        clicks objects of this name until there are none
      :Play         clicks twice; goes before any click  ^216,400      only points there
      =Lola         types                                !Escape       presses a key, or !Command+V
      ~2            waits so many seconds                *Level up     plays on until this text appears, with screenshots of new texts
      @menu         takes a picture of this name         /1            films a second frame by frame; "/1 Play" from the click on
      >24           advances hours                       &             ends the game and starts it again
      <Offline      simulated state of the service: <Fine, <Offline, <Failing, <Slow, <Empty, <Hostile or <SignedOut
    With "--server https://..." at the end the other players are those there; with "--size 400x900" the pictures show a window of this size.
    """;

string? server = TakeOption("--server"), size = TakeOption("--size");
string? TakeOption(string name)
{
    int at = Array.IndexOf(args, name);
    if (at < 0) return null;
    string value = args[at + 1];
    args = [.. args[..at], .. args[(at + 2)..]];
    return value;
}

int Number(int at, int otherwise) => args.Length > at ? int.Parse(args[at]) : otherwise;
switch (args)
{
    case ["film", var folder, ..]:
        string spoken = args.ElementAtOrDefault(2) ?? "en";
        DateFilms.Ceremony(folder, spoken, Number(3, 6), Number(4, 0), Number(5, 3), Number(6, 8), rises: args.Length > 6);
        break;
    case ["date", var folder, var language, ..]: DateFilms.Date(folder, language, Number(3, 3), Number(4, 60)); break;
    case ["stills", var folder, var language, var seed, var matches, var rank, .. var seconds]:
        DateFilms.Stills(folder, language, int.Parse(seed), int.Parse(matches), int.Parse(rank), seconds.Select(float.Parse));
        break;
    case ["evening", var folder, var language, var occasion, var matches, var rank, ..]:
        DateFilms.Evening(folder, language, Enum.Parse<DateKind>(occasion), int.Parse(matches), int.Parse(rank), Number(6, 3));
        break;
    case ["levels", var folder, var language, .. var levels]: DateFilms.Levels(folder, language, levels.Select(int.Parse)); break;
    case ["words", var file, var language]: DateFilms.Words(file, language); break;
    case ["speed", ..]: DateFilms.Speed(Number(1, 3)); break;
    case ["pace"]: DateFilms.Pace(); break;

    case ["house", var folder, var language]: ShortFilms.House(folder, language); break;
    case ["town", var folder, var language, ..]: using (var town = new Town(folder, language, args.ElementAtOrDefault(3) ?? "")) town.Show(); break;
    case ["dressing", var folder, var language, ..]: using (var room = new AvatarEditorTour(folder, language, Number(3, 1), Number(4, 4))) room.Play(); break;
    case ["wardrobe", var folder, var language, ..]: using (var wardrobe = new Wardrobe(folder, language, Number(3, 1))) wardrobe.Play(); break;
    case ["adverts", var folder, var language]: OnlinePages.FilmAdverts(folder, language); break;

    case ["rehearsals", var folder, var language]: ShortFilms.Rehearsals(folder, language); break;
    case ["hour", var folder, var language, ..]: using (var hour = new FirstHour(folder, language, Number(4, 7))) hour.Play(Number(3, 12)); break;

    case ["host", var folder, var language, ..]:
        var host = new HostChecker(folder, language);
        using (var hour = new FirstHour(folder, language, 7) { TakesPictures = false })
        {
            host.Watch(hour.Stage);
            hour.Play(Number(3, 14));
        }
        using (var week = new Week(folder, language, 1, null, host)) week.Play();
        using (var town = new Town(folder, language, "", host))
        {
            town.Show();
            Console.WriteLine($"tutorials not shown: {string.Join(' ', host.UnseenTutorials())}");
        }
        break;

    case ["others", var folder, var language]: OnlinePages.Show(folder, language); break;
    case ["votes", var folder, var language, ..]: ShortFilms.Votes(folder, language, Number(3, 0), Number(4, 3), args.Skip(5).Select(float.Parse)); break;
    case ["votepages", var folder, var language]: ShortFilms.VotePages(folder, language); break;
    case ["account", var folder, var language]: OnlinePages.FilmAccount(folder, language); break;
    case ["friendship", var folder, var language]: OnlinePages.FilmFriendship(folder, language); break;
    case ["post", var folder, var language]: OnlinePages.FilmPost(folder, language); break;
    case ["week", var folder, var language, ..]: using (var week = new Week(folder, language, Number(3, 1), server)) week.Play(); break;

    case ["tool", var folder, var scene, .. var steps]:
        using (var tool = new ScriptRunner(folder, scene, server, size))
            if (steps is ["-"]) tool.Listen(Console.In);
            else
                foreach (string step in steps.DefaultIfEmpty("@" + scene)) tool.Do(step);
        break;

    case ["monkey", var level, ..]: MonkeyTester.Play(int.Parse(level), Number(2, 1), Number(3, 2000)); break;

    case ["sheet", var file, var width, .. var pictures]:
        var beside = new ContactSheet(Path.ChangeExtension(file, null), int.Parse(width), pictures.Length, 1);
        foreach (string picture in pictures) beside.Add(SKImage.FromEncodedData(picture), Path.GetFileNameWithoutExtension(picture));
        beside.Finish();
        break;

    default: Console.WriteLine(help); break;
}
