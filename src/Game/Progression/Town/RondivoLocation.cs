namespace Zelva.Game;

/// <summary>The venues. Saved by these numbers.</summary>
public enum RondivoLocation { Unknown, British, American, Chinese, Spanish, French, Cafe, Bar, VillageHall, Nightclub, Gallery }
