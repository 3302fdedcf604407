using System.Numerics;

namespace Zelva.Game;

// Animation of one level.
partial class UILevelUpScreen
{
    IEnumerator<Wait?> DoAnimationForLevel(int level)
    {
        reachedLevelFive |= level == 5;
        if (isFirstLevel) yield return Wait.For(Open(level));
        else if ((level - 1) % hearts == 0) LayOutHearts(level);
        isFirstLevel = false;

        int shown = GetDisplayLevelFromLevel(level);
        if (!isPoured) Current?.ChangeFromCurrentToFilled();
        if (!isPoured && mainHeart.Level != shown)
        {
            mainHeart.Show(shown, 1);
            Stage.Audio.Play("level_up_level_change");
            yield return mainHeart.Owner.ScaleTo(1.2f, .25f, Ease.OutCubic);
            yield return mainHeart.Owner.ScaleTo(1, .25f, Ease.OutCubic);
        }
        var heart = Reach(level);
        yield return Wait.GameSeconds(1);
        if (heart is not null && GameState.Current!.progression.GetUnlocksForLevel(level).FirstOrDefault() is { } unlock)
        {
            yield return Wait.For(FlyOut(heart.Unlock));
            yield return Wait.For(Reveal(unlock, level));
            Say(unlock);
        }
        yield return Wait.GameSeconds(1);
        fullscreenButton.Owner.SetActive(true);
    }

    /// <summary>Lights the level's heart, once.</summary>
    UILevelUpScreenItem? Reach(int level)
    {
        var heart = Array.Find(itemsArray, item => item.Level == level);
        if (heart is not { State: UILevelUpScreenItem.HeartState.Empty }) return heart;
        Current?.ChangeFromCurrentToFilled();
        heart.ChangeFromEmptyToCurrent();
        confetti.Play();
        return heart;
    }

    IEnumerator<Wait?> Open(int level)
    {
        if (mode == Mode.CurrentLevel)
        {
            Reach(level);
            yield return Wait.GameSeconds(.2f);
        }
        Stage.Audio.Play("level_up_appear");
        raysRT.SetActive(true);
        raysRT.Scale = Vector2.Zero;
        raysRT.TurnTo(360, 4, Ease.Linear).Loop();
        raysRT.ScaleTo(1, .5f, static t => Ease.Overshoot(t, 2));
        if (AnimatesXP(level))
        {
            xpText.Text = GameText.Fill("#xpAdded", ("num", $"{xpAdded}"));
            xpText.Owner.SetActive(true);
            (xpText.Owner.Scale, xpText.Owner.Alpha) = (Vector2.Zero, 1);
            xpText.Owner.ScaleTo(1, .3f, Ease.OutBack);
        }
        yield return mainHeart.Owner.ScaleTo(1, .35f, Ease.OutBack);
        yield return Wait.GameSeconds(.5f);
        if (AnimatesXP(level)) yield return Wait.For(PourXP(level));
        // Level 2 has just been explained, and the prestige level has its own speech.
        if (level > 2 && level % Player.MAX_LEVEL != 0) Speak("#zelvaLevelUpIntro", GameText.GetVariantString("#zelvaLevelUpIntro"));
        yield return Wait.GameSeconds(1.25f);
        raysRT.ScaleTo(0, .5f, static t => 1 - Ease.Overshoot(1 - t, 2));
    }

    /// <summary>Animates the date's XP into the heart, up to the new level.</summary>
    IEnumerator<Wait?> PourXP(int level)
    {
        isPoured = true;
        var drop = xpText.Owner;
        var home = drop.Position;
        Stage.Audio.Play("level_up_item_fly");
        drop.ScaleTo(.25f, .375f).After(.375f);
        yield return drop.MoveTo(mainHeart.Owner.Position, .75f, Ease.InBack);
        drop.SetActive(false);
        drop.Position = home;
        yield return Wait.For(mainHeart.AnimateXP(XPBefore, xpAdded, levelUpText, reached: () => Reach(level)));
        yield return Wait.GameSeconds(.5f);
    }

