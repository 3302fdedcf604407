namespace Zelva.Rules;

/// <summary>The venues, saved by number.</summary>
public enum RondivoLocation { Unknown, British, American, Chinese, Spanish, French, Cafe, Bar, VillageHall, Nightclub, Gallery }
