using System.Numerics;
using SkillFunctionType = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>
/// What every unit of the field has: vitals, shields, status timers and a target, and the operations through which the battle
/// asks for its stats and tells it what happened.
/// </summary>
public abstract class BattleObjectBase : Component
{
    // Rows of DesignSkillEffect
    public const int _stunEffectId = 501;
    public const int _freezeEffectId = 502;
    public const int _burnEffectId = 1018;
    public const int _poisonEffectId = 1019;
    public const int _shieldHPEffectId = 1054;
    public const int _shieldCountEffectId = 1055;
    public const int _reflectEffectId = 2001;
    public const int _reflectDamageEffectId = 2002;
    public const int _countAttackEffectId = 2003;
    public const int _countAttack2EffectId = 2004;
    public const int _flashingCoolDownEffectId = 2005;

    public const string ShieldHPEffect = "ShieldHP";
    public const string ShieldCountEffect = "ShieldCount";

    private const float HitShakingStrength = 7;

    /// <summary>From a boss's middle numbers would rise over his eyes.</summary>
    private const float BossLabelHeight = 0.1f;

    public BattleData _battleData = null!;
    public long _createNum;
    public bool _isUser = true;
    public bool _isDeath;

    /// <summary>An enemy's respawn group, or a shadow user's battle position.</summary>
    public int _respawnIndex;

    public double _hp;
    public double _hpMax;
    public double _mp;
    public double _mpMax;
    public double _shieldHP;
    public double _shieldHPMax;
    public int _shieldCount;
    public int _shieldCountMax;

    /// <summary>Seconds since the unit last took damage.</summary>
    public float _hitTime;

    /// <summary>Hits that an enemy has taken from the user's side.</summary>
    public int _continualHitCount;

    public bool _isKnockBack;
    public float _stunTime;
    public float _freezeTime;

    /// <summary>A skill summon that stays where it was placed.</summary>
    public bool _dontMove;

    /// <summary>The copy of another player's hero in a world boss fight: it deals and takes no damage.</summary>
    public bool _isShadowUser;

    public bool _isBoss;
    public readonly DashData _dashData = new();
    public readonly ReflectData _reflectData = new();
    public readonly ReflectRateData _reflectRateData = new();
    public readonly List<ReflectBuffData> _reflectBuffList = [];
    public readonly CounterAttackData _counterAttackData = new();
    public readonly CounterAttackData _counterAttack2Data = new();
    public SkillTarget _skillTarget = null!;
    public BuffCondition _buffCondition = null!;

    /// <summary>The unit is drawn this many steps above <see cref="_renderTarget"/>.</summary>
    public int _renderQValue = CharacterResBase.DefaultRenderQueueValue;

    public UIWidget? _renderTarget;

    /// <summary>At the figure's own scale: see <see cref="GetScale"/>.</summary>
    public Collider _collider = null!;

    public BattleObjectBase? _target;

    protected BattleObjectBase()
    {
        Bars = new UnitBars(this);
        Effects = new BattleObjectEffect(this);
        HurtLabel = new HurtLabel(this);
    }

    public enum HPState
    {
        Normal,
        BarrierHP,
        BarrierCount,
        Max,
    }

    public enum CriticalType
    {
        None,
        Critical,
        Critical2,
        Critical3,
        Max,
    }

    public UnitBars Bars { get; }

    public BattleObjectEffect Effects { get; }

    internal HurtLabel HurtLabel { get; }

    /// <summary>The ground point on the field.</summary>
    public Vector3 Position => Node.Position;

    /// <summary>Holds all that is seen of the unit: its figure, its effects and its bar.</summary>
    public Node Look => field ??= Node.Require("Look");

    /// <summary>How far from its position the unit is drawn; see <see cref="CrowdSpacing"/>.</summary>
    public Vector3 LookOffset
    {
        get => Look.Position;
        set => Look.Position = value;
    }

    /// <summary>Where it is seen on the field.</summary>
    public Vector3 LookPosition => Position + LookOffset;

    /// <summary>Hit points as a share of the maximum, never below 0.</summary>
    public float HPRatio => _hp <= 0 ? 0 : (float)(_hp / _hpMax);

