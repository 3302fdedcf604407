using Zelva.Film;

// Plays parts of the game from memory and makes pictures of what a player sees there. The first word says which:
//   film FOLDER [LANGUAGE] [MATCHES] [RANK] [SEED] [LEVEL]  a picture each half second, on sheets; with a level, the date reaches it
//   date FOLDER [LANGUAGE] [SEED] [SECONDS]         the same of a whole date
//   stills FOLDER LANGUAGE SEED MATCHES RANK SECONDS...  single moments at full size
//   evening FOLDER LANGUAGE OCCASION MATCHES RANK [SEED]  a date that brings so many matches, whoever is chosen, and all that follows: each sight that waits for a click at full size
//   levels FOLDER LANGUAGE LEVEL...                 the screen on which each of these levels is reached, the last sight at full size
//   house FOLDER LANGUAGE                           title, menu and lobby at some levels
//   votes FOLDER LANGUAGE [VOTES BEFORE] [SEED] [SECONDS...]   a round of yay or nay, a picture each third of a second, some at full size
//   votepages FOLDER LANGUAGE                       its pages at full size
//   town FOLDER LANGUAGE [PART]                     wheels, star bank, missions, boosters, venues: every state at full size, and what moves
//   others FOLDER LANGUAGE                          every page with other players: as it should be, empty, slow, offline, refused, with the longest names and with strange ones
//   adverts FOLDER LANGUAGE                         offers and films
//   account FOLDER LANGUAGE                         the account panel in all its states
//   friendship FOLDER LANGUAGE                      a friend request, and a resident's answer
//   post FOLDER LANGUAGE                            a letter of every kind
//   week FOLDER LANGUAGE [SEED]                     seven evenings with the other players
//   rehearsals FOLDER LANGUAGE                      a new player's first three dates
//   hour FOLDER LANGUAGE [LEVEL] [SEED]             a newcomer's first hour: every new sight, on sheets and at full size
//   dressing FOLDER LANGUAGE [GENDER] [SEED]        a person is made, and everything in the dressing room touched: each page at full size
//   wardrobe FOLDER LANGUAGE [GENDER]               all that hangs there; one thing of each kind opened early, bought, dyed and worn; who wears it at home, on a date and after a restart
//   words FILE LANGUAGE                             all that is said on ten dates in a row
//   speed [SEED]                                    what its frames cost to draw
//   pace                                            how long it takes somebody patient, and somebody who clicks all the time
//   tool FOLDER SCENE [STEP...]                     a development scene, or MainMenu15 for the game at level 15, used: a step is a text to click, #name of an object to click, %x,y a place to click, ^x,y one to point at, -name of objects to click until there are none, =text to type, !Key or !Command+Key, ~seconds to wait, /seconds to film frame by frame, 30 a second ("/1 Play" from the click on), >hours that go by, <Gone, <SignedOut or <Fine for how the other players answer from now on, *text to play on until it is seen, with a picture of all that is new, or @name for a picture; & ends the game and starts it again, and : before a click is a double click. Instead of steps, "-" reads them as they are typed; "MainMenu15:es" speaks Spanish, and "Title" is a player's own game from its first start, kept in FOLDER/game from one time to the next
//   sheet FILE WIDTH PICTURE...                     pictures side by side
// With "--server https://..." at the end, "tool" and "week" have the people there. The week is then played an evening at a time, as the
// server's days go by, and the game waits for the next one in FOLDER.
string? server = Array.IndexOf(args, "--server") is >= 0 and var place ? args[place + 1] : null;
if (server is not null) args = args[..^2];
int Number(int at, int otherwise) => args.Length > at ? int.Parse(args[at]) : otherwise;
switch (args[0])
{
    case "film":
        DateFilms.Ceremony(args[1], args.Length > 2 ? args[2] : "en", Number(3, 6), Number(4, 0), Number(5, 3), Number(6, 8), rises: args.Length > 6);
        break;

    case "date":
        DateFilms.Date(args[1], args[2], Number(3, 3), Number(4, 60));
        break;

    case "stills":
        DateFilms.Stills(args[1], args[2], int.Parse(args[3]), int.Parse(args[4]), int.Parse(args[5]), args[6..].Select(float.Parse));
        break;

    case "evening":
        DateFilms.Evening(args[1], args[2], Enum.Parse<Occasion>(args[3]), int.Parse(args[4]), int.Parse(args[5]), Number(6, 3));
        break;

    case "levels":
        DateFilms.Levels(args[1], args[2], args[3..].Select(int.Parse));
        break;

    case "votes":
        Directory.CreateDirectory(args[1]);
        var parade = new ContactSheet(Path.Combine(args[1], $"votes-{args[2]}"), 200, 9, 4);
        using (var votes = new Votes(args[2], Number(4, 3), Number(3, 0)))
        {
            float next = 0;
            var times = new Queue<float>(args.Skip(5).Select(float.Parse));
            float seconds = votes.Play(2.2f, number => number % 3 != 1, played =>
            {
                if (times.TryPeek(out float time) && played >= time) votes.Stage.Save(Path.Combine(args[1], $"{times.Dequeue():00.0}.png"), 810, 1440);
                if (played < next) return;
                next += .33f;
                parade.Add(votes.Stage.Photograph(400, 711), $"{played:0.0}");
            });
            Console.WriteLine($"{seconds:0.0} s");
        }
        parade.Finish();
        break;

    case "votepages":
        Directory.CreateDirectory(args[1]);
        using (var votes = new Votes(args[2], 3))
        {
            votes.Stage.Run(1);
            votes.Menu.Screen<MainMenuYayOrNayScreen>().Back();
            votes.Stage.Run(2);
            votes.Stage.Save(Path.Combine(args[1], $"menu-{args[2]}.png"));
            votes.Menu.ViewYayOrNay();
            foreach (string page in new[] { "#yonVote", "#yonWinners", "#yonMyEntry" })
            {
                votes.Stage.Run(2);
                votes.Stage.Click(votes.Stage.Root.Find("Tabs")!.GetAllInChildren<TicketButton>().First(tab => tab.Text == GameText.GetString(page)).Owner);
                votes.Stage.Run(2);
                votes.Stage.Save(Path.Combine(args[1], $"{page[1..]}-{args[2]}.png"));
            }
        }
        break;

    case "town":
        using (var town = new Town(args[1], args[2], args.Length > 3 ? args[3] : "")) town.Show();
        break;

    case "post":
        Others.FilmPost(args[1], args[2]);
        break;

    case "adverts":
        Others.FilmAdverts(args[1], args[2]);
        break;

    case "account":
        Others.FilmAccount(args[1], args[2]);
        break;

    case "friendship":
        Others.FilmFriendship(args[1], args[2]);
        break;

    case "others":
        Others.Show(args[1], args[2]);
        break;

    case "week":
        Directory.CreateDirectory(args[1]);
        using (var week = new Week(args[1], args[2], Number(3, 1), server)) week.Play();
        break;

    case "pace":
        DateFilms.Pace();
        break;

    case "house":
        // Title, menu and lobby, at some levels.
        Directory.CreateDirectory(args[1]);
        foreach (int level in new[] { 4, 7, 12 })
        {
            using var stage = ZelvaGame.Open(new MemoryStorage(), seed: Number(3, 3), deviceLanguage: args[2]);
            GameContext.Current.UtcNow = () => new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc).AddSeconds(stage.Time.RealNow);
            stage.Run(3);
            if (level == 4) stage.Save(Path.Combine(args[1], "0 title.png"), 1080, 1920);
            var state = Marta.Arrive(GameState.Current!.player.GetLevelXP(level));
            foreach (string scene in level < 7 ? ["MainMenu"] : new[] { "MainMenu", "Lobby" })
            {
                if (scene == "Lobby" && level == 12) state.RemoveMainQueueClient(state.mainLobbyQueue[1]);
                Top.Instance.ChangeScene(scene, false);
                stage.Run(6);
                for (int click = 0; click < 8 && Top.Instance.IsZelvaMessageOpen(); click++)
                {
                    stage.ClickAt(216, 740);
                    stage.Run(1);
                }
                stage.Save(Path.Combine(args[1], $"{level:00} {scene}.png"), 1080, 1920);
            }
        }
        break;

    case "words":
        DateFilms.Words(args[1], args[2]);
        break;

    case "rehearsals":
        Directory.CreateDirectory(args[1]);
        var first = new ContactSheet(Path.Combine(args[1], $"rehearsals-{args[2]}"), 200, 9, 4);
        using (var stage = ZelvaGame.Open(new MemoryStorage(), seed: 7, deviceLanguage: args[2]))
        {
            var guest = new Zelva.Game.Tests.Guest(stage, _ => { });
            guest.PlayUntil(() => stage.Shows(GameText.GetString("#play")), "title");
            guest.Click("#play");
            guest.PlayUntil(() => stage.Shows(GameText.GetString("#firstName")), "name");
            guest.Write("#firstName", "Lola");
            guest.Write("#lastName", "Hillock");
            guest.Click("#next");
            for (double next = 0; GameState.Current!.progression.tutorialDatesDone < 3 || Top.Instance.sceneRoot is not MainMenuSceneRoot;)
            {
                if (!guest.GoOn()) stage.Run(.1f);
                if (stage.Time.RealNow < next) continue;
                next = stage.Time.RealNow + .9f;
                first.Add(stage.Photograph(400, 711), $"{stage.Time.RealNow:0}");
            }
        }
        first.Finish();
        break;

    case "hour":
        using (var hour = new FirstHour(args[1], args[2], Number(4, 7))) hour.Play(Number(3, 12));
        break;

    case "dressing":
        using (var room = new DressingRoom(args[1], args[2], Number(3, 1), Number(4, 4))) room.Play();
        break;

    case "wardrobe":
        using (var wardrobe = new Wardrobe(args[1], args[2], Number(3, 1))) wardrobe.Play();
        break;

    case "speed":
        DateFilms.Speed(Number(1, 3));
        break;

    case "tool":
        Directory.CreateDirectory(args[1]);
        string language = args[2].Contains(':') ? args[2].Split(':')[1] : "en";
        using (var tool = new ToolAtWork(args[1], args[2].Split(':')[0], language, server))
            if (args is [_, _, _, "-"]) tool.Listen(Console.In);
            else
                foreach (string step in args[3..].DefaultIfEmpty("@" + args[2])) tool.Do(step);
        break;

    case "sheet":
        var beside = new ContactSheet(Path.ChangeExtension(args[1], null), int.Parse(args[2]), args.Length - 3, 1);
        foreach (string file in args[3..]) beside.Add(SKImage.FromEncodedData(file), Path.GetFileNameWithoutExtension(file));
        beside.Finish();
        break;
}
