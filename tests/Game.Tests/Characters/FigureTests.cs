namespace Zelva.Game.Tests;

public sealed class FigureTests : StagedTests
{
    public FigureTests() => SpreadsheetDatabase.Instance.Initialise();

    static Character Make(Gender gender) => TestCharacters.Of(StereoType.Glam, gender);

    T Show<T>(Character character) where T : CharacterVisualsBase, new()
    {
        var figure = stage.Persistent.Place(new Rect(0, 100, 432, 576), new T());
        figure.GenerateCharacter(character);
        return figure;
    }

    /// <summary>Hair is adjusted to stand out from the skin, but red must not turn brown.</summary>
    [Fact]
    public void Hair_keeps_its_colour_on_every_skin()
    {
        var character = Make(Gender.Female);
        character.Appearance.colour_hair = SpreadsheetDatabase.Instance.GetTable("colour_hair_female").GetRowIndexByKey("copper");
        for (int skin = 1; skin < SpreadsheetDatabase.Instance.GetTable("colour_skin").Length; skin++)
        {
            character.Appearance.colour_skin = skin;
            Assert.InRange(new FigureLook(character).HairColour.Red, 200, 255);
        }
    }

    [Theory]
    [InlineData("body_choker", "star_16", "body inner outer star")]                    // choker on skin, brooch on coat
    [InlineData("body_lanyard", "necktie_02", "inner necktie body outer")]
    [InlineData("body_boa", "star_16", "inner outer star body")]
    [InlineData("null", "necktie_02", "inner necktie outer")]
    public void Clothes_lie_over_each_other_in_the_right_order(string onBody, string onClothes, string order)
    {
        var character = Make(Gender.Female);
        var look = character.Appearance;
        (look.clothing_inner, look.clothing_outer) = (9, 3);
        look.accessories_body = SpreadsheetDatabase.Instance.GetTable("accessories_body").GetRowIndexByKey(onBody);
        look.accessories_clothing = SpreadsheetDatabase.Instance.GetTable("accessories_clothing").GetRowIndexByKey(onClothes);
        var layers = new FigureLook(character).Clothes.Select(layer => ShortName(layer.Picture!));
        Assert.Equal(order, string.Join(' ', layers));

        static string ShortName(string picture) =>
            picture.Split('/')[^1].Replace("clothing_", "").Split('_', '0')[0].Replace("female", "");
    }

    [Fact]
    public void Nobody_is_left_without_a_top_and_unknown_rows_are_drawn()
    {
        var woman = Make(Gender.Female);
        Assert.Equal("People/ClothesFemale/clothing_inner_female28", new FigureLook(woman).Underclothes.Single().Picture);
        woman.Appearance.MakeMannequin();
        woman.Appearance.accessories_clothing = 0;          // it may keep a brooch
        Assert.Equal("People/ClothesFemale/clothing_inner_female28", new FigureLook(woman).Clothes.Single().Picture);

        foreach (int row in (int[])[-1, 0, 100_000])
            foreach (var gender in (Gender[])[Gender.Male, Gender.Female])
            {
                var stranger = Make(gender);
                foreach (var field in typeof(CharacterAppearance).GetFields())
                    if (field.FieldType == typeof(int)) field.SetValue(stranger.Appearance, row);
                var look = new FigureLook(stranger);
                string[] pictures =
                [
                    look.Face.Picture!, look.Body.Picture!, look.Nose.Picture!,
                    $"People/Base/{look.MouthStem}_01", $"People/Base/{look.BrowsStem}_01", "People/Eyes/" + look.Eyes,
                ];
                Assert.All(pictures, picture => Assert.True(stage.Sprites.Has(picture), picture));
            }
    }

    [Fact]
    public void Hair_and_brows_stand_out_from_every_skin()
    {
        // tone: the pictures' brightness
        static float Difference(Tint hair, float tone, Tint skin) =>
            Math.Abs(hair.Red * tone - skin.Red) + Math.Abs(hair.Green * tone - skin.Green) + Math.Abs(hair.Blue * tone - skin.Blue);

        var man = Make(Gender.Male);
        for (man.Appearance.colour_skin = 1; man.Appearance.colour_skin <= 12; man.Appearance.colour_skin++)
            for (man.Appearance.colour_hair = 1; man.Appearance.colour_hair <= 16; man.Appearance.colour_hair++)
            {
                var look = new FigureLook(man);
                float least = Math.Min(Difference(look.HairColour, .85f, look.Face.Tint), Difference(look.BrowColour, .53f, look.Face.Tint));
                Assert.True(least > 40, $"skin {man.Appearance.colour_skin}, hair {man.Appearance.colour_hair}: {least}");
            }
    }