    public bool IsStunnedOrFrozen => _stunTime > 0 || _freezeTime > 0;

    protected UISprite? _box { get; private set; }

    // ---- Stats

    public abstract string GetLogName();

    public abstract float GetAttackDistance();

    public abstract float GetAttackSpeed();

    public abstract float GetMoveSpeed();

    public abstract int GetTargetOrder();

    public abstract double GetAttack(BattleObjectBase? target);

    public abstract double GetDefence(BattleObjectBase? target);

    public abstract double GetDamageCalc(double damage, BattleObjectBase? target);

    public abstract void GetDamageCalcValue(
        BattleObjectBase? target, out double sumDamageUp, out double multiplyDamageUp, out double multiplyMultiplyDamageUp,
        out double sumDamageDown, out double multiplyDamageDown, out double multiplyMultiplyDamageDown);

    public abstract double GetAttackDefenceIgnore(BattleObjectBase? target);

    public abstract float GetCriticalDefence(BattleObjectBase? target);

    public abstract double GetSkillDamage(int skillId, BattleObjectBase? target);

    public abstract double GetSkillAttributeDamage(int skillId, BattleObjectBase? target);

    public abstract double GetBeltAttack(BattleObjectBase? target);

    public abstract double GetRingAttack(BattleObjectBase? target);

    public abstract double GetSoulStoneAttack(BattleObjectBase? target);

    public abstract double GetPatternAttack1(BattleObjectBase? target);

    public abstract double GetPatternAttack2(BattleObjectBase? target);

    public abstract double GetPatternAttack3(BattleObjectBase? target);

    public abstract double GetPetAttack(BattleObjectBase? target);

    public abstract bool IsTargeting();

    // ---- Place and looks

    public virtual void InitCollider() => _box = Look.Require<UISprite>("UI/Box");

    public void ShowBoxLine(bool isShow) => _box?.Node.SetActive(isShow);

    public abstract float GetScale();

    public abstract float GetEffectScale();

    /// <summary>True turns the unit to the right.</summary>
    public abstract void SetFlipX(bool isFlip);

    public abstract bool GetFlipX();

    public Vector3 GetCenterPos() => Position + new Vector3(0, _collider.Center.Y * GetScale(), 0);

    public abstract Vector3 GetArrowAttackOffset(bool isLeft, DesignSkill.Data designSkill);

    public abstract Vector3 GetHitOffset(bool isAttackerLeft);

    public Vector3 GetSelfHitOffset() => GetHitOffset(!_isUser);

    /// <summary>The reach of reflections and counters: from centre to centre, plus half of this unit's width.</summary>
    public bool CheckDistance(BattleObjectBase attacker, float distance) =>
        distance >= Vector3.Distance(GetCenterPos(), attacker.GetCenterPos()) + (_collider.Size.X * 0.5f);

    /// <summary>Tints the figure for so many seconds.</summary>
    public abstract void ChangeColor(Color color, float time);

    public abstract void ResetColor();

    public virtual void HitShaking(float time)
    {
        if (Look.Child("CharacterRes") is { } figure)
        {
            var shaking = Shaking.Add(figure);

            // Figures are sorted by z: a shake along it would make them flicker through each other.
            shaking.Freeze(freezeX: false, freezeY: false, freezeZ: true);
            shaking.StartShaking(time, HitShakingStrength);
        }
    }

    // ---- What happens to it

    public BattleObjectBase? GetTarget() => _target;

    public void SetTarget(BattleObjectBase? target) => _target = target;

    /// <summary>Runs once, after <see cref="_isDeath"/> was set.</summary>
    public abstract void SetDeath();

    /// <summary>The pose at the end of a battle.</summary>
    public abstract void Result(bool isWin);

    /// <summary>A negative <paramref name="move"/> pulls the unit towards the attacker.</summary>
    public abstract void KnockBack(BattleObjectBase attacker, float move, float time);

    public abstract void KnockBackAxis(BattleObjectBase attacker, bool axisX, float move, float time, float height);

    /// <summary>Starts the next leap of <see cref="_dashData"/>.</summary>
    public abstract void Dash();

    public abstract void Stun(float time);

