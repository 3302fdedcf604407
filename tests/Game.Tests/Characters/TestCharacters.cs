namespace Zelva.Game.Tests;

static class TestCharacters
{
    /// <summary>A random character of that type, straight, with a level 1 job.</summary>
    public static Character Of(StereoType type, Gender gender = Gender.Female)
    {
        var person = Character.Create();
        person.NewSpecificCharacter((int)gender, (int)type, (int)Sexuality.Straight, 1);
        return person;
    }
}
