/*
 * Shows the guild boss screen from the server's ranking answer. InitPopup keeps that answer and
 * the boss world, wires the buttons and lets InitStatus choose the stage that the right side
 * describes. The pager and the "Higher" button call InitStatus again with another level, so
 * StartFight enters whichever stage was shown last. The sweep works from the highest stage in the
 * answer instead. InitPopup has to run before the buttons, the stage details or the ranking are
 * refreshed, since they read the fields it sets.
 */
namespace Brimoth;

/// <summary>The guild's boss: the level to fight, the player's grade and its daily reward, and the members' ranking.</summary>
public sealed class PopupGuildBoss : PopupBase
{
    private const int LevelText = 51557;
    private const int PointBonusText = 51558;
    private const int DefenceTooLowText = 46133;
    private const int LevelOpenText = 51566;

    private DesignWorld.Data _designWorld = null!;
    private DesignStage.Data _designStage = null!;
    private GetMyGuildBossRankingAck _ack = null!;

    private static Character? Hero => PartyManager.Instance.GetCurrentPartyBattleCharacter();

    /// <summary>
    /// Ranks count from 1 and -1 stands for none, so 0 and below are unranked.
    /// </summary>
    private bool IsRanked => _ack.MyRankInMemberBossRankingInfos > 0;

    /// <summary>Also for each later answer.</summary>
    public void InitPopup(GetMyGuildBossRankingAck ack)
    {
        (_ack, _designWorld) = (ack, GuildFight.BossWorld);
        Node.Require<CurrencyBar>("MoneyPosition").Show(_designWorld._needItemType);
        Node.Require<EntryButton>("RightInfo/Buttons/StartButton").Show(_designWorld);
        Node.OnClick("RightInfo/Buttons/StartButton", StartFight);
        // The highest level is looked up at the click, not when the popup opens.
        Node.OnClick("RightInfo/Higher", () => InitStatus(GuildFight.FindHighestLevel()._stage));
        Node.OnClick("RightInfo/Best/RewardButton/On", ClaimDailyReward);
        Node.OnClick("RightInfo/Best/RewardButton/Off", static () => PopupManager.Open<PopupGuildBossRewardList>().InitPopup());
        if (Node.SetActive("RightInfo/Best/Fought", IsRanked))
        {
            ScoreGrade.ShowBest(Node.Require("RightInfo/Best/Fought/Grade"), ack.MyHighScore_DECIMAL);
        }

        Node.SetActive("RightInfo/Best/NoPlayLabel", !IsRanked);
        // A last stage of 0 or 1 opens the highest level instead. With a highest level of 5, a
        // last stage of 1 opens 5, while a last stage of 3 stays at 3 and the "Higher" button
        // offers 5.
        InitStatus(ack.MyLastStage > 1 ? ack.MyLastStage : GuildFight.FindHighestLevel()._stage);
        UpdateButtons();
        UpdateRanking();
    }