    [Fact]
    public void A_figure_in_the_scene_blinks_and_moves_and_one_in_a_list_does_not()
    {
        (int Blinks, int Poses) Watch(CharacterVisualsBase figure)
        {
            figure.Animator.SetAnimate(true);
            var poses = new HashSet<FigurePose>();
            int blinks = 0;
            bool shut = false;
            for (int frame = 0; frame < 900; frame++)
            {
                if (frame % 60 == 0) figure.Animator.LookAtPlayer();
                stage.Advance(1 / 60f);
                poses.Add(figure.Owner.Get<ClipAnimation>()!.Pose);
                bool now = figure.Animator.IsShut;
                if (now && !shut) blinks++;
                shut = now;
            }
            return (blinks, poses.Count);
        }
        var (blinks, poses) = Watch(Show<CharacterVisuals>(Make(Gender.Male)));
        Assert.True(blinks >= 2, "glances delay the next blink");
        Assert.True(poses > 100);
        Assert.Equal((0, 1), Watch(Show<UICharacterVisuals>(Make(Gender.Male))));
    }

    [Fact]
    public void A_clip_plays_forward_and_backward_and_tells_its_end_once()
    {
        var figure = Show<CharacterVisuals>(Make(Gender.Female));
        var player = figure.Owner.Get<CharacterAnimation>()!.Player;
        var ended = new List<string>();
        player.Play("characterAnim_wink_player", AnimationDirection.Forward, 0, ended.Add);
        player.playbackSpeed = 2;
        float length = player.Clip!.Length;
        stage.Run(length / 4);
        Assert.NotEqual(default, figure.Owner.Get<ClipAnimation>()!.Pose);
        stage.Run(length / 4 - .05f);
        Assert.Empty(ended);
        stage.Run(.2f);
        Assert.Equal(["characterAnim_wink_player"], ended.Select(name => CharacterClips.Prefix + name.Replace(CharacterClips.Prefix, "")));

        player.Play("characterAnim_wink_player", AnimationDirection.Toggle, 0, ended.Add);
        Assert.Equal(length, figure.Owner.Get<ClipAnimation>()!.Current!.Time, .001f);
        player.enableAnimComponentOnComplete = true;
        player.SkipToEnd();
        Assert.Equal(2, ended.Count);
        // The clip has run back to its start: the figure is at rest and can idle again.
        stage.Run(.1f);
        Assert.False(figure.Owner.Get<ClipAnimation>()!.IsPlaying);
    }

    [Fact]
    public void Idles_wait_for_the_reaction_that_plays()
    {
        var figure = Show<CharacterVisuals>(Make(Gender.Male));
        figure.Animator.SetAnimate(true);
        var animation = figure.Owner.Get<ClipAnimation>()!;
        var reaction = animation.Play("characterAnim_happyPlayer01");
        stage.Run(.3f);
        figure.Animator.SetPlayIdleAnimations(true);
        Assert.Same(reaction, animation.Current);
    }

    [Fact]
    public void One_part_keeps_its_colour_on_a_silhouette_and_another_is_hidden()
    {
        var woman = Make(Gender.Female);
        (woman.Appearance.accessories_hair, woman.Appearance.hairstyle) = (5, 24);
        var figure = Show<UICharacterVisuals>(woman);
        figure.Silhouette = SKColors.White;
        int Reds()
        {
            using var image = stage.Photograph(216, 384);
            return image.PeekPixels().GetPixelSpan<uint>().ToArray().Count(IsRed);

            static bool IsRed(uint pixel) => (pixel & 0xff) < 90 && (pixel >> 8 & 0xff) < 90 && (pixel >> 16 & 0xff) > 180;
        }
        Assert.Equal(0, Reds());
        figure.Change(FigureSlot.Hat, new(Colour: SKColors.Red));
        Assert.True(Reds() > 100);
        figure.Change(FigureSlot.Hat, new(IsHidden: true));
        Assert.Equal(0, Reds());
    }

    [Fact]
    public void Arms_follow_a_clip_and_go_back_to_what_the_moment_wants()
    {
        var figure = Show<CharacterVisuals>(Make(Gender.Female));
        figure.RestingArms = ArmPose.Hold;
        figure.Animator.SetAnimate(true);
        var animation = figure.Owner.Get<ClipAnimation>()!;
        animation.Play("characterAnim_thinking_player");
        stage.Run(.5f);
        Assert.Equal(ArmPose.Chin, figure.Arms);
        animation.Play("characterAnim_agreeing01");                    // interrupts
        stage.Run(.1f);
        Assert.Equal(ArmPose.Hold, figure.Arms);
        animation.Play("characterAnim_irritated01");
        stage.Run(.5f);
        Assert.Equal(ArmPose.Hip, figure.Arms);
        figure.Animator.SetAnimate(false);
        Assert.Equal(ArmPose.Hold, figure.Arms);
    }

