namespace Zelva.Art.People;

/// Bodies, and everything that is worn below the head.
static class Wardrobe
{
    public static readonly Family[] Families =
    [
        new("People/Body", Bodies.Draw),
        new("People/ClothesFemale", InnerClothes.Women),
        new("People/ClothesMale", InnerClothes.Men),
    ];
}
