namespace Zelva.Game.Tests;

static class Somebody
{
    /// <summary>A whole person with a random face, straight and of modest means.</summary>
    public static Character Of(StereoType type, Gender gender = Gender.Female)
    {
        var person = Character.Create();
        person.NewSpecificCharacter((int)gender, (int)type, (int)Sexuality.Straight, 1);
        return person;
    }
}
