namespace Brimoth;

/// <summary>The boss of a normal stage is beaten for the first time: where the road leads now, and what he has left behind.</summary>
public sealed class PopupBattleResultFieldBoss : PopupResultBase
{
    /// <summary>It opens by itself and covers the field: a press meant for that is caught.</summary>
    private const float LockSeconds = 0.5f;

    /// <summary>Whoever lets the road go on by itself doesn't wait as long for it as a reader needs.</summary>
    private const float AutoAdvanceSpeed = 2;

    private const int GoesOnText = 822634;
    private const int BarredText = 822635;
    private const int EndsText = 822636;

    /// <param name="treasureRoom">As it was before the win.</param>
    public void InitPopup(BattleData battleData, List<ItemReward> firstRewards, int treasureRoom)
    {
        _battleData = battleData;
        var next = StageManager.FindNextStage(_designStage._id) ?? _designStage;
        Node.SetText("AniRoot/StageLabel", StageNames.Of(next));
        Node.SetText("AniRoot/Heading", DescribeWay(next));
        Node.Require<StagePicture>("AniRoot/StageImage").Show(next);
        ShowRewards(firstRewards, next.GetDesignWorld()!, treasureRoom);
        PlayAndClose();
        if (GoesOnTo(next) && StageManager.Instance.IsAutoNextStageOn(_battleData._designWorld))
        {
            Node.Require<ClipPlayer>().Playing!.Speed = AutoAdvanceSpeed;
        }

        PopupLock.Show(LockSeconds);
    }

    private bool GoesOnTo(DesignStage.Data next) => next != _designStage && !WorldEntry.IsTooWeakFor(next);

    private string DescribeWay(DesignStage.Data next) => GoesOnTo(next) ? Texts.Get(GoesOnText)
        : next == _designStage ? Texts.Get(EndsText)
        : Texts.Format(BarredText, StagePower.DescribeMissing(next));

    protected override void Next() => AutoStageMove.Instance.After(_battleData, isWin: true);

    private void ShowRewards(List<ItemReward> firstRewards, DesignWorld.Data nextWorld, int treasureRoom)
    {
        var reward = Node.Require("AniRoot/Reward");
        if (reward.SetActive("FirstClearReward", firstRewards.Count > 0))
        {
            reward.Require<RewardRow>("FirstClearReward/Cards").Show(firstRewards);
        }

        var addsRoom = nextWorld._worldMapType == DesignWorld.Data.WorldMapType.Normal2 && _designStage.plusTreasureCount > 0;
        if (reward.SetActive("11_WorldClearReward", addsRoom))
        {
            reward.SetText("11_WorldClearReward/BeforeCount", $"{treasureRoom:N0}");
            reward.SetText("11_WorldClearReward/AfterCount", $"{treasureRoom + _designStage.plusTreasureCount:N0}");
        }

        reward.Require<UIGrid>().Reposition();
    }
}
