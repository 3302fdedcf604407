using System.Numerics;

namespace Zelva.Game;

/// <summary>Card for an unlock that is already granted: a total that counts up, boosters, or people in the new clothes.</summary>
public sealed class UILevelUpScreenUnlockDetail : Component
{
    const int most = 6;
    const float low = 164, high = 232;

    Label headerText = null!, totalText = null!, gainText = null!, effectText = null!;
    Picture totalIcon = null!;
    readonly UILevelUpScreenAppearanceItem[] appearanceItemsArray = new UILevelUpScreenAppearanceItem[most];
    readonly Picture[] boosterImageArray = new Picture[most];
    GameObject content = null!;
    uint startingValue, targetValue;

    Rect Room => Owner.Area.Inset(20, 51, 20, 22);

    protected override void OnAwake()
    {
        Owner.Add(new Panel());
        headerText = Owner.Place(new(20, 15, Owner.Size.X - 40, 30), new Label("", TextStyles.Title.Centred().Label()));
        content = new("Content", Owner) { Bounds = Owner.Area };
        totalIcon = content.Place(new Rect(70, 54, 84, 84), new Picture(), "Total");
        var total = (TextStyles.Display(46) with { Color = Palette.RoseDeep }).Centred().Label();
        totalText = content.Place(new Rect(160, 56, 180, 80), new Label("", total));
        var gain = TextStyles.Display(21).Rimmed(Palette.GoldLight).Centred().Label();
        gainText = content.Place(new Rect(96, 112, 110, 30), new Label("", gain));
        effectText = content.Place(new Rect(158, 54, 204, 84), new Label("", TextStyles.Body with { Fit = .8f }));
        for (int i = 0; i < most; i++)
        {
            appearanceItemsArray[i] = content.Place(new(0, 0, 92, 76), new UILevelUpScreenAppearanceItem());
            boosterImageArray[i] = content.Place(new(0, 0, 64, 64), new Picture(), "Booster");
        }
    }

    /// <returns>Whether this unlock has a card.</returns>
    public bool Populate(UnlockInfo unlockInfo, int level)
    {
        foreach (var it in content.Children) it.SetActive(false);
        var place = Owner.Bounds;
        Owner.Bounds = place with { Height = unlockInfo.type == UnlockType.ClothingTier ? high : low };
        var (state, player) = (GameState.Current!, GameState.Current!.player);
        switch (unlockInfo.type)
        {
            case UnlockType.Coins: ShowTotal("#yourCoins", player.coins, unlockInfo); break;
            case UnlockType.Pearls: ShowTotal("#yourPearls", player.pearls, unlockInfo); break;
            case UnlockType.SpinTokens: ShowTotal("#yourSpinTokens", player.spinTokens, unlockInfo); break;
            case UnlockType.Booster when PerkManager.GetPerkTypeForKey(unlockInfo.unlock) is var type and not PerkType.None:
                ShowBoosters("#newBooster", [type]);
                break;
            case UnlockType.Booster:
                ShowBoosters("#newBoosters", Enumerable.Range((int)PerkType.RevealActivity, 5).Select(type => (PerkType)type));
                break;
            case UnlockType.BoosterPack:
                ShowBoosters("#boostersAvailable", state.progression.GetBoosterPack(level).Select(PerkManager.GetPerkTypeForKey));
                break;
            case UnlockType.ClothingTier when AppearanceBundleHelper.GetTierOfUnlock(unlockInfo.unlock) is { } tier:
                ShowClothes(state, tier);
                break;
            default: return false;
        }
        return true;
    }

    void ShowTotal(string header, uint total, UnlockInfo unlock)
    {
        headerText.Text = GameText.GetString(header);
        (targetValue, startingValue) = (total, total - Math.Min(total, (uint)unlock.amount));
        totalIcon.Name = SpriteCache.IconPath(UnlockIcons.GetIcon(unlock));
        totalText.Text = ToolBox.GetNumberInGroups(startingValue);
        gainText.Text = $"+{ToolBox.GetNumberInGroups(targetValue - startingValue)}";
        gainText.Owner.SetActive(true);
        totalIcon.Owner.SetActive(true);
        totalText.Owner.SetActive(true);
    }

