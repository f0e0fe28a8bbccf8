namespace Brimoth;

/// <summary>Collects what the highest cleared stage of a world pays, several times and without fighting.</summary>
public sealed class PopupWorldSweep : PopupBase
{
    private const int CountText = 20222;
    private const int PlusFreeText = 20229;
    private const int NoTicketsText = 46127;
    private const int FightFirstText = 46128;

    private DesignWorld.Data _designWorld = null!;
    private DesignStage.Data _designStage = null!;
    private int _sweepCountMax;

    /// <summary>The player has bought advertisements off: the last sweep of a full count is the day's free one.</summary>
    private bool _hasFreeSweep;

    private int Count => (int)Node.Require<CountSlider>("CountSlider").Count;

    private bool IsLastFree => _hasFreeSweep && Count == _sweepCountMax;

    private int PaidCount => IsLastFree ? Count - 1 : Count;

    private long Cost => (long)PaidCount * _designWorld._needItemValue;

    public void InitPopup(int worldId)
    {
        _designWorld = TableManager.Require<DesignWorld>().Require(worldId);
        var number = _designWorld.IsScarecrow() ? 1 : Math.Max(1, StageManager.Instance.GetLastStage(worldId));
        _designStage = WorldEntry.RequireStage(worldId, number);
        var (canPay, hasAds) = (WorldEntry.CanPay(_designWorld), WorldEntry.HasAdsEntry(_designWorld));
        _hasFreeSweep = hasAds && Global.Instance._gameData.IsNoAds;
        _sweepCountMax = canPay ? WorldEntry.CountPayable(_designWorld) + (_hasFreeSweep ? 1 : 0) : 1;

        Node.SetText("Picture/StageName", StageNames.Of(_designStage));
        Node.SetActive("Reward/Lucky", _designStage._rewardItemSeed.Count > 0);
        Node.ShowOnly(!canPay && hasAds ? "Btn/Ads" : "Btn/SweepBtn");
        Node.Require<CountSlider>("CountSlider").Init(_sweepCountMax, _ => UpdateCount());
    }

    public override void Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                break;
            case "SweepBtn" when CheckFought():
                Request(btn);
                break;
            case "Ads" when CheckFought():
                var request = new SweepRequest(_designStage, Count, IsAds: true);
                RewardedAd.Watch($"worldTowerSweep_{_designWorld._id}", () => request.Send(btn.Alive() ? btn : null));
                break;
        }
    }

    private void UpdateCount()
    {
        if (IsLastFree && PaidCount > 0)
        {
            Node.SetText("CountSlider/CountLabel", Texts.Format(CountText, PaidCount) + Texts.Format(PlusFreeText, 1));
        }

        Node.Require<RewardRow>("Reward/Grid").Show(StageRewards.OfClears(_designStage, Count));
        if (Node.SetActive("Btn/SweepBtn/Cost", _designWorld._needItemType > 0))
        {
            Node.SetCost("Btn/SweepBtn/Cost", _designWorld._needItemType, Cost);
        }
    }

    private bool CheckFought()
    {
        var hasFought = _designWorld.IsScarecrow()
            ? Global.Instance._dealRankingData.HasDamage(_designWorld._id)
            : StageManager.Instance.IsClear(_designStage);
        if (!hasFought)
        {
            InstanceMsg.AddMsg(FightFirstText);
        }

        return hasFought;
    }

    private void Request(UIButton button)
    {
        // The server reads a count of 0 as a fight that was won.
        if (Count < 1 || WorldEntry.GetHeld(_designWorld) < Cost)
        {
            InstanceMsg.AddMsg(NoTicketsText);
        }
        else
        {
            new SweepRequest(_designStage, Count, IsLastFree).Send(button);
        }
    }
}
