namespace Zelva.Rules;

/// <summary>First name and head of a person met on one of the last evenings, so that the next people differ. Saved.</summary>
public sealed class RecentPerson
{
    /// <summary>Length of the list: about five evenings. There are 140 first names for each gender.</summary>
    public const int Remembered = 100;

    public string firstName = "";
    public int genderNumber, hairstyle, colour_hair, facial_hair, accessories_hair, colour_hair_accessory, glasses;

    RecentPerson() { }

    public RecentPerson(Character person)
    {
        var look = person.Appearance;
        (firstName, genderNumber) = (person.firstName, person.genderNumber);
        (hairstyle, colour_hair, facial_hair) = (look.hairstyle, look.colour_hair, look.facial_hair);
        (accessories_hair, colour_hair_accessory, glasses) = (look.accessories_hair, look.colour_hair_accessory, look.glasses);
    }

    FigureLook? head;

    /// <summary>A look without face and clothes.</summary>
    internal FigureLook Head => head ??= new(new()
    {
        genderNumber = genderNumber,
        appearances = new(new()
        {
            hairstyle = hairstyle, colour_hair = colour_hair, facial_hair = facial_hair,
            accessories_hair = accessories_hair, colour_hair_accessory = colour_hair_accessory, glasses = glasses,
        }),
    });
}
