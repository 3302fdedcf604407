using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>The host's messages while the game is paused, answered with the pointer alone.</summary>
public sealed class HostMessageTests : IDisposable
{
    readonly Stage stage = ZelvaGame.Open(new MemoryStorage(), seed: 1);
    readonly List<string> heard = [];

    public HostMessageTests()
    {
        stage.Strict = true;
        stage.Run(.5f);
        stage.Time.Scale = 0;
        GameState.Current!.player.customFirstName = "Ada";
    }

    static TopZelvaMessage Zelva => Top.Instance.Zelva;
    static Tutorial Seen => GameState.Current!.tutorial;
    static string Text(string key) => Zelva.DoStringProcessing(key, GameText.GetString(key));

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    [Fact]
    public void A_tutorial_is_read_page_by_page_and_heard_once()
    {
        Assert.True(Top.Instance.ShowTutorial("#tutIntro01", () => heard.Add("end")));
        foreach (string page in new[] { "#tutIntro01", "#tutIntro01a", "#tutIntro01b" })
        {
            stage.Run(.5f);
            stage.ClickAt(300, 700);                            // too early: the click is ignored
            Assert.True(stage.Shows(Text(page)), page);
            Assert.Equal(page == "#tutIntro01b", Seen.HasSeenMessage("#tutIntro01"));
            stage.Run(.3f);
            stage.ClickAt(300, 700);
        }
        stage.Run(.3f);
        Assert.Empty(heard);
        stage.Run(.2f);
        Assert.Equal(["end"], heard);
        Assert.False(Top.Instance.IsZelvaMessageOpen());
        Assert.False(Top.Instance.ShowTutorial("#tutIntro01", () => heard.Add("again"), alwaysFireCallback: false));
    }

    [Fact]
    public void An_answer_replaces_the_callback_of_the_message()
    {
        Zelva.ShowMessage("Well?", ZelvaMessageUI.MakeDefault(), null);
        stage.Run(.1f);                                         // too short for a click to end this one
        Zelva.ShowMessage("Shall we?", ZelvaMessageUI.MakeHUD(), () => heard.Add("finished"));
        Zelva.ShowButtons("Yes", () => heard.Add("yes"), "No", () => heard.Add("no"));
        stage.Run(.5f);
        Assert.False(stage.Shows("Yes"));
        stage.Run(1);
        stage.ClickAt(216, 100);                                // beside the buttons: has no effect
        stage.Click("No");
        stage.Run(1);
        Assert.Equal(["no"], heard);
        Assert.False(Zelva.IsOpen);
    }

    [Fact]
    public void A_message_that_a_callback_shows_stays()
    {
        Zelva.ShowMessage("One", ZelvaMessageUI.MakeDefault(),
            () => Zelva.ShowMessage("Two", ZelvaMessageUI.MakeDefault(), () => heard.Add("end")));
        stage.Run(1);
        stage.ClickAt(216, 100);
        stage.Run(2);
        Assert.True(stage.Shows("Two"));
        Assert.Empty(heard);
    }

