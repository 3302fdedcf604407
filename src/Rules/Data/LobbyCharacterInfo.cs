namespace Zelva.Rules;

/// <summary>Traits of a client who has left the lobby, so that the next ones differ.</summary>
public sealed class LobbyCharacterInfo
{
    public int genderNumber;
    public int sexualityNumber;
    public int outerTypeNumber;

    LobbyCharacterInfo() { }
    public LobbyCharacterInfo(int genderNumber, int sexualityNumber, int outerTypeNumber) =>
        (this.genderNumber, this.sexualityNumber, this.outerTypeNumber) = (genderNumber, sexualityNumber, outerTypeNumber);
}
