using System.Globalization;

namespace Zelva.Game;

/// <summary>Ticket for one mission. The stub shows the rewards; claiming tears it off and reveals a stamp on the wall behind.</summary>
public sealed partial class UIMissionItem(int row) : Component
{
    const int million = 1_000_000;

    MissionInfo missionInfo = null!;
    int coinRewardAmount, pearlRewardAmount, xpRewardAmount;

    UIMissionsList List => Owner.GetInParents<UIMissionsList>()!;

    public void Populate(MissionInfo info, bool showAlert, bool claimed)
    {
        missionInfo = info;
        headerText.Text = GameText.GetString(info.key);
        descriptionText.Text = GameText.GetString(info.key + "a");
        var table = SpreadsheetDatabase.Instance.GetTable("missions");
        coinRewardAmount = Read("coin bonus");
        pearlRewardAmount = Read("pearl bonus");
        xpRewardAmount = Read("xp bonus");

        ShowTorn(claimed);
        newMissionAdButton.SetActive(claimed && CanRefreshClaimedMission(info));
        claimButton.SetActive(!claimed && info.complete);
        progressSlider.Owner.SetActive(!claimed && !info.complete);
        if (progressSlider.Owner.ActiveSelf)
        {
            int done = GameState.Current!.stats.GetIntStatValue(info.statName, StatStrings.missionsGroupName);
            ShowProgress(done, Missions.GetTarget(info) ?? 0);
        }

        LayOutRewards();
        alertRT.SetActive(showAlert);

        int Read(string column) => ToolBox.StringToInt(table.GetValue(info.key, column), 0);
    }

    void ShowProgress(int value, int count)
    {
        progressSlider.Value = count > 0 ? (float)value / count : 0;
        string target = count < million
            ? ToolBox.GetNumberInGroups(count)
            : ((double)count / million).ToString("0.#", CultureInfo.InvariantCulture) + "m";
        progressSlider.Text = $"{ToolBox.GetNumberInGroups(value)}/{target}";
    }

    public static bool CanRefreshClaimedMission(MissionInfo info) => GameState.Current!.missions.CanRefreshClaimedMission(info);

    public void ClaimButtonClicked()
    {
        claimButton.SetActive(false);
        alertRT.SetActive(false);
        List.MissionClaimed(this, missionInfo, coinRewardAmount, pearlRewardAmount, xpRewardAmount);
        Run(Claim());
    }

    public void RefreshMissionWatchAdButtonClicked() => List.RefreshMission(this, missionInfo);

    IEnumerator<Wait?> Claim()
    {
        TearStub();
        yield return Wait.GameSeconds(.25f);
        Stage.Audio.Play("reward_move");
        var menu = Owner.GetInParents<MainMenu>()!;
        var header = Top.Instance.menuHeader;
        AnimateRewardToPosition(coinsReward, header.Owner, header.coinsText.Owner, .6f);
        AnimateRewardToPosition(pearlsReward, header.Owner, header.gemsText.Owner, .6f);
        AnimateRewardToPosition(xpReward, menu.profile.Owner, menu.profile.playerLevel.Owner, .6f);
        DropStub();
        yield return Wait.GameSeconds(.6f);
        Stage.Audio.Play("reward_move_complete");
        List.RewardsLanded(coinRewardAmount, pearlRewardAmount, xpRewardAmount);
        yield return Wait.GameSeconds(.1f);
        yield return Wait.For(PutStamp());
        newMissionAdButton.SetActive(CanRefreshClaimedMission(missionInfo));
    }
}
