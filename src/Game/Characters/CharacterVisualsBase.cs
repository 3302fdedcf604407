using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Draws a person from the hips up, in a frame of 480 x 640 units. The figure is cached as a few images that move against each
/// other; only changed ones are drawn anew. <see cref="CharacterAnimator"/>, added by this component, animates the face. This file
/// chooses the layers; CharacterVisualsBase.Drawing.cs draws and moves them.
/// </summary>
public abstract partial class CharacterVisualsBase : Component
{
    public static readonly Vector2 Frame = new(480, 640);

    /// <summary>Area of the head from crown to chin, in the object's own space: nothing should cover it.</summary>
    public Rect HeadArea
    {
        get
        {
            const float chin = 335, from = 150, to = 350;
            float unit = Owner.Size.X / Frame.X, top = Math.Min(Crown, 130);
            return new(from * unit, top * unit, (to - from) * unit, (chin - top) * unit);
        }
    }

    /// <summary>Distance of two figures, in frame units, when one has an arm around the other.</summary>
    public const float Embrace = 215;

    readonly FigurePiece hairBehind = new(), body = new(hem: Frame.Y), face = new(), features = new();
    readonly FigureArms arms = new();
    readonly MotionCache motionCache = new();
    readonly Dictionary<FigureSlot, FigureChange> changes = [];
    FigureLook? look;
    string? eyes, mouth, brows;
    bool showsPupils = true, isNaked;

    /// <summary>The person drawn; null before the first.</summary>
    public Character? character;

    public CharacterAnimator Animator { get; private set; } = null!;

    protected override void OnAwake()
    {
        if (Owner.Size == default) Owner.Size = Frame;
        BringAnimator();
    }

    void BringAnimator()
    {
        if (Animator is not null) return;
        if (Owner.Get<ClipAnimation>() is null) Owner.Add<ClipAnimation>();
        if (Owner.Get<CharacterAnimation>() is null) Owner.Add<CharacterAnimation>();
        Animator = Owner.Get<CharacterAnimator>() ?? Owner.Add<CharacterAnimator>();
    }

    /// <summary>Shows a character, or the same one after a change, with the face at rest.</summary>
    public void GenerateCharacter(Character character)
    {
        // Replacing a visible figure must leave no gap.
        if (character != this.character && Stage.Time.RealNow > lastSeen + .05) framesToWait = 6;
        this.character = character;
        look = new(character);
        isNaked = false;
        changes.Clear();
        if (Owner.Get<UICharacterVisualsSilhouette>() is not { SilhouetteActive: true }) Silhouette = null;
        BringAnimator();
        Animator.Setup();
        PutTogether();
    }

    protected override void OnDestroyed()
    {
        foreach (var piece in (FigurePiece[])[hairBehind, body, face, features]) piece.Dispose();
        arms.Dispose();
        motionCache.Dispose();
    }

    // ---- changes ----

