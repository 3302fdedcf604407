namespace Zelva.Game;

/// <summary>Covers everything while the player waits for an answer, and then shows any error.</summary>
public sealed class UIOnlineStatusFullscreenOverlay : Component
{
    GameObject waitingRT = null!;
    Notice errorRT = null!;
    Action? errorCallback;

    protected override void OnAwake()
    {
        Owner.Add(new Dimmer());
        waitingRT = Owner.Place(Owner.Area.Middle(110, 110), new LoadingIndicator()).Owner;
        errorRT = Owner.Place(Owner.Area, new Notice());
    }

    public void ShowWaiting()
    {
        Owner.SetActive(true);
        waitingRT.SetActive(true);
        errorRT.Hide();
    }

    /// <param name="error">Text, not a key.</param>
    public void ShowError(string error, Action? callback = null)
    {
        Owner.SetActive(true);
        waitingRT.SetActive(false);
        errorCallback = callback;
        errorRT.Say(error, GameText.GetString("#ok"), ErrorButtonClicked);
    }

    public void Hide() => Owner.SetActive(false);

    public void ErrorButtonClicked()
    {
        errorCallback?.Invoke();
        Hide();
    }

    protected override void OnDisabled() => errorCallback = null;
}
