namespace Zelva.Rules;

/// <summary>The parts of a drawn person that can be dyed, exchanged or hidden one by one.</summary>
public enum FigureSlot
{
    Body, Face, Nose, Mouth, HairFront, HairBack, Eyebrows, Eyes, FacialHair, Eyeshadow, Blusher,
    InnerClothes, OuterClothes, BodyAccessory, ClothingAccessory, Glasses, Hat, Earring,
}