    /// <summary>The daily reward is over at midnight.</summary>
    public override void UpdateNew() => UpdateRankReward();

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Info":
                PopupManager.Open<PopupGuideGuildBoss>();
                return true;
            case "SweepButton":
                PopupManager.Open<PopupGuildBossSweep>().InitPopup(_ack.MyHighStage);
                return true;
            default:
                return false;
        }
    }

    public void UpdateButtons()
    {
        Node.SetActive("RightInfo/Buttons/SweepButton", IsRanked && _ack.MyHighStage > 0);
        ShowHigherLevel("RightInfo/Buttons/SweepButton/Higher", _ack.MyHighStage);
        // The grid is laid out after the sweep button is shown or hidden, so that it arranges the
        // final set of buttons.
        Node.Require<UIGrid>("RightInfo/Buttons").Reposition();
        Node.Require<EntryButton>("RightInfo/Buttons/StartButton").UpdateCurrency();
        UpdateRankReward();
    }

    private static void ClaimDailyReward(UIButton button) => WebConnector.Add<WWWReceiveGuildBossDailyReward>().Req(button);

    private static RankingList.Entry ToEntry(GuildMemberBossRankingInfo info, bool isOwn) => new(
        info.Rank,
        info.Name,
        UnitNumberLabel.ConvertUnitText(info.HighScore_DECIMAL),
        face => ItemCharacterCard.Add(face, PlayerTexts.GetLookId(info.DesignCharacterID, info.LegendID)),
        isOwn);

    private void InitStatus(int level)
    {
        // Replaced first, because the texts, rewards, defence check and boss figure below read it,
        // and StartFight later enters it.
        _designStage = WorldEntry.RequireStage(_designWorld._id, level);
        var info = Node.Require("RightInfo");
        info.Require<Pager>("StageSelect").Show(level, TableManager.Require<DesignStage>().GetLastStage(_designWorld._id), InitStatus,
            Texts.Format(LevelText, Texts.Get(_designStage._name), level));
        // Turns the multiplier into the extra percentage: 2.25 gives (2.25 - 1) * 100 = 125. The
        // cast drops any fraction.
        var bonusPercent = (int)(((float)_designStage._pointMultiply - 1) * 100);
        info.SetText("Bonus/PointDescLabel", PointBonusText, bonusPercent);
        // A reward's position picks its node: the first goes to Pay0, the second to Pay1.
        foreach (var (i, reward) in _designStage.GetRewardList().Index())
        {
            info.SetAmount($"Bonus/Pay{i}", reward._itemId, reward._count);
        }

        // The same test that makes StartFight refuse, so the colour tells in advance whether the
        // fight can begin.
        info.SetText("Defence/RecommendLabel", UnitNumberLabel.ConvertUnitText(_designStage._minBattlePoint)).Color =
            GuildFight.HasDefenceFor(_designStage) ? Color.White : NodeSetters.Lacking;
        ShowHigherLevel("RightInfo/Higher", level);
        BossFigure.Add(info.Require("Cellar/BossPosition"), _designStage._bossCharacterId, info.Require<UIWidget>("Cellar"));
    }

    /// <summary>Higher levels pay many times more, and the screen stays at the last one that was fought.</summary>
    private void ShowHigherLevel(string path, int level)
    {
        // Strictly higher only: with a highest level of 7 the hint appears at level 5 and is
        // hidden at 7.
        var highest = GuildFight.FindHighestLevel()._stage;
        if (Node.SetActive(path, highest > level))
        {
            Node.SetText($"{path}/Label", LevelOpenText, highest);
        }
    }

    private void UpdateRankReward() =>
        Node.SetOn("RightInfo/Best/RewardButton", Global.Instance._guildNotification?.IsDailyReward() ?? false);

    private void UpdateRanking()
    {
        // Rank 1 becomes index 0. No rank, -1, becomes -2, which matches no row and makes the
        // lookup below return null.
        var ownIndex = _ack.MyRankInMemberBossRankingInfos - 1;
        // Without a row of his own, the player gets an entry with his name and the look of his
        // party's battle character, or 0 for both look ids if there is none.
        var own = _ack.MemberBossRankingInfos.ElementAtOrDefault(ownIndex)
            ?? new() { Name = Global.Instance._User._name, DesignCharacterID = Hero?._designId ?? 0, LegendID = Hero?._legendId ?? 0 };
        Node.Require<RankingList>("LeftInfo").Show(
            [.. _ack.MemberBossRankingInfos.Select((info, i) => ToEntry(info, i == ownIndex))], ToEntry(own, isOwn: true));
    }

    private void StartFight(UIButton button)
    {
        // Held in a local, so that the ad's callback enters the stage chosen at the click even if
        // the pager has changed the field meanwhile.
        var stage = _designStage;
        // Checked before the ad and the cost, so that a fight which would be refused takes
        // neither.
        if (!GuildFight.HasDefenceFor(stage))
        {
            InstanceMsg.AddMsg(DefenceTooLowText);
        }
        else if (button.Node.Name == "Ads")
        {
            WorldEntry.PayByAd(_designWorld, $"guildBoss_{stage._stage}", () => GuildFight.Enter(stage, isAds: true));
        }
        else if (WorldEntry.CheckCost(_designWorld))
        {
            GuildFight.Enter(stage);
        }
    }
}
