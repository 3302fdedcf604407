namespace Zelva.Game;

// The prize wheel takes the whole stage, and belongs to no stack.
partial class MainMenu
{
    MainMenuPrizeWheelScreen? prizeWheelScreen;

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