    /// <summary>Paints the whole figure flat in one colour; null shows it as it is.</summary>
    public SKColor? Silhouette
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            PutTogether();
        }
    }

    /// <summary>Dyes, replaces or hides one part until GenerateCharacter.</summary>
    public void Change(FigureSlot slot, FigureChange change)
    {
        changes[slot] = change;
        PutTogether();
    }

    /// <summary>Takes off clothes and all that is worn on the head. Women keep a plain top.</summary>
    public void SetNaked()
    {
        isNaked = true;
        PutTogether();
    }

    /// <summary>Paints the figure black until GenerateCharacter.</summary>
    public void MakeSilhouette() => Silhouette = SKColors.Black;

    public void SetAlpha(float alpha) => Owner.Alpha = alpha;

    // ---- arms ----

    /// <summary>Arm pose while no clip sets another. Screens choose it, such as for a photograph.</summary>
    public ArmPose RestingArms
    {
        get;
        set
        {
            field = value;
            SetArmPose(value);
        }
    }

    /// <summary>The current arm pose.</summary>
    public ArmPose Arms => arms.Pose;

    /// <summary>What a closed hand holds: "glass" or "flower".</summary>
    public string Held { get => arms.Held; set => arms.Held = value; }

    /// <summary>The figure behind, with an arm around this one: its hand is drawn on the shoulder.</summary>
    public CharacterVisualsBase? EmbracedBy { get; set; }

    /// <summary>Sets the arm pose. Rest is RestingArms.</summary>
    public void SetArmPose(ArmPose pose) => arms.Take(pose == ArmPose.Rest ? RestingArms : pose, atOnce: !Animator.animate);

    // ---- face ----

    /// <summary>Eyes, mouth and eyebrows of the face at rest.</summary>
    public int DefaultEyesNumber => look?.EyesNumber ?? 1;
    public string DefaultMouth => look?.MouthStem ?? "";
    public string DefaultEyebrows => look?.BrowsStem ?? "";

    public void ChangeMouth(string spriteName)
    {
        mouth = spriteName;
        PutFeaturesTogether();
    }

    public void ChangeEyebrows(string spriteName)
    {
        brows = spriteName;
        PutFeaturesTogether();
    }

    public void ChangeEyes(string spriteName, bool showPupils)
    {
        if (eyes == spriteName && showsPupils == showPupils) return;
        (eyes, showsPupils) = (spriteName, showPupils);
        PutFaceTogether();
    }

    // ---- layers ----

    void PutTogether()
    {
        if (look is null) return;
        var skin = AsShown(look.Body);
        FigureLayer[] clothes = [.. (isNaked ? look.Underclothes : look.Clothes).Select(AsShown)];
        Show(hairBehind, [HairBehind(look, IsUnderHat)]);
        var build = FigureBuild.Of(look.Build);
        body.Show([skin, .. clothes], build);
        arms.Show(look.IsMan, build, skin, clothes, Stage.Sprites);
        PutFaceTogether();
        PutFeaturesTogether();
    }

    /// <summary>Whether a visible hat flattens the hair.</summary>
    bool IsUnderHat => look is { WearsHat: true } && !isNaked && !changes.GetValueOrDefault(FigureSlot.Hat).IsHidden;

    /// <summary>The back hair; under a hat its flatter picture, if there is one.</summary>
    FigureLayer HairBehind(FigureLook look, bool isUnderHat)
    {
        string flat = look.HairBack.Picture + "_hat";
        return isUnderHat && Stage.Sprites.Has(flat) ? look.HairBack with { Picture = flat } : look.HairBack;
    }

    /// <summary>Applies the slot's change, and the colour of the silhouette if there is one.</summary>
    FigureLayer AsShown(FigureLayer layer)
    {
        if (changes.TryGetValue(layer.Slot, out var change))
        {
            if (change.IsHidden) return FigureLayer.Nothing;
            layer = layer with { Picture = change.Picture ?? layer.Picture, Tint = change.Colour?.ToTint() ?? layer.Tint };
            if (change.Colour is not null) return layer;
        }
        return Silhouette is { } colour ? layer with { Tint = colour.ToTint(), IsFlat = true } : layer;
    }

    void Show(FigurePiece piece, IEnumerable<FigureLayer> layers) => piece.Show(layers.Select(AsShown));

    void PutFaceTogether()
    {
        if (look is null) return;
        var shownEyes = new FigureLayer($"People/Eyes/{eyes ?? look.Eyes}", Tint.White, FigureSlot.Eyes);
        Show(face, [look.Face, look.Blusher, look.Eyeshadow, shownEyes]);
    }

    void PutFeaturesTogether()
    {
        if (look is null) return;
        List<FigureLayer> layers =
        [
            look.Nose, look.FacialHair,
            new($"People/Base/{mouth ?? look.MouthStem + "_01"}", look.LipColour, FigureSlot.Mouth),
            new($"People/Base/{brows ?? look.BrowsStem + "_01"}", look.BrowColour, FigureSlot.Eyebrows),
            look.HairFront with { IsUnderHat = IsUnderHat },
        ];
        if (!isNaked)
        {
            layers.InsertRange(look.IsHairOverGlasses ? layers.Count - 1 : layers.Count, [look.Earring, look.Glasses]);
            layers.Add(look.Hat);
        }
        Show(features, layers);
    }
}
