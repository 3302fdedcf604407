namespace Zelva.SoakTest;

// Visits, for the frame profiler, what an ordinary day hardly touches: the town, the wheel, the boards, every page of the dressing
// room, and the festival.
partial class SimulatedPlayer
{
    public void TakeTour()
    {
        if (stage is null)
        {
            (today, morning) = (1, festival);
            Attempt("morning", WakeUp);
        }
        Attempt("way to a date and back", GoThereAndBack);
        Attempt("tour of the town", RoamTown);
        Attempt("tour of the wheel", TurnWheel);
        Attempt("tour of the boards", OpenBoards);
        Attempt("tour of the festival", () => Open(menu => menu.ViewFestival()));
        Attempt("tour of the dressing room", TourDressingRoom);
    }

    void Open(Action<MainMenu> page)
    {
        GoHome();
        page(Menu!);
        stage.Run(3);
    }

    void GoThereAndBack()
    {
        Top.SetCurrentClient(CreateCharacters.CreateClient(0));
        GameState.Current!.location = RondivoLocation.British;
        Top.ChangeScene("Dating", true);
        stage.Run(9);
        Top.ChangeScene("MainMenu", true);
        stage.Run(6);
    }

    void RoamTown()
    {
        Top.SetCurrentClient(CreateCharacters.CreateClient(0));
        Top.ChangeScene("Locations", false);
        stage.Run(3);
        Scroll();
        Top.ChangeScene("MainMenu", false);
        stage.Run(3);
    }

    /// <summary>Scrolls to both ends: by dragging, and by wheel.</summary>
    /// <param name="lines">Lines per wheel step.</param>
    void Scroll(int lines = 1)
    {
        foreach (float seconds in (float[])[.8f, .15f, .15f])
        {
            stage.Drag(new(216, 560), new(216, 240), seconds);
            stage.Run(.7f);
        }
        foreach (int line in (int[])[-lines, lines])
            for (int i = 0; i < 30; i++)
            {
                stage.Pointer.Move(new(216, 420));
                stage.Pointer.Wheel(line);
                stage.Run(.05f);
            }
    }

    /// <summary>Opens the boards and the star bank.</summary>
    void OpenBoards()
    {
        Open(menu => menu.ViewRondivo());
        stage.Drag(new(216, 680), new(216, 420), .4f);
        stage.Run(4);
        Open(menu => menu.ViewStarBank());
        stage.Run(4);
    }

    void TurnWheel()
    {
        State.player.spinTokens = 1;
        Open(menu => menu.ViewPrizeWheelScreen());
        Click("#spin");
        stage.Run(14);
    }

    void TourDressingRoom()
    {
        GoHome();
        stage.Click(WayTo("avatar")!);
        stage.Run(2);
        var flow = Menu!.customiseCharacterFlow;
        foreach (var page in flow.screensArray)
        {
            flow.JumpToScreen(page);
            stage.Run(1.5f);
            if (page is CustomiseCharacterSearchScreenBase)
            {
                if (!page.Owner.Find("Search")!.IsActive) Press("Thought 1");
                Scroll(lines: 4);
            }
            if (page is not CustomiseCharacterAppearanceHub) continue;
            foreach (var part in CustomiseCharacterAppearanceHub.Clothes.Concat(CustomiseCharacterAppearanceHub.Face))
            {
                Press($"{part}");
                Scroll();
                for (int tries = 0; stage.Root.Find("Table") is not { IsActive: true } && tries < 4; tries++) Click("#back");
            }
        }
        flow.Cancel();

        void Press(string name)
        {
            stage.Click(stage.Root.GetAllInChildren<GameButton>().First(button => button.Owner.IsActive && button.Owner.Name == name).Owner);
            stage.Run(1);
        }
    }
}
