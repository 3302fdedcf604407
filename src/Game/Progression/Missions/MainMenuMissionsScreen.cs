using System.Numerics;

namespace Zelva.Game;

/// <summary>Menu screen with the three daily missions, pinned to a wall, and a comment of the host.</summary>
public sealed class MainMenuMissionsScreen : MainMenuScreenBase
{
    const string allDone = "#zelvaMissionsComplete";

    HostFigure host = null!;
    ZelvaMessage zelvaMessage = null!;
    UIMissionsList missionsList = null!;

    /// <summary>The host's line. It stays while the menu lives and the line is true.</summary>
    string zelvaKey = "";

    protected override void OnAwake()
    {
        var wall = Owner.Paint(Wings.Scenery, DrawWall, "Wall");
        Scenery.PlaceSides(wall, "Backdrops/missions");
        wall.CacheAsImage = true;
        missionsList = Owner.Place(new(14, 182, UIMissionItem.Width, 3 * UIMissionsList.Apart), new UIMissionsList());
        missionsList.Owner.Add<AlertSequence>();
        host = Owner.Place(new(-18, 584, 206, 0), new HostFigure { Expression = HostExpression.Knowing });
        Owner.Rail(Owner.Size.Y + 2);           // covers her edge in tall windows
        zelvaMessage = ZelvaMessage.Create(Owner, new(292, 642), hasFace: false, width: 252);
        zelvaMessage.Mouth = new Vector2(120, 660) - zelvaMessage.Owner.Position;
        Owner.Place(new(298, 704, 120, 50), new TicketButton(GameText.GetString("#ok"), OKButtonClicked) { Tone = Tone.Paper, Sound = ButtonSounds.Back });
    }

    public override void Populate()
    {
        Loaded = true;
        missionsList.Populate();
        var missions = GameState.Current!.missions.GetKnownMissions().ToArray();
        if (missions.Length > 0 && missions.All(mission => mission.complete)) zelvaKey = allDone;
        else if (zelvaKey is "" or allDone) zelvaKey = "#zelvaMissions0" + GameContext.Current.Flair.Range(1, 4);
    }

    public override void Show()
    {
        Top.Instance.menuHeader.Populate(Back);
        Menu.profile.Owner.ToFront();           // XP icons fly there
        Top.Instance.Zelva.Hide();              // this page shows her, too
        string text = GameText.FillIn(GameText.GetVariantString(zelvaKey), null, ("playerFirstName", GameState.Current!.player.customFirstName));
        host.Expression = zelvaKey == allDone ? HostExpression.Delighted : HostExpression.Knowing;
        host.Hop();
        host.Talk(text.Length);
        zelvaMessage.ResetText();
        zelvaMessage.ShowSpeechAndTitle(text, null);
        Top.Instance.vocalTools.PlayZelvaVoice(zelvaKey);
    }

    public void OKButtonClicked() => Back();

    public override void OnBack() => missionsList.Finish();

    protected override void OnDisabled() => Menu.profile.Owner.ToBack();

    static void DrawWall(Pen pen, SKSize size)
    {
        pen.Fall(SKRect.Create(size.Width, size.Height), new(0xffc98a5c), new(0xffa8623c));
        for (int i = 0; i * 72 < size.Width + 72; i++)
        {
            float x = i * 72 - 26;
            pen.Line($"M{x} 0V{size.Height}", new(0xff8a4a2c), 3);
            for (int k = 0; k < 6; k++) pen.Line($"M{x + 26 + k * 9 % 30} {(i * 97 + k * 171) % size.Height}v{40 + k * 11}", new(0x408a4a2c), 2);
        }
        pen.Glow(size.Width / 2, 426, 380, new(0x80ffe2a0));
    }
}
