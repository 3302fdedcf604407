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
        new(AppearanceCategory.SkinColour, AppearanceFeature.ColourSkin, default, "skin", "#appearanceSkinColour"),
        new(AppearanceCategory.Face, AppearanceFeature.Face, default, "face", "#appearanceFace"),
        new(AppearanceCategory.Nose, AppearanceFeature.Nose, default, "nose", "#appearanceNose"),
        new(AppearanceCategory.Mouth, AppearanceFeature.Mouth, default, "mouth", "#appearanceMouth", Expression: "default player"),
        new(AppearanceCategory.Eyes, AppearanceFeature.Eyes, AppearanceCategory.ColourEyes, "eyes", "#appearanceEyes"),
        new(AppearanceCategory.Eyebrows, AppearanceFeature.Eyebrows, default, "eyebrows", "#appearanceEyebrows", Expression: "content player"),
        new(AppearanceCategory.Hairstyle, AppearanceFeature.Hairstyle, default, "hair", "#appearanceHairstyle", ByGender: true, Pose: ArmPose.Greet),
        new(AppearanceCategory.FacialHair, AppearanceFeature.FacialHair, default, "facial", "#appearanceFacialHair", Pose: ArmPose.Chin),
        new(AppearanceCategory.MakeUp, AppearanceFeature.MakeUp, default, "make_up", "#appearanceMakeUp", Pose: ArmPose.Chin),
        new(AppearanceCategory.InnerClothes, AppearanceFeature.ClothingInner, AppearanceCategory.ColourClothesInner, "inner", "#appearanceInnerClothes", ByGender: true, Pose: ArmPose.Hip),
        new(AppearanceCategory.OuterClothes, AppearanceFeature.ClothingOuter, AppearanceCategory.ColourClothesOuter, "outer", "#appearanceOuterClothes", ByGender: true, Pose: ArmPose.Hip),
        new(AppearanceCategory.Earrings, AppearanceFeature.Earring, AppearanceCategory.ColourEarrings, "earrings", "#appearanceEarrings", Pose: ArmPose.Wave),
        new(AppearanceCategory.Glasses, AppearanceFeature.Glasses, AppearanceCategory.ColourGlasses, "glasses", "#appearanceGlasses", Pose: ArmPose.Chin),
        new(AppearanceCategory.BodyAccessory, AppearanceFeature.AccessoriesBody, AppearanceCategory.ColourBodyAccessory, "accessories", "#appearanceBodyAcc", Pose: ArmPose.Hip),
        new(AppearanceCategory.HairAccessory, AppearanceFeature.AccessoriesHair, AppearanceCategory.ColourHairAccessory, "hat", "#appearanceHairAcc", Pose: ArmPose.Greet),
        new(AppearanceCategory.ColourEyes, AppearanceFeature.ColourEyes, default, "eyes", "#appearanceColour"),
        new(AppearanceCategory.ColourHair, AppearanceFeature.ColourHair, default, "Dressing/hair_colour", "#appearanceHairColour"),
        new(AppearanceCategory.ColourClothesInner, AppearanceFeature.ColourClothesInner, default, "inner", "#appearanceColour", Pose: ArmPose.Hip),
        new(AppearanceCategory.ColourClothesOuter, AppearanceFeature.ColourClothesOuter, default, "outer", "#appearanceColour", Pose: ArmPose.Hip),
        new(AppearanceCategory.ColourBodyAccessory, AppearanceFeature.ColourBodyAccessory, default, "accessories", "#appearanceColour", Pose: ArmPose.Hip),
        new(AppearanceCategory.ColourHairAccessory, AppearanceFeature.ColourHairAccessory, default, "hat", "#appearanceColour", Pose: ArmPose.Greet),
        new(AppearanceCategory.ColourGlasses, AppearanceFeature.ColourGlasses, default, "glasses", "#appearanceColour", Pose: ArmPose.Chin),
        new(AppearanceCategory.ColourEarrings, AppearanceFeature.ColourEarring, default, "earrings", "#appearanceColour", Pose: ArmPose.Wave),
        new(AppearanceCategory.ClothingAccessory, AppearanceFeature.AccessoriesClothing, default, "accessories", ""),
        new(AppearanceCategory.ColourClothingAccessory, AppearanceFeature.ColourClothesAccessory, default, "accessories", ""),
    ];

    /// <summary>Null for a category that is none.</summary>
    public static WardrobeCategory? Of(AppearanceCategory category) => all.ElementAtOrDefault((int)category - 1);

    /// <summary>What is worn: it comes in colours and is owned colour by colour.</summary>
    public bool IsClothing => Id is >= AppearanceCategory.InnerClothes and <= AppearanceCategory.HairAccessory;

    /// <summary>The colour of something worn.</summary>
    public bool IsClothesColour => Id is >= AppearanceCategory.ColourClothesInner and <= AppearanceCategory.ColourEarrings;
}
