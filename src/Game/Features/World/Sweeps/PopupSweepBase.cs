namespace Brimoth;

/// <summary>Base of the screens on "World/Sweep", which collect what a stage pays, several times and without fighting.</summary>
public abstract class PopupSweepBase : PopupBase
{
    private const int CountText = 20222;
    private const int PlusFreeText = 20229;

    private DesignWorld.Data _designWorld = null!;
    private int _sweepCountMax;

    /// <summary>The player has the ad-free purchase: the last sweep of a full count is the day's free one.</summary>
    private bool _hasFreeSweep;

    protected DesignStage.Data _designStage { get; private set; } = null!;

    /// <summary>What the advertisement is shown for, as analytics log it.</summary>
    protected abstract string AdsPlacement { get; }

    private int Count => (int)Node.Require<CountSlider>("CountSlider").Count;

    private bool IsLastFree => _hasFreeSweep && Count == _sweepCountMax;

    private int PaidCount => IsLastFree ? Count - 1 : Count;

    private long Cost => (long)PaidCount * _designWorld._needItemValue;

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "SweepBtn":
                if (CheckFought())
                {
                    Request(btn);
                }

                return true;
            case "Ads":
                if (CheckFought())
                {
                    var count = Count;
                    WorldEntry.PayByAd(_designWorld, AdsPlacement, () =>
                    {
                        Global.Instance._adsManager.UseEntry(_designWorld._id);
                        Send(count, isAds: true, btn.Alive() ? btn : null);
                    });
                }

                return true;
            default:
                return false;
        }
    }

    protected void Show(DesignStage.Data stage)
    {
        (_designStage, _designWorld) = (stage, stage.GetDesignWorld()!);
        var canPay = WorldEntry.CanPay(_designWorld);
        var hasAds = WorldEntry.HasAdsEntry(_designWorld);
        _hasFreeSweep = hasAds && Global.Instance._gameData.IsNoAds;
        _sweepCountMax = canPay ? WorldEntry.CountPayable(_designWorld) + (_hasFreeSweep ? 1 : 0) : 1;

        Node.SetText("Picture/StageName", StageNames.Of(_designStage));
        Node.SetActive("Reward/Note", _designStage._rewardItemSeed.Count > 0);
        Node.ShowOnly(!canPay && hasAds ? "Btn/Ads" : "Btn/SweepBtn");
        Node.SetActive("Btn/Ads/Cost/Icon", !Global.Instance._adsManager.HasPaidEntry(_designWorld._id));
        Node.Require<CountSlider>("CountSlider").Init(_sweepCountMax, _ => UpdateCount());
    }

    /// <summary>False, with a toast, while the stage can't be swept yet.</summary>
    protected virtual bool CheckFought() => true;

    /// <summary>Must not touch the screen: after an advertisement it may have closed.</summary>
    protected abstract void Send(int count, bool isAds, UIButton? button);

    private void UpdateCount()
    {
        if (IsLastFree && PaidCount > 0)
        {
            Node.SetText("CountSlider/CountLabel", Texts.Format(CountText, PaidCount) + Texts.Format(PlusFreeText, 1));
        }

        Node.Require<RewardRow>("Reward/Grid").Show(StageRewards.OfClears(_designStage, Count));
        if (Node.SetActive("Btn/SweepBtn/Cost", _designWorld._needItemType > 0))
        {
            Node.SetButtonCost("Btn/SweepBtn", _designWorld._needItemType, Cost);
        }
    }

    private void Request(UIButton button)
    {
        // The server reads a count of 0 as a fight that was won.
        if (Count < 1 || WorldEntry.GetHeld(_designWorld) < Cost)
        {
            InstanceMsg.AddMsg(Texts.NotEnoughTickets);
        }
        else
        {
            Send(Count, IsLastFree, button);
        }
    }
}