    public abstract void StunRemove(float time);

    public abstract void Freeze(float time);

    public abstract void FreezeRemove(float time);

    public abstract void ShieldHP(double hp);

    public abstract void ShieldHPRemove(double hp);

    public abstract void ShieldCount(int count);

    public abstract void ShieldCountRemove(int count);

    /// <summary>Takes the target out of this unit's pending hits.</summary>
    public abstract void CancelAttackSchedule(BattleObjectBase? target);

    public abstract void AttackHeal();

    // ---- Skills and buffs

    public abstract void AddSkillConditionValue(DesignSkill.Data.Condition conditionType, int count);

    public abstract void CheckSkillConditionOneTargetAttack(BattleObjectBase target);

    /// <summary>An attribute of -1 stands for any.</summary>
    public double GetBuffValue(SkillFunctionType functionType, int attribute) => _buffCondition.GetBuffValue(functionType, attribute);

    /// <inheritdoc cref="BuffCondition.GetBuffData"/>
    public BuffCondition.BuffData? GetBuffData(SkillFunctionType functionType, int attribute) =>
        _buffCondition.GetBuffData(functionType, attribute);

    /// <inheritdoc cref="BuffCondition.UseBuff"/>
    public BuffCondition.BuffData? UseBuff(SkillFunctionType functionType, int attribute = BuffCondition.AnyAttribute) =>
        _buffCondition.UseBuff(functionType, attribute);

    public int GetBuffCount(DesignBuff.Data.BuffType buffType) => _buffCondition.GetBuffCount(buffType);

    public int GetBuffCount(List<int> buffSkillIds) => _buffCondition.GetBuffCount(buffSkillIds);

    public void AddBuff(BuffCondition.BuffData buffData) => _buffCondition.AddBuff(buffData);

    public void RemoveBuff(DesignSkillFunction.Data designSkillFunction) => _buffCondition.RemoveBuff(designSkillFunction);

    /// <inheritdoc cref="Reach.CanAttack"/>
    public bool CheckAttackDistance(List<int>? attackGroundType, BattleObjectBase? target, float optionalAttackDistance) =>
        Reach.CanAttack(this, attackGroundType, target, optionalAttackDistance);

    /// <inheritdoc cref="SkillAction.Apply"/>
    public double ActionSkill(BattleObjectBase target, DesignSkill.Data designSkill, SkillStep step) =>
        SkillAction.Apply(new(this, target, designSkill, step));

    /// <inheritdoc cref="Reactions.ManualAttack"/>
    internal void ManualAttack(BattleObjectBase target, in Blow blow) => Reactions.ManualAttack(this, target, blow);

    public void Reflect(BattleObjectBase attacker, double damage) => Reactions.Reflect(this, _reflectData, attacker, damage);

    public void ReflectRate(BattleObjectBase attacker, double damage) => Reactions.Reflect(this, _reflectRateData, attacker, damage);

    public void CountAttack(BattleObjectBase attacker) => Reactions.Counter(this, _counterAttackData, attacker);

    public void CountAttack2(BattleObjectBase attacker) => Reactions.Counter(this, _counterAttack2Data, attacker);

    /// <summary>The effect on the actor when a skill's hit lands.</summary>
    public virtual int GetDamageCastingTimeAttackEffect(DesignSkill.Data designSkill) => designSkill._damageCastingTimeAttackEffect;

    // ---- Hit points and mana

    public void UpdateHP() => Bars.Update();

    internal void Damage(in Hit hit) => DamageIntake.Take(this, hit);

    /// <summary>A negative heal drains, and can kill.</summary>
    public void HPHeal(double heal, DesignSkillFunction.Data? designSkillFunction)
    {
        _hp = Math.Max(Math.Min(_hp + heal, _hpMax), 0);
        var drainTemplate = _isUser ? "Prefab_DamageLabel_Character" : "Prefab_DamageLabel";
        AddHealLabel(heal, heal >= 0 ? "Prefab_HPHealLabel" : drainTemplate, designSkillFunction);
        UpdateHP();
        CheckDeath();
        _battleData.AddBossHP(this);
    }

