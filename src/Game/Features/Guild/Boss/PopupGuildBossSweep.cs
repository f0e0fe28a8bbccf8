namespace Brimoth;

/// <summary>Sweeps the highest level of the guild's boss that the player has fought.</summary>
public sealed class PopupGuildBossSweep : PopupSweepBase
{
    protected override string AdsPlacement => $"guildBossSweep_{_designStage._stage}";

    public void InitPopup(int level) => Show(WorldEntry.RequireStage(GuildFight.BossWorld._id, level));

    protected override void Send(int count, bool isAds, UIButton? button) => WebConnector.Add<WWWFinishGuildBossSweep>()
        .Send(req => (req.Stage, req.Count, req._isAds) = (_designStage._stage, count, isAds), button);
}
