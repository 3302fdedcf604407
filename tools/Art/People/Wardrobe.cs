namespace Zelva.Art.People;

/// Bodies, and everything that is worn below the head.
static class Wardrobe
{
    public static readonly Family[] Families =
    [
        new("People/Body", Bodies.Draw),
        new("People/Hands", Hands.Draw),
        new("People/ClothesFemale", () => [.. InnerClothes.Women(), .. BodyAccessories.Women(), .. ClothesAccessories.Women()]),
        new("People/ClothesMale", () => [.. InnerClothes.Men(), .. BodyAccessories.Men(), .. ClothesAccessories.Men()]),
        new("People/OuterFemale", OuterClothes.Women),
        new("People/OuterMale", OuterClothes.Men),
    ];
}