    public void MPHeal(double heal, DesignSkillFunction.Data? designSkillFunction)
    {
        _mp = Math.Max(Math.Min(_mp + heal, _mpMax), 0);
        AddHealLabel(heal, "Prefab_MPHealLabel", designSkillFunction);
        UpdateHP();
    }

    /// <summary>A unit with less than one hit point dies, once.</summary>
    public void CheckDeath()
    {
        if (_hp < 1)
        {
            _hp = 0;
            Kill();
        }
    }

    /// <summary>Kills the unit whatever its hit points; does nothing when it is dead already.</summary>
    public void Kill()
    {
        if (!_isDeath)
        {
            _isDeath = true;
            SetDeath();
        }
    }

    // ---- Labels

    /// <summary>Whether the player wants floating numbers.</summary>
    public static bool ShowsLabels => !SleepMode.IsAsleep && Option.GetOption(Option.OptionType.EnableDamageFont, true);

    /// <summary>Behind the sleep cover nobody sees them.</summary>
    private static bool ShowsEffects => !SleepMode.IsAsleep && Option.GetOption(Option.OptionType.EnableEffect, true);

    /// <param name="template">The name of a label in "Battle/Prefab/".</param>
    public Node AddDamageLabel(string value, string template, Vector3 hitOffset)
    {
        var height = _collider.Center.Y * (_isBoss ? BossLabelHeight : 1);
        return _battleData.AddDamageLabel(
            BattlePrefab.Get(template), value, Look.WorldPosition, height, hitOffset, 1 / Node.Scale.X, _isUser);
    }

    public void AddAvoidLabel(Vector3 hitOffset) => AddDamageLabel("", "Prefab_EvadeLabel", hitOffset);

    public void AddBlockLabel(Vector3 hitOffset) => AddDamageLabel("", "Prefab_DefenseLabel", hitOffset);

    public void AddImmuneLabel(int attribute, Vector3 hitOffset) => AddDamageLabel("", $"Prefab_ImmuneLabel{attribute}", hitOffset);

    /// <summary>Shadow users take no damage, so numbers of what heals them would only hide the player's.</summary>
    private void AddHealLabel(double heal, string template, DesignSkillFunction.Data? designSkillFunction)
    {
        if (!_isShadowUser && designSkillFunction is not { _hideDamageFont: true } && ShowsLabels)
        {
            var amount = UnitNumberLabel.ConvertUnitText(Math.Abs(heal));
            AddDamageLabel(heal < 0 ? "-" + amount : amount, template, GetSelfHitOffset());
        }
    }

    // ---- Effects

    /// <summary>An effect that plays once; null for an id without a row, and while the player has switched effects off.</summary>
    public Node? AddEffect(int skillEffect, Vector3 hitOffset) =>
        EffectRow(skillEffect) is { } row && ShowsEffects ? Effects.Add(row, hitOffset) : null;

    /// <summary>The same, turned towards the attacker unless its row forbids that.</summary>
    public void AddHitEffect(int skillEffect, Vector3 hitOffset, BattleObjectBase? attacker)
    {
        if (AddEffect(skillEffect, hitOffset) is { } effect && attacker is not null && EffectRow(skillEffect) is { _noRotation: false })
        {
            BattleObjectEffect.Aim(effect, attacker.Position - Position);
        }
    }

    /// <summary>An effect that stays until it is removed by its name. It shows also while effects are switched off.</summary>
    public void AddBuffEffect(int skillEffectId, string name)
    {
        if (name is ShieldHPEffect or ShieldCountEffect)
        {
            Bars.ChangeHPState();
            UpdateHP();
        }

        if (EffectRow(skillEffectId) is { } row)
        {
            Effects.AddBuff(row, GetSelfHitOffset(), name);
        }
    }

    public void RemoveBuffEffect(string name)
    {
        if (name is ShieldHPEffect or ShieldCountEffect)
        {
            Bars.ChangeHPState();
            UpdateHP();
        }

        Effects.RemoveBuffEffect(name);
    }

    public bool FindBuffEffect(string name) => Effects.FindBuffEffect(name);

    private static DesignSkillEffect.Data? EffectRow(int id) => TableManager.Require<DesignSkillEffect>().GetData(id);
}
