/*
 * Keeps its own count of the stage goal's hit points and shows it as bars and as a percentage,
 * while the base class scores the hits. Init must run first, as it finds the boss and sets the
 * total. Each hit lowers the count by its damage; a heal or drain sets it to the boss's actual hit
 * points.
 */
using MapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>A boss that can be beaten: the graph shows its hit points.</summary>
public sealed class BattleBoss : BossPointMode
{
    private UILabel _percentLabel = null!;
    private double _realHp;
    private double _realHpMax;

    public void Init(BattleData battleData, Node uiForm)
    {
        var stage = battleData._designStage;
        _boss = battleData.GetEnemyList().FirstOrDefault(static enemy => enemy.IsStageGoal);
        _realHp = _realHpMax = _boss?._hpMax ?? 1;
        InitPanels(battleData, uiForm, showsPoints: battleData._designWorld._worldMapType switch
        {
            MapType.Adventure => false,
            MapType.EventBoss => stage._victoryKill < 2,
            _ => true,
        });
        // There is no graph when _damageProgressbar is 0, and then the division is skipped too.
        // With 3, a boss of 9000 gets bars of 3000.
        _battleBossHPGraph?.Init(battleData, _realHpMax / stage._damageProgressbar, _realHpMax);
        _percentLabel = uiForm.SetText("BossHP/PercentLabel", "");
        _percentLabel.Node.SetActive(true);
    }

    public override void AddDamage(double damage)
    {
        base.AddDamage(damage);
        ShowHP(_realHp - damage);
    }

    /// <summary>After a unit was healed or drained.</summary>
    public void AddHP(BattleObjectBase boss)
    {
        if (boss == _boss)
        {
            // Must come before ShowHP, which overwrites _realHp: from 700 to 750 the graph gains
            // 50.
            _battleBossHPGraph?.AddHP(boss._hp - _realHp);
            ShowHP(boss._hp);
        }
    }

    private void ShowHP(double hp)
    {
        _realHp = hp;
        _percentLabel.Text = $"{(hp < 1 ? 0 : Num.ToInt(hp / _realHpMax * 100))}%";
    }
}
