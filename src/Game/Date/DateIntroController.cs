namespace Zelva.Game;

/// <summary>From the client's arrival to the press on the date button.</summary>
public sealed class DateIntroController : Component
{
    public DateController dateController = null!;
    public UITypeInfoPopup typeInfoPopup = null!;
    public UIBioList clientBio = null!;
    public UIDateIntroBoosters boosters = null!;

    Character clientCharacter = null!;

    public void Begin()
    {
        clientCharacter = CreateCharacters.CreateClient(-1);
        StartDating();
    }

    public void StartDating() => dateController.StartDating(clientCharacter);
}