    IEnumerator<Wait?> FlyOut(GameObject unlock)
    {
        unlock.SetActive(true);
        SceneToolbox.SetParent(unlock, Owner, true);
        Stage.Audio.Play("level_up_item_fly");
        unlock.ScaleTo(3, .9f);
        yield return unlock.MoveTo(new(216, 460), .9f, Ease.InBack);
        yield return unlock.ScaleTo(0, .12f);
        unlock.SetActive(false);
        // Returns the icon to its heart, which is reused.
        var heart = Array.Find(itemsArray, item => item.Unlock == unlock)!.Owner;
        unlock.SetParent(heart);
        (unlock.Position, unlock.Scale) = (heart.Area.Centre, Vector2.One);
    }

    IEnumerator<Wait?> Reveal(UnlockInfo unlock, int level)
    {
        if (unlock.type == UnlockType.Prestige)
        {
            prestigeAchievedText.Text = GameText.Fill("#prestigeAchieved", ("prestigeLevel", GameState.Current!.player.prestigeCount));
            var text = prestigeAchievedText.Owner;
            var place = text.Position;
            text.SetActive(true);
            Stage.Audio.Play("level_up_unlock");
            // The text stays until the player continues.
            confetti.Play();
            yield return TweenHelper.TweenAnchoredPosition(text, place + new Vector2(0, 300), place, 1).Eased(Ease.OutCubic);
            yield return Wait.For(ShowUnlockIcon(unlock));
        }
        else
        {
            unlockDetail.Owner.SetActive(true);
            bool explains = unlockDetail.Populate(unlock, level);
            unlockDetail.Owner.SetActive(explains);
            if (explains) yield return Wait.For(unlockDetail.Show());
            else yield return Wait.For(ShowUnlockIcon(unlock));
        }
    }

    /// <summary>For unlocks without a card: their icon.</summary>
    IEnumerator<Wait?> ShowUnlockIcon(UnlockInfo unlock)
    {
        unlockIcon.Get<Picture>()!.Name = SpriteCache.IconPath(UnlockIcons.GetIcon(unlock));
        unlockIcon.SetActive(true);
        unlockIcon.Scale = Vector2.Zero;
        yield return unlockIcon.ScaleTo(1, .35f, Ease.OutBack);
    }

    void Say(UnlockInfo unlock)
    {
        var state = GameState.Current!;
        string? key = unlock.type switch
        {
            UnlockType.Booster when PerkManager.GetPerkTypeForKey(unlock.unlock) == PerkType.None => "#zelvaLevelUpPersonalityBoosters",
            UnlockType.Booster => "#zelvaLevelUpNewBooster",
            UnlockType.BoosterPack => "#zelvaLevelUpBoosterPack",
            UnlockType.ClothingTier => "#zelvaLevelUpAppearanceTier",
            UnlockType.MapPlot => state.progression.mapPlotsUnlocked == 2 ? "#zelvaLevelUpFirstTownIncrease" : "#zelvaLevelUpTownIncrease",
            UnlockType.Prestige => "#zelvaLevelUpPrestige",
            _ => null,
        };
        if (key is null)
        {
            if (Top.Instance.menuHeader.Owner.ActiveSelf) Top.Instance.menuHeader.UpdateTotals();
            return;
        }
        Speak(key, GameText.FillIn(GameText.GetVariantString(key), null,
            ("boosterName", GameText.GetStringOrNull(unlock.unlock)),
            ("prestigeLevel", state.player.prestigeCount),
            ("playerFirstName", state.player.customFirstName)));
    }

    void Speak(string key, string text)
    {
        zelvaMessage.Owner.SetActive(true);
        zelvaMessage.ResetText();
        zelvaMessage.ShowSpeechAndTitle(text, null);
        Top.Instance.vocalTools.PlayZelvaVoice(key);
    }
}
