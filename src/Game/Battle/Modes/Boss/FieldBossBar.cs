/*
 * Looks up the stage goal among the enemies at every update and shows its share of hit points on a
 * slider and as a percentage. Without one the bar is hidden. Init must come before the first
 * update.
 */
namespace Brimoth;

/// <summary>The health of the boss who bars the road. The bar over his head may lie behind the buttons.</summary>
public sealed class FieldBossBar : Component
{
    private BattleData _battle = null!;
    private Node _bar = null!;
    private int _shownPercent;

    public void Init(BattleData battle, Node uiForm) => (_battle, _bar) = (battle, uiForm.Require("FieldBossHP"));

    protected override void OnUpdate()
    {
        var boss = FindBoss();
        if (_bar.SetActive("", boss is not null))
        {
            var part = Math.Clamp(boss!._hp / boss._hpMax, 0, 1);
            _bar.Require<UISlider>("Graph").Value = (float)part;
            // Rounds up, so that a boss with any health left doesn't show 0%: 4 of 1000 hit points
            // give 1%.
            var percent = (int)Math.Ceiling(part * 100);
            // The text is set only when the whole percent changes, while the slider follows at
            // every update.
            if (percent != _shownPercent)
            {
                _shownPercent = percent;
                _bar.SetText("RemainCountLabel", $"{percent}%");
            }
        }
    }

    private BattleObjectBase? FindBoss()
    {
        foreach (var enemy in _battle.GetEnemyList())
        {
            if (enemy.IsStageGoal)
            {
                return enemy;
            }
        }

        return null;
    }
}
