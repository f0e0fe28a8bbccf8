namespace Brimoth;

/// <summary>The guild's boss never falls: its bars go on without end, and the stage says how much each holds.</summary>
public sealed class BattleBossGuild : BossPointMode
{
    public void Init(BattleData battleData, Node uiForm)
    {
        _boss = battleData.GetEnemyList().FirstOrDefault();
        InitPanels(battleData, uiForm, showsPoints: true);
        _battleBossHPGraph?.Init(battleData, battleData._designStage._damageProgressbar, maxHP: 0);
        uiForm.SetActive("BossHP/PercentLabel", false);
    }
}
