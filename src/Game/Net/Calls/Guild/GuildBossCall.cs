namespace Brimoth;

/// <summary>A call about the guild's boss.</summary>
public abstract class GuildBossCall<TReq, TAck> : GuildCall<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    protected static PopupGuildBoss? BossScreen => PopupManager.Find<PopupGuildBoss>();

    /// <summary>The save's update time unlocks the daily reward.</summary>
    protected static void CountFights(int stageNumber, int count)
    {
        AddClears(FindStage(GuildFight.BossWorld._id, stageNumber), count);
        Global.Instance._gameData.SendClientSave(ClientSave.eType.LastBattleGuildBossTime, "1", isForce: true);
    }

    protected static void UpdateScreens()
    {
        BossScreen?.UpdateButtons();
        Hall?.UpdateNotification();
    }
}
