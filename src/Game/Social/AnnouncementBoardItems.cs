namespace Zelva.Game;

/// <summary>A leaderboard on which the player's rank has changed.</summary>
public sealed class AnnouncementLeaderboardChangeItem(string tableName, int oldPosition, int newPosition) : Component
{
    protected override void OnAwake()
    {
        float middle = Owner.Size.Y / 2;
        string name = tableName switch { "cotd" => "#boardNameCOTD", "festival" => "#boardNameFestival", _ => "#boardNameMain" };
        Owner.Write(new(8, 0, 108, Owner.Size.Y), GameText.GetString(name), TextStyles.Caption with { Size = 14.5f, Fit = .7f });
        Owner.Write(new(186, 0, 66, Owner.Size.Y), ToolBox.GetNumberAsOrdinal(newPosition), TextStyles.Display(25).Centred().Label(.5f));

        bool isFirst = oldPosition < 1, isWorse = newPosition > oldPosition;
        if (isFirst)
        {
            Owner.Place(Rect.Around(new(154, middle), 52, 24), new Ribbon(GameText.GetString("#newEntry")) { Tail = 7 });
            return;
        }
        var arrow = Owner.Show("down", 142, middle, 30, tint: isWorse ? Palette.RoseLight : Palette.TealLight).Owner;
        arrow.Rotation = isWorse ? 0 : 180;
        arrow.MoveBy(new(0, 5), .35f, Ease.InCubic).Swing();
        var places = (TextStyles.Display(18) with { Color = isWorse ? Palette.RoseDeep : Palette.TealDeep }).Centred().Label(.5f);
        Owner.Write(new(158, 0, 28, Owner.Size.Y), $"{newPosition - oldPosition}", places);
    }
}

/// <summary>A friend who has a leaderboard now.</summary>
public sealed class AnnouncementFriendLeaderboardItem(string name) : Component
{
    protected override void OnAwake()
    {
        Owner.Show("friends", 28, Owner.Size.Y / 2, Math.Min(44, Owner.Size.Y - 4));
        Owner.Write(new(62, 0, 186, Owner.Size.Y), ToolBox.EscapeTags(name), TextStyles.Display(23).Label(.5f));
    }
}
