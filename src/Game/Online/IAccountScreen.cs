namespace Zelva.Game;

public enum OnlineAccountUIResult { Cancel, NewAccount, SignIn }

/// <summary>Where players open an account or log into theirs. As long as there is none, nothing leads there.</summary>
public interface IAccountScreen
{
    /// <summary>Shows it; it answers once.</summary>
    void Populate(Action<OnlineAccountUIResult> onFinished, bool signIn);
    void Hide();
}
