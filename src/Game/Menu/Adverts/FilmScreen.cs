using System.Numerics;

namespace Zelva.Game;

/// <summary>Plays a film on an area of 380 x 286. Each beat changes the actors' animations, and adds, moves or removes props.</summary>
public sealed class FilmScreen(AdvertFilm film) : Component
{
    const float actorHeight = 236, shortestBeat = .7f;

    static readonly SKColor[] paper = [Palette.Rose, Palette.Gold, Palette.TealLight, Palette.PurpleLight, Palette.GoldLight];

    readonly Dictionary<string, ClipAnimation> actors = [];
    readonly Dictionary<string, GameObject> props = [];
    readonly List<Voice> loops = [];
    GameObject picture = null!;
    bool isHurried;

    protected override void OnAwake()
    {
        Owner.Paint(Owner.Area.Inset(-6), (pen, size) => pen.Box(0, 4, size.Width, size.Height, 12, Palette.Ink, 0));
        picture = new("Picture", Owner) { Bounds = Owner.Area, Clip = 8 };
        var room = Stage.Sprites.SizeOf(film.Room);
        float scale = Math.Max(Owner.Size.X / Math.Min(room.Width, 800), Owner.Size.Y / Math.Min(room.Height, 602));
        picture.Place(Rect.Around(new(Owner.Size.X / 2, Owner.Size.Y * .5f), room.Width * scale, room.Height * scale), new Picture(film.Room));
        foreach (var actor in film.Actors)
        {
            float width = actorHeight * CharacterVisualsBase.Frame.X / CharacterVisualsBase.Frame.Y;
            var figure = picture.Place(new(actor.X - width / 2, Owner.Size.Y - actorHeight, width, actorHeight), new CharacterVisuals(), actor.Name);
            figure.GenerateCharacter(actor.Character);
            figure.BringToLife();
            actors[actor.Name] = figure.Owner.Get<ClipAnimation>()!;
        }
        Owner.Paint((pen, size) => pen.Canvas.DrawRoundRect(SKRect.Create(size.Width, size.Height), 8, 8, Pen.Stroke(Palette.Ink, 4)));
    }

    public IEnumerator<Wait?> Play(Action beforeLast)
    {
        foreach (var beat in film.Beats)
        {
            if (beat == film.Beats[^1]) beforeLast();
            foreach (var (actor, clip) in beat.Clips) actors.GetValueOrDefault(actor)?.Play(clip, .15f);
            foreach (string sound in beat.Sounds)
                if (Stage.Audio.Play(sound) is { } voice && Stage.Audio.Find(sound)!.Loops) loops.Add(voice);
            SetProps(beat.Props);
            isHurried = false;
            double start = Stage.Time.RealNow;
            while (Stage.Time.RealNow - start < (isHurried ? Math.Min(shortestBeat, beat.Seconds) : beat.Seconds)) yield return null;
        }
    }

    /// <summary>Shortens the current beat to its minimum.</summary>
    public void FastForward() => isHurried = true;

    /// <summary>Looping sounds end with the film.</summary>
    public void StopLoops()
    {
        foreach (var voice in loops) voice.Stop(.2);
        loops.Clear();
    }

    protected override void OnDestroyed() => StopLoops();

    void SetProps(AdvertFilm.Prop[] wanted)
    {
        var kept = new HashSet<string>();
        for (int i = 0; i < wanted.Length; i++)
        {
            var prop = wanted[i];
            string name = $"{prop.Picture} {wanted.Take(i).Count(other => other.Picture == prop.Picture)}";
            kept.Add(name);
            if (props.TryGetValue(name, out var known)) Move(known, prop);
            else props[name] = Bring(prop, i);
        }
        foreach (var (name, gone) in props.Where(prop => !kept.Contains(prop.Key)).ToArray())
        {
            props.Remove(name);
            gone.ScaleTo(0, .2f, Ease.InBack).Then(gone.Destroy);
        }
    }

    static void Move(GameObject known, AdvertFilm.Prop prop)
    {
        float seconds = prop.Turn > 360 ? 1.3f : .4f;
        known.MoveTo(new(prop.X, prop.Y), .4f, Ease.InOutCubic);
        known.ScaleTo(prop.Width / known.Size.X, .4f, Ease.OutBack);
        known.TurnTo(prop.Turn, seconds, Ease.OutCubic);
    }

    GameObject Bring(AdvertFilm.Prop prop, int number)
    {
        var size = Stage.Sprites.SizeOf(prop.Picture);
        var it = picture.Group(Rect.Around(new(prop.X, prop.Y), prop.Width, prop.Width * size.Height / size.Width), prop.Picture);
        bool isConfetti = prop.Picture.StartsWith("Particles/confetti"), isStamp = prop.Word != "";
        it.Add(new Picture(prop.Picture) { Tint = isConfetti ? paper[number % paper.Length] : SKColors.White });
        it.Rotation = prop.Turn;
        if (isStamp)
        {
            var colour = prop.Picture.EndsWith("yes") ? Palette.TealDeep : Palette.BadInk;
            var style = (TextStyles.Display(it.Size.Y * .5f) with { Color = colour }).Centred().Label();
            var word = it.Write(it.Area.Inset(it.Size.X * .12f, it.Size.Y * .16f), GameText.GetString(prop.Word).ToUpperInvariant(), style);
            word.Owner.Rotation = -4;
        }
        if (isConfetti)
        {
            it.Position -= new Vector2(0, 150);
            it.MoveTo(new(prop.X, prop.Y + 60), 1.8f, Ease.OutQuad).After(number * .04f);
            it.TurnTo(prop.Turn + 300, 1.8f);
            return it;
        }
        it.Scale = new(isStamp ? 1.7f : 0);
        it.ScaleTo(1, isStamp ? .14f : .28f, isStamp ? Ease.InQuad : Ease.OutBack);
        return it;
    }
}
