/*
 * Shows the missions that advanced during the date, then moves on to the next stage by itself.
 * ShowMissions compares each mission's value before the date with the present one and fills rows
 * from the front of the array; PlayMissions slides those rows in, counts them up and fades them
 * out. OnAwake builds the rows, so it must have run before this stage.
 */
using System.Numerics;

namespace Zelva.Game;

// Results stage: progress of the daily missions. It ends without a click.
partial class PostDateResultsScreen
{
    PostDateResultsMissionItem[] missionItemArray = [];

    IEnumerator<Wait?> ShowMissions()
    {
        var state = GameState.Current!;
        int filled = 0;
        foreach (var mission in state.missions.GetKnownMissions())
        {
            if (settlement.MissionsCompleteBefore.Contains(mission.key)) continue;
            int before = GetPreDateStatValue(mission.statName);
            // A mission without a gain gets no row: 3 before and 3 now is skipped, 3 before and 5
            // now is shown.
            if (before >= state.stats.GetIntStatValue(mission.statName, StatStrings.missionsGroupName)) continue;
            missionItemArray[filled++].Populate(mission, before);
        }
        // With no row filled, nothing is played and the stage ends at once.
        if (filled > 0) yield return Wait.For(PlayMissions(missionItemArray[..filled]));
        Run(FinishCurrentStage());
    }

    IEnumerator<Wait?> PlayMissions(PostDateResultsMissionItem[] rows)
    {
        // The level-up screen hid the couple.
        if (!set.clientVisuals.Owner.ActiveSelf && gameResults.chosenBestMatch is { } partner)
        {
            // WalkIn takes a figure's present position as its goal, so ShowCouple must place both
            // first.
            set.ShowCouple(gameResults.rondivoResults.client, partner, PostDateSet.Celebrating);
            set.WalkIn(set.clientVisuals, fromLeft: true, .5f);
            set.WalkIn(set.candidateVisuals, fromLeft: false, .5f);
        }
        foreach (var row in rows)
        {
            row.SlideIn(row.Owner.Position);
            yield return Wait.GameSeconds(.2f);
        }
        yield return Wait.GameSeconds(.5f);

        var sound = Stage.Audio.Play("final_results_xp_up");
        float counting = 0;
        foreach (var row in rows) counting = row.Animate();
        yield return Wait.GameSeconds(counting);
        sound?.Stop(.08);
        yield return Wait.GameSeconds(rows.Any(row => row.PercentageComplete >= 1) ? 2.25f : 1.75f);

        Stage.Audio.Play("result_fly");
        foreach (var row in rows)
        {
            row.Owner.FadeTo(0, .25f);
            row.Owner.MoveBy(new Vector2(-50, 0), .25f);
        }
        yield return Wait.GameSeconds(.75f);
        foreach (var row in rows) row.Owner.SetActive(false);
    }
}
