using System.Numerics;

namespace Zelva.Game;

/// <summary>The cat that pops up in the venue and gives coins when caught. It is part of the world, not of the page.</summary>
public sealed class PopUpCat : Component
{
    internal static readonly TextStyle RewardStyle = TextStyles.Display(27).Rimmed(Palette.Gold, 7).Centred() with { MaxLines = 1 };

    /// <summary>Called once per visit, with the coins caught or 0 if missed.</summary>
    public Action<int>? onFinished;

    GameObject cat = null!, popupCoinUIRT = null!, caught = null!;
    Catchable coll2D = null!;
    Label coinsText = null!;
    Particles burst = null!;

    public int coinsToAdd { get; private set; } = 100;

    protected override void OnAwake()
    {
        // Scaled from the paws, which lie on an edge.
        cat = NewCat("Date/cat");
        coll2D = cat.Add(new Catchable(Selected) { Reach = 6 });
        caught = NewCat("Date/cat_caught");
        popupCoinUIRT = new("Coins", Owner) { Size = new(160, 40) };
        coinsText = popupCoinUIRT.Add(new Label("", RewardStyle));
        popupCoinUIRT.SetActive(false);
        burst = new GameObject("Burst", Owner).Add(new Particles(DateEffects.CatchBurst));
    }

    GameObject NewCat(string picture)
    {
        var it = new GameObject("Cat", Owner) { Size = new(110, 96), Pivot = new(.5f, 1) };
        it.Add(new Picture(picture));
        it.SetActive(false);
        return it;
    }

    public void Begin(Rondivo rondivo)
    {
        bool isPatient = rondivo.IsPerkActive(PerkType.CatCoinValueBoost);
        coinsToAdd = (int)RewardHelper.GetRewardFromTable("#rew_dateClickCatCoin") * (isPatient ? 4 : 1);
        Owner.SetActive(true);
        cat.SetActive(true);
        coll2D.Enabled = false;
        float scale = 1;
        if (SpotsOf(GameState.Current!.location) is { Length: > 0 } spots)
        {
            var spot = spots[GameContext.Current.Random.Range(0, spots.Length)];
            cat.Position = new(spot.X * DateLayout.Unit, -spot.Y * DateLayout.Unit);
            scale = spot.Z;
        }
        else cat.Position = Vector2.Zero;

        cat.Scale = Vector2.Zero;
        cat.ScaleTo(scale, .35f, Ease.OutBack).Then(() =>
        {
            coll2D.Enabled = true;
            cat.ScaleTo(0, .25f, Ease.InBack).After(isPatient ? 4.25f : 1.75f).Then(() =>
            {
                cat.SetActive(false);
                onFinished?.Invoke(0);
            });
        });
    }

    /// <summary>Places of the cat in a venue (x, y) and its scale (z), not hidden by the candidate or the speech bubble.</summary>
    public static Vector3[] SpotsOf(RondivoLocation location)
    {
        var all = DataTree.ParseJson(GameContext.Current.Content.ReadText("Data/venue_cats.json") ?? "");
        return [.. from spot in all?[DatingSceneBackgroundLoader.SceneOf(location) ?? ""]?.AsArray ?? []
                   let at = spot?.AsArray where at is { Count: 3 }
                   select new Vector3((float)(at[0]?.AsDouble ?? 0), (float)(at[1]?.AsDouble ?? 0), (float)(at[2]?.AsDouble ?? 1))];
    }

    public void Selected()
    {
        cat.CancelTweens();
        cat.SetActive(false);
        JumpAway();

        popupCoinUIRT.SetActive(true);
        coinsText.Text = "+" + coinsToAdd;
        popupCoinUIRT.Position = cat.Position - new Vector2(0, 60);
        popupCoinUIRT.MoveBy(new(0, -100), 1, Ease.OutCubic);
        TweenHelper.TweenAlpha(popupCoinUIRT, 1, 0, .25f).After(.75f).Then(() => popupCoinUIRT.SetActive(false));
        burst.Source = Rect.Around(cat.Position - new Vector2(0, 45), 20, 20);
        burst.Play();

        Stage.Audio.Play("coin_catch");
        Stage.Audio.Play("cat_meow", delay: .25);
        StatHelper.UpdateMissionStat(GameState.Current!, StatStrings.catsCaught);
        GameState.Current!.stats.UpdateStat(StatStrings.catsCaught, StatStrings.festivalGroupName);
        onFinished?.Invoke(coinsToAdd);
    }

    /// <summary>Animates the caught cat, which jumps and vanishes.</summary>
    void JumpAway()
    {
        caught.SetActive(true);
        (caught.Position, caught.Scale) = (cat.Position, cat.Scale);
        caught.MoveBy(new(0, -22), .14f).Then(() => caught.MoveBy(new(0, 14), .2f, Ease.InQuad));
        caught.ScaleTo(0, .2f, Ease.InBack).After(.22f).Then(() => caught.SetActive(false));
    }
}
