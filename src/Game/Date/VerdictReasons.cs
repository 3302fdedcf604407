namespace Zelva.Game;

/// <summary>Shows after a decision the two traits that counted most for the client, so that the player learns to judge.</summary>
public sealed class VerdictReasons : Component
{
    public const int shown = 2;

    static readonly Dictionary<CharacterInfoCategory, CharacterBioTopic> topics = new()
    {
        [CharacterInfoCategory.PersonalityActiveRelaxed] = CharacterBioTopic.Activity,
        [CharacterInfoCategory.PersonalityMethodicalCarefree] = CharacterBioTopic.Organisation,
        [CharacterInfoCategory.PersonalityExtrovertIntrovert] = CharacterBioTopic.Social,
        [CharacterInfoCategory.PersonalityTraditionalExperimental] = CharacterBioTopic.Tradition,
        [CharacterInfoCategory.PersonalityRomanticSpicy] = CharacterBioTopic.Romance,
        [CharacterInfoCategory.Interest1] = CharacterBioTopic.Interest1,
        [CharacterInfoCategory.Interest2] = CharacterBioTopic.Interest2,
        [CharacterInfoCategory.Occupation] = CharacterBioTopic.Occupation,
    };

    UIBioListItem[] rows = [];

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        rows = [.. Owner.Area.Columns(shown, gap: 6).Select(area => Owner.Place(area, new UIBioListItem()))];
        Owner.SetActive(false);
    }

    public void Show(Character candidate, IEnumerable<(CharacterInfoCategory Category, int Opinion)> reasons)
    {
        foreach (var (row, (category, opinion)) in rows.Zip(reasons))
        {
            if (topics.TryGetValue(category, out var topic)) row.Fill(candidate, topic);
            else (row.text, row.centerImage) = LooksList.Describe(candidate, category);
            (row.backingImage, row.image) = (OpinionLook.Of(opinion).Colour, OpinionLook.Of(opinion).Icon);
        }
        Owner.SetActive(true);
        Owner.CancelTweens();
        Owner.Alpha = 0;
        Owner.FadeTo(1, .2f).After(.15f);
    }

    public void Hide(float after = 0)
    {
        if (Owner.ActiveSelf) Owner.FadeTo(0, .15f).After(after).Then(() => Owner.SetActive(false));
    }
}
