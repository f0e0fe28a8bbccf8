/*
 * Supplies and launches projectiles. A caller takes a record from ArrowDataPool, fills in skill,
 * step, target and range list, and passes it to FireArrow, which chooses the effect, finds a
 * projectile for it and starts it. Records are reused by their _isUse flag, which the projectile
 * clears when it is done, and projectiles by effect id. Init has to come first, as it loads the
 * template to fall back on.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Fires the projectiles of ranged hits, and keeps them and their records for the next shots.</summary>
public sealed class BattleThrowManager : Component
{
    private readonly List<ArrowData> _arrowDataPool = [];
    private readonly NodePool<int> _arrowPool = new();
    private Node _arrowTemplate = null!;

    public void Init() => _arrowTemplate = BattlePrefab.Get("Prefab_BattleObjectArrow");

    /// <summary>A record for the caller to fill and fire; its projectile frees it.</summary>
    public ArrowData ArrowDataPool()
    {
        // The list grows only when each record is in use, so a record that is taken and never
        // fired stays lost to the pool.
        if (_arrowDataPool.Find(static data => !data._isUse) is not { } free)
        {
            _arrowDataPool.Add(free = new ArrowData());
        }

        free._isUse = true;
        // Only the range list is emptied. Skill, step and target keep their values from the last
        // shot until the caller sets them.
        free._rangeList.Clear();
        return free;
    }

    public void FireArrow(BattleObjectHero attacker, ArrowData arrowData)
    {
        var function = arrowData._step.Function;
        // The function's own effect goes first, and 0 or less means the one of the attacker's
        // actor. If the table has no such row, the shot uses scale 1, the default flight and the
        // default template.
        var arrowEffectId = function._arrowEffect > 0 ? function._arrowEffect : attacker._designActor._arrowEffect;
        var row = TableManager.Require<DesignSkillEffect>().GetData(arrowEffectId);
        var arrow = FindArrowPool(arrowEffectId, row);
        Battle.PlayBattleSE(row);
        // Set for each shot, as a reused node still has the scale of its last attacker.
        arrow.Node.Scale = new Vector3(row is { _scale: true } ? attacker.GetEffectScale() : 1);
        arrow.Init(attacker, arrowData, row is null ? ArrowFlight.Default : ArrowFlight.Of(row));
    }

    public void PauseAllTweens(bool isPause)
    {
        foreach (var tween in Node.AllBelow<TweenJump>(activeOnly: true))
        {
            tween.Enabled = !isPause;
        }
    }

    private BattleObjectArrow FindArrowPool(int arrowEffectId, DesignSkillEffect.Data? row)
    {
        // The effect id is the key because it decides the prefab: a reused node already has the
        // right look.
        var arrow = _arrowPool.FindFree(arrowEffectId) ?? _arrowPool.Add(arrowEffectId, Node.AddChild(TemplateOf(row)));
        ResManager.UpdateSoundVolume(arrow);
        return arrow.GetOrAdd<BattleObjectArrow>();
    }

    private Node TemplateOf(DesignSkillEffect.Data? row) =>
        (row is null ? null : ResManager.GetObject(row._prefabData._folder, row._prefabData._prefab)) ?? _arrowTemplate;

    /// <summary>The hit that a projectile carries until it lands.</summary>
    public sealed class ArrowData
    {
        public bool _isUse;
        public DesignSkill.Data _designSkill = null!;

        /// <summary>The skill's function, with its two levels.</summary>
        public SkillStep _step;

        public BattleObjectBase _target = null!;
        /// <summary>
        /// The projectile passes this very list to the hit, so the record may only be freed once
        /// the hit has landed.
        /// </summary>
        public readonly List<BattleObjectBase> _rangeList = [];
    }
}
