namespace Zelva.Game;

/// <summary>The looks of a candidate: hair, face and clothes. Each scores as much as an answer, so they are listed above the answers.</summary>
public sealed class LooksList : Component
{
    static readonly CharacterInfoCategory[] looks = [CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Facial, CharacterInfoCategory.Clothes];

    readonly CharacterScoring scoring = new();
    UIBioListItem[] opinions = [];
    Label[] names = [];
    GameObject plate = null!;

    public static bool IsLook(CharacterInfoCategory category) => looks.Contains(category);

    public static (string Text, string Icon) Describe(Character person, CharacterInfoCategory look) => look switch
    {
        CharacterInfoCategory.Hairstyle => (GameText.GetString("#appearanceHair"), "hair"),
        CharacterInfoCategory.Clothes => (GameText.GetString("#appearanceClothes"), "hanger"),
        _ when person.genderNumber != 0 => (GameText.GetString("#appearanceMakeUp"), "make_up"),
        _ => (GameText.GetString("#appearanceFace"), "facial"),
    };

    protected override void OnAwake()
    {
        opinions = [.. Owner.Area.Columns(looks.Length, gap: 6).Select(area => Owner.Place(area, new UIBioListItem()))];
        plate = Owner.Paint(Owner.Area.Inset(0, 2), DrawPlate, "Plate");
        names = [.. plate.Area.Columns(looks.Length).Select(area => plate.Write(area, "", TextStyles.Caption.Centred().Label()))];
    }

    /// <param name="tells">Whether to show the client's opinions. Otherwise the player judges, and a plate only names the looks.</param>
    public void Populate(Character client, Character candidate, bool tells)
    {
        plate.SetActive(!tells);
        for (int i = 0; i < looks.Length; i++)
        {
            var (text, icon) = Describe(candidate, looks[i]);
            var opinion = OpinionLook.Of(scoring.ScoreInfoCategory(client, candidate, looks[i]));
            opinions[i].Owner.SetActive(tells);
            opinions[i].text = text;
            opinions[i].centerImage = icon;
            opinions[i].backingImage = opinion.Colour;
            opinions[i].image = opinion.Icon;
            names[i].Text = $"<icon={icon}>  {text}";
        }
    }

    static void DrawPlate(Pen pen, SKSize size) => pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.PaperDeep, 2);
}
