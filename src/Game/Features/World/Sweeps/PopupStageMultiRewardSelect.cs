using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Asks how many rewards of a world the player wants to claim at once.</summary>
public sealed class PopupStageMultiRewardSelect : PopupBase
{
    private const int ByRankText = 22742;

    private RequestDelegate _callBack = null!;

    /// <param name="btnLock">To be locked while the request runs.</param>
    public delegate void RequestDelegate(int sweepCount, UIButton? btnLock);

    private CountSlider Slider => Node.Require<CountSlider>("CountSlider");

    /// <summary>A player who can pay for one at most is not asked.</summary>
    public static void Ask(DesignWorld.Data world, RequestDelegate request)
    {
        if (WorldEntry.CountPayable(world) <= 1)
        {
            request(1, btnLock: null);
        }
        else
        {
            PopupManager.Open<PopupStageMultiRewardSelect>().InitPopup(world, request);
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "RewardGetBtn":
                if (Slider.Count > 0 && !WebConnector.IsReq<WWWFinishBattleReward>())
                {
                    _callBack((int)Slider.Count, btn);
                    Close();
                }

                return true;
            default:
                return false;
        }
    }

    private void InitPopup(DesignWorld.Data world, RequestDelegate request)
    {
        _callBack = request;
        if (world._worldMapType == WorldMapType.WorldBoss)
        {
            Node.SetText("Desc", ByRankText);
        }

        var payable = WorldEntry.CountPayable(world);
        Slider.Init(
            world._worldMapType == WorldMapType.Pattern ? PatternManager.Instance.GetReqRewardCount(payable) : payable,
            count => Node.SetButtonCost("RewardGetBtn", world._needItemType, count * world._needItemValue));
    }
}
