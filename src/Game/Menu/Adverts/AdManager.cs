namespace Zelva.Game;

public enum AdProvider { VideoNetwork, AdExchange }

/// <summary>Adverts that reward whoever watches them.</summary>
public static partial class AdManager
{
    sealed class Choice { public AdProvider provider; public PreviousGameInfo? previousGameInfo; public bool isVideoRunning; }

    /// <summary>The network to ask.</summary>
    public static ref AdProvider provider => ref GameContext.Current.Get<Choice>().provider;

    /// <summary>The last date of this run; null before the first.</summary>
    public static ref PreviousGameInfo? previousGameInfo => ref GameContext.Current.Get<Choice>().previousGameInfo;

    /// <summary>Somebody watches a video for a benefit; what it was promised on must still be there afterwards.</summary>
    public static ref bool isVideoRunning => ref GameContext.Current.Get<Choice>().isVideoRunning;
}
