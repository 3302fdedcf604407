namespace Zelva.Game;

/// <summary>A change to one part. Its colour also shows on a silhouette.</summary>
/// <param name="Picture">Replaces the part's picture; null keeps it.</param>
public readonly record struct FigureChange(SKColor? Colour = null, string? Picture = null, bool IsHidden = false);
