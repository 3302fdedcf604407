namespace Zelva.Rules;

/// <summary>The parts of a look, in the order of random generation: a colour comes after the item that it dyes.</summary>
public enum AppearanceFeature
{
    ColourEyes, Eyes, ColourSkin, Face, Body, Nose, Mouth, Eyebrows, ColourHair, Hairstyle, FacialHair, MakeUp,
    ClothingInner, ClothingOuter, AccessoriesBody, AccessoriesHair, Glasses, Earring,
    ColourClothesOuter, ColourClothesInner, ColourBodyAccessory, ColourHairAccessory, ColourGlasses, ColourEarring,
    ColourLips, AccessoriesClothing, ColourClothesAccessory,
}
