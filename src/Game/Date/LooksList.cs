namespace Zelva.Game;

/// <summary>The looks of a candidate: hair, face and clothes. Each scores as much as an answer, so they are listed above the answers.</summary>
public sealed class LooksList : Component
{
    static readonly CharacterInfoCategory[] looks = [CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Facial, CharacterInfoCategory.Clothes];

    readonly CharacterScoring scoring = new();
    UIBioListItem[] rows = [];

    public static bool IsLook(CharacterInfoCategory category) => looks.Contains(category);

    public static (string Text, string Icon) Describe(Character person, CharacterInfoCategory look) => look switch
    {
        CharacterInfoCategory.Hairstyle => (GameText.GetString("#appearanceHair"), "hair"),
        CharacterInfoCategory.Clothes => (GameText.GetString("#appearanceClothes"), "hanger"),
        _ when person.genderNumber != 0 => (GameText.GetString("#appearanceMakeUp"), "make_up"),
        _ => (GameText.GetString("#appearanceFace"), "facial"),
    };

    protected override void OnAwake() => rows = [.. Owner.Area.Columns(looks.Length, gap: 6).Select(area => Owner.Place(area, new UIBioListItem()))];

    /// <param name="tells">Whether to show the client's opinions, or leave the player to judge.</param>
    public void Populate(Character client, Character candidate, bool tells)
    {
        foreach (var (row, look) in rows.Zip(looks))
        {
            (row.text, row.centerImage) = Describe(candidate, look);
            var opinion = OpinionLook.Of(scoring.ScoreInfoCategory(client, candidate, look));
            (row.backingImage, row.image) = tells ? (opinion.Colour, opinion.Icon) : (Palette.Paper, "eye");
        }
    }
}
