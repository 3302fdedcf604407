using System.Numerics;

namespace Zelva.Game;

/// <summary>All parts of a look in a row. The current one is large, and its title pulses below it.</summary>
public sealed class CustomiseCharacterAppearanceCategoryBar : Component
{
    const float step = 60, aside = 12, small = 46, large = 64, height = 104, titleY = 83.5f;

    CustomiseCharacterAppearanceCategoryItem[] itemsArray = [];
    CustomiseCharacterAppearanceCategoryItem? currentItem;
    ScrollArea scrollRect = null!;
    Ribbon categoryText = null!;

    protected override void OnAwake()
    {
        Owner.Paint(Wings.Foreground with { Y = 0, Height = 82 }, static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, -60, size.Width, size.Height + 60, Pen.Fill(Palette.VelvetDeep));
            pen.Line($"M0 {size.Height}H{size.Width}", Palette.Ink, 3);
        });
        var parts = CustomiseCharacterAppearanceHub.Clothes.Concat(CustomiseCharacterAppearanceHub.Face).ToArray();
        scrollRect = Owner.Place(Wings.Scenery with { Y = 0, Height = height }, new ScrollArea { Horizontal = true, Vertical = false });
        scrollRect.Content.Size = new(Wings.Scenery.Width + (parts.Length - 1) * step, height);
        itemsArray = [.. parts.Select(AddItem)];
        categoryText = scrollRect.Content.Place(new(0, 0, 200, 27), new Ribbon("") { TextSize = 17, Tail = 13 });
        categoryText.Owner.Touchable = false;
        Owner.BlocksPointer = true;
    }

    CustomiseCharacterAppearanceCategoryItem AddItem(AppearanceCategory category, int i)
    {
        var item = new CustomiseCharacterAppearanceCategoryItem(category, CustomiseCharacterAppearanceCategoryItem.Place.Bar);
        return scrollRect.Content.Place(Rect.Around(PlaceOf(i, 0), small, small), item, $"{category}");
    }

    static Vector2 PlaceOf(int item, int current) =>
        new(Wings.Scenery.Width / 2 + item * step + Math.Sign(item - current) * aside, item == current ? 41 : 38);

    public string GetStringForCategory(AppearanceCategory category) =>
        WardrobeCategory.Of(category) is { Title.Length: > 0 } known ? GameText.GetString(known.Title) : "";

    public void ShowForGender(int genderNumber)
    {
        foreach (var item in itemsArray) item.IsForWomen = genderNumber == 1;
    }

    /// <summary>Replaces the title, as for colours.</summary>
    public void SetTitle(string title) => categoryText.Text = title;

    public void SetCategory(AppearanceCategory category)
    {
        int current = IndexOf(category);
        if (current < 0) return;
        categoryText.Text = GetStringForCategory(category);
        if (currentItem == itemsArray[current]) return;

        float seconds = currentItem is null ? 0 : .2f;      // no animation when the editor opens
        if (currentItem is { } before)
        {
            before.Owner.CancelTweens();
            (before.IsCurrent, before.IconScale) = (false, 1);
        }
        currentItem = itemsArray[current];
        currentItem.IsCurrent = true;
        currentItem.Owner.ToFront();
        categoryText.Owner.ToFront();
        for (int i = 0; i < itemsArray.Length; i++)
        {
            float size = i == current ? large : small;
            var (it, from, to) = (itemsArray[i].Owner, itemsArray[i].Owner.Bounds, Rect.Around(PlaceOf(i, current), size, size));
            it.Animate("place", seconds, Ease.InOutCubic, t => it.Bounds = Rect.Lerp(from, to, t));
        }
        var (title, place) = (categoryText.Owner, new Vector2(PlaceOf(current, current).X, titleY));
        title.Position = place;
        title.Count("pulse", 1, 1.06f, .5f, size =>
        {
            title.Scale = new(size);
            currentItem!.IconScale = 1 + (size - 1) * 1.6f;
        }, Ease.InOutSine).Swing();
        float start = scrollRect.Offset.X;
        Owner.Count("scroll", start, current * step, seconds, x => scrollRect.Offset = new(x, 0), Ease.InOutCubic);
    }

    /// <summary>Make-up shares its place with beards.</summary>
    int IndexOf(AppearanceCategory category)
    {
        if (category == AppearanceCategory.MakeUp) category = AppearanceCategory.FacialHair;
        return Array.FindIndex(itemsArray, item => item.category == category);
    }

    public AppearanceCategory GetNextCategory(AppearanceCategory category) => Beside(category, 1);
    public AppearanceCategory GetPreviousCategory(AppearanceCategory category) => Beside(category, -1);

    AppearanceCategory Beside(AppearanceCategory category, int way)
    {
        int at = IndexOf(category);
        return at < 0 ? AppearanceCategory.Unknown : itemsArray.ElementAtOrDefault(at + way)?.category ?? AppearanceCategory.Unknown;
    }
}