    void ShowBoosters(string header, IEnumerable<PerkType> boosters)
    {
        headerText.Text = GameText.GetString(header);
        PerkType[] shown = [.. boosters.Take(most)];
        float size = shown.Length <= 3 ? 84 : 60;
        if (shown is [var single])
        {
            effectText.Text = PerkManager.GetEffect(single);
            effectText.Owner.SetActive(true);
        }
        for (int i = 0; i < shown.Length; i++)
        {
            boosterImageArray[i].Name = SpriteCache.IconPath(PerkManager.GetSpriteNameForPerk(shown[i]));
            float aside = shown.Length == 1 ? -92 : (i - (shown.Length - 1) / 2f) * (size + 8);
            boosterImageArray[i].Owner.Bounds = Rect.Around(Room.Centre + new Vector2(aside, 0), size, size);
            boosterImageArray[i].Owner.SetActive(true);
        }
    }

    void ShowClothes(GameState state, int tier)
    {
        headerText.Text = GameText.GetString("#newAppearanceItems");
        int gender = state.player.avatar?.genderNumber ?? 0;
        UnlockableAppearanceItem[] items = [.. WithoutDoubles(AppearanceBundleHelper.GetUnlockListForTier(state, tier), gender)];
        int count = Math.Min(items.Length, most), inFirstRow = (count + 1) / 2, number = 0;
        foreach (var (y, inRow) in new[] { (-42, inFirstRow), (42, count - inFirstRow) })
            for (int i = 0; i < inRow; i++, number++)
            {
                var (item, it) = (items[number], appearanceItemsArray[number]);
                it.Owner.Bounds = Rect.Around(Room.Centre + new Vector2((i - (inRow - 1) / 2f) * 104, y), 92, 76);
                it.Owner.SetActive(true);
                it.Populate(item, item.alreadyOwned && !state.progression.appearanceUnlocks.HasNotification(item));
            }
    }

    /// <summary>Merges the male and female cuts of a garment, and prefers the one of the player's gender.</summary>
    static IEnumerable<UnlockableAppearanceItem> WithoutDoubles(IEnumerable<UnlockableAppearanceItem> items, int gender) => items
        .GroupBy(item => (item.category, item.extraData, NameOf(item)))
        .Select(same => same.MinBy(item => item.genderNumber == gender ? 0 : 1)!);

    static string NameOf(UnlockableAppearanceItem item)
    {
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(item.category, item.genderNumber);
        return table.GetCell(item.appearanceNumber, Mannequin.ShowsBody(item.category) ? table.GetColumnIndexByName("name") : 0);
    }

    public IEnumerator<Wait?> Show()
    {
        Owner.SetActive(true);
        Stage.Audio.Play("level_up_unlock");
        var place = Owner.Position;
        Owner.Scale = new(1, 0);
        yield return TweenHelper.TweenAnchoredPosition(Owner, place + new Vector2(0, 200), place, .3f).Eased(Ease.OutCubic);
        yield return Owner.ScaleTo(Vector2.One, .25f, Ease.OutCubic);
        if (!totalText.Owner.ActiveSelf) yield break;
        yield return Wait.GameSeconds(.7f);
        Stage.Audio.Play("add_coins");
        yield return totalText.Owner.Count("total", startingValue, targetValue, .6f, value => totalText.Text = ToolBox.GetNumberInGroups((uint)value));
        totalText.Text = ToolBox.GetNumberInGroups(targetValue);
        TweenHelper.Swell(totalText.Owner, 1.12f, .11f);
    }

    public void Hide() => Owner.SetActive(false);
}
