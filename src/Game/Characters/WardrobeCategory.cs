using static Zelva.Game.AppearanceCategory;

namespace Zelva.Game;

/// <summary>All that is fixed about one part of a look that can be chosen: a new part is a new row.</summary>
/// <param name="Item">The field that holds it, and its table.</param>
/// <param name="Colour">What dyes it, for parts that come in colours.</param>
/// <param name="Title">Text key.</param>
/// <param name="ByGender">Men and women choose from different tables.</param>
/// <param name="Pose">How it is shown off when it is tried on.</param>
/// <param name="Expression">The face that goes with it: glad, and without hiding or bending what was chosen.</param>
public sealed record WardrobeCategory(AppearanceCategory Id, AppearanceFeature Item, AppearanceCategory Colour, string Icon, string Title, bool ByGender = false, ArmPose Pose = ArmPose.Rest, string Expression = "happy player")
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

    /// <summary>Null for a category that is none.</summary>
    public static WardrobeCategory? Of(AppearanceCategory category) => all.ElementAtOrDefault((int)category - 1);

    /// <summary>What is worn: it comes in colours and is owned colour by colour.</summary>
    public bool IsClothing => Id is >= InnerClothes and <= HairAccessory;

    /// <summary>The colour of something worn.</summary>
    public bool IsClothesColour => Id is >= ColourClothesInner and <= ColourEarrings;
}
