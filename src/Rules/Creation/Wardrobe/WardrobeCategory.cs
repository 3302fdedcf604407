using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Rules;

/// <summary>The settings of one editable part of a look. A new part is a new row.</summary>
/// <param name="Item">Its field and table.</param>
/// <param name="Colour">The category of its colours, if any.</param>
/// <param name="Title">Text key.</param>
/// <param name="ByGender">Whether men and women have separate tables.</param>
/// <param name="Pose">The arm pose while it is tried on.</param>
/// <param name="Expression">A happy face that does not hide or distort the chosen part.</param>
public sealed record WardrobeCategory(
    AppearanceCategory Id, AppearanceFeature Item, AppearanceCategory Colour, string Icon, string Title,
    bool ByGender = false, ArmPose Pose = ArmPose.Rest, string Expression = "happy player")
{
    static readonly WardrobeCategory[] all =
    [
        new(SkinColour, AppearanceFeature.ColourSkin, default, "skin", "#appearanceSkinColour"),
        new(Face, AppearanceFeature.Face, default, "face", "#appearanceFace"),
        new(Nose, AppearanceFeature.Nose, default, "nose", "#appearanceNose"),
        new(Mouth, AppearanceFeature.Mouth, default, "mouth", "#appearanceMouth", Expression: "default player"),
        new(Eyes, AppearanceFeature.Eyes, ColourEyes, "eyes", "#appearanceEyes"),
        new(Eyebrows, AppearanceFeature.Eyebrows, default, "eyebrows", "#appearanceEyebrows", Expression: "content player"),
        new(Hairstyle, AppearanceFeature.Hairstyle, default, "hair", "#appearanceHairstyle", ByGender: true, Pose: ArmPose.Greet),
        new(FacialHair, AppearanceFeature.FacialHair, default, "facial", "#appearanceFacialHair", Pose: ArmPose.Chin),
        new(MakeUp, AppearanceFeature.MakeUp, default, "make_up", "#appearanceMakeUp", Pose: ArmPose.Chin),
        new(InnerClothes, AppearanceFeature.ClothingInner, ColourClothesInner, "inner", "#appearanceInnerClothes", ByGender: true, Pose: ArmPose.Hip),
        new(OuterClothes, AppearanceFeature.ClothingOuter, ColourClothesOuter, "outer", "#appearanceOuterClothes", ByGender: true, Pose: ArmPose.Hip),
        new(Earrings, AppearanceFeature.Earring, ColourEarrings, "earrings", "#appearanceEarrings", Pose: ArmPose.Wave),
        new(Glasses, AppearanceFeature.Glasses, ColourGlasses, "glasses", "#appearanceGlasses", Pose: ArmPose.Chin),
        new(BodyAccessory, AppearanceFeature.AccessoriesBody, ColourBodyAccessory, "accessories", "#appearanceBodyAcc", Pose: ArmPose.Hip),
        new(HairAccessory, AppearanceFeature.AccessoriesHair, ColourHairAccessory, "hat", "#appearanceHairAcc", Pose: ArmPose.Greet),
        new(ColourEyes, AppearanceFeature.ColourEyes, default, "eyes", "#appearanceColour"),
        new(ColourHair, AppearanceFeature.ColourHair, default, "Dressing/hair_colour", "#appearanceHairColour"),
        new(ColourClothesInner, AppearanceFeature.ColourClothesInner, default, "inner", "#appearanceColour", Pose: ArmPose.Hip),
        new(ColourClothesOuter, AppearanceFeature.ColourClothesOuter, default, "outer", "#appearanceColour", Pose: ArmPose.Hip),
        new(ColourBodyAccessory, AppearanceFeature.ColourBodyAccessory, default, "accessories", "#appearanceColour", Pose: ArmPose.Hip),
        new(ColourHairAccessory, AppearanceFeature.ColourHairAccessory, default, "hat", "#appearanceColour", Pose: ArmPose.Greet),
        new(ColourGlasses, AppearanceFeature.ColourGlasses, default, "glasses", "#appearanceColour", Pose: ArmPose.Chin),
        new(ColourEarrings, AppearanceFeature.ColourEarring, default, "earrings", "#appearanceColour", Pose: ArmPose.Wave),
        new(ClothingAccessory, AppearanceFeature.AccessoriesClothing, default, "accessories", ""),
        new(ColourClothingAccessory, AppearanceFeature.ColourClothesAccessory, default, "accessories", ""),
    ];

    /// <summary>Null for an unknown category.</summary>
    public static WardrobeCategory? Of(AppearanceCategory category) => all.ElementAtOrDefault((int)category - 1);

    /// <summary>Whether it is worn: such items are owned colour by colour.</summary>
    public bool IsClothing => Id is >= InnerClothes and <= HairAccessory;

    /// <summary>Whether it dyes a worn item.</summary>
    public bool IsClothesColour => Id is >= ColourClothesInner and <= ColourEarrings;
}
