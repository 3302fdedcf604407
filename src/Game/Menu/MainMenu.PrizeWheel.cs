namespace Zelva.Game;

// The prize wheel: a full screen outside the stack.
partial class MainMenu
{
    MainMenuPrizeWheelScreen? prizeWheelScreen;

    bool IsAtWheel => prizeWheelScreen is { Owner.ActiveSelf: true };

    public void ViewPrizeWheelScreen()
    {
        prizeWheelScreen ??= Owner.Place(Owner.Area, new MainMenuPrizeWheelScreen());
        prizeWheelScreen.Populate();
        prizeWheelScreen.Show();
    }

    public void ReturnFromPrizeWheel()
    {
        Header.UpdateTotals();
        ReturnToMainMenu();
    }
}
