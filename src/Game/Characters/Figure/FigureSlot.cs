namespace Zelva.Game;

/// <summary>The parts of a drawn person that can be dyed, exchanged or hidden one by one.</summary>
public enum FigureSlot
{
    Body, Face, Nose, Mouth, HairFront, HairBack, Eyebrows, Eyes, FacialHair, Eyeshadow, Blusher,
    InnerClothes, OuterClothes, BodyAccessory, ClothingAccessory, Glasses, Hat, Earring,
}

/// <summary>What is different about one part. A part with a colour of its own also keeps it on a silhouette.</summary>
/// <param name="Picture">In place of the part's own; null keeps that.</param>
public readonly record struct FigureChange(SKColor? Colour = null, string? Picture = null, bool IsHidden = false);
