namespace Zelva.Game;

/// <summary>The parts of a drawn person that can be dyed, exchanged or hidden one by one.</summary>
public enum FigureSlot
{
    Body, Face, Nose, Mouth, HairFront, HairBack, Eyebrows, Eyes, FacialHair, Eyeshadow, Blusher,
    InnerClothes, OuterClothes, BodyAccessory, ClothingAccessory, Glasses, Hat, Earring,
}

/// <summary>A change to one part. Its colour also shows on a silhouette.</summary>
/// <param name="Picture">Replaces the part's picture; null keeps it.</param>
public readonly record struct FigureChange(SKColor? Colour = null, string? Picture = null, bool IsHidden = false);
