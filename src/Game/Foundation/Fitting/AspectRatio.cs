namespace Zelva.Game;

/// <summary>Screen shapes that layouts distinguish.</summary>
public enum AspectRatio { Unknown, TwoByThree, ThreeByFour, NineBySixteen, TenBySixteen, NarrowerThanNineBySixteen }
