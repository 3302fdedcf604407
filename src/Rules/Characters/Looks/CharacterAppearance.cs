namespace Zelva.Rules;

/// <summary>
/// A look: 26 row numbers in the appearance tables. For things to wear, row 1 is "nothing worn"; 0 draws nothing at all. Other
/// files of this class generate random looks and find the tables.
/// </summary>
public sealed partial class CharacterAppearance
{
    public int colour_skin;
    public int colour_hair;
    public int colour_eyes;
    public int eyes;
    public int face;
    public int body;
    public int nose;
    public int mouth;
    public int hairstyle;
    public int eyebrows;
    public int facial_hair;
    public int make_up;
    public int clothing_inner;
    public int clothing_outer;
    public int accessories_body;
    public int accessories_clothing = 1;
    public int glasses;
    public int accessories_hair;
    public int earring;
    public int colour_clothes_inner;
    public int colour_clothes_outer;
    public int colour_body_accessory;
    public int colour_clothes_accessory;
    public int colour_hair_accessory;
    public int colour_glasses;
    public int colour_earring;

    public CharacterAppearance Copy() => (CharacterAppearance)MemberwiseClone();

    public bool HairColourMatch(CharacterAppearance other) => colour_hair == other.colour_hair;

    public bool HairMatch(CharacterAppearance other, bool includeColour) =>
        hairstyle == other.hairstyle && (!includeColour || HairColourMatch(other));

    /// <summary>Whether the beards match, or without one the make-up.</summary>
    public bool FacialMatch(CharacterAppearance other) =>
        facial_hair != 0 ? facial_hair == other.facial_hair : make_up == other.make_up;

    public bool ClothesMatch(CharacterAppearance other) =>
        clothing_inner == other.clothing_inner && clothing_outer == other.clothing_outer &&
        accessories_body == other.accessories_body && accessories_clothing == other.accessories_clothing &&
        glasses == other.glasses && accessories_hair == other.accessories_hair && earring == other.earring &&
        colour_clothes_inner == other.colour_clothes_inner && colour_clothes_outer == other.colour_clothes_outer &&
        colour_body_accessory == other.colour_body_accessory && colour_clothes_accessory == other.colour_clothes_accessory &&
        colour_hair_accessory == other.colour_hair_accessory && colour_glasses == other.colour_glasses &&
        colour_earring == other.colour_earring;

    /// <summary>Whether hair, beard or make-up, and clothes match. Face and body do not count.</summary>
    public bool Match(CharacterAppearance other) => HairMatch(other, true) && FacialMatch(other) && ClothesMatch(other);

    // Turn a look into a mannequin, for screens with one item.

    public void MakeMannequin()
    {
        MakeMannequinClothing();
        MakeMannequinFacial();
        MakeMannequinHairstyle();
    }

    public void MakeMannequinClothing()
    {
        glasses = earring = clothing_inner = clothing_outer = accessories_body = 0;
        accessories_hair = 1;
    }

    public void MakeMannequinFacial() => (facial_hair, make_up) = (0, 1);
    public void MakeMannequinHairstyle() => hairstyle = 0;
}
