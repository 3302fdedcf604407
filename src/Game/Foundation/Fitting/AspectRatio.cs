namespace Zelva.Game;

/// <summary>The shape of the screen as layouts know it.</summary>
public enum AspectRatio { Unknown, TwoByThree, ThreeByFour, NineBySixteen, TenBySixteen, NarrowerThanNineBySixteen }