    [Fact]
    public void The_same_clothes_fit_slim_and_round_people()
    {
        var man = Make(Gender.Male);
        man.Appearance.accessories_body = 1;
        int WidthAtWaist(string build)
        {
            man.Appearance.body = SpreadsheetDatabase.Instance.GetTable("body").GetRowIndexByKey(build);
            var figure = Show<UICharacterVisuals>(man);
            figure.Silhouette = SKColors.Red;
            using var image = stage.Photograph(216, 384);
            figure.Owner.Destroy();
            stage.Run(.02f);
            return image.PeekPixels().GetPixelSpan<uint>().Slice(310 * 216, 216).ToArray().Count(pixel => (pixel & 0xffffff) == 0xff0000);
        }
        int slim = WidthAtWaist("body_01_slim"), plain = WidthAtWaist("body_01"), round = WidthAtWaist("body_01_round");
        Assert.True(slim + 6 < plain && plain + 12 < round, $"{slim}, {plain}, {round}");
    }

    /// <summary>Mean difference, as pixels may vary: vectors are drawn until the cached images are ready.</summary>
    static double Difference(SKImage one, SKImage other)
    {
        ReadOnlySpan<byte> a = one.PeekPixels().GetPixelSpan(), b = other.PeekPixels().GetPixelSpan();
        long apart = 0;
        for (int i = 0; i < a.Length; i++) apart += Math.Abs(a[i] - b[i]);
        return apart / (double)a.Length;
    }

    [Fact]
    public void Nobody_goes_bald_when_their_hat_comes_off()
    {
        var woman = Make(Gender.Female);
        woman.Appearance.hairstyle = 24;
        SKImage With(int hat, bool isHidden)
        {
            woman.Appearance.accessories_hair = hat;
            var figure = Show<UICharacterVisuals>(woman);
            figure.Change(FigureSlot.Hat, new(IsHidden: isHidden));
            var image = stage.Photograph(216, 384);
            figure.Owner.Destroy();
            stage.Run(.02f);
            return image;
        }
        int hat = SpreadsheetDatabase.Instance.GetTable("accessories_hair").GetRowIndexByKey("hat_01");
        using SKImage bare = With(1, false), hidden = With(hat, true), worn = With(hat, false);
        Assert.InRange(Difference(bare, hidden), 0, .8);
        Assert.InRange(Difference(bare, worn), 1, 255);
    }

    [Fact]
    public void A_silhouette_is_black_and_comes_off_again()
    {
        var figure = Show<CharacterVisuals>(Make(Gender.Female));
        using var before = stage.Photograph(216, 384);
        figure.MakeSilhouette();
        using var black = stage.Photograph(216, 384);
        figure.GenerateCharacter(figure.character!);
        using var after = stage.Photograph(216, 384);
        Assert.InRange(Difference(before, after), 0, 2);
        Assert.InRange(Difference(before, black), 10, 255);
    }

    [Fact]
    public void Somebody_new_is_seen_within_a_few_frames_in_a_window_and_at_once_on_a_picture()
    {
        var view = new Viewport(216, 384);
        using var window = SKSurface.Create(new SKImageInfo(216, 384));
        var figure = Show<CharacterVisuals>(Make(Gender.Female));
        int waited = 0;
        for (; !IsSeen(window); waited++)
        {
            Assert.True(stage.IsReady(view));
            stage.Draw(window.Canvas, view);
        }
        Assert.InRange(waited, 2, 7);

        // Replacing leaves no gap.
        figure.GenerateCharacter(Make(Gender.Male));
        window.Canvas.Clear();
        Assert.True(stage.IsReady(view));
        stage.Draw(window.Canvas, view);
        Assert.True(IsSeen(window));

        stage.Run(1);
        figure.GenerateCharacter(Make(Gender.Female));
        using var picture = SKSurface.Create(new SKImageInfo(216, 384));
        stage.Draw(picture.Canvas, view);
        Assert.True(IsSeen(picture));

        static bool IsSeen(SKSurface on)
        {
            using var pixels = on.PeekPixels();
            return pixels.GetPixelSpan().ContainsAnyExcept((byte)0);
        }
    }
}