    [Fact]
    public void Nobody_is_interrupted_while_the_host_is_still_leaving()
    {
        stage.Scenes.Current!.Root.Place(new Rect(20, 20, 100, 50), new TicketButton("Other",
            () => Zelva.ShowMessage("Two", ZelvaMessageUI.MakeDefault(), () => heard.Add("two"))));
        Top.Instance.ShowTutorial("#tutAppearanceDate07", () => heard.Add("one"));
        stage.Run(1);
        stage.ClickAt(216, 600);
        stage.Run(.2f);
        stage.ClickAt(70, 45);
        stage.Run(1);
        Assert.Equal(["one"], heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]                                          // the press opens another message
    public void A_tutorial_that_points_at_a_button_waits_for_it(bool speaksOnPress)
    {
        var other = stage.Scenes.Current!.Root.Place(new Rect(20, 20, 100, 50), new TicketButton("Other", () => heard.Add("other")));
        var target = stage.Scenes.Current!.Root.Place(new Rect(20, 100, 160, 60), new TicketButton("Target", () =>
        {
            heard.Add("target");
            if (speaksOnPress) Top.Instance.ShowTutorial("#tutIntro01");
        }));
        Zelva.onMessageAction += action => Top.Instance.tutorialController.SetupButton(target, false, true, () => heard.Add(action));
        Top.Instance.ShowTutorial("#tutAppearanceDate04");
        stage.Run(1);
        stage.ClickAt(70, 45);
        stage.ClickAt(216, 600);
        Assert.Empty(heard);

        stage.ClickAt(100, 130);
        Assert.Equal(["target", "matchButton"], heard);
        Assert.True(Seen.HasSeenMessage("#tutAppearanceDate04"));
        stage.Run(1);
        Assert.Equal(speaksOnPress, stage.Shows(Text("#tutIntro01")));
        Assert.True(other.IsAlive);
    }

    [Theory]
    [InlineData(0, 64)]
    [InlineData(0, 64, 0, -64)]
    [InlineData(0, 64, 0, -64, 170, 0)]
    public void The_hand_hides_no_word(params int[] words)
    {
        var (root, place) = (stage.Scenes.Current!.Root, new Rect(130, 300, 160, 60));
        var target = root.Place(place, new TicketButton("Target"));
        TicketButton[] others = [.. words.Chunk(2).Select(at => root.Place(place.Offset(at[0], at[1]), new TicketButton("Other")))];
        Top.Instance.tutorialController.SetupButton(target, false, true, null);
        stage.Run(1);
        var hand = Top.Instance.tutorialController.Owner.Find("Hand")!;
        var palm = hand.PointToStage(hand.Size / 2);
        Assert.DoesNotContain(others.Append(target), button => button.Owner.Bounds.Contains(palm));
    }

    [Fact]
    public void A_click_beside_the_button_leaves_the_host_where_she_is()
    {
        var target = stage.Scenes.Current!.Root.Place(new Rect(136, 600, 160, 60), new TicketButton("Target"));
        Zelva.ShowMessage("Click the button.", ZelvaMessageUI.MakeDefault(), null);
        Top.Instance.tutorialController.SetupButton(target, false, true, null);
        for (int i = 0; i < 3; i++)                             // close below her, where both are at rest
        {
            stage.Run(1);
            target.Owner.Position = new(216, Zelva.Places.Max(part => part.Bottom) + 32);
        }
        stage.Run(1);
        var places = Zelva.Places.ToList();
        for (int click = 0; click < 4; click++)
        {
            stage.ClickAt(40, 40);
            stage.Run(.3f);
            Assert.Equal(places, Zelva.Places);
        }
    }

    [Fact]
    public void A_button_that_has_gone_takes_along_the_message_that_waited_for_it()
    {
        var target = stage.Scenes.Current!.Root.Place(new Rect(20, 100, 160, 60), new TicketButton("Target"));
        Zelva.onMessageAction += _ => Top.Instance.tutorialController.SetupButton(target, false, true, null);
        Top.Instance.ShowTutorial("#tutAppearanceDate04");
        stage.Run(1);
        target.Owner.Destroy();
        stage.Run(1);
        Assert.False(Top.Instance.IsZelvaMessageOpen());

        Zelva.ShowMessage("", "Good evening.", ZelvaMessageUI.MakeDefault());
        stage.Run(1);
        stage.ClickAt(216, 100);
        Assert.False(Seen.HasSeenMessage("#tutAppearanceDate04"));
    }

    [Theory]
    [InlineData(GameLanguage.English, "", "@playerFirstName! @clientFirstName likes @candidateHimHer.", "B@ob", "Bob! Eva likes him.")]
    [InlineData(GameLanguage.English, "", "@playerFirstName.", "<b>@click", "bclick.")]
    [InlineData(GameLanguage.English, "", "and @playerFirstName? they left.", "ana.b! ok", "And ana.b! ok? They left.")]
    [InlineData(GameLanguage.Spanish, "", "y @playerFirstName? se fue.", "ana.bea! ok", "Y ana.bea! ok? Se fue.")]
    [InlineData(GameLanguage.English, "", "well. @clicking, @Click!", "", "Well. Clicking, Click!")]
    [InlineData(GameLanguage.English, "", "", "", "")]
    [InlineData(GameLanguage.Spanish, "", "@candidateÉlElla y @clientÉlElla", "", "Él y ella")]
    public void Names_and_pronouns_take_their_places(GameLanguage language, string key, string text, string player, string expected)
    {
        SpreadsheetDatabase.Instance.SetLanguage(language);
        GameState.Current!.player.customFirstName = player;
        Zelva.client = new() { firstName = "Eva", lastName = "Lenz", genderNumber = 1 };
        Zelva.candidate = new() { firstName = "Tom", lastName = "Oak" };
        Assert.Equal(expected, Zelva.DoStringProcessing(key, text));
    }

    [Fact]
    public void Spanish_endings_follow_the_person_whom_the_text_is_about()
    {
        SpreadsheetDatabase.Instance.SetLanguage(GameLanguage.Spanish);
        Zelva.client = new() { firstName = "Eva", lastName = "Lenz", genderNumber = 1 };
        Assert.Contains("nuestra clienta", Text("#tutAppearanceDate07"));
    }

    /// <summary>Shows every line of the host with long names and two buttons, in each position.</summary>
    [Theory]
    [InlineData(GameLanguage.English)]
    [InlineData(GameLanguage.Spanish)]
    public void Whatever_she_says_fits_on_the_page(GameLanguage language)
    {
        SpreadsheetDatabase.Instance.SetLanguage(language);
        Zelva.ProcessString = text => Regex.Replace(text, @"@\p{L}+", "Maximiliana");
        var message = Zelva.Owner.GetInChildren<ZelvaMessage>()!;
        var room = HostPlacement.Room;
        var faults = new List<string>();
        foreach (var (key, text) in SpreadsheetDatabase.Instance.AllGameText)
            if (key.StartsWith("#zelva") || key.StartsWith("#tut"))
                foreach (var position in Enum.GetValues<ZelvaMessageScreenPosition>().Skip(1))
                {
                    Zelva.ShowMessage(key, text, new() { position = position });
                    Zelva.ShowButtons("Yes", null, "No", null);
                    foreach (var part in Zelva.Places.Where(part => !Fits(part) || message.speechText.Layout.IsCut))
                        faults.Add($"{key} {position}: {part}");
                }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        bool Fits(Rect part) => part.X >= room.X && part.Right <= room.Right && part.Y >= room.Y && part.Bottom <= room.Bottom;
    }

    [Fact]
    public void She_stands_beside_what_she_talks_about_and_makes_way_for_whoever_comes()
    {
        var root = stage.Scenes.Current!.Root;
        var topic = new GameObject("Topic", root) { Bounds = new(0, 300, 432, 160) };
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        Zelva.ShowMessage("", "Look at that.", ui);
        stage.Run(1);
        Assert.True(Zelva.Hides(topic.Bounds) > 0);

        ui.about = topic;
        Zelva.ShowMessage("", "Look at that.", ui);
        stage.Run(1);
        Assert.Equal(0, Zelva.Hides(topic.Bounds));

        var guest = new GameObject("Guest", root) { Bounds = Zelva.Places.First() };
        guest.Add(new KeepVisible());
        stage.Run(1);
        Assert.Equal(0, Zelva.Hides(guest.Bounds) + Zelva.Hides(topic.Bounds));
    }

    /// <summary>While it opens and closes, the bubble stays on the page; once open, it keeps its size.</summary>
    [Fact]
    public void A_bubble_stays_in_the_window_from_its_first_letter_to_its_last()
    {
        SpreadsheetDatabase.Instance.SetLanguage(GameLanguage.Spanish);
        Zelva.ShowMessage("#tutLoveRankBoard01", Text("#tutLoveRankBoard01"), ZelvaMessageUI.MakeDefault());
        var bubble = Zelva.Owner.GetInChildren<Bubble>()!.Owner;
        for (int frame = 0; frame < 90; frame++)
        {
            if (frame == 60) stage.ClickAt(216, 100);
            stage.Run(1 / 60f);
            Assert.InRange(bubble.PointToStage(bubble.Size).X, 0, 430);
        }
        Assert.False(Zelva.IsOpen);
    }

    [Fact]
    public void She_is_awake_wherever_she_is_seen_again()
    {
        var host = stage.Root.Place(new Rect(0, 0, 200, 0), new HostFigure());
        bool IsShut() => host.Owner.GetAllInChildren<Picture>().Any(picture => picture.Name == "Host/lids_shut");
        Assert.True(stage.RunUntil(IsShut));
        host.Owner.SetActive(false);
        host.Owner.SetActive(true);
        Assert.False(IsShut());
    }

    [Fact]
    public void Every_third_lamp_is_lit_and_the_pattern_runs_backwards()
    {
        var places = LampRing.Places(300, 130, 10, 10);
        Assert.Equal(22, places.Length);
        Assert.Equal(new(10, 120), places[0]);
        Assert.Equal(new(290, 10), places[11]);
        int active = LampRing.Next(4, 22);
        Assert.Equal([3, 6, 9, 12, 15, 18, 21], Enumerable.Range(0, 22).Where(lamp => LampRing.IsLit(lamp, 22, active)));
        Assert.Equal([(7, 2), (13, 1), (5, 0)], new[] { LampRing.CountFor(250, 150), LampRing.CountFor(450, 120), LampRing.CountFor(249, 99) });
    }

    [Theory]
    [InlineData(0, 1, "#zelvaTypeDescribe01", "She is an edgy ")]
    [InlineData(9, 0, "#zelvaTypeDescribe10", "He is a hipster ")]
    public void She_tells_a_client_s_type(int type, int gender, string voice, string expected)
    {
        // The text has variants, and all are used before one is repeated.
        string key = "";
        var client = new Character { outerTypeNumber = type, genderNumber = gender };
        var said = Enumerable.Range(0, 27).Select(_ => new ZelvaTypeDescriber().GetText(client, out key));
        Assert.Contains(said, text => text.StartsWith(expected));
        Assert.Equal(voice, key);
    }
}
