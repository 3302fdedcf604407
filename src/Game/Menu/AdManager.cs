namespace Zelva.Game;

public enum AdProvider { VideoNetwork, AdExchange }

/// <summary>Adverts that reward whoever watches them.</summary>
public static partial class AdManager
{
    sealed class Choice { public AdProvider provider; }

    /// <summary>The network to ask.</summary>
    public static ref AdProvider provider => ref GameContext.Current.Get<Choice>().provider;
}
