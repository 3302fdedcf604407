namespace Zelva.Game;

/// <summary>The host's three rehearsals.</summary>
public sealed partial class DateTutorialController : Component;
