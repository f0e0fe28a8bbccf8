/*
 * Opens the sweep for one level of the boss world, and Send later posts that stage with the chosen
 * count. If a higher level is open, a note names it and the gold it pays.
 */
namespace Brimoth;

/// <summary>Sweeps the highest level of the guild's boss that the player has fought.</summary>
public sealed class PopupGuildBossSweep : PopupSweepBase
{
    private const int FightHigherText = 51567;

    protected override string AdsPlacement => $"guildBossSweep_{_designStage._stage}";

    public void InitPopup(int level)
    {
        Show(WorldEntry.RequireStage(GuildFight.BossWorld._id, level));
        // The note is shown only for a strictly higher level.
        if (GuildFight.FindHighestLevel() is var highest && highest._stage > level)
        {
            // A stage without a gold reward counts as 0.
            var gold = highest.GetRewardList().Find(static reward => reward._itemId == ItemIds.Gold)?._count ?? 0;
            Node.SetText("Reward/Note", FightHigherText, highest._stage, Texts.Count(gold));
            Node.SetActive("Reward/Note", true);
        }
    }

    protected override void Send(int count, bool isAds, UIButton? button) => WebConnector.Add<WWWFinishGuildBossSweep>()
        .Send(req => (req.Stage, req.Count, req._isAds) = (_designStage._stage, count, isAds), button);
}
