namespace Zelva.Game;

/// <summary>A poster before the closed curtain, for as long as an advert takes. Leaving early earns nothing.</summary>
public sealed class HouseAdverts : IVideoAdverts
{
    const int seconds = 8;

    bool next;

    public bool IsReady => true;

    public void Show(Action<AdShowResult> finished)
    {
        var stage = GameContext.Current.Stage;
        var screen = new GameObject("House advert", stage.Persistent) { Bounds = stage.Persistent.Area, Depth = 50, Clock = ClockKind.Real };
        screen.Add(new Screen(next = !next, finished));
    }

    sealed class Screen(bool isOstrevan, Action<AdShowResult> finished) : Component
    {
        Counter clock = null!;
        GameObject close = null!, done = null!;
        int left = seconds;

        protected override void OnAwake()
        {
            Owner.Place(Owner.Area, new Dimmer());
            Scenery.Place(Owner, "Backdrops/curtain_left", -484, -96);
            Scenery.Place(Owner, "Backdrops/curtain_right", 204, -96);
            Owner.Place(new(56, 70, 320, 40), new Ribbon(GameText.GetString("#adOfferTitle")) { TextSize = 20 });
            var card = Owner.Place(new((Engine.Stage.Width - AdvertCard.Width) / 2, 134, AdvertCard.Width, AdvertCard.Height), new AdvertCard());
            card.Show(isOstrevan, 1);
            card.Owner.Scale = new(.8f);
            card.Owner.ScaleTo(1, .28f, Ease.OutBack);
            clock = Owner.Place(new(172, 642, 88, 30), new Counter("clock"));
            close = Owner.Place(new(374, 14, 44, 44), new RoundButton("cancel", Close) { Sound = ButtonSounds.Back }, "Close advert").Owner;
            done = Owner.Place(new(106, 628, 220, 60), new TicketButton(GameText.GetString("#continue"), Close) { TextSize = 25 }).Owner;
            done.SetActive(false);
            Run(CountDown());
        }

        IEnumerator<Wait?> CountDown()
        {
            for (; left > 0; left--)
            {
                clock.Text = left.ToString();
                yield return Wait.RealSeconds(1);
            }
            clock.Owner.SetActive(false);
            close.SetActive(false);
            done.SetActive(true);
            done.Scale = new(.8f);
            done.ScaleTo(1, .28f, Ease.OutBack);
        }

        void Close()
        {
            Owner.Destroy();
            finished(left > 0 ? AdShowResult.Skipped : AdShowResult.Finished);
        }
    }
}
